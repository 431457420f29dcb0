namespace Rokkaku.GameServer.Battles;

/// <summary>
/// The progress on cards without rules of their own: each step has an enemy and a mission, and beating the enemy opens the next step.
/// </summary>
internal static class OrdinaryStoryProgress
{
    public static void RecordBattle(FinishedBattle battle, ApiPuzzleResult.Response reply)
    {
        var progress = new StoredStoryProgress(battle.Player, battle.Master.StoryCardDatabase);
        var wasWhole = progress.AreAllStepsBeaten(battle.Card);
        var isFront = battle.Card.GetMissionMass(battle.CardStep.MissionId)
            >= Math.Min(progress.FindLastBeatenIndex(battle.Card) + 1, battle.Card.GetMissionCount() - 1);
        var row = GetOrAddStepRow(battle);
        (row.progress, row.mission_clear_flag) = MissionUpdater.CalculateProgressAndPay(battle, row.mission_id, row.progress, row.mission_clear_flag);
        row.clear_flag |= battle.ResultRequest.IsVictory;
        if (!wasWhole && progress.AreAllStepsBeaten(battle.Card)) MissionUpdater.GiveRewards(battle, battle.Card.RewardId);
        if (battle.ResultRequest.IsVictory && isFront) SelectNextStep(battle, progress, wasWhole);
    }

    public static U_StoryCard GetOrAddStepRow(FinishedBattle battle) => battle.Player.StoryCards.FindToChange(
        row => row.story_card_id == battle.Card.Id && row.mission_id == battle.CardStep.MissionId,
        () => new U_StoryCard { story_card_id = battle.Card.Id, mission_id = battle.CardStep.MissionId });

    /// <summary>
    /// Selects the player's next step. After the last one, selects an open card that follows and still has missions to clear, or none if there is no
    /// such card. A player who has replayed a finished card stays there.
    /// </summary>
    private static void SelectNextStep(FinishedBattle battle, StoredStoryProgress progress, bool wasWhole)
    {
        var (card, next) = (battle.Card, battle.Card.GetMissionMass(battle.CardStep.MissionId) + 1);
        if (next < card.GetMissionCount()) SelectStep(battle.Player, card.Id, card.MissionIds![next].MissionId);
        else if (wasWhole) return;
        else if (FindNextCard(battle, progress) is { } nextCard) SelectStep(battle.Player, nextCard.Id, nextCard.MissionIds![0].MissionId);
        else SelectStep(battle.Player, 0, 0);
    }

    private static StoryCardInfo? FindNextCard(FinishedBattle battle, StoredStoryProgress progress) => Array.FindLast(
        battle.Master.StoryCardDatabase.GetCardAll(),
        card => card.PrevId == battle.Card.Id && card.GetMissionCount() > 0 && progress.IsOpen(card, battle.Call.JapanNow)
            && !Array.TrueForAll(card.MissionIds!, step => IsMissionCleared(battle.Player, card.Id, step.MissionId)));

    private static bool IsMissionCleared(PlayerRows rows, int card, int mission) =>
        rows.StoryCards.Find(row => row.story_card_id == card && row.mission_id == mission)?.mission_clear_flag == true;

    private static void SelectStep(PlayerRows rows, int card, int mission) =>
        (rows.StoryCardSelection.story_card_id, rows.StoryCardSelection.mission_id) = (card, mission);
}
