using Rokkaku.Game.Home;
using Rokkaku.Platform;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Cameras;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Party;

/// <summary>
/// The roof behind the page: sky, decoration, lanterns and guests. Its animator has the states "Day", "PartyStart", "Party" and "Late".
/// </summary>
public sealed class RooftopScene : EngineBehaviour
{
    private const int FirstGuestSoundEvent = 21, SeatCount = 10;
    private const float MaxTapDistance = 0.01f, DrumInterval = 6, LanternDelay = 0.4f, LanternInterval = 0.06f, SemitoneCents = 100;

    /// <summary>Which guest cheers at which event of the animation that starts a party.</summary>
    private static readonly Dictionary<int, int> CheeringGuestByAnimEvent =
        new() { [3] = 0, [5] = 4, [6] = 5, [7] = 7, [8] = 8, [9] = 2, [10] = 1, [11] = 9, [12] = 6, [13] = 3 };

    public RooftopCamera? Camera;

    /// <summary>A place for each seat. Its rotation decides to which side the guest looks.</summary>
    public List<Node> Places = [];
    public Template? GuestTemplate;

    /// <summary>The sky and the land around the roof for a decoration that has none of its own.</summary>
    public Node? DefaultSurroundingsNode;

    /// <summary>The lanterns for the guests, one for each seat. During a party, other lanterns hang there instead.</summary>
    public List<SpriteView> Lanterns = [];

    /// <summary>The mast that holds up the middle of the string of lanterns. A decoration with a seat, such as the drum tower, replaces it.</summary>
    public Node? Mast;

    /// <summary>The parent of the lanterns and of the guests' places. It is hidden while the player chooses something.</summary>
    public Node? Stage;

    /// <summary>The giraffe holds the last lantern until there is a guest for it. The bull pulls decorations onto the roof.</summary>
    public Node? Giraffe, Bull;

    private readonly List<RooftopGuest> guests = [];
    private Animator? stateAnimator;
    private Node? ownFloor, decorationNode;
    private Colour? usualSkyColour;
    private Vector2 touchStart;
    private int shownDecoration;
    private ulong[]? invited;
    private bool areLanternsHung;

    public IReadOnlyList<RooftopGuest> Guests => guests;

    /// <summary>Replaces the decoration, with the sky and the land that belong to it.</summary>
    public void Load(int decoration)
    {
        if (decoration == shownDecoration) return;
        shownDecoration = decoration;
        if (decorationNode.OrNull() is { } old) StartRoutine(CoRemoveDecoration(old));
        ownFloor.OrNull()?.Destroy();
        decorationNode = AddPart($"PartyTopDeco_{decoration:0000}");
        Mast?.SetActive(GuestSeatOnDecoration is null);
        if (Bull is { IsActive: true })
            foreach (var pulled in (Node?[])[Bull, decorationNode]) pulled?.Get<ClipPlayer>()?.Play("PieceComes");
        ownFloor = AddPart($"PartyTop_{decoration:0000}");
        DefaultSurroundingsNode?.SetActive(ownFloor is null);
        usualSkyColour ??= Camera?.Camera?.Background ?? Colour.Black;
        Camera?.Camera?.Background = ownFloor?.Get<RooftopFloor>()?.SkyColour ?? usualSkyColour;
    }

    /// <summary>Shows the guests at their places; 0 leaves a place empty.</summary>
    public void LoadCharacters(IEnumerable<ulong> units)
    {
        ReleaseCharacters();
        foreach (var (seat, unit) in units.Take(SeatCount).Index())
            if (unit != 0 && InstantiateTemplate(GuestTemplate, GetSeatNode(seat))?.Get<RooftopGuest>() is { } guest)
            {
                guest.Chara?.Show(unit);
                guest.DanceName = GuestSeatOnDecoration is not null && seat == 0 ? "drum" : $"dance_{(seat % 6) + 1}";
                guests.Add(guest);
            }
        PreloadPictures(Node);
    }

    public void ReleaseCharacters()
    {
        foreach (var guest in guests) guest.Node.Destroy();
        guests.Clear();
    }

    /// <summary>
    /// Shows the face of each guest on a lantern; free lanterns are plain. If the guests have changed, <see cref="ShowStage"/> hangs up their
    /// lanterns again, one after the other.
    /// </summary>
    public void ShowGuestLanterns(ulong[] units)
    {
        if (invited?.SequenceEqual(units) == true) return;
        (invited, areLanternsHung) = (units, false);
        foreach (var (seat, lantern) in Lanterns.Index())
            lantern.Sprite = ResourceManager.LoadAsset<Sprite>(seat < invited.Length
                ? ResourceManager.CharacterDatabase.GetUnitName(invited[seat]) + "_lantern"
                : "party_lantern_free");
        Giraffe?.SetActive(invited.Length < Lanterns.Count);
        Lanterns[^1].Node.SetActive(invited.Length >= Lanterns.Count);
    }

    public void ShowStage(bool shows, bool showsDecoration)
    {
        Stage?.SetActive(shows);
        if (shows && !areLanternsHung) StartRoutine(CoHangLanterns([.. Lanterns.Take(invited?.Length ?? 0).Select(static lantern => lantern.Node)]));
        decorationNode?.SetActive(showsDecoration);
    }

    /// <summary>Shows or hides the bull that pulls the decorations.</summary>
    public void ShowBull(bool shows) => Bull?.SetActive(shows);

