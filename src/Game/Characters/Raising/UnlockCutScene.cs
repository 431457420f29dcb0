using Rokkaku.Platform;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Windowing;
using Rokkaku.Rules.Collection;
using Rokkaku.Rules.Growth;

namespace Rokkaku.Game.Characters.Raising;

/// <summary>
/// A rank is broken, or a cap is gone: it grows dark, a paper flower unfolds ring by ring behind a laughing face, and everybody else hops.
/// </summary>
public sealed class UnlockCutScene : ModalWindow
{
    private const float Unfolding = 0.3f, SkipUntil = 0.355f, Duck = 0.2f, FaceLine = 216;
    private const int JingleAfterSkip = 4000;

    private static readonly Colour Shade = new(0.07f, 0.12f, 0.22f);

    /// <summary>From the outer one to the heart.</summary>
    public Node[] Rings = [];
    public CharaController? Person, Totem;

    /// <summary>It opens round the head, however tall somebody is.</summary>
    public Node? Flower;
    public SpeechBalloon? Says;

    /// <summary>Everybody who looks on.</summary>
    public Node? Friends;

    private float time;
    private int jingle;
    private bool isSkipped, hasWon, isHushed;

    public UnitInfo Unit { get; set; } = null!;

    /// <summary>The cap that is gone; without one it is about a rank.</summary>
    public CapUnlock? Cap { get; set; }

    private SoundId Jingle => Cap is null ? SoundId.SE_0290_RarityUp : SoundId.SE_0170_VeryHappy;

    /// <summary>The rings open with the notes of the jingle.</summary>
    private (float Stillness, float Ring, float Length) Pace => Cap is null ? (1.6f, 0.3f, 4) : (0, 0.06f, 1.2f);

    /// <summary>Plays it over a window, which is not seen again.</summary>
    public static IEnumerator<Wait?> CoPlay(ModalWindow over, Action<UnlockCutScene> prepare)
    {
        var scene = Windows.Ask(prepare);
        yield return Wait.Until(() => scene.Window is not { IsReady: false, IsClosing: false });
        over.Node.Show("Root", false);
        over.Node.Show("Dimmed", false);
        yield return scene;
    }

    protected override void Enter()
    {
        Person?.Show(Unit.UnitId);
        Node.Show("Totem", Unit.HasTotem);
        if (Unit.HasTotem) Totem?.Show(Unit.UnitId, true);
        ShowFriends();
        ShowCard();
        Hush(AudioManager.HasSounds);
        jingle = AudioManager.Instance.PlaySound(Jingle, false, 0, 0);
        StartRoutine(CoShow());
    }

    /// <summary>Leads on like a tap, and no sooner.</summary>
    protected override void Back() { }

    protected override void Leave() => Hush(false);

    protected override void Update()
    {
        base.Update();
        time += World.DeltaTime;
        var (stillness, between, _) = Pace;
        foreach (var (i, ring) in Rings.Index()) Unfold(ring, Math.Clamp((time - stillness - (i * between)) / Unfolding, 0, 1), i);
        if (!AudioManager.Instance.IsPlayingSound(jingle, Jingle)) Hush(false);
        if (hasWon) return;
        var face = Person?.Figure?.Face;
        if (face is not null) Flower?.Position = Flower.Position with { Y = face.Position.Y };
        LineUp();
        if (time < stillness + (Rings.Length * between)) return;
        hasWon = true;
        Person?.PlayMotion(ECharaMotion.Win, 0);
        Says?.Speaker = face;
        // The first of them doesn't speak of a battle.
        if (ResourceManager.CharacterDatabase.Talks.GetCharacterWinTalkList(Unit.UnitId) is [var line, ..]) Says?.Open(line.Text);
        Node.Show("Light");
        foreach (var friend in Friends?.GetAllInChildren<CharaController>() ?? []) friend.PlayMotion(ECharaMotion.Happy, 0);
    }

    /// <summary>The tall ones bend their knees: nobody hides the flower.</summary>
    private void LineUp()
    {
        foreach (var friend in Friends?.GetAllInChildren<CharaController>() ?? [])
            if (friend.Figure?.Face is { } face) friend.Node.Position += new Vector3(0, Friends!.Position.Y + FaceLine - face.Position.Y, 0);
    }

