namespace Rokkaku.Game.StoryCards;

/// <summary>A prize of a card, or the reward of one of its challenges.</summary>
/// <param name="Text">What the player has to reach for it.</param>
/// <param name="Rewards">The rewards; for a tower's floor or a challenge, only the first.</param>
/// <param name="Row">Its index in the list of prizes.</param>
/// <param name="IsWon">Whether the player has won it. For a tower's floor, only the present climb counts; for a score, the latest contest.</param>
/// <param name="Goal">The number of victories in a chain, or the score in a contest, that wins it; otherwise 0.</param>
internal sealed record CardPrize(string Text, RewardInfo[] Rewards, int Row, bool IsWon, long Goal = 0)
{
    public RewardInfo? ShownReward => Rewards.FirstOrDefault();
}

/// <summary>Finds the prizes of contests, chain battles, bingo cards and towers, and the rewards of challenges.</summary>
internal static class CardPrizeFinder
{
    private static RewardDatabase RewardDatabase => ResourceManager.RewardDatabase;

    /// <summary>Returns the prizes of a card, as they stood when the snapshot was taken.</summary>
    public static CardPrize[] GetPrizes(StoryCardSnapshot snapshot) => snapshot.Card switch
    {
        { IsBingoCard: true } card => [.. card.RewardId.Select((id, line) =>
            new CardPrize(
                line >= card.RewardId.Length - 1 ? AppText.Common("BingCardRewardLast") : AppText.Common("BingCardRewardNo", line + 1),
                FindRewardsByIds(id), line, line < snapshot.FullLineCount))],
        { IsChainCard: true } card => [.. card.reward.Select((tier, row) =>
            new CardPrize(
                AppText.Common("ChainBattleNow", tier.WinCount), FindRewardsByIds(tier.RewardId),
                row, tier.WinCount <= snapshot.BestChainWinCount, tier.WinCount))],
        { IsTowerCard: true } card => [.. GetMissionsOfAllFloors(card).Select((mission, floor) =>
            new CardPrize(
                AppText.Common("TowerCardRewardText",
                    Array.IndexOf(ResourceManager.StoryCardDatabase.GetCardAllByGroupId(card.GroupId), card) + 1, floor + 1),
                FindRewardsByIds(mission.RewardId1), floor, snapshot.FulfilledMissionFlags.ElementAtOrDefault(floor) || floor < snapshot.Step))],
        var card => [.. ResourceManager.StoryCardDatabase
            .GetScoreAttackAll(card.MissionIds?.ElementAtOrDefault(card.progress.mission_idx)?.MissionId ?? 0)
            .Select((score, row) =>
                new CardPrize(score.Description, FindRewardsByIds(score.RewardId), row, (ulong)score.Param1 <= snapshot.HighestScore, score.Param1))],
    };

    public static CardPrize[] GetPrizes(IEnumerable<ChallengeInfo> challenges) =>
        [.. challenges.Select(static (challenge, row) => new CardPrize(
            challenge.description,
            [.. RewardDatabase.GetManagementReward(challenge.reward_management_id1) is { } reward ? [reward] : Array.Empty<RewardInfo>()],
            row, challenge.progress.clear))];

    private static IEnumerable<MissionInfo> GetMissionsOfAllFloors(StoryCardInfo card) =>
        Enumerable.Range(0, card.GetMissionCount()).Select(floor => ResourceManager.StoryCardDatabase.GetMission(card, floor)).OfType<MissionInfo>();

    internal static RewardInfo[] FindRewardsByIds(params int[] ids) =>
        [.. ids.Where(static id => id > 0).Select(RewardDatabase.GetReward).OfType<RewardInfo>()];
}
