using System.Globalization;
using Rokkaku.Rules.MasterData;

namespace Rokkaku.Content.Check;

/// <summary>What one has only once comes from one place: whoever had it already would win nothing at the second.</summary>
internal sealed class SourceRules(TableFiles files)
{
    private readonly HashSet<(RewardTypeId, ulong)> seen = [];

    public void Check()
    {
        foreach (var item in (files.Tables.m_item ?? []).Concat(files.Tables.m_prm_item ?? []).Where(static item => item.Price1 + item.Price2 + item.Price3 > 0))
            Note(item, nameof(item.Price1), item.IsPremium ? RewardTypeId.PremiumItem : RewardTypeId.Item, (ulong)(item.IsPremium ? item.PrmItemId : item.ItemId));
        CheckRewards("m_reward.RewardId", files.Tables.m_reward, static reward => reward.RewardId);
        CheckRewards("m_reward_management.RewardManagementId", files.Tables.m_reward_management, static reward => reward.RewardManagementId);
        CheckFriendships();
    }

    private void CheckRewards(string key, RewardInfo[]? rewards, Func<RewardInfo, ulong> idOf)
    {
        var unique = (rewards ?? []).Where(static reward => reward.IsUnique).ToLookup(idOf);
        foreach (var (row, field, value) in ReferenceRules.FieldsThatName(key).SelectMany(path => path.Values(files)))
        {
            foreach (var reward in unique[Convert.ToUInt64(value, CultureInfo.InvariantCulture)])
                Note(row, field, reward.RewardType, reward.MiscId);
        }
    }

    /// <summary>What a friend gives bears her number, and that of the level.</summary>
    private void CheckFriendships()
    {
        var friends = (files.Tables.m_unit ?? []).Select(static unit => unit.UnitId).ToHashSet();
        foreach (var reward in (files.Tables.m_reward ?? []).Where(reward => reward.IsUnique && friends.Contains(reward.RewardId / 10)))
            Note(reward, nameof(reward.MiscId), reward.RewardType, reward.MiscId);
    }

    private void Note(object row, string field, RewardTypeId type, ulong id) =>
        files.Expect(seen.Add((type, id)), row, field, $"something else: {type} {id} comes from another place already, and nobody can have two");
}
