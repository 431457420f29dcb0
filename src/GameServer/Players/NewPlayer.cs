/*
 * Gives a new player the first rows: two units, a deck made of them, a room, a ticket, furniture
 * and a selected story card. FillTables changes only the working copy in PlayerRows. Nothing
 * reaches the database until the caller stores what GetChangesToStore returns.
 */
namespace Rokkaku.GameServer.Players;

/// <summary>Fills the tables of a new player.</summary>
internal static class NewPlayer
{
    private const ulong Leader = 10010000;
    private const ulong Sub = 10050000;
    /// <summary>
    /// Links the deck row to DeckSelection, so that the selection points to the deck added here.
    /// </summary>
    private const int FirstDeckId = 1;
    private const int FirstCardId = (int)StoryCardId.Default;
    private const int FirstRoomNumber = 101;
    private const int FirstTicketId = 1009;

    private static readonly int[] Furniture =
    [
        100100, 100110, 100120, 100130, 100140, 100400, 100410, 100420, 100430, 100440,
        100500, 100510, 100520, 100530, 100540, 100700, 100710, 100720, 100730, 100740,
    ];

    public static void FillTables(PlayerRows rows, string name, DateTime now, MasterDatabase master)
    {
        FillPlayerRow(rows.Player, name, now);
        // Both units are created here because the deck, the favourite and the room below refer to
        // them by id.
        foreach (var unit in new[] { Leader, Sub }) rows.Units.Add(UnitRows.Create(master.CharacterDatabase, unit, now));
        rows.Decks.Add(new U_UnitSet { deck_id = FirstDeckId, leader_unit_id = Leader, sub_unit_id = Sub });
        rows.DeckSelection.deck_id = FirstDeckId;
        rows.FavouriteUnit.unit_id = Leader;
        rows.Rooms.Add(new U_Room { room_no = FirstRoomNumber, unit_id = Leader, is_release = true });
        rows.GachaTickets.Add(new U_GashaTicket { gasha_ticket_id = FirstTicketId, gasha_ticket_num = 1 });
        rows.StoryCardSelection.story_card_id = FirstCardId;
        // If the lookup returns null, the mission id becomes 0 and the filling goes on.
        rows.StoryCardSelection.mission_id = master.StoryCardDatabase.GetMissionIndexById(FirstCardId, 0)?.MissionId ?? 0;
        foreach (var item in Furniture) rows.FurnitureItems.Add(new U_Item { item_id = item });
    }

    private static void FillPlayerRow(U_Player player, string name, DateTime now)
    {
        player.player_name = name;
        player.greetings = "";
        player.birthday = "";
        player.mansion_level = 1;
        player.stamina = Stamina.MaxRecoveredByTime;
        player.stamina_recovery_date = DateText.FormatDate(now);
    }
}
