namespace Rokkaku.Rules.MasterData.Expeditions;

/// <summary>The destinations of expeditions and their rewards. Replies about expeditions can add destinations.</summary>
public sealed class ExploreDatabase
{
    private readonly MasterTable<int, ExploreData> exploreTable = new(spot => spot.ExploreId);
    private readonly MasterTable<int, ExploreRewardData> exploreRewardTable = new(reward => reward.ExploreRewardId);

    public void SetupExplore(string json) => exploreTable.Read(json);

    public bool SetupExplore(MasterReply reply) => exploreTable.SetRowsIfAny(reply.m_explore);

    /// <summary>Merges the rows of a reply into the table: known destinations keep their index, new ones are appended, none is removed.</summary>
    public void SetupExplore(M_Explore[]? m_explore)
    {
        foreach (var row in m_explore ?? [])
        {
            if (exploreTable.Find(row.ExploreId) is { } spot) spot.Set(row);
            else exploreTable.Add(new ExploreData(row));
        }
    }

    public void SetupExploreReward(string json) => exploreRewardTable.Read(json);

    public bool SetupExploreReward(MasterReply reply) => exploreRewardTable.SetRowsIfAny(reply.m_explore_reward);

    public int GetExploreCount() => exploreTable.Rows.Length;

    public ExploreData[] GetExploreDataAll() => exploreTable.Rows;

    public ExploreData? GetExploreData(int explore_id) => exploreTable.Find(explore_id);

    public ExploreLot[]? GetExploreLot(int explore_id) => GetExploreData(explore_id)?.LotData;

    public int GetExploreRewardCount() => exploreRewardTable.Rows.Length;

    public ExploreRewardData[] GetExploreRewardDataAll() => exploreRewardTable.Rows;

    public ExploreRewardData? GetExploreRewardData(int explore_reward_id) => exploreRewardTable.Find(explore_reward_id);
}
