/*
 * Checks ids, amounts, prices and sequences in the tables about things that players own or
 * receive. Check first looks for the rows that fixed ids require, then goes through decorations,
 * rewards, parcels, calendars and mansion levels; mistakes go through the base class into the
 * shared TableFiles. The list Things ties each reward type to the field with its ids. SourceRules
 * reads that list too, as well as the first items and the first ticket, so a change to them
 * affects both checks.
 */
using System.Globalization;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Content.Check;

/// <summary>Checks furniture, tickets, rewards, parcels, login calendars and the levels of the mansion.</summary>
internal sealed class ThingRules(TableFiles files) : TableRules(files)
{
    /// <summary>
    /// SourceRules counts this ticket as already obtained, so it needs no reward that gives it.
    /// </summary>
    public const ulong FirstTicket = 1009;

    private const ulong FirstBoardSticker = 6000001;
    private const int FirstDecorationId = 200001;
    private const int Decorations = 10;

    public static readonly ulong[] FirstItems =
    [
        100100, 100110, 100120, 100130, 100140, 100400, 100410, 100420, 100430, 100440,
        100500, 100510, 100520, 100530, 100540, 100700, 100710, 100720, 100730, 100740,
    ];

    /// <summary>The kinds of things that rewards name by an id, and the field that holds these ids.</summary>
    public static readonly (RewardTypeId Type, FieldPath Ids)[] Things =
    [
        (RewardTypeId.Unit, new("m_unit.UnitId")), (RewardTypeId.Orb, new("m_unit.UnitId")), (RewardTypeId.UnitSkillTicket, new("m_unit.UnitId")),
        (RewardTypeId.Item, new("m_item.ItemId")), (RewardTypeId.PremiumItem, new("m_prm_item.PrmItemId")),
        (RewardTypeId.GachaTicket, new("m_gasha_ticket.gasha_ticket_id")),
        (RewardTypeId.TreasureBox, new("m_treasure_box.treasure_box_id")), (RewardTypeId.EventPoint, new("m_event_point.event_point_id")),
        (RewardTypeId.ApproachItem, new("m_approach_item.ApproachItemId")),
        (RewardTypeId.Badge, new("m_badge.BadgeId")), (RewardTypeId.Sticker, new("m_sticker.StickerId")),
    ];

    /// <summary>The fields with the price of a parcel, by the way to pay.</summary>
    private static readonly (GachaKind Kind, string Field)[] Prices =
    [
        (GachaKind.Coin, nameof(M_Gasha.consume_coin)), (GachaKind.Coin10, nameof(M_Gasha.consume_coin_multi)),
        (GachaKind.Dia, nameof(M_Gasha.consume_dia)), (GachaKind.Dia10, nameof(M_Gasha.consume_dia_multi)),
        (GachaKind.PaidDia, nameof(M_Gasha.consume_purchase_dia)), (GachaKind.PaidDia10, nameof(M_Gasha.consume_purchase_dia_multi)),
        (GachaKind.Ticket, nameof(M_Gasha.consume_ticket)), (GachaKind.Ticket10, nameof(M_Gasha.consume_ticket_multi)),
        (GachaKind.Ticket, nameof(M_Gasha.consume_ticket_specific)), (GachaKind.Ticket10, nameof(M_Gasha.consume_ticket_multi_specific)),
    ];

    public override void Check()
    {
        ExpectIds("m_item", Tables.m_item, item => (ulong)item.ItemId, "a new player owns it", FirstItems);
        ExpectIds("m_gasha_ticket", Tables.m_gasha_ticket, ticket => (ulong)ticket.gasha_ticket_id, "a new player owns it", FirstTicket);
        ExpectIds("m_sticker", Tables.m_sticker, sticker => (ulong)sticker.StickerId, "the board of the party shows it", FirstBoardSticker);
        CheckDecorations();
        CheckRewards();
        // The parcel of the tutorial has a request of its own.
        foreach (var draw in (Tables.m_gasha ?? []).Where(draw => draw.gasha_type != (int)GachaType.Tutorial))
            CheckPrices(draw, (GachaType)draw.gasha_type);
        // Steps are always checked as StepUp, whatever parcel they belong to.
        foreach (var step in Tables.m_gasha_step ?? []) CheckPrices(step, GachaType.StepUp);
        Array.ForEach(Tables.m_login_bonus ?? [], CheckDays);
        CheckMansion(Tables.m_mansion_level ?? []);
        // The loop in CheckMansion finds nothing wrong with an empty table, so emptiness is
        // checked here.
        Expect(Tables.m_mansion_level is { Length: > 0 }, "m_mansion_level", "levels");
        Array.ForEach(Tables.m_item ?? [], item => Expect(item.File.Length > 0, item, nameof(item.File), "the name of its pictures"));
        Array.ForEach(Tables.m_item ?? [], item => Expect(item.Bits.All(bit => bit is '0' or '1'), item, nameof(item.Bits), "only 0 and 1"));
    }

