using Rokkaku.Game.Battle.Board;
using Rokkaku.Platform.Animation;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>Announces the start of the battle. Can also show the stage's title above this announcement.</summary>
public sealed class BattleIntro : EngineBehaviour
{
    private const float StartSoundDelay = 1.1f;

    public Animator? Anim;
    public Label? Ready;
    public CutinText? StageTitle;
    public float ShowDuration = 1.2f;

    public bool IsDone => Anim is null || Anim.GetNormalizedTime() >= 1;

    public void SetStageInfo(PuzzleStage stage)
    {
        Node.SetActive(true);
        // Tells the player how many pieces make a group, if this villain needs another number than usual.
        if (stage.Rules.RuleMinBlockCount != BattleRuleSet.DefaultGroupSize) Ready?.Text = $"{stage.Rules.RuleMinBlockCount}こ そろえて！";
        if (stage.StageInfo.EnemyData.StageText is { Length: > 0 } chapter) StageTitle?.Show(chapter, ShowDuration);
    }

    public void ShowMenu()
    {
        Node.SetActive(true);
        Anim?.Play("IN");
        PlaySound(SoundId.SE_0520_Ready);
        StartRoutine(CoPlayStartSound());
    }

    public void HideMenu() => Node.SetActive(false);

    private IEnumerator<Wait?> CoPlayStartSound()
    {
        yield return Wait.Seconds(StartSoundDelay);
        PlaySound(SoundId.SE_0530_Start);
    }
}
