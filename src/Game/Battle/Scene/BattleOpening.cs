using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Villain;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>
/// Shows the four helpers with their power, then the boss and the score to beat, if there are any, and then the start signal. A tap shortens the
/// display of the helpers or of the boss, but not that of the score.
/// </summary>
public sealed class BattleOpening : EngineBehaviour
{
    private const float StageCardTime = 1;

    /// <summary>The parent node of the card that shows the helpers.</summary>
    public Node? HelperPowerCardRoot;
    public BattleIntroInfo? BossWarning;
    public StageIntro? StageCard;
    public BattleIntro? StartBanner;

    public IEnumerator<Wait?> CoShow(PuzzleStage stage)
    {
        var helperCard = MakeHelperPowerCard(stage.StageInfo);
        helperCard?.Show(stage);
        var earlyClickGuard = new EarlyClickGuard();
        earlyClickGuard.Restart();
        while (helperCard is { IsComplete: false } && !earlyClickGuard.HasValidPressOutsideButtons) yield return null;
        BossWarning?.SetStageInfo(stage.StageInfo);
        while (BossWarning is { IsDone: false }) yield return null;
        helperCard?.Anim?.Play("OUT");
        if (stage.StageInfo.HighScore > 0) yield return StartRoutine(CoShowStageCard(stage));
        while (helperCard is { IsComplete: false }) yield return null;
        helperCard?.Node.Destroy();
        StartBanner?.SetStageInfo(stage);
        yield return StartRoutine(CoCallStart());
    }

    /// <summary>Shows only the start signal, for example before another round of a practice.</summary>
    public IEnumerator<Wait?> CoCallStart()
    {
        if (StartBanner is not { } banner) yield break;
        banner.ShowMenu();
        while (!banner.IsDone) yield return null;
        banner.HideMenu();
    }

    private BattleIntroPower? MakeHelperPowerCard(StageInfo info)
    {
        var hasStickers = info.BattlePlan.Stickers.Length > 0 && !info.IsChainBattle;
        var template = (hasStickers ? ResourceManager.LoadAsset<Template>("BattleIntroPowerSticker") : null)
            ?? ResourceManager.LoadAsset<Template>("BattleIntroPower");
        return InstantiateTemplate(template, HelperPowerCardRoot)?.Get<BattleIntroPower>();
    }

    private IEnumerator<Wait?> CoShowStageCard(PuzzleStage stage)
    {
        if (StageCard is not { } card) yield break;
        card.SetupStage(stage.StageInfo.BattlePlan.StepIndex, stage.BossPortrait.BossIcon1, stage.StageInfo.HighScore);
        card.Show();
        while (!card.IsShowComplete) yield return null;
        yield return Wait.Seconds(StageCardTime);
        card.Hide();
        while (!card.IsHideComplete) yield return null;
        card.Node.SetActive(false);
    }
}
