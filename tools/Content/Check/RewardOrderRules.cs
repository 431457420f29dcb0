using System.Globalization;

namespace Rokkaku.Content.Check;

/// <summary>
/// Checks lists of prizes. After a prize of coins, for example, a later prize of coins must not be smaller,
/// even if it comes out of a treasure box.
/// </summary>
internal sealed class RewardOrderRules(TableFiles files) : TableRules(files)
{
    public override void Check()
    {
        CheckLists("m_bingcard.RewardId#", static card => card);
        CheckLists("m_chain_card.reward.RewardId", static card => card);
        CheckLists("m_score_attack.RewardId#", static step => ((ScoreAttackInfo)step).MissionId);
    }

    private void CheckLists(string prizes, Func<object, object> listOf)
    {
        foreach (var list in new FieldPath(prizes).Values(Files).GroupBy(prize => listOf(prize.Row)))
        {
            var won = new Dictionary<RewardTypeId, int>();
            foreach (var (row, field, id) in list) CheckPrize(row, field, Convert.ToUInt64(id, CultureInfo.InvariantCulture), won);
        }
    }

    private void CheckPrize(object row, string field, ulong id, Dictionary<RewardTypeId, int> won)
    {
        if (Array.Find(Tables.m_reward ?? [], reward => reward.RewardId == id) is not { } prize) return;
        foreach (var thing in InsideOf(prize).Where(static thing => thing.MiscId == 0))
        {
            var most = won.GetValueOrDefault(thing.RewardType);
            Expect(thing.Num >= most, row, field, $"no less than before: reward {id} can be {thing.RewardType} ×{thing.Num} after ×{most}");
        }
        won[prize.RewardType] = Math.Max(prize.Num, won.GetValueOrDefault(prize.RewardType));
    }

    /// <summary>Returns all that a treasure box can hold. Any other prize is returned itself.</summary>
    private IEnumerable<RewardInfo> InsideOf(RewardInfo prize) => prize.RewardType != RewardTypeId.TreasureBox ? [prize]
        : from chest in Tables.m_treasure_box ?? []
          where (ulong)chest.treasure_box_id == prize.MiscId
          from line in chest.reward ?? []
          join thing in Tables.m_reward_management ?? [] on (ulong)line.reward_management_id equals thing.RewardManagementId
          select thing;
}
