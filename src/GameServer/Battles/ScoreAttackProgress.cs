/*
 * Records a finished score attack: it pays the rewards due after each battle, enters the score in
 * the ranking and keeps the best score of the contest. Without a contest, RecordBattle still marks
 * the step as cleared and pays the per-battle rewards, but stops before the ranking and the score
 * goals.
 */
using Rokkaku.GameServer.Rankings;

namespace Rokkaku.GameServer.Battles;

/// <summary>
/// The progress in score attacks. In each contest, only the player's best score is kept and ranked, and each score goal pays once. Other rewards
/// are paid after every battle that reaches their score.
/// </summary>
internal static class ScoreAttackProgress
{
    public static void RecordBattle(FinishedBattle battle, ApiPuzzleResultScoreAttack.Response reply)
    {
        var contest = ScoreRanking.FindContestOfBattle(battle);
        reply.is_over = contest is null;
        OrdinaryStoryProgress.GetOrAddStepRow(battle).clear_flag = true;
        reply.every_reward_ids = PayPerBattleRewards(battle);
        var (card, mission, score) = (battle.Card.Id, battle.CardStep.MissionId, battle.ResultRequest.score);
        if (contest is null) return;
        ScoreRanking.Enter(battle, contest);
        // A best score from another contest counts as 0. This must be read before the row is
        // overwritten below.
        var before = battle.Player.Scores
            .Find(row => row.story_card_id == card && row.mission_id == mission && row.start == contest.Start)?.highest_score ?? 0;
        if (score <= before) return;
        // The search ignores the start, so a new contest reuses the row of the old one.
        var best = battle.Player.Scores.FindToChange(
            row => row.story_card_id == card && row.mission_id == mission,
            () => new U_StoryCardScore { story_card_id = card, mission_id = mission });
        (best.highest_score, best.start) = (score, contest.Start);
        // Pays just the goals passed now: with 1000 before and 3000 now, goals at 2000 and 3000
        // pay, but not the one at 1000.
        foreach (var step in battle.Master.StoryCardDatabase.GetScoreAttackAll(mission)
            .Where(step => before < (ulong)step.Param1 && (ulong)step.Param1 <= score))
            MissionUpdater.GiveRewards(battle, step.RewardId);
    }

    private static EveryRewardIds[] PayPerBattleRewards(FinishedBattle battle)
    {
        var rewards = battle.Call.Server.Master.PerBattleScoreRewards
            .Where(row => row.MissionId == battle.CardStep.MissionId && (ulong)row.Score <= battle.ResultRequest.score).ToArray();
        foreach (var row in rewards) Rewards.GiveByManagementId(battle.Call, (ulong)row.RewardManagementId);
        return [.. rewards.Select(row => new EveryRewardIds { reward_management_id = row.RewardManagementId })];
    }
}