    private void CheckDecorations()
    {
        // These are the ids 200001 to 200010. Their order matters, because the position of an id
        // gives its category.
        var ids = Enumerable.Range(FirstDecorationId, Decorations).ToArray();
        ExpectIds("m_prm_item", Tables.m_prm_item, item => (ulong)item.PrmItemId, "it is in every premium room", ids.Select(id => (ulong)id));
        foreach (var item in Tables.m_prm_item ?? [])
        {
            // IndexOf returns -1 for an id outside the range, so 0 means that the item isn't one
            // of these decorations. The id 200003 has index 2 and so must have category 3.
            var place = Array.IndexOf(ids, item.PrmItemId) + 1;
            Expect(place == 0 || (int)item.CategoryType == place, item, nameof(item.CategoryType), $"{place}, its place in the room");
            // This holds for the other premium items too, which may take any of the places.
            Expect((int)item.CategoryType is >= 1 and <= Decorations, item, nameof(item.CategoryType), $"a place from 1 to {Decorations}");
        }
    }

    private void CheckRewards()
    {
        // Collects the ids of each kind once, so that each reward needs only a lookup. Ids have
        // different number types in the tables and are converted to ulong to match MiscId.
        var things = Things.ToDictionary(
            static kind => kind.Type,
            kind => kind.Ids.Values(Files)
                .Select(static thing => Convert.ToUInt64(thing.Value, CultureInfo.InvariantCulture)).ToHashSet());
        foreach (var reward in (Tables.m_reward ?? []).Concat(Tables.m_reward_management ?? []))
        {
            Expect(reward.Num > 0, reward, nameof(reward.Num), "at least 1");
            // A reward type that isn't in Things passes here, whatever its MiscId is.
            Expect(!things.TryGetValue(reward.RewardType, out var ids) || ids.Contains(reward.MiscId), reward, nameof(reward.MiscId),
                $"the id of a thing of the kind {reward.RewardType}, found {reward.MiscId}");
        }
    }

    /// <summary>Checks that a parcel with a price can be paid in that way. Not all kinds are sold ten at once.</summary>
    private void CheckPrices(object draw, GachaType type)
    {
        // Ticket and Ticket10 each occur twice in the list, since their price can stand in either
        // of two fields.
        foreach (var (kind, field) in Prices)
        {
            // Parcels and steps are different classes, so the field is looked up by name. A field
            // that the class lacks gives null, which doesn't match and counts as not offered.
            var isOffered = draw.GetType().GetField(field)?.GetValue(draw) is > 0;
            // A request is built only for a price above 0. If it lacks required fields for this
            // type and kind, the price is a mistake.
            Expect(!isOffered || ApiGasha.CreateRequest(new() { Type = type }, new() { kind = kind }).HasRequiredFields, draw, field,
                $"0, because parcels of the type {type} can't be paid in this way");
        }
    }

    private void CheckDays(M_LoginBonus calendar)
    {
        // Sorting makes the order of the rows irrelevant.
        var days = (calendar.reward ?? []).Select(static day => day.days_no).Order().ToArray();
        // Comparing with 1 to the number of days finds gaps and duplicates alike: 1, 2, 2, 4 fails
        // against 1, 2, 3, 4. A calendar without days passes.
        Expect(days.SequenceEqual(Enumerable.Range(1, days.Length)), calendar, nameof(calendar.reward),
            $"each day once from 1 on, found {string.Join(", ", days)}");
    }

    private void CheckMansion(MansionExp[] levels)
    {
        for (var place = 0; place < levels.Length; place++)
        {
            var level = levels[place];
            // The rows must stand in the file by level without gaps, so the first row is level 1.
            Expect(level.MansionLevel == place + 1, level, nameof(level.MansionLevel), $"level {place + 1}");
            // The last level has none after it; testing that first also keeps the index inside the
            // array. Equal values fail, so Next must rise strictly.
            Expect(place == levels.Length - 1 || level.Next < levels[place + 1].Next, level, nameof(level.Next), "less than the level after it");
            // The hundreds must be 1 to 3 and the rest 1 to 8: 208 splits into 2 and 8 and passes,
            // 209 fails. 0 is allowed as well.
            Expect(level.RoomNo == 0 || (level.RoomNo / 100 is >= 1 and <= 3 && level.RoomNo % 100 is >= 1 and <= 8),
                level, nameof(level.RoomNo), "a room from 101 to 108, 201 to 208 or 301 to 308");
        }
    }
}
