using Rokkaku.Rules.State;

namespace Rokkaku.GameServer.Economy;

/// <summary>The player's house. Experience raises its level, and each new level pays rewards; most also add rooms.</summary>
internal static class MansionGrowth
{
    public static void AddExp(Call call, ulong exp)
    {
        var (player, levels) = (call.Player.Player, call.Server.Master.Data.MansionDatabase);
        call.GainedMansionExp += (int)exp;
        player.mansion_exp = Math.Min(player.mansion_exp + exp, MansionStatus.MAX_EXP);
        while (levels.GetMansionLevelByExp(player.mansion_exp) > player.mansion_level)
        {
            player.mansion_level++;
            GiveLevelRewards(call, levels.GetMansionExpDataByLevel(player.mansion_level));
        }

        // Includes rooms that a newer version of the game has added to earlier levels.
        foreach (var level in levels.GetMansionExpTable().Where(level => level.MansionLevel <= player.mansion_level))
            AddClosedRooms(call.Player, level);
    }

    private static void GiveLevelRewards(Call call, MansionExp? level)
    {
        if (level is null) return;
        foreach (var reward in new[] { level.Reward1, level.Reward2, level.Reward3 }) Rewards.Give(call, reward);
    }

    private static void AddClosedRooms(PlayerRows rows, MansionExp level)
    {
        if (level.RoomNo > 0) Rewards.AddIfMissing(rows.Rooms, room => room.room_no == level.RoomNo, () => new() { room_no = level.RoomNo });
        if (level.PRMRoomNo > 0)
            Rewards.AddIfMissing(rows.PremiumRooms, room => room.prm_room_no == level.PRMRoomNo, () => new() { prm_room_no = level.PRMRoomNo });
    }
}
