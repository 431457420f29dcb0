/*
 * Runs the third lesson as a single routine, CoRun, which changes the flags of Tutorial between
 * its steps. It fills the fever's gauge and starts the fever itself, stops the fever's clock while
 * the texts and CoUseSkill teach the leader's skill, and then lets the player finish the fever.
 * After that it drains the villain until the rush begins, explains the rush and waits for its end.
 * The order matters, as each stopped clock must run again before the step that waits for it to run
 * out.
 */
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Battle.Skills;
using static Rokkaku.Game.Battle.Lessons.LessonView;

namespace Rokkaku.Game.Battle.Lessons;

/// <summary>The third lesson: the leader's skill during a fever, and the rush that follows a victory with time left.</summary>
internal sealed class ThirdLesson : Lesson
{
    private static readonly int[] FirstBoardPieces =
        [5, 4, 0, 3, 3, 2, 1, 0, 4, 0, 4, 1, 5, 2, 0, 2, 3, 4, 4, 1, 0, 5, 1, 2, 2, 4, 0, 1, 3, 3, 5, 5, 2, 4, 0, 1];

    /// <summary>Seconds for each step of the skill gauge, so that the player can see it fill.</summary>
    private const float GaugeStepInterval = 0.03f;

    public ThirdLesson(PuzzleTutorial rules) : base(rules)
    {
        (rules.SpawnList, rules.FollowUpMult) = (FirstBoardPieces, 1.7f);
        (rules.AllowRush, rules.StopsBattleTime, rules.BossImmunity) = (true, true, true);
    }

    protected override string TextPrefix => "Tutrial400";

    public override IEnumerator<Wait?> CoRun()
    {
        yield return StartSteps(CoBegin());
        // The cast drops a fraction, so the added 1 lifts the count above the threshold: 30.5
        // becomes 31.
        Stage.Fever.CountFollowUpGauge((int)Stage.Rules.FollowUpActiveCount + 1, null, default, 1, false, false);
        Stage.Fever.TryStartFollowUp(false);
        yield return Wait.Seconds(0.3f);
        yield return Wait.Until(() => !Stage.View.FeverVisualEffects.IsFeverStartShowing);
        // Stopped only once the start effect is over, and kept so until the player gets control,
        // so that reading costs no fever time.
        Tutorial.StopsFeverTime = true;
        yield return StartSteps(CoShowText("0010"));
        yield return StartSteps(CoShowText("0020", about: ScreenPart.Leader));
        // Fills the gauge by 1 per step, so 20 missing points take about 0.6 seconds. Without a
        // skill in slot 0 the loop ends at once.
        while (Stage.Skills.GetPlayerSkill(0) is { } skill && Stage.Gauges.SkillCount[0] < skill.SkillActivateCount)
        {
            Stage.Gauges.AddSkillGauge(ECharaRank.Main, 1, true);
            yield return Wait.Seconds(GaugeStepInterval);
        }
        yield return StartSteps(CoUseSkill());
        yield return StartSteps(CoShowText("0040", "hinoko_totem_grown"));
        yield return StartSteps(CoShowText("0050"));
        ShowTask("0020");
        Tutorial.StopsFeverTime = false;
        // Also waits while the end of the fever is pending, so that the praise doesn't come too
        // early.
        yield return StartSteps(CoLetPlayerPlayWhile(() => Stage.Fever.IsFollowUpTime || Stage.FeverEnd.IsWaitFollowUpEnd));
        View?.Praise();
        Tutorial.StopsBattleTime = false;
        yield return StartSteps(CoDrainVillain(() => Stage.Rush.IsRushTime));
        // The loop below lasts only while the state is Playing, so it would end at once if it were
        // reached in another state.
        yield return Wait.Until(() => Stage.End.ClearState == EClearState.Playing);
        yield return Wait.Seconds(1);
        yield return StartSteps(CoExplainRush());
        ShowTask("0030");
        UnblockInput();
        Tutorial.ShowResult = true;
        while (Stage.End.ClearState == EClearState.Playing)
        {
            View?.HideTask();
            yield return null;
        }
        // This also hides the task, if it is still there.
        View?.Praise();
        while (Stage.PuzzleScene is { HasPlayerSeenResult: false }) yield return null;
        yield return StartSteps(CoShowText("0090", "icon_coin"));
        yield return StartSteps(CoShowText("0100"));
        Tutorial.IsDone = true;
    }

    private IEnumerator<Wait?> CoUseSkill()
    {
        ShowTask("0010", isHigh: true);
        Tutorial.BlockSkills = false;
        View?.HighlightPart(ScreenPart.Leader);
        while (!Stage.Skills.IsAnySkillActive) yield return null;
        View?.ClearHighlights();
        View?.HideTask(isDone: true);
        Stage.Modifiers.MatchingBlocked.BaseValue = false;
        while (Stage.Skills.IsAnySkillActive) yield return null;
        View?.Praise();
        yield return Wait.Seconds(0.8f);
    }

    /// <summary>Explains the rush, while the whole battle is paused.</summary>
    private IEnumerator<Wait?> CoExplainRush()
    {
        // Keeps the pace from before the pause, so that a battle at 1.5 goes on at 1.5 and not at
        // 1.
        var pace = Tutorial.World.TimeScale;
        Tutorial.World.TimeScale = 0;
        yield return StartSteps(CoShowText("0060"));
        yield return StartSteps(CoShowText("0070"));
        yield return StartSteps(CoShowText("0080", about: ScreenPart.Villain));
        Tutorial.World.TimeScale = pace;
    }
}
