/*
 * Gives static access to the mansion's state in AppSettings. Ordinary rooms and their residents
 * lie in charaRoomTable, furniture by character in charaItemTable, halls and cottages together in
 * prmRoomTable, and level and experience in MansionStatus. The methods pass their arguments
 * straight on, so callers share and change the same tables.
 */
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.State;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Server;

/// <summary>The mansion: who lives where, with what furniture.</summary>
public sealed partial class AppClient
{
    public static PlayerState.MansionStatus MansionStatus => AppSettings.mansionStatus;

    public static CharacterItem? GetCharacterItem(ulong id) => AppSettings.charaItemTable.FindData(id);

    public static void SaveCharacterItem(ulong id, IEnumerable<int> item_ids) => AppSettings.charaItemTable.SetData(id, item_ids);

    public static CharacterRoom[] GetCharacterRooms() => AppSettings.charaRoomTable.GetAll();

    public static CharacterRoom? GetCharacterRoom(int room) => AppSettings.charaRoomTable.FindData(room);

    public static void SetCharacterRoom(int room, ulong id) => AppSettings.charaRoomTable.SetData(room, id);

    /// <summary>
    /// Does the same as SetCharacterRoom; a change to one has to be made to the other.
    /// </summary>
    public static void SaveCharacterRoom(int room, ulong owner_id) => AppSettings.charaRoomTable.SetData(room, owner_id);

    public static void SaveCharacterRoom(int room, ulong owner_id, ulong guest_id) => AppSettings.charaRoomTable.SetData(room, owner_id, guest_id);

    public static void SaveCharacterRoomGuest(int room, ulong guest_id, bool is_fixed) => AppSettings.charaRoomTable.SetGuest(room, guest_id, is_fixed);

    public static void LoadCharacterRoom(U_Room[]? u_room) => AppSettings.charaRoomTable.Load(u_room);

    public static void LoadPremiumRoom(U_PrmRoom[]? u_prm_room) => AppSettings.prmRoomTable.Load(u_prm_room);

    /// <summary>
    /// The item database is handed over along with the rows, so the master data must be loaded
    /// first.
    /// </summary>
    public static void LoadPremiumRoomItem(U_PrmRoomItem[]? u_prm_room_item) =>
        AppSettings.prmRoomTable.Load(u_prm_room_item, AppSettings.Master.ItemDatabase);

    public static PremiumRoomInfo[] GetPremiumRooms() => AppSettings.prmRoomTable.GetPremiumRoomAll();

    public static PremiumRoomInfo[] GetCottageRooms() => AppSettings.prmRoomTable.GetCottageRoomAll();

    public static PremiumRoomInfo? GetPremiumRoom(int room) => AppSettings.prmRoomTable.FindData(room);

    /// <summary>
    /// Searches by the unit, not by the room number that GetPremiumRoom takes.
    /// </summary>
    public static PremiumRoomInfo? GetCottageRoom(ulong unit_id) => AppSettings.prmRoomTable.GetCottageRoom(unit_id);

    public static void LoadMansionStatus(U_Player? u_player, U_Room[]? u_room) => MansionStatus.Load(u_player, u_room);

    public static int GetMansionLevel() => MansionStatus.Level;

    public static ulong GetMansionExp() => MansionStatus.Exp;

    /// <summary>
    /// Works out the level for any given experience from the master data and leaves MansionStatus
    /// alone, so it suits a preview; GetMansionLevel gives the player's present level.
    /// </summary>
    public static int GetMansionLevelByExp(ulong exp) => AppSettings.Master.MansionDatabase.GetMansionLevelByExp(exp);

    public static void AddMansionExp(ulong exp) => MansionStatus.AddExp(exp);

    /// <summary>
    /// Takes the new total, where AddMansionExp takes the gain.
    /// </summary>
    public static void SetMansionExp(ulong exp) => MansionStatus.SetExp(exp);

    public static void OpenMansionRoom(int room_id) => MansionStatus.Open(room_id);

    public static void SetMansionExpToMax() => MansionStatus.ToMax();
}
