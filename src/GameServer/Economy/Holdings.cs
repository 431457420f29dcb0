/*
 * Maps each reward type to the field that holds its amount, and to the most that may be held.
 * Adding and spending both go through CountOf, which hands out a reference to the field, so that
 * one switch serves for reading and writing. Diamonds and event points are spent by code of their
 * own, and stamina is only measured here. A new counted type needs a case in CountOf, and one in
 * LimitOf if it has a limit.
 */
using Rokkaku.Rules.Progress;
using static Rokkaku.Rules.MasterData.Rewards.RewardTypeId;

namespace Rokkaku.GameServer.Economy;

/// <summary>The amounts of coins, tickets and other things that a player has. Rewards add to them, prices are taken from them.</summary>
internal static class Holdings
{
    /// <summary>Adds to an amount, up to the most that a player can hold.</summary>
    public static void Add(PlayerRows rows, RewardTypeId type, ulong id, int num)
    {
        ref var held = ref CountOf(rows, type, id);
        // Adds as long, because an int sum could wrap: 2,000,000,000 + 500,000,000 would turn
        // negative, but here stops at the limit, at most 2,147,483,647.
        held = (int)Math.Min((long)held + num, LimitOf(type));
    }

    /// <summary>Returns how many more of a thing the player can hold; <see cref="int.MaxValue"/> if <see cref="LimitOf"/> sets no limit.</summary>
    public static int SpaceFor(Call call, RewardTypeId type) => LimitOf(type) switch
    {
        int.MaxValue => int.MaxValue,
        var most when type == RewardTypeId.Stamina => most - Players.Stamina.StoredTotal(Players.Stamina.RecoverPlayer(call)),
        var most => most - CountOf(call.Player, type, 0),
    };

    /// <summary>Takes a price. Returns false and takes nothing if the player has too little.</summary>
    public static bool TrySpend(PlayerRows rows, RewardTypeId type, ulong id, int num) => type switch
    {
        _ when num < 0 => false,
        _ when num == 0 => true,
        Dia => CurrencySpending.TrySpendDiamonds(rows.Player, num),
        EventPoint => TrySpendEventPoints(rows, (int)id, num),
        _ => TrySubtract(ref CountOf(rows, type, id), num),
    };

    /// <summary>
    /// Event points have no single field to subtract from, because their balance is the difference
    /// of two totals.
    /// </summary>
    private static bool TrySpendEventPoints(PlayerRows rows, int id, int num)
    {
        var has = EventPoints.Has(rows, id, num);
        if (has) EventPoints.Spend(rows, id, num);
        return has;
    }

    /// <summary>
    /// Changes the player's row itself through the reference. TrySpend has already dealt with zero
    /// and negative prices, so num is positive here.
    /// </summary>
    private static bool TrySubtract(ref int held, int num)
    {
        if (held < num) return false;
        held -= num;
        return true;
    }

    /// <summary>
    /// Returns the field itself, not a copy, so callers must keep it in a ref to change it. For
    /// types with an id, a missing row is added first, even if the caller only wants to read or the
    /// price is then refused.
    /// </summary>
    private static ref int CountOf(PlayerRows rows, RewardTypeId type, ulong id)
    {
        var (player, key) = (rows.Player, (int)id);
        switch (type)
        {
            case Coin: return ref player.coin;
            // Added diamonds count as free ones. TrySpend never gets here for diamonds.
            case Dia: return ref player.free_dia;
            case Point: return ref player.shopping_point;
            case GoldTicket: return ref player.gold_ticket;
            case SilverTicket: return ref player.silver_ticket;
            case SkillTicket: return ref player.skill_ticket;
            case LevelTicket: return ref player.level_ticket;
            case BondsTicket: return ref player.bonds_ticket;
            case BoostTicket1: return ref player.boost_ticket_1;
            case BoostTicket2: return ref player.boost_ticket_2;
            case BoostTicket3: return ref player.boost_ticket_3;
            case BoostTicket4: return ref player.boost_ticket_4;
            case PartyPoint: return ref rows.PartyPoint.party_point;
            case InviteCard: return ref rows.PartyPoint.invite_card;
            case Orb: return ref rows.Orbs.FindToChange(row => row.unit_id == id, () => new() { unit_id = id }).orb_count;
            case GachaTicket:
                return ref rows.GachaTickets.FindToChange(row => row.gasha_ticket_id == key, () => new() { gasha_ticket_id = key }).gasha_ticket_num;
            case TreasureBox:
                return ref rows.TreasureBoxes
                    .FindToChange(row => row.treasure_box_id == key, () => new() { treasure_box_id = key }).treasure_box_num;
            case UnitSkillTicket:
                return ref rows.UnitSkillTickets
                    .FindToChange(row => row.unit_skill_ticket_id == id, () => new() { unit_skill_ticket_id = id }).unit_skill_ticket_num;
            case ApproachItem:
                return ref rows.GiftItems
                    .FindToChange(row => row.approach_item_id == key, () => new() { approach_item_id = key }).approach_item_num;
            // Stamina and event points end here too, so they can't be passed to Add.
            default: throw new InvalidOperationException($"{type} is not counted.");
        }
    }

    /// <summary>
    /// SpaceFor reads the amount with id 0 for limited types. That works because none of them uses
    /// an id; a limit for a type such as Orb would need the real id there.
    /// </summary>
    private static int LimitOf(RewardTypeId type) => type switch
    {
        Coin => PlayerData.MaxCoins,
        Dia => PlayerData.MaxDiamonds,
        RewardTypeId.Stamina => Players.Stamina.MaxPoints,
        Point => PlayerData.MaxShoppingPoint,
        GoldTicket => PlayerData.MaxGoldTicket,
        SilverTicket => PlayerData.MaxSilverTicket,
        SkillTicket => PlayerData.MaxSkillTicket,
        LevelTicket => PlayerData.MaxLevelTicket,
        BondsTicket => PlayerData.MaxBondsTicket,
        BoostTicket1 or BoostTicket2 or BoostTicket3 or BoostTicket4 => PlayerData.MaxBoostTicket,
        _ => int.MaxValue,
    };
}
