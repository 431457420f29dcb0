/*
 * Chooses the name of a picture from the type of a reward, and looks into the databases only where
 * the picture depends on the single unit, item or box. Types without an arm of their own, such as
 * EventPoint, get the present, so a new type still shows something.
 */
using Rokkaku.Game.MasterData;
using Rokkaku.Rules.MasterData;

namespace Rokkaku.Game.Home;

/// <summary>The picture of anything that can be won.</summary>
public static class RewardIcons
{
    /// <summary>
    /// Null only for a unit without data; a unit with the FilePrefix "abc" gives "abc_chara_icon".
    /// An item whose icon name is null or empty gets the furniture picture. The range of boost
    /// tickets has to stay below the arms for 2, 3 and 4, which it would otherwise cover.
    /// </summary>
    public static string? Of(RewardInfo reward) => reward.RewardType switch
    {
        RewardTypeId.Coin => "icon_coin",
        RewardTypeId.Dia => "icon_diamond",
        RewardTypeId.Stamina => "icon_stamina",
        RewardTypeId.Point or RewardTypeId.PartyPoint => "icon_party_point",
        RewardTypeId.GoldTicket => "icon_ticket_gold",
        RewardTypeId.SilverTicket => "icon_ticket_silver",
        RewardTypeId.SkillTicket or RewardTypeId.UnitSkillTicket => "icon_ticket_skill",
        RewardTypeId.LevelTicket => "icon_ticket_level",
        RewardTypeId.BondsTicket => "icon_heart",
        RewardTypeId.BoostTicket2 => "icon_boost2",
        RewardTypeId.BoostTicket3 => "icon_boost3",
        RewardTypeId.BoostTicket4 => "icon_boost4",
        >= RewardTypeId.BoostTicket1 and <= RewardTypeId.BoostTicket8 => "icon_boost1",
        RewardTypeId.Unit => ResourceManager.CharacterDatabase.GetUnitData(reward.MiscId) is { } unit ? unit.FilePrefix + "_chara_icon" : null,
        RewardTypeId.Item or RewardTypeId.PremiumItem => ResourceManager.ItemDatabase.GetIconName((int)reward.MiscId) is { Length: > 0 } icon ? icon : "icon_furniture",
        RewardTypeId.GachaTicket => "icon_draw",
        RewardTypeId.TreasureBox => ResourceManager.RewardDatabase.GetTreasureBox((int)reward.MiscId)?.IconName ?? "icon_treasure",
        RewardTypeId.ApproachItem => ResourceManager.ItemDatabase.GetApproachItem((int)reward.MiscId)?.IconName ?? "icon_gift",
        RewardTypeId.Badge => "icon_badge",
        RewardTypeId.Sticker => $"ui_sticker_icon_{reward.MiscId}",
        RewardTypeId.Orb => "icon_orb",
        RewardTypeId.InviteCard => "icon_mail",
        _ => "icon_present",
    };
}
