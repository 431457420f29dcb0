using Rokkaku.Game.Home;
using Rokkaku.Platform;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Cameras;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Party;

/// <summary>The roof behind the page: sky, stage piece, lanterns and guests. Its animator tells day, the start of a party and the party.</summary>
public sealed class RooftopScene : EngineBehaviour
{
    private const int SoundOfGuest = 20, Seats = 10;
    private const float TapReach = 0.01f, BetweenTries = 6, BeforeHanging = 0.4f, BetweenLanterns = 0.06f, HalfTone = 100;

    /// <summary>Whom the numbers 3 and 5 to 13 of the start call.</summary>
    private static readonly Dictionary<int, int> Cheering =
        new() { [3] = 0, [5] = 4, [6] = 5, [7] = 7, [8] = 8, [9] = 2, [10] = 1, [11] = 9, [12] = 6, [13] = 3 };

    public RooftopCamera? Camera;

    /// <summary>One place for each seat of the invitation; the child's angle is where a guest looks.</summary>
    public List<Node> Places = [];
    public Template? Guest;

    /// <summary>Shown while a decoration has no floor of its own.</summary>
    public Node? Floor;

    /// <summary>The string with the lanterns of those who are invited.</summary>
    public List<SpriteView> Lanterns = [];

    /// <summary>Holds their string in the middle, unless a tower does.</summary>
    public Node? Mast;

    /// <summary>Lanterns and guests; they step back while somebody chooses.</summary>
    public Node? Stage;

    /// <summary>The giraffe brings the last lantern, as long as nobody is on it; the bull pulls up decorations.</summary>
    public Node? Giraffe, Bull;

    private readonly List<RooftopGuest> guests = [];
    private Animator? moments;
    private Node? ownFloor, piece;
    private Colour? usualSky;
    private Vector2 touched;
    private int shown;
    private ulong[]? invited;
    private bool isHung;

    public IReadOnlyList<RooftopGuest> Guests => guests;

    /// <summary>Puts up a decoration.</summary>
    public void Load(int decoration)
    {
        if (decoration == shown) return;
        shown = decoration;
        if (piece.OrNull() is { } old) StartRoutine(CoRemove(old));
        ownFloor.OrNull()?.Destroy();
        piece = Add($"PartyTopDeco_{decoration:0000}");
        Mast?.SetActive(PieceSeat is null);
        if (Bull is { IsActive: true })
            foreach (var pulled in (Node?[])[Bull, piece]) pulled?.Get<ClipPlayer>()?.Play("PieceComes");
        ownFloor = Add($"PartyTop_{decoration:0000}");
        Floor?.SetActive(ownFloor is null);
        usualSky ??= Camera?.Camera?.Background ?? Colour.Black;
        Camera?.Camera?.Background = ownFloor?.Get<RooftopFloor>()?.SkyColour ?? usualSky;
    }

    /// <summary>Empty places are 0. Somebody without a figure leaves theirs free.</summary>
    public void LoadCharacters(IEnumerable<ulong> units)
    {
        ReleaseCharacters();
        foreach (var (seat, unit) in units.Take(Seats).Index())
            if (unit != 0 && InstantiateTemplate(Guest, SeatNode(seat))?.Get<RooftopGuest>() is { } guest)
            {
                guest.Chara?.Show(unit);
                guest.Dance = PieceSeat is not null && seat == 0 ? "drum" : $"dance_{(seat % 6) + 1}";
                guests.Add(guest);
            }
        PreparePictures(Node);
    }

    public void ReleaseCharacters()
    {
        foreach (var guest in guests) guest.Node.Destroy();
        guests.Clear();
    }

    /// <summary>Each face on a lantern; a free one is white. New guests get theirs hung once the stage is seen.</summary>
    public void ShowInvited(ulong[] units)
    {
        if (invited?.SequenceEqual(units) == true) return;
        (invited, isHung) = (units, false);
        foreach (var (seat, lantern) in Lanterns.Index())
            lantern.Sprite = ResourceManager.LoadAsset<Sprite>(seat < invited.Length
                ? ResourceManager.CharacterDatabase.GetUnitName(invited[seat]) + "_lantern"
                : "party_lantern_free");
        Giraffe?.SetActive(invited.Length < Lanterns.Count);
        Lanterns[^1].Node.SetActive(invited.Length >= Lanterns.Count);
    }

    public void ShowStage(bool shows, bool hasPiece)
    {
        Stage?.SetActive(shows);
        if (shows && !isHung) StartRoutine(CoHang([.. Lanterns.Take(invited?.Length ?? 0).Select(static lantern => lantern.Node)]));
        piece?.SetActive(hasPiece);
    }

    /// <summary>Who pulls the decorations.</summary>
    public void ShowHelper(bool shows) => Bull?.SetActive(shows);

