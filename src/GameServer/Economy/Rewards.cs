using Rokkaku.GameServer.Players;
using Rokkaku.GameServer.Transport;
using Rokkaku.Rules.MasterData;
using static Rokkaku.Rules.MasterData.RewardTypeId;

namespace Rokkaku.GameServer.Economy;

/// <summary>Gives rewards to the player of a request: into her holdings or into the present box.</summary>
internal static class Rewards
{
    private const int MostCoins = 99_999_999;
    private const int MostDiamonds = 999_999;
    private const int MostTickets = 99_999;
    private const int MostPremiumTickets = 999_999;
    private const int MostBoostTickets = 99;

    /// <summary>Gives a reward of the table that cards and missions refer to; ids below 1 name none.</summary>
    public static void Give(Call call, int rewardId) => Give(call, call.World.Master.Data.RewardDatabase.GetReward(rewardId));

    /// <summary>Gives a reward of the table that bonuses, challenges and shops refer to.</summary>
    public static void GiveManaged(Call call, ulong managementId) =>
        Give(call, call.World.Master.Data.RewardDatabase.GetManagementReward(managementId));

    public static void Give(Call call, RewardInfo? reward)
    {
        if (reward is null)
            return;
        if (reward.SendTo == RewardTo.PresentBox)
            Presents.Add(call, reward);
        else
            Give(call, reward.RewardType, reward.MiscId, reward.Num);
    }

    /// <summary>Puts something straight into the player's holdings.</summary>
    public static void Give(Call call, RewardTypeId type, ulong id, int num)
    {
        var (rows, player) = (call.Player, call.Player.Player);
        switch (type)
        {
            case Coin: Add(ref player.coin, num, MostCoins); break;
            case Dia: Add(ref player.free_dia, num, MostDiamonds); break;
            case RewardTypeId.Stamina: Players.Stamina.Add(call, num); break;
            case Point: Add(ref player.shopping_point, num, MostCoins); break;
            case GoldTicket: Add(ref player.gold_ticket, num, MostPremiumTickets); break;
            case SilverTicket: Add(ref player.silver_ticket, num, MostPremiumTickets); break;
            case SkillTicket: Add(ref player.skill_ticket, num, MostTickets); break;
            case LevelTicket: Add(ref player.level_ticket, num, MostTickets); break;
            case BondsTicket: Add(ref player.bonds_ticket, num, MostTickets); break;
            case BoostTicket1: Add(ref player.boost_ticket_1, num, MostBoostTickets); break;
            case BoostTicket2: Add(ref player.boost_ticket_2, num, MostBoostTickets); break;
            case BoostTicket3: Add(ref player.boost_ticket_3, num, MostBoostTickets); break;
            case BoostTicket4: Add(ref player.boost_ticket_4, num, MostBoostTickets); break;
            case PartyPoint: rows.PartyPoint.party_point += num; break;
            case InviteCard: rows.PartyPoint.invite_card += num; break;
            case Unit: UnitRows.Give(call, id, num); break;
            case Orb: UnitRows.AddOrbs(rows, id, num); break;
            default: GiveThing(rows, type, id, num); break;
        }
    }

    private static void GiveThing(PlayerRows rows, RewardTypeId type, ulong id, int num)
    {
        var key = (int)id;
        switch (type)
        {
            case Item: Own(rows.Items, row => row.item_id == key, () => new() { item_id = key }); break;
            case PremiumItem: Own(rows.PremiumItems, row => row.prm_item_id == key, () => new() { prm_item_id = key }); break;
            case Badge: Own(rows.Badges, row => row.badge_id == id, () => new() { badge_id = id }); break;
            case Sticker: Own(rows.Stickers, row => row.sticker_id == (long)id, () => new() { sticker_id = (long)id }); break;
            case GachaTicket:
                rows.Tickets.Edit(row => row.gasha_ticket_id == key, () => new() { gasha_ticket_id = key }).gasha_ticket_num += num;
                break;
            case TreasureBox:
                rows.TreasureBoxes.Edit(row => row.treasure_box_id == key, () => new() { treasure_box_id = key }).treasure_box_num += num;
                break;
            case UnitSkillTicket:
                rows.UnitSkillTickets.Edit(row => row.unit_skill_ticket_id == id, () => new() { unit_skill_ticket_id = id }).unit_skill_ticket_num += num;
                break;
            case EventPoint: EventPoints.Row(rows, key).get_event_point_num += (ulong)num; break;
            case ApproachItem:
                rows.ApproachItems.Edit(row => row.approach_item_id == key, () => new() { approach_item_id = key }).approach_item_num += num;
                break;
        }
    }

    private static void Own<TRow>(RowList<TRow> rows, Predicate<TRow> which, Func<TRow> create)
        where TRow : class
    {
        if (rows.Find(which) is null)
            rows.Add(create());
    }

    private static void Add(ref int held, int num, int most) => held = (int)Math.Min((long)held + num, most);
}
