using static Rokkaku.Rules.State.SpotTutorial.Id;

namespace Rokkaku.Rules.State;

/// <summary>The steps of the beginner's guide: nine tasks for new players, shown one after the other.</summary>
public class GuideSteps(PlayerState owner)
{
    private const int ManyUnitsThreshold = 3;
    private const int MaxUntrainedUnitLevel = 5;
    private const int StartingFurnitureCount = 20;
    private const int MaxBeginnerMansionLevel = 4;

    /// <summary>Whether a step has been marked during the last call of <see cref="AdvanceToNextStep"/> or since then.</summary>
    public bool HasNewlyCompletedStep { get; private set; }

    public bool IsStepMarked(SpotTutorial.Id id) => owner.SpotTutorial.CheckTutorialGuide(id);

    public void MarkStep(SpotTutorial.Id id)
    {
        owner.SpotTutorial.SetTutorialGuide(id);
        HasNewlyCompletedStep = true;
        if (id == BeginnersGuide) MarkWhatIsDone();
    }

    public void MarkStepOnce(SpotTutorial.Id id)
    {
        if (!IsStepMarked(id)) MarkStep(id);
    }

    public void UnmarkStep(SpotTutorial.Id id) => owner.SpotTutorial.ClearTutorialGuide(id);

    /// <summary>Returns the first step that isn't completed, and marks those before it. If all are completed, ends the guide and returns 0.</summary>
    public int AdvanceToNextStep()
    {
        HasNewlyCompletedStep = false;
        for (var id = BeginnersGuidePresentBox; id <= BeginnersGuideScoreAttack; id++)
        {
            if (!MarkIfDone(id)) return (int)id;
        }

        if (IsStepMarked(BeginnersGuide)) UnmarkStep(BeginnersGuide);

        return 0;
    }

    private bool MarkIfDone(SpotTutorial.Id id) => id switch
    {
        BeginnersGuideUnits => MarkIfDone(id, HasManyUnits),
        BeginnersGuideTutorialCard => MarkIfDone(id, HasClearedTutorialCards),
        _ => IsStepMarked(id),
    };

    /// <summary>Marks steps that the player had completed before the guide began.</summary>
    private void MarkWhatIsDone()
    {
        MarkIfDone(BeginnersGuideUnits);
        MarkIfDone(BeginnersGuideTutorialCard);
        MarkIfDone(BeginnersGuideLimitRelease, HasRaisedUnit);
        MarkIfDone(BeginnersGuideFurnitureShop, () => owner.player.Items.GetAll().Length > StartingFurnitureCount);
        MarkIfDone(BeginnersGuideMansionLevel, () => owner.mansionStatus.Level > MaxBeginnerMansionLevel);
    }

    private bool MarkIfDone(SpotTutorial.Id id, Func<bool> isDone)
    {
        if (!IsStepMarked(id) && isDone()) MarkStep(id);

        return IsStepMarked(id);
    }

    private bool HasManyUnits() => owner.player.Units.GetAll().Length >= ManyUnitsThreshold;

    private bool HasClearedTutorialCards() => owner.Master.StoryCardDatabase.GetCardAllByGroupId(StoryCardGroupId.Tutorial)
        .All(card => (card.MissionIds ?? []).All(step =>
            owner.missionProgressTable.FindData(card.Id, step.MissionId)?.EnemyClear == true));

    private bool HasRaisedUnit() => owner.Master.CharacterDatabase.GetBattleUnitList(owner.player.Units.GetAll())
        .Exists(unit => owner.Progress.Units.GetProgress(unit).Level > MaxUntrainedUnitLevel);
}
