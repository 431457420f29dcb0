using Rokkaku.Rules.Progress;

namespace Rokkaku.GameServer.Battles;

/// <summary>Counts battles for missions, and gives the rewards that missions and cards pay.</summary>
internal static class MissionUpdater
{
    /// <summary>
    /// Counts a battle for a mission. If the battle completes the mission and <c>pays</c> is set, the player gets the mission's rewards. Returns the
    /// new counter, and whether the mission is cleared, by this battle or an earlier one.
    /// </summary>
    public static (int Progress, bool IsClear) CalculateProgressAndPay(FinishedBattle battle, int missionId, int progress, bool wasClear,
        bool pays = true)
    {
        if (battle.Master.StoryCardDatabase.GetMission(missionId) is not { } mission) return (progress, wasClear);
        var characters = battle.Master.CharacterDatabase;
        var counter = new MissionInfo.Progress { param = [progress] };
        MissionCounting.CountBattle(
            mission, counter, battle.ResultData, characters.GetUnitData(battle.LeaderUnitId), characters.GetUnitData(battle.SubUnitId));
        var isClear = wasClear || counter.param[0] >= mission.Param1;
        if (isClear && !wasClear && pays) GiveRewards(battle, mission.RewardId);
        return ((int)Math.Clamp(counter.param[0], 0, int.MaxValue), isClear);
    }

    public static void GiveRewards(FinishedBattle battle, IEnumerable<int> rewards)
    {
        foreach (var reward in rewards.Where(reward => reward > 0)) Rewards.Give(battle.Call, reward);
    }
}
