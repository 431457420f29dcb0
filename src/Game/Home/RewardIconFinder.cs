/*
 * Turns a reward into the name of a picture and puts that picture on a part of a template.
 * SetRewardIcon asks GetIconName for the picture and OwnerOf for the unit whose face goes on top.
 * It can be called again on the same part, because it removes the face of the previous reward
 * first.
 */
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Home;

/// <summary>Finds the pictures of rewards, and shows them.</summary>
public static class RewardIconFinder
{
    /// <summary>
    /// Names both the template to load and the node made from it, by which the next call finds the
    /// old face.
    /// </summary>
    private const string OwnerFaceTemplateName = "RewardOwner";

    /// <summary>Shows a reward on a part of a template. Badges and tickets that belong to one unit also show its face.</summary>
    public static void SetRewardIcon(this Node node, string part, RewardInfo? reward)
    {
        node.SetPicture(part, reward is null ? null : GetIconName(reward));
        if (node.FindDeep(part) is not { } place) return;
        // Comes before the checks for a new face: a part that changes from a badge to coins would
        // otherwise keep the old face.
        place.FindByPath(OwnerFaceTemplateName)?.DestroyNow();
        // The template is loaded only if there is a reward with an owner; without the template the
        // picture stays without a face.
        if (reward is null || OwnerOf(reward) is not { } owner
            || ResourceManager.LoadAsset<Template>(OwnerFaceTemplateName)?.Instantiate(place) is not { } face)
            return;
        // Gives the copy the name that the removal above searches for.
        face.Name = OwnerFaceTemplateName;
        // Without an Image on the face, the right side isn't evaluated and no sprite is loaded.
        face.Get<Image>()?.Sprite = ResourceManager.LoadAsset<Sprite>(owner.IconName);
    }

    /// <summary>
    /// Arms are tried from top to bottom, so the range of boost tickets must follow 2, 3 and 4,
    /// which have pictures of their own. Ticket pictures have at least two digits: IconId 7 gives
    /// "ui_icon_gasha_ticket_07". The result can be null for a unit without data.
    /// </summary>
    public static string? GetIconName(RewardInfo reward) => reward.RewardType switch
    {
        RewardTypeId.Coin => "icon_coin",
        RewardTypeId.Dia => "icon_diamond",
        RewardTypeId.Stamina => "icon_stamina",
        RewardTypeId.Point => "icon_lantern",
        RewardTypeId.PartyPoint => "icon_party_point",
        RewardTypeId.GoldTicket => "icon_ticket_gold",
        RewardTypeId.SilverTicket => "icon_ticket_silver",
        RewardTypeId.SkillTicket or RewardTypeId.UnitSkillTicket => "icon_ticket_skill",
        RewardTypeId.LevelTicket => "icon_ticket_level",
        RewardTypeId.BondsTicket => "icon_heart",
        RewardTypeId.BoostTicket2 => "icon_boost2",
        RewardTypeId.BoostTicket3 => "icon_boost3",
        RewardTypeId.BoostTicket4 => "icon_boost4",
        >= RewardTypeId.BoostTicket1 and <= RewardTypeId.BoostTicket8 => "icon_boost1",
        RewardTypeId.Unit => ResourceManager.CharacterDatabase.GetUnitData(reward.MiscId)?.IconName,
        RewardTypeId.Item or RewardTypeId.PremiumItem =>
            ResourceManager.ItemDatabase.GetIconName((int)reward.MiscId) is { Length: > 0 } icon ? icon : "icon_furniture",
        RewardTypeId.GachaTicket =>
            ResourceManager.ItemDatabase.GetTicket((int)reward.MiscId) is { } ticket
                ? $"ui_icon_gasha_ticket_{ticket.IconId:00}"
                : "icon_draw",
        RewardTypeId.EventPoint => ResourceManager.RewardDatabase.GetEventPoint((int)reward.MiscId)?.IconName ?? "icon_present",
        RewardTypeId.TreasureBox => ResourceManager.RewardDatabase.GetTreasureBox((int)reward.MiscId)?.IconName ?? "icon_treasure",
        RewardTypeId.ApproachItem => ResourceManager.ItemDatabase.GetApproachItem((int)reward.MiscId)?.IconName ?? "icon_gift",
        RewardTypeId.Badge => ResourceManager.ItemDatabase.GetBadge(reward.MiscId) is { } badge ? $"badge_rosette_{badge.RankId}" : "icon_badge",
        RewardTypeId.Sticker => $"ui_sticker_icon_{reward.MiscId}",
        RewardTypeId.Orb => ResourceManager.CharacterDatabase.GetUnitName(reward.MiscId) is { } who ? who + "_marble" : "icon_orb",
        RewardTypeId.InviteCard => "icon_mail",
        _ => "icon_present",
    };

    /// <summary>
    /// A skill ticket holds the unit's id itself, while a badge leads to it through its IconId.
    /// Everything else looks up id 0, which must not belong to a unit, or coins would get a face.
    /// </summary>
    private static UnitInfo? OwnerOf(RewardInfo reward) => ResourceManager.CharacterDatabase.GetUnitData(reward.RewardType switch
    {
        RewardTypeId.UnitSkillTicket => reward.MiscId,
        RewardTypeId.Badge => ResourceManager.ItemDatabase.GetBadge(reward.MiscId)?.IconId ?? 0,
        _ => 0,
    });
}
