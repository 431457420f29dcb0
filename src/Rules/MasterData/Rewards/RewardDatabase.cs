/*
 * Keeps the reward, treasure box and event point tables, each filled either from JSON text or from
 * a server reply. Rewards are held twice, once by reward id and once by management id, and a setup
 * call fills both tables so that they belong together. Treasure boxes are sorted again after each
 * setup. The lookups return null for an unknown id.
 */
namespace Rokkaku.Rules.MasterData.Rewards;

/// <summary>
/// The rewards, treasure boxes and event points. The rewards are in two tables: pass ids from fields like <c>reward_management_id</c> to
/// <c>GetManagementReward</c>.
/// </summary>
public sealed partial class RewardDatabase(MasterDatabase master)
{
    /// <summary>
    /// Sticker rewards have computed ids: unit 1234 with AddExStickerId 2 gives 12340 + 2 +
    /// 1,000,000,000 = 1,000,012,342.
    /// </summary>
    private const ulong StickerRewardIdOffset = 1_000_000_000;

    private readonly MasterTable<ulong, RewardInfo> rewardTable = new(reward => reward.RewardId);
    private readonly MasterTable<ulong, RewardInfo> rewardTable2 = new(reward => reward.RewardManagementId);
    private readonly MasterTable<int, TreasureBoxInfo> treasureboxTable = new(box => box.treasure_box_id);
    private readonly MasterTable<int, EventPointInfo> eventpointTable = new(point => point.event_point_id);

    public void SetupReward(string json)
    {
        rewardTable.Read(json);
        // The JSON has a single list, so the same rows go into both tables and only the key
        // differs.
        rewardTable2.SetRows(rewardTable.Rows);
    }

    public bool SetupReward(MasterReply reply)
    {
        // Without reward rows, the management rows of the reply are ignored too, and both tables
        // stay as they are.
        if (!rewardTable.SetRowsIfAny(reply.m_reward)) return false;

        // A reply with rewards but no management list empties the second table, so that no rows of
        // an earlier setup remain beside the new rewards.
        rewardTable2.SetRows(reply.m_reward_management ?? []);
        return true;
    }

    public void SetupTreasureBox(string json)
    {
        treasureboxTable.Read(json);
        SortTreasureBoxes();
    }

    public bool SetupTreasureBox(MasterReply reply)
    {
        var taken = treasureboxTable.SetRowsIfAny(reply.m_treasure_box);
        // Runs even if the reply had no boxes; it then just puts the present rows in order again.
        SortTreasureBoxes();
        return taken;
    }

    public void SetupEventPoint(string json) => eventpointTable.Read(json);

    public bool SetupEventPoint(MasterReply reply) => eventpointTable.SetRowsIfAny(reply.m_event_point);

    public RewardInfo[] GetRewards() => rewardTable.Rows;

    public RewardInfo[] GetManagementRewards() => rewardTable2.Rows;

    public RewardInfo? GetReward(ulong reward_id) => rewardTable.Find(reward_id);

    public RewardInfo? GetReward(int reward_id) => GetReward((ulong)reward_id);

    /// <summary>Returns the extra reward for raising a unit to a rank: a sticker made for this unit, or null if there is none.</summary>
    public RewardInfo? GetUnitRankReward(ulong unit_id, M_SecondrankType? rank) =>
        rank is { AddExStickerId: > 0 } ? GetReward((unit_id * 10) + (ulong)rank.AddExStickerId + StickerRewardIdOffset) : null;

    public RewardInfo? GetManagementReward(ulong reward_management_id) => rewardTable2.Find(reward_management_id);

    public RewardInfo? GetManagementReward(int reward_management_id) => GetManagementReward((ulong)reward_management_id);

    public TreasureBoxInfo[] GetTreasureBox() => treasureboxTable.Rows;

    public TreasureBoxInfo? GetTreasureBox(int treasure_box_id) => treasureboxTable.Find(treasure_box_id);

    /// <summary>
    /// An unknown box gives an empty array, as does a box whose reward list is null, so callers can
    /// loop without a check.
    /// </summary>
    public TreasureBoxReward[] GetTreasureBoxRewards(int treasure_box_id) => GetTreasureBox(treasure_box_id)?.reward ?? [];

    public EventPointInfo[] GetEventPoint() => eventpointTable.Rows;

    public EventPointInfo? GetEventPoint(int event_point_id) => eventpointTable.Find(event_point_id);

    /// <summary>
    /// OrderBy is stable: boxes with the same sort_no keep the order in which they arrived.
    /// </summary>
    private void SortTreasureBoxes() => treasureboxTable.SetRows([.. treasureboxTable.Rows.OrderBy(box => box.sort_no)]);
}