    private void Unfold(Node ring, float share, int i)
    {
        var eased = 1 - MathF.Pow(1 - share, 3);
        ring.LocalScale = new Vector3(eased, eased, 1);
        ring.LocalRotation = Quaternion.CreateFromAxisAngle(
            Vector3.UnitZ, ((1 - eased) * 1.2f) + ((float)World.Time * 0.03f * (i % 2 == 0 ? 1 : -1)));
    }

    private IEnumerator<Wait?> CoShow()
    {
        var isTouched = false;
        while (time < Pace.Length && !isSkipped)
        {
            isTouched |= InputManager.IsInputBegan(0, true);
            if (isTouched && Cap is null && InputManager.InputCount == 0 && time < Pace.Length * SkipUntil) Skip();
            yield return null;
        }
        Node.Show("Card");
        Node.Show("Tap");
        yield return StartRoutine(CoTap());
        if (Cap is null) yield return StartRoutine(CoTellGains());
        Close(1);
    }

    private void Skip()
    {
        isSkipped = true;
        time = Pace.Length;
        AudioManager.Instance.StopSound(jingle, Jingle);
        jingle = AudioManager.Instance.PlaySound(Jingle, false, 0, JingleAfterSkip);
    }

    /// <summary>No music as long as the jingle plays.</summary>
    private void Hush(bool set)
    {
        if (isHushed == set) return;
        isHushed = set;
        AudioManager.Instance.SetBGMVolumeRate(set ? 0 : 1, Duck);
    }

    private static IEnumerator<Wait?> CoTap()
    {
        yield return Wait.ForPlayer(() => InputManager.IsInputBegan(0, true) || InputManager.GetKeyUp(Key.Escape));
        yield return Wait.Until(() => InputManager.InputCount == 0);
    }

    private IEnumerator<Wait?> CoTellGains()
    {
        var row = ResourceManager.CharacterDatabase.Levels.GetSecondrankType(Unit);
        if (row is null) yield break;
        yield return Windows.ShowNotice(AppText.Common("RarityBreakResultLevelLimit", Unit.FinalMaxLevel)
            + "\n" + AppText.Common("RarityBreakResultStickerCost", Unit.CurrentStickerCost));
        if (ResourceManager.RewardDatabase.GetRankReward(Unit.UnitId, row) is not { } sticker) yield break;
        PlaySound(SoundId.SE_0150_Happy);
        yield return TutorialPopup.Show(AppText.Common("RarityBreakSticker"), ResourceManager.LoadAsset<Sprite>($"ui_sticker_icon_{sticker.MiscId}"));
    }

    private void ShowFriends()
    {
        var others = AppClient.Player.Units.GetAll().Where(id => CharacterId.Of(id) != CharacterId.Of(Unit.UnitId))
            .DistinctBy(CharacterId.Of).ToArray();
        foreach (var (i, friend) in (Friends?.GetAllInChildren<CharaController>() ?? []).Index())
        {
            friend.Node.SetActive(i < others.Length);
            if (i >= others.Length) continue;
            friend.Show(others[i]);
            friend.Silhouette = Shade;
        }
    }

    private void ShowCard()
    {
        Node.Show("Ranks", Cap is null);
        Node.Show("Caps", Cap is not null);
        Node.SetText("Title", AppText.Common(Cap is null ? "RarityBreakDone" : "UnlockDone"));
        if (Cap is { } cap)
        {
            Node.SetText("Old", $"{cap.Level}");
            Node.SetText("New", $"{cap.NextLevel}");
            return;
        }
        foreach (var (part, broken) in ((string, int)[])[("Before", Unit.CurrentSecondRank - 1), ("After", Unit.CurrentSecondRank)])
        {
            var side = Node.FindDeep(part);
            side?.SetPicture("Rank", $"ui_rank_{(int)Unit.Rarity}");
            side?.GetInChildren<RankSparks>(includeInactive: true)?.Show(Unit, broken);
        }
        Node.SetText("RankName", AppText.Common(Catalog.PaperTextOf(Unit)));
    }
}
