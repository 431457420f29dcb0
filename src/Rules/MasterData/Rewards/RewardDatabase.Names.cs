/*
 * Turns a reward into the text a player reads, choosing the source by reward type. Currencies and
 * similar types take a fixed text, while units, items, tickets and boxes are looked up by the misc
 * id in the table for their kind. A failed lookup yields the bare id or a general text followed by
 * the id, so a missing row still gives a usable name.
 */
using static Rokkaku.Rules.MasterData.Rewards.RewardTypeId;

namespace Rokkaku.Rules.MasterData.Rewards;

public sealed partial class RewardDatabase
{
    public string GetRewardName(RewardInfo reward) => GetRewardName(reward.RewardType, reward.MiscId);

    /// <summary>Returns the name of a reward. For an unknown thing, the name contains its id.</summary>
    public string GetRewardName(RewardTypeId type, ulong misc_id)
    {
        // The int form is for tables keyed by int; units, badges and stickers are looked up from
        // misc_id itself.
        var (texts, items, id) = (master.TextDatabase, master.ItemDatabase, (int)misc_id);
        // The range arms go by the numeric values of RewardTypeId, so the enum's order matters
        // here. Coin, for example, gives the text key RewardCoin.
        return type switch
        {
            Dia => texts.GetCommonText("RewardDiamond"),
            >= Coin and <= BoostTicket4 or PartyPoint or InviteCard => texts.GetCommonText("Reward" + type),
            >= BoostTicket5 and <= BoostTicket8 => type.ToString(),
            Unit => master.CharacterDatabase.GetUnitData(misc_id)?.CharacterName ?? $"{misc_id}",
            Item or PremiumItem => items.GetInfo(id)?.Name ?? $"{misc_id}",
            GachaTicket => items.GetTicket(id)?.Name ?? $"{misc_id}",
            TreasureBox => GetTreasureBox(id)?.Name ?? $"{misc_id}",
            UnitSkillTicket => FormatUnitRewardName("LimitedSkillTicketName", misc_id),
            EventPoint => GetEventPoint(id)?.Name ?? texts.GetCommonText("EventPointName") + misc_id,
            ApproachItem => items.GetApproachItem(id)?.Name ?? texts.GetCommonText("ApproachItemName") + misc_id,
            Badge => items.GetBadge(misc_id)?.Name ?? texts.GetCommonText("BadgeName") + misc_id,
            Sticker => items.GetSticker((long)misc_id)?.Name ?? texts.GetCommonText("StickerName") + misc_id,
            Orb => FormatUnitRewardName("OrbName", misc_id),
            _ => $"{(int)type}",
        };
    }

    /// <summary>
    /// The text of the key is a format string in which {0} is the character's name and {1} the
    /// unit's.
    /// </summary>
    private string FormatUnitRewardName(string key, ulong id) => master.CharacterDatabase.GetUnitData(id) is { } unit
        ? string.Format(master.TextDatabase.GetCommonText(key), unit.CharacterName, unit.Name)
        : $"{id}";
}
