/*
 * Checks how the player's tables take in rows from the server. Setup gets the rows and mostly a
 * flag: true merges them into what is there, false replaces the whole content. The tests begin
 * with a first load, send an update and compare all rows that remain. Tickets, decks, stickers,
 * products and rooms have rules of their own, which are tested one by one.
 */
using Rokkaku.Rules.Json;
using Rokkaku.Rules.Tests.Wire;

namespace Rokkaku.Rules.Tests.State;

public class InventoryListTests
{
    [Fact]
    public void UpdatesChangeKnownRowsAppendNewOnesAndDeleteNothing()
    {
        var orbs = new UnitOrbList();
        orbs.Setup([Orb(1, 10), Orb(2, 20)], false);

        // Unit 3 comes twice in one update, and the later row wins.
        orbs.Setup([Orb(2, 21), Orb(3, 30), Orb(3, 31)], true);
        // An empty update changes nothing, and neither does null, even when replacing. Only an
        // empty list without the flag clears the table.
        orbs.Setup([], true);
        orbs.Setup(null, false);

        Assert.Equal([(1, 10), (2, 21), (3, 31)], orbs.GetAll().Select(orb => ((int)orb.unit_id, orb.orb_count)));
        orbs.Setup([], false);
        Assert.Empty(orbs.GetAll());
    }

    /// <summary>
    /// Updates each table with a row in which one field has changed. That row must replace the old one or be added, but never be mixed with it.
    /// </summary>
    [Fact]
    public void AnUpdateLeavesNoFieldOfARowBehind()
    {
        // The list of chains is left out, because its rows also keep their previous values.
        var tables = typeof(Player).GetFields().Select(static field => field.FieldType)
            .Where(static type => RowTypeOf(type) is not null && type != typeof(ChainCardList));
        // Finds the tables by reflection over the fields of Player, so a new table is covered
        // without a change here.
        Assert.All(tables, static table => Assert.All(RowTypeOf(table)!.GetFields(), field =>
        {
            var (old, changed) = (FilledRow.Of(RowTypeOf(table)!), FilledRow.Of(RowTypeOf(table)!));
            // Exactly one field differs between the rows, so a field that the update forgets to
            // copy shows up in the comparison.
            field.SetValue(changed, field.FieldType == typeof(bool) ? false : FilledRow.Value(field.FieldType, 99));
            var updated = Activator.CreateInstance(table)!;
            Setup(updated, false, old);
            Setup(updated, true, changed);
            // If the changed field is part of the key, the row is a new one and both remain;
            // otherwise only the changed row may be left. A mixed row matches neither text.
            Assert.Contains(RecordSerializer.WriteText(updated), new[] { Whole(table, changed), Whole(table, old, changed) });
        }));

        static string Whole(Type type, params object[] rows)
        {
            var table = Activator.CreateInstance(type)!;
            Setup(table, false, rows);
            return RecordSerializer.WriteText(table);
        }

        // Setup expects an array of the exact row type, and GetMethod finds the overload by that
        // type, so the rows are first copied out of the object array.
        static void Setup(object table, bool add, params object[] rows)
        {
            var typed = Array.CreateInstance(RowTypeOf(table.GetType())!, rows.Length);
            rows.CopyTo(typed, 0);
            table.GetType().GetMethod("Setup", [typed.GetType(), typeof(bool)])!.Invoke(table, [typed, add]);
        }

        // Climbs the base types up to RowTable and takes its first type argument, the row. Null
        // means that no table was found on the way.
        static Type? RowTypeOf(Type? table) => table is null ? null
            : table is { IsGenericType: true } && table.GetGenericTypeDefinition() == typeof(RowTable<,,>) ? table.GetGenericArguments()[0] : RowTypeOf(table.BaseType);
    }

