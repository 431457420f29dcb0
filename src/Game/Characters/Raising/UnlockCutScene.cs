using Rokkaku.Platform;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Windowing;
using Rokkaku.Rules.Collection;
using Rokkaku.Rules.Growth;

namespace Rokkaku.Game.Characters.Raising;

/// <summary>
/// Celebrates a character's new rank or higher level cap: a paper flower unfolds ring by ring behind the character, and other characters hop.
/// </summary>
public sealed class UnlockCutScene : ModalWindow
{
    private const float RingUnfoldTime = 0.3f, SkippableShare = 0.355f, MusicFadeTime = 0.2f, FaceLine = 216;
    private const int JingleSkipMilliseconds = 4000;

    private static readonly Colour OnlookerSilhouetteColour = new(0.07f, 0.12f, 0.22f);

    /// <summary>The rings of the paper flower, from the outermost to the innermost.</summary>
    public Node[] FlowerRings = [];
    public CharaController? CharacterFigure, Totem;

    /// <summary>The paper flower, which is moved to the height of the character's face.</summary>
    public Node? Flower;
    public SpeechBalloon? Balloon;

    /// <summary>The parent of the characters who look on.</summary>
    public Node? OnlookersRoot;

    private float time;
    private int jingleSourceIndex;
    private bool isSkipped, hasCheered, isMusicMuted;

    public UnitInfo Unit { get; set; } = null!;

    /// <summary>The level cap that was raised; null if the character has a new rank instead.</summary>
    public LevelCapRaise? ShownCapRaise { get; set; }

    private SoundId Jingle => ShownCapRaise is null ? SoundId.SE_0290_RarityUp : SoundId.SE_0170_VeryHappy;

    /// <summary>
    /// Seconds until the first ring opens, between two rings, and until the result is shown. For a new rank, they match the notes of the jingle.
    /// </summary>
    private (float Stillness, float Ring, float Length) Timing => ShownCapRaise is null ? (1.6f, 0.3f, 4) : (0, 0.06f, 1.2f);

    /// <summary>Plays the scene over a window, and hides that window for good.</summary>
    public static IEnumerator<Wait?> CoPlayOverWindow(ModalWindow over, Action<UnlockCutScene> prepare)
    {
        var scene = Windows.Open(prepare);
        yield return Wait.Until(() => scene.Window is not { IsReady: false, IsClosing: false });
        over.Node.ShowPart("Root", false);
        over.Node.ShowPart("Dimmed", false);
        yield return scene;
    }

    protected override void OnOpening()
    {
        CharacterFigure?.Show(Unit.UnitId);
        Node.ShowPart("Totem", Unit.HasTotem);
        if (Unit.HasTotem) Totem?.Show(Unit.UnitId, true);
        ShowOnlookers();
        FillResultCard();
        SetMusicMuted(AudioManager.AreEffectsAudible);
        jingleSourceIndex = AudioManager.Instance.PlaySound(Jingle, false, 0, 0);
        StartRoutine(CoShow());
    }

    /// <summary>Keeps the back key from closing the scene at once. Once the result is shown, CoWaitForTap handles the key like a tap.</summary>
    protected override void OnBackKey() { }

    /// <summary>Stops the jingle, which may not have ended yet, and brings the music back.</summary>
    protected override void OnClosing()
    {
        AudioManager.Instance.StopSound(jingleSourceIndex, Jingle);
        SetMusicMuted(false);
    }

    protected override void Update()
    {
        base.Update();
        time += World.DeltaTime;
        var (stillness, between, _) = Timing;
        foreach (var (i, ring) in FlowerRings.Index()) UnfoldRing(ring, Math.Clamp((time - stillness - (i * between)) / RingUnfoldTime, 0, 1), i);
        if (!AudioManager.Instance.IsPlayingSound(jingleSourceIndex, Jingle)) SetMusicMuted(false);
        if (hasCheered) return;
        var face = CharacterFigure?.Figure?.FaceNode;
        if (face is not null) Flower?.WorldPosition = Flower.WorldPosition with { Y = face.WorldPosition.Y };
        AlignOnlookerFaces();
        if (time < stillness + (FlowerRings.Length * between)) return;
        hasCheered = true;
        CharacterFigure?.PlayMotion(ECharaMotion.Win, 0);
        Balloon?.Speaker = face;
        // Uses the first of the character's lines for a victory, as that one doesn't mention a battle.
        if (ResourceManager.CharacterDatabase.Talks.GetCharacterWinTalkList(Unit.UnitId) is [var line, ..]) Balloon?.Open(line.Text);
        Node.ShowPart("Light");
        foreach (var character in OnlookersRoot?.GetAllInChildren<CharaController>() ?? []) character.PlayMotion(ECharaMotion.Happy, 0);
    }

