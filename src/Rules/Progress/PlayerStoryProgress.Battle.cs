using Rokkaku.Rules.Battle;

namespace Rokkaku.Rules.Progress;

/// <summary>The part that counts battles for missions.</summary>
public sealed partial class PlayerStoryProgress
{
    /// <summary>Returns a copy of a mission, with which a running battle can count without changing the real progress.</summary>
    public MissionInfo CopyMissionForBattle(MissionInfo mission) => mission.CopyWithProgress(GetProgress(mission).Copy());

    /// <summary>Returns -1 if the mission was cleared before, 1 if its goal is reached now, and else 0.</summary>
    /// <param name="set">Whether to mark the mission as cleared if its goal is reached.</param>
    public int CheckMission(MissionInfo mission, bool set)
    {
        var progress = GetProgress(mission);
        if (progress.mission_clear) return -1;

        if (progress.param[0] < mission.Param1) return 0;

        progress.mission_clear = set;
        return 1;
    }

    public int CheckCurrentMission(StoryCardInfo card, bool set) =>
        GetCurrentMission(card) is { } mission ? CheckMission(mission, set) : 0;

    /// <summary>
    /// Marks the present mission of a card as cleared if its goal is reached, and stores its progress. Does nothing after a defeat if the mission was
    /// cleared before.
    /// </summary>
    public void UpdateMission(StoryCardInfo card, bool isVictory)
    {
        if (GetCurrentMission(card) is not { } mission) return;

        var outcome = CheckMission(mission, true);
        if (outcome == 1) GetProgress(card).mission_clear_count++;

        if (outcome != -1 || isVictory) SaveMissionProgress(card, mission);
    }

    /// <summary>Counts a battle for the present mission of a card.</summary>
    public void UpdateCurrentMission(StoryCardInfo card, BattleResultData? result)
    {
        if (GetCurrentMission(card) is { } mission) UpdateMissionWithResult(mission, result, false);
    }

    /// <summary>Counts a battle for a mission. If the battle's record names a pair, that pair counts, and not the one chosen now.</summary>
    public void UpdateMissionWithResult(MissionInfo mission, BattleResultData? battleResult, bool ingame)
    {
        var characters = master.CharacterDatabase;
        var (leader, sub) = battleResult?.CharaIds is [var first, var second, ..]
            ? (first, second)
            : (stateAccess.LeaderCharaID, stateAccess.SubCharaID);
        MissionCounting.CountBattle(mission, GetProgress(mission), battleResult, characters.GetUnitData(leader), characters.GetUnitData(sub), ingame);
    }

    private void SaveMissionProgress(StoryCardInfo card, MissionInfo mission)
    {
        // A mission that several cards share refers to only one of them, so the id of the card is set here.
        var row = stateAccess.GetMissionProgress(card.Id, mission.MissionId) ?? new MissionProgress(mission) { CardId = card.Id };
        var progress = GetProgress(mission);
        row.EnemyClear = progress.enemy_clear;
        row.MissionClear = progress.mission_clear;
        row.Param = progress.param;
        stateAccess.SetMissionProgress(row);
    }
}