    [Fact]
    public void RowsReplaceATicketsCountAndLocalGainsAddToIt()
    {
        var tickets = new TicketList();
        tickets.Setup(null, false);

        // Even without rows the list holds one ticket 1009, so two more make three. The row from
        // the server then sets 5 and is not added to make 8.
        tickets.AddTickets(1009, 2);
        Assert.Equal(3, tickets.Find(1009)!.num);

        tickets.Setup([new U_GashaTicket { gasha_ticket_id = 1009, gasha_ticket_num = 5 }], true);
        Assert.Equal(5, tickets.Find(1009)!.num);
        Assert.Null(tickets.Find(1));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void DecksWithoutBothUnitsArePassedOver(bool add)
    {
        var decks = new UnitSetList();
        decks.Setup([new U_UnitSet(1, 11, 12)], false);

        // Only deck 3 is valid: the others lack a unit or a deck number. A skipped row doesn't
        // delete either, so when merging, deck 1 keeps its old leader 11.
        decks.Setup([new U_UnitSet(1, 0, 12), new U_UnitSet(0, 11, 12), new U_UnitSet(2, 21, 0), new U_UnitSet(3, 31, 32)], add);

        Assert.Equal(add ? [1, 3] : [3], decks.GetAll().Select(deck => deck.deck_id));
        Assert.Equal(add ? 11ul : null, decks.Find(1)?.leader_unit_id);
    }

    [Fact]
    public void StickerUpdatesReplaceTheDecksThatTheyName()
    {
        var stickers = new StickerSetList();
        stickers.Setup([new(1, 1), new(2, 2), new(3, 3), new(3, 4)], false);

        // Rows are replaced by deck and not one by one. Deck 2 loses its old sticker and keeps
        // both new ones, sticker 0 empties deck 3, and deck 1 isn't named and stays.
        stickers.Setup([new(2, 7), new(2, 9), new(3, 0)], true);

        Assert.Equal([(1, 1L), (2, 7L), (2, 9L)], stickers.GetAll().Select(row => (row.deck_id, row.sticker_id)));
        Assert.Empty(stickers.FindAll(3));
    }

    [Fact]
    public void ProductsAreAlwaysMergedAndKeepTheDay()
    {
        var products = new ProductList();
        products.Setup([new U_Product { product_id = 1, purchase_num = 1 }]);

        // There is no flag here: product 1 survives although the second call doesn't name it, and
        // null changes nothing. Of the date only the day is kept, the 12:30 is cut off.
        products.Setup([new U_Product { product_id = 2, purchase_num = 1, purchase_possible_date = "2030-04-05 12:30:00" }]);
        products.Setup(null);

        Assert.Equal(2, products.GetAll().Length);
        Assert.Equal(new DateTime(2030, 4, 5), products.Find(2)!.PurchasePossibleDate);
    }

    [Fact]
    public void RoomsAreOnlyEmptiedByHand()
    {
        var rooms = new CharaRoomTable();
        // Room 102 has no owner and 103 isn't released, so neither is taken in.
        rooms.Load([Room(101, 10), Room(102, 0), Room(103, 30, false)]);
        // A row without an owner doesn't empty a room that is known; the next one changes owner
        // and guest.
        rooms.Load([Room(101, 0), Room(101, 11, guest: 5)]);

        var room = Assert.Single(rooms.GetAll());
        Assert.Equal((101, 11ul, 5ul, true), (room.Room, room.Id, room.Guest, room.IsFixed));

        // Changes the room object in place, which is why the one fetched before shows the new
        // owner, and leaves the guest alone.
        rooms.SetData(101, 12);
        Assert.Equal((12ul, 5ul), (room.Id, room.Guest));
        // Owner 0 is what empties a room by hand. A room number that isn't known is ignored and
        // creates nothing.
        rooms.SetData(101, 0);
        rooms.SetData(1000, 12);
        Assert.Empty(rooms.GetAll());
    }

    private static U_UnitOrb Orb(ulong unit, int count) => new() { unit_id = unit, orb_count = count };

    private static U_Room Room(int number, ulong owner, bool released = true, ulong guest = 0) =>
        new() { room_no = number, unit_id = owner, is_release = released, roommate_unit_id = guest };
}
