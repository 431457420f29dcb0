using System.Globalization;
using Rokkaku.GameServer.Master;
using Rokkaku.Rules.State;

namespace Rokkaku.Content.Check;

/// <summary>
/// Checks that players can get every thing, and that a thing of which a player can have only one comes from one place:
/// a player who has it already would get nothing at the second.
/// </summary>
/// <param name="files">The tables.</param>
/// <param name="visits">The ids of the rewards that visitors leave.</param>
internal sealed class SourceRules(TableFiles files, int[] visits)
{
    /// <summary>The things for which a source was found. It begins with those that need none, such as a new player's furniture.</summary>
    private readonly HashSet<(RewardTypeId, ulong)> seen =
    [
        (RewardTypeId.Item, ItemId.BLANK_ROOM_WALLPAPER), (RewardTypeId.GachaTicket, ThingRules.FirstTicket),
        (RewardTypeId.Sticker, ItemId.DEFAULT_STICKER_BOARD),
        .. ThingRules.FirstItems.Select(static id => (RewardTypeId.Item, id)),
        .. new PremiumRoomInfo().items.Select(static id => (RewardTypeId.PremiumItem, (ulong)id)),
    ];

    public void Check()
    {
        foreach (var item in (files.Tables.m_item ?? []).Concat(files.Tables.m_prm_item ?? [])
            .Where(static item => item.Price1 + item.Price2 + item.Price3 > 0))
            AddSource(item, nameof(item.Price1), new()
            {
                RewardType = item.IsPremium ? RewardTypeId.PremiumItem : RewardTypeId.Item,
                MiscId = (ulong)(item.IsPremium ? item.PrmItemId : item.ItemId),
            });
        CheckRewards("m_reward.RewardId", files.Tables.m_reward, static reward => reward.RewardId);
        CheckRewards("m_reward_management.RewardManagementId", files.Tables.m_reward_management, static reward => reward.RewardManagementId);
        CheckVisits();
        CheckFriendships();
        CheckThings();
    }

    private void CheckRewards(string key, RewardInfo[]? rewards, Func<RewardInfo, ulong> idOf)
    {
        var known = (rewards ?? []).ToLookup(idOf);
        foreach (var (row, field, value) in ReferenceRules.FieldsThatName(key).SelectMany(path => path.Values(files)))
        {
            foreach (var reward in known[Convert.ToUInt64(value, CultureInfo.InvariantCulture)]) AddSource(row, field, reward);
        }
    }

    private void CheckVisits()
    {
        foreach (var id in visits)
        {
            var reward = Array.Find(files.Tables.m_reward_management ?? [], reward => reward.RewardManagementId == (ulong)id);
            files.Expect(reward is not null, "m_reward_management", $"a row {id}, which visit_rewards of {ServerSettings.RelativeFilePath} names");
            if (reward is not null) AddSource(reward, nameof(reward.RewardManagementId), reward);
        }
    }

    /// <summary>Checks the rewards that characters give. Their ids are made from the unit's id.</summary>
    private void CheckFriendships()
    {
        var friends = (files.Tables.m_unit ?? []).Select(static unit => unit.UnitId).ToHashSet();
        foreach (var reward in (files.Tables.m_reward ?? [])
            .Where(reward => friends.Contains(reward.RewardId % CharacterRules.ExStickerRewards / 10)))
            AddSource(reward, nameof(reward.MiscId), reward);
    }

    /// <summary>Checks that there is a way to get each thing, except for characters, their orbs and their skill tickets.</summary>
    private void CheckThings()
    {
        foreach (var (type, ids) in ThingRules.Things
            .Where(static kind => kind.Type is not (RewardTypeId.Unit or RewardTypeId.Orb or RewardTypeId.UnitSkillTicket)))
        {
            foreach (var (row, field, id) in ids.Values(files))
                files.Expect(seen.Contains((type, Convert.ToUInt64(id, CultureInfo.InvariantCulture))), row, field,
                    "a way to get it: a reward that another row names, or for furniture a price");
        }
    }

    private void AddSource(object row, string field, RewardInfo reward) =>
        files.Expect(seen.Add((reward.RewardType, reward.MiscId)) || !reward.IsUnique, row, field,
            $"something else: {reward.RewardType} {reward.MiscId} comes from another place, too, and players can have only one");
}