    /// <summary>"Day", or "Party" with everybody dancing.</summary>
    public void Show(bool isParty)
    {
        moments?.Play(isParty ? "Party" : "Day");
        Dance(isParty);
    }

    /// <summary>Everybody has danced until they dropped; or jumps up again.</summary>
    public void SetTired(bool isLate)
    {
        if (!isLate)
        {
            Show(true);
            return;
        }
        moments?.Play("Late");
        Dance(false);
        foreach (var guest in guests) guest.Play(ECharaMotion.Lose);
    }

    /// <summary>Holds the first moment of the start.</summary>
    public void ReadyPartyPerformance()
    {
        moments?.Speed = 0;
        moments?.Play("PartyStart");
    }

    public IEnumerator<Wait?> CoPartyPerformance()
    {
        moments?.Speed = 1;
        yield return null;
        yield return Wait.Until(() => moments is null || !moments.IsState("PartyStart") || moments.NormalizedTime() >= 1);
        Show(true);
    }

    /// <summary>Called by the start of a party.</summary>
    public void OnAnimEvent(int n)
    {
        if (Cheering.TryGetValue(n, out var who)) Play(who, ECharaMotion.Happy);
        else if (n is 1 or 2)
        {
            guests.ForEach(guest => guest.Play(n == 1 ? ECharaMotion.Walk : ECharaMotion.Wait));
            // Whoever has come hears the music.
            Dance(n == 2);
        }
        else if (n == 4) Play(0, ECharaMotion.Wait);
        else if (n == 14) PlaySound(SoundId.SE_0310_PartyCracker);
        else if (n is > SoundOfGuest and <= SoundOfGuest + Seats && n - SoundOfGuest <= guests.Count) PlaySound(SoundId.SE_6002_BuiltinFx_0510);
        else if (n == 41) PlaySound(SoundId.SE_0300_PartyStart);
        else if (n == 42) HomeScene.Instance?.Pages.PlayCurrentBGM();
    }

    protected override void Created()
    {
        moments = Get<Animator>();
        StartRoutine(CoTryDrum());
    }

    /// <summary>While a party is planned, the rooster can't keep off the drum.</summary>
    private IEnumerator<Wait?> CoTryDrum()
    {
        while (true)
        {
            yield return Wait.Seconds(BetweenTries);
            if (Stage is { IsActive: true } && moments?.IsState("Day") == true) PlaySound(SoundId.SE_0340_PartyDrum);
        }
    }

    /// <summary>Where the first guest stands, if the decoration has room for one.</summary>
    private Node? PieceSeat => piece.OrNull()?.Find("Seat");

    private Node SeatNode(int seat) => seat == 0 && PieceSeat is { } stage ? stage : Places[seat];

    /// <summary>One after the other, with a click that rises by half a tone.</summary>
    private IEnumerator<Wait?> CoHang(Node[] lanterns)
    {
        isHung = true;
        foreach (var lantern in lanterns) lantern.SetActive(false);
        yield return Wait.Seconds(BeforeHanging);
        foreach (var (i, lantern) in lanterns.Index())
        {
            lantern.SetActive(true);
            if (lantern.IsActive) AudioManager.Instance.PlaySound(SoundId.SE_1280_GetHeart, false, i * HalfTone, 0);
            yield return Wait.Seconds(BetweenLanterns);
        }
    }

    private static IEnumerator<Wait?> CoRemove(Node old)
    {
        if (old.Get<ClipPlayer>() is { } way && way.Play("PieceLeaves")) yield return Wait.While(() => way.IsPlaying);
        old.Destroy();
    }

    private void Dance(bool isDancing)
    {
        Camera?.IsSwaying = isDancing;
        guests.ForEach(guest => guest.IsDancing = isDancing);
    }

    private void Play(int guest, ECharaMotion motion)
    {
        if (guest < guests.Count) guests[guest].Play(motion);
    }

    private Node? Add(string template) => InstantiateTemplate(ResourceManager.LoadAsset<Template>(template), Node);

    /// <summary>Whoever is tapped cheers; who drags doesn't tap.</summary>
    public void Listen(bool isOpen)
    {
        if (!isOpen || InputManager.InputCount != 1) return;
        var point = InputManager.GetPosition(0);
        if (InputManager.IsInputBegan(0, false)) touched = point;
        else if (InputManager.IsInputEnded(0, false) && ((point - touched) / World.Screen.Size).Length() < TapReach) Tap(point);
    }

    private void Tap(Vector2 point)
    {
        if (Camera?.Camera is not { } eye
            || BoxCollider.Cast(World, eye.ScreenRay(point), out _, 1 << Node.Layer)?.Get<RooftopGuest>() is not { } guest)
            return;
        PlaySound(SoundId.SE_0320_PartyCharaTap);
        guest.Play(ECharaMotion.Happy);
    }
}
