/*
 * Adds experience to the house and raises its level one step at a time, so that a large gain skips
 * no level's rewards or rooms.
 */
using Rokkaku.GameServer.Transport;
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.State;
using Rokkaku.Rules.Wire;

namespace Rokkaku.GameServer.Economy;

/// <summary>The house grows by experience: each new level pays, and lets rooms be opened.</summary>
internal static class Mansion
{
    public static void Grow(Call call, ulong exp)
    {
        var (player, levels) = (call.Player.Player, call.World.Master.Data.MansionDatabase);
        // Counts the whole gain, even where the cap on the next line stores less of it.
        call.MansionExp += (int)exp;
        player.mansion_exp = Math.Min(player.mansion_exp + exp, MansionStatus.MAX_EXP);
        // If the experience of a level 3 house now suffices for level 5, Reach runs for 4 and then
        // for 5.
        while (levels.GetMansionLevelByExp(player.mansion_exp) > player.mansion_level)
        {
            player.mansion_level++;
            Reach(call, levels.GetMansionExpDataByLevel(player.mansion_level));
        }
    }

    private static void Reach(Call call, MansionExp? level)
    {
        // A level without data still counts, but brings nothing.
        if (level is null)
            return;
        foreach (var reward in new[] { level.Reward1, level.Reward2, level.Reward3 })
            Rewards.Give(call, reward);
        // Room numbers below 1 mean that the level adds no room of that kind.
        if (level.RoomNo > 0)
            call.Player.Rooms.Edit(room => room.room_no == level.RoomNo, () => new U_Room { room_no = level.RoomNo });
        if (level.PRMRoomNo > 0)
            call.Player.PremiumRooms.Edit(room => room.prm_room_no == level.PRMRoomNo, () => new U_PrmRoom { prm_room_no = level.PRMRoomNo });
    }
}