    private void AlignOnlookerFaces()
    {
        foreach (var character in OnlookersRoot?.GetAllInChildren<CharaController>() ?? [])
            if (character.Figure?.FaceNode is { } face)
                character.Node.WorldPosition += new Vector3(0, OnlookersRoot!.WorldPosition.Y + FaceLine - face.WorldPosition.Y, 0);
    }

    private void UnfoldRing(Node ring, float share, int i)
    {
        var eased = 1 - MathF.Pow(1 - share, 3);
        ring.LocalScale = new Vector3(eased, eased, 1);
        ring.LocalRotation = Quaternion.CreateFromAxisAngle(
            Vector3.UnitZ, ((1 - eased) * 1.2f) + ((float)World.Time * 0.03f * (i % 2 == 0 ? 1 : -1)));
    }

    private IEnumerator<Wait?> CoShow()
    {
        var isTouched = false;
        while (time < Timing.Length && !isSkipped)
        {
            isTouched |= InputManager.IsInputBegan(0, true);
            if (isTouched && ShownCapRaise is null && InputManager.InputCount == 0 && time < Timing.Length * SkippableShare) Skip();
            yield return null;
        }
        Node.ShowPart("Card");
        Node.ShowPart("Tap");
        yield return StartRoutine(CoWaitForTap());
        if (ShownCapRaise is null) yield return StartRoutine(CoShowGains());
        Close(1);
    }

    private void Skip()
    {
        isSkipped = true;
        time = Timing.Length;
        AudioManager.Instance.StopSound(jingleSourceIndex, Jingle);
        jingleSourceIndex = AudioManager.Instance.PlaySound(Jingle, false, 0, JingleSkipMilliseconds);
    }

    /// <summary>Mutes the music while the jingle plays, or brings it back.</summary>
    private void SetMusicMuted(bool set)
    {
        if (isMusicMuted == set) return;
        isMusicMuted = set;
        AudioManager.Instance.SetBGMVolumeRate(set ? 0 : 1, MusicFadeTime);
    }

    private static IEnumerator<Wait?> CoWaitForTap()
    {
        yield return Wait.PatientlyUntil(() => InputManager.IsInputBegan(0, true) || InputManager.GetKeyUp(Key.Escape));
        yield return Wait.Until(() => InputManager.InputCount == 0);
    }

    private IEnumerator<Wait?> CoShowGains()
    {
        var row = ResourceManager.CharacterDatabase.Levels.GetSecondrankType(Unit);
        if (row is null) yield break;
        yield return Windows.ShowNotice(AppText.Common("RarityBreakResultLevelLimit", Unit.FinalMaxLevel)
            + "\n" + AppText.Common("RarityBreakResultStickerCost", Unit.CurrentStickerCost));
        if (ResourceManager.RewardDatabase.GetUnitRankReward(Unit.UnitId, row) is not { } sticker) yield break;
        PlaySound(SoundId.SE_0150_Happy);
        yield return TutorialPopup.Show(AppText.Common("RarityBreakSticker"), ResourceManager.LoadAsset<Sprite>($"ui_sticker_icon_{sticker.MiscId}"));
    }

    private void ShowOnlookers()
    {
        var others = AppClient.Player.Units.GetAll().Where(id => CharacterId.Of(id) != CharacterId.Of(Unit.UnitId))
            .DistinctBy(CharacterId.Of).ToArray();
        foreach (var (i, character) in (OnlookersRoot?.GetAllInChildren<CharaController>() ?? []).Index())
        {
            character.Node.SetActive(i < others.Length);
            if (i >= others.Length) continue;
            character.Show(others[i]);
            character.SilhouetteColour = OnlookerSilhouetteColour;
        }
    }

    private void FillResultCard()
    {
        Node.ShowPart("Ranks", ShownCapRaise is null);
        Node.ShowPart("Caps", ShownCapRaise is not null);
        Node.SetText("Title", AppText.Common(ShownCapRaise is null ? "RarityBreakDone" : "UnlockDone"));
        if (ShownCapRaise is { } cap)
        {
            Node.SetText("Old", $"{cap.CurrentCap}");
            Node.SetText("New", $"{cap.NextCap}");
            return;
        }
        foreach (var (part, broken) in ((string, int)[])[("Before", Unit.CurrentSecondRank - 1), ("After", Unit.CurrentSecondRank)])
        {
            var side = Node.FindDeep(part);
            side?.SetPicture("Rank", $"ui_rank_{(int)Unit.Rarity}");
            side?.GetInChildren<RankBreakMarks>(includeInactive: true)?.Show(Unit, broken);
        }
        Node.SetText("RankName", AppText.Common(UnitGrouping.RarityTextKeyOf(Unit)));
    }
}
