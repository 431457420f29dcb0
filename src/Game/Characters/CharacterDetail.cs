using Rokkaku.Game.Characters.Raising;
using Rokkaku.Game.Home;
using Rokkaku.Rules.Collection;
using Rokkaku.Rules.Growth;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Characters;

/// <summary>
/// Shows one character in full, on a stage. From here, the player can raise the character's level, skill and rank. The page lies on the one that
/// opened it, and slides away when the player goes back. To open it:
/// <code>CharacterDetail.Open(this, unit, changed => …);</code>
/// </summary>
public sealed class CharacterDetail : PageBase
{
    private const float SlideDistance = 900, SlideSpeed = 6, ReadingTime = 4;

    public Node? Root, Balloon;
    public CharacterInfoCard? InfoCard;
    public CharaController? Person, Totem;

    private UnitInfo unit = null!;
    private Action<UnitSortId>? onClosed;

    /// <summary>The sort order for the value that was raised last (level, skill or rank); MaxNum if none was.</summary>
    private UnitSortId raisedValueSortId = UnitSortId.MaxNum;
    private float slideProgress, balloonSecondsLeft;
    private bool isLeaving;

    private enum ButtonId { Person, LevelUp, SkillUp, HelpButton, SkillTab, StoryTab, Reach }

    /// <param name="host">The page below.</param>
    /// <param name="unit">The character to show.</param>
    /// <param name="onClosed">Called when the player goes back. Gets what was raised last (Level, SkillLevel or RankUp), or MaxNum if none of
    /// these was raised.</param>
    public static void Open(PageBase host, UnitInfo unit, Action<UnitSortId>? onClosed = null)
    {
        if (host.OpenCoveringPage<CharacterDetail>(nameof(CharacterDetail)) is not { } page) return;
        (page.unit, page.onClosed) = (unit, onClosed);
        page.Enter();
    }

    protected override bool AcceptsButtons => base.AcceptsButtons && !isLeaving;

