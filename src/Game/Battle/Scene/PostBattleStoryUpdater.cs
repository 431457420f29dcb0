using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>Updates the player's progress in the story after a battle, to match what the server has stored.</summary>
internal static class PostBattleStoryUpdater
{
    private static StoryCardDatabase CardDatabase => ResourceManager.StoryCardDatabase;

    /// <summary>
    /// Adds the battle to the progress of its mission, if the client has to do that, and selects the card with which the story continues, if any.
    /// Returns whether the mission is complete by now; in a score attack, whether the score has reached another prize. Always false for bingo cards
    /// and chains.
    /// </summary>
    public static bool UpdateCardAndMission(BattlePlan plan, BattleResultData battle)
    {
        if (plan is not { Card: { } card, Mission: { } step }) return false;
        // The mission that was played counts, which may not be the card's current one.
        card.progress.mission_idx = plan.StepIndex;
        var isNew = !step.progress.enemy_clear;
        var isLastStep = plan.StepIndex + 1 == card.GetMissionCount();
        if (IsCountedByClient(card)) CountBattle(card, step, battle);
        var next = battle.IsVictory && isNew && isLastStep ? FindNextOpenCard(card) : card;
        AppClient.AppSettings.CurrentStorycard = battle.NextCardAndMissionIds ?? [next?.Id ?? 0, 0];
        ResourceManager.UnitAndStoryProgress.Cards.SetupMissions();
        return card.IsScoreAttack ? ReachesNewScoreTier(plan, battle) : !card.IsBingoCard && step.progress.mission_clear;
    }

    /// <summary>
    /// Returns whether the client itself updates the progress of the card's missions. For bingo cards and towers, it takes the progress from the
    /// server's reply.
    /// </summary>
    private static bool IsCountedByClient(StoryCardInfo card) =>
        card is { IsBingoCard: false, IsTowerCard: false, IsChainCard: false, IsScoreAttack: false };

    private static void CountBattle(StoryCardInfo card, MissionInfo step, BattleResultData battle)
    {
        CardDatabase.UpdateCurrentMission(card);
        step.progress.enemy_clear |= battle.IsVictory;
        CardDatabase.UpdateMission(card, battle.IsVictory);
    }

    private static bool ReachesNewScoreTier(BattlePlan plan, BattleResultData battle) =>
        !battle.IsAfterContestEnd && CardDatabase.GetScoreAttackAll(plan.CardStep?.MissionId ?? 0)
            .Any(tier => plan.HighScore < (ulong)tier.Param1 && (ulong)tier.Param1 <= battle.Score);

    /// <summary>Returns the last open card that follows this one and still has missions to complete, or null if there is none.</summary>
    private static StoryCardInfo? FindNextOpenCard(StoryCardInfo card) =>
        Array.FindLast(CardDatabase.GetCardAll(),
            next => next.PrevId == card.Id && next != card && next.IsActive
                && next.progress.mission_clear_count < next.GetMissionCount());
}