    /// <summary>Shows the roof by day or during a party. At a party, the guests dance.</summary>
    public void Show(bool isParty)
    {
        stateAnimator?.Play(isParty ? "Party" : "Day");
        SetGuestsDancing(isParty);
    }

    /// <summary>Lets the guests drop with exhaustion, or get up and dance again.</summary>
    public void SetTired(bool isTired)
    {
        if (!isTired)
        {
            Show(true);
            return;
        }
        stateAnimator?.Play("Late");
        SetGuestsDancing(false);
        foreach (var guest in guests) guest.Play(ECharaMotion.Lose);
    }

    /// <summary>Shows the first frame of the animation that starts a party. <see cref="CoPlayPartyStart"/> plays the rest.</summary>
    public void ReadyPartyPerformance()
    {
        stateAnimator?.Speed = 0;
        stateAnimator?.Play("PartyStart");
    }

    public IEnumerator<Wait?> CoPlayPartyStart()
    {
        stateAnimator?.Speed = 1;
        yield return null;
        yield return Wait.Until(() => stateAnimator is null || !stateAnimator.IsInState("PartyStart") || stateAnimator.GetNormalizedTime() >= 1);
        Show(true);
    }

    /// <summary>Handles an event of the animation that starts a party.</summary>
    public void OnAnimEvent(int n)
    {
        if (CheeringGuestByAnimEvent.TryGetValue(n, out var who)) PlayGuestMotion(who, ECharaMotion.Happy);
        else if (n is 1 or 2)
        {
            guests.ForEach(guest => guest.Play(n == 1 ? ECharaMotion.Walk : ECharaMotion.Wait));
            // Event 1 begins the guests' walk to their places. With event 2 they have arrived, and begin to dance.
            SetGuestsDancing(n == 2);
        }
        else if (n == 4) PlayGuestMotion(0, ECharaMotion.Wait);
        else if (n == 14) PlaySound(SoundId.SE_0310_PartyCracker);
        else if (n is >= FirstGuestSoundEvent and < FirstGuestSoundEvent + SeatCount && n - FirstGuestSoundEvent < guests.Count)
            PlaySound(SoundId.SE_6002_BuiltinFx_0510);
        else if (n == 41) PlaySound(SoundId.SE_0300_PartyStart);
        else if (n == 42) HomeScene.Instance?.Pages.PlayCurrentBGM();
    }

    protected override void OnCreated()
    {
        stateAnimator = Get<Animator>();
        StartRoutine(CoPlayDrumOccasionally());
    }

    /// <summary>Plays the decoration's drum, if it has one, every few seconds while the stage is shown by day, as if somebody tried it.</summary>
    private IEnumerator<Wait?> CoPlayDrumOccasionally()
    {
        while (true)
        {
            yield return Wait.Seconds(DrumInterval);
            if (Stage is { IsActive: true } && GuestSeatOnDecoration is not null && stateAnimator?.IsInState("Day") == true)
                PlaySound(SoundId.SE_0340_PartyDrum);
        }
    }

    /// <summary>The decoration's own place for the first guest; null if it has none.</summary>
    private Node? GuestSeatOnDecoration => decorationNode.OrNull()?.FindByPath("Seat");

    private Node GetSeatNode(int seat) => seat == 0 && GuestSeatOnDecoration is { } stage ? stage : Places[seat];

    /// <summary>Hangs up the lanterns one after the other. Each one sounds half a tone higher.</summary>
    private IEnumerator<Wait?> CoHangLanterns(Node[] lanterns)
    {
        areLanternsHung = true;
        foreach (var lantern in lanterns) lantern.SetActive(false);
        yield return Wait.Seconds(LanternDelay);
        foreach (var (i, lantern) in lanterns.Index())
        {
            lantern.SetActive(true);
            if (lantern.IsActive) AudioManager.Instance.PlaySound(SoundId.SE_1280_GetHeart, false, i * SemitoneCents, 0);
            yield return Wait.Seconds(LanternInterval);
        }
    }

    private static IEnumerator<Wait?> CoRemoveDecoration(Node old)
    {
        if (old.Get<ClipPlayer>() is { } way && way.Play("PieceLeaves")) yield return Wait.While(() => way.IsPlaying);
        old.Destroy();
    }

    private void SetGuestsDancing(bool isDancing)
    {
        Camera?.IsSwaying = isDancing;
        guests.ForEach(guest => guest.IsDancing = isDancing);
    }

    private void PlayGuestMotion(int guest, ECharaMotion motion)
    {
        if (guest < guests.Count) guests[guest].Play(motion);
    }

    private Node? AddPart(string template) => InstantiateTemplate(ResourceManager.LoadAsset<Template>(template), Node);

    /// <summary>Lets a guest cheer when the player taps them. A drag doesn't count as a tap.</summary>
    public void HandleTaps(bool isOpen)
    {
        if (!isOpen || InputManager.InputCount != 1) return;
        var point = InputManager.GetPosition(0);
        if (InputManager.IsInputBegan(0, false)) touchStart = point;
        else if (InputManager.IsInputEnded(0, false) && ((point - touchStart) / World.Screen.Size).Length() < MaxTapDistance) CheerGuestAt(point);
    }

    private void CheerGuestAt(Vector2 point)
    {
        if (Camera?.Camera is not { } eye
            || BoxCollider.FindNearestHit(World, eye.ScreenRay(point), out _, 1 << Node.Layer)?.Get<RooftopGuest>() is not { } guest)
            return;
        PlaySound(SoundId.SE_0320_PartyCharaTap);
        guest.Play(ECharaMotion.Happy);
    }
}