    /// <summary>The values to compare before and after a window, to find out whether the player has raised one of them there.</summary>
    private (int Level, int Skill, int Rank) RaisableValues => (unit.variant.Level, unit.CurrentSkillLevel, unit.CurrentSecondRank);

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (id == HomeScene.ButtonId.Back) Leave();
        else if (id == HomeScene.ButtonId.BattleOk)
            StartRoutine(new NextRank(AppClient.AppSettings, unit).Availability == NextRankAvailability.Complete
                ? CoOpenRaiseWindow<OrbTradeWindow>(UnitSortId.RankUp)
                : CoOpenRaiseWindow<RarityBreakWindow>(UnitSortId.RankUp));
    }

    public override void Leave()
    {
        isLeaving = true;
        PlaySound(SoundId.SE_0030_Cancel);
        RestorePreviousHeaderFooter();
        onClosed?.Invoke(raisedValueSortId);
    }

    public override void OpenSpotTutorial() => AppClient.AppSettings.SpotTutorial.OpenOnce(SpotTutorial.Id.CharacterDetail);

    protected override void Update()
    {
        var before = slideProgress;
        SlideInOrOut(World.DeltaTime * SlideSpeed);
        if (before < 1 && slideProgress >= 1) OpenSpotTutorial();
        if (balloonSecondsLeft > 0 && (balloonSecondsLeft -= World.DeltaTime) <= 0) Balloon?.SetActive(false);
        if (isLeaving && slideProgress <= 0) Node.Destroy();
    }

    private void Enter()
    {
        BindButtons<ButtonId>(Node, HandleButton);
        ShowFigureAndName();
        PreloadPictures(Node);
        InfoCard?.Show(unit);
        ShowRarityAndRank();
        ShowStoryOrSkill(false);
        SlideInOrOut(0);
    }

    private void SlideInOrOut(float step)
    {
        slideProgress = Math.Clamp(slideProgress + (isLeaving ? -step : step), 0, 1);
        Root?.GetOrAddRect().AnchoredPosition = new(SlideDistance * (1 - MathF.Sin(slideProgress * MathF.PI / 2)), 0);
    }

    private void ShowFigureAndName()
    {
        var panel = unit.UnitPanelColorType.ToString().ToLowerInvariant();
        foreach (var part in (string[])["Stage", "Left", "Right"]) Node.SetPicture(part, "chara_stage_" + panel);
        Node.SetPicture("NameBoard", "name_board_" + panel);
        Node.FindDeep("Name")?.Get<RubyText>()?.SetText(unit.CharacterRubyName);
        Node.FindDeep("Name")?.Get<Label>()?.OutlineColour = PanelColours.GetTextOutlineColour(unit.UnitPanelColorType);
        Node.SetText("Version", unit.Name);
        Node.ShowPart("Voice", unit.HasVoice);
        Person?.Show(unit.UnitId);
        Node.ShowPart("Companion", unit.HasTotem);
        Node.SetText("TotemName", unit.TotemName);
        if (unit.HasTotem) Totem?.Show(unit.UnitId, true);
    }

    /// <summary>
    /// Shows the character's rarity and rank. The footer's main button, if there is one, offers the next rank. Once the character has the highest
    /// rank, it offers an exchange of orbs instead.
    /// </summary>
    private void ShowRarityAndRank()
    {
        var (rank, idea) = ((int)unit.Rarity, new NextRank(AppClient.AppSettings, unit));
        Node.SetPicture("Washi", $"ui_washi_{rank}");
        Node.SetPicture("Rank", $"ui_rank_{rank}");
        Node.SetText("RankName", AppText.Common(UnitGrouping.RarityTextKeyOf(unit)));
        Node.FindDeep("Sparks")?.Get<RankBreakMarks>()?.Show(unit, unit.CurrentSecondRank);
        HomeScene.Instance?.HeaderFooter?.Show(CreateHeaderFooter(idea));
    }

    private HeaderFooterContent CreateHeaderFooter(NextRank idea) => idea.Availability switch
    {
        _ when !Features.IsEnableRarityBreak => HeaderFooterContent.CreateWithBackButton(),
        NextRankAvailability.None => HeaderFooterContent.CreateWithBackButton(),
        NextRankAvailability.Complete => HeaderFooterContent.CreateWithBackButton(AppText.Common("OrbTradeButton")) with
        {
            MainButtonTag = new(GetOrbPictureName(unit), $"{idea.OrbsOwned}", idea.OrbsOwned > 0),
        },
        _ => HeaderFooterContent.CreateWithBackButton(AppText.Common("RarityBreakButton")) with
        {
            MainButtonTag = new(GetOrbPictureName(unit), $"{idea.OrbsOwned} / {idea.OrbsNeeded}",
                idea.Availability == NextRankAvailability.Possible),
        },
    };

    private static string GetOrbPictureName(UnitInfo unit) => ResourceManager.CharacterDatabase.GetUnitName(unit.UnitId) + "_marble";

    private void HandleButton(ButtonId button)
    {
        switch (button)
        {
            case ButtonId.Person: Talk(); break;
            case ButtonId.Reach: InfoCard?.SkillRangeIcon?.Replay(); break;
            case ButtonId.HelpButton: AppClient.AppSettings.SpotTutorial.Open(SpotTutorial.Id.CharacterDetail); break;
            case ButtonId.SkillTab or ButtonId.StoryTab: ShowStoryOrSkill(button == ButtonId.StoryTab); break;
            case ButtonId.LevelUp:
                StartRoutine(unit.CanRaiseLevelCap
                    ? CoOpenRaiseWindow<UnlockWindow>(raisedValueSortId)
                    : CoOpenRaiseWindow<LevelTicketWindow>(UnitSortId.Level));
                break;
            case ButtonId.SkillUp: StartRoutine(CoOpenRaiseWindow<SkillTicketWindow>(UnitSortId.SkillLevel)); break;
        }
    }

    /// <param name="key">Stored as <see cref="raisedValueSortId"/> if the player raises the level, skill or rank in the window.</param>
    private IEnumerator<Wait?> CoOpenRaiseWindow<T>(UnitSortId key) where T : RaiseWindowBase
    {
        var before = RaisableValues;
        var raise = Windows.Open<T>(window => window.Unit = unit);
        yield return raise;
        if (raise.Answer != 1) yield break;
        if (RaisableValues != before) raisedValueSortId = key;
        InfoCard?.Show(unit);
        ShowRarityAndRank();
        Person?.PlayMotion(ECharaMotion.Happy, 0);
    }

    private void ShowStoryOrSkill(bool isStory)
    {
        Node.ShowPart("SkillLeaf", !isStory);
        Node.ShowPart("StoryLeaf", isStory);
        Node.FindDeep(isStory ? "StoryTab" : "SkillTab")?.Get<ButtonBase>()?.SetSelected(true, false, false);
    }

    private void Talk()
    {
        if (ResourceManager.CharacterDatabase.Talks.PickFirstTalkLine(unit.UnitId, World.Random) is not { } talk) return;
        Person?.PlayMotion(talk.Anim == ECharaMotion.Wait ? ECharaMotion.Happy : talk.Anim, 0);
        Balloon?.SetText("Label", talk.Text);
        Balloon?.SetActive(false);
        Balloon?.SetActive(true);
        balloonSecondsLeft = ReadingTime;
        DialogueBalloon.PlayVoiceFor(unit.UnitId, talk.Text);
    }
}
