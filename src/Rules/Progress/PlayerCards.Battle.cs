using Rokkaku.Rules.Battle;
using Rokkaku.Rules.MasterData;

namespace Rokkaku.Rules.Progress;

/// <summary>What a battle changes.</summary>
public sealed partial class PlayerCards
{
    /// <summary>A mission to count on during a battle, without touching the real one.</summary>
    public MissionInfo MakeCopy(MissionInfo mission) => mission.CopyWith(Of(mission).Copy());

    /// <summary>-1 if the mission was cleared before, 0 if its goal is not reached, 1 if it is.</summary>
    public int CheckMission(MissionInfo mission, bool set)
    {
        var progress = Of(mission);
        if (progress.mission_clear)
        {
            return -1;
        }

        if (progress.param[0] < mission.Param1)
        {
            return 0;
        }

        progress.mission_clear = set;
        return 1;
    }

    public int CheckCurrentMission(StoryCardInfo card, bool set) =>
        GetCurrentMission(card) is { } mission ? CheckMission(mission, set) : 0;

    /// <summary>Clears the present mission of the card if its goal is reached, and keeps its row.</summary>
    public void UpdateMission(StoryCardInfo card, bool isVictory)
    {
        if (GetCurrentMission(card) is not { } mission)
        {
            return;
        }

        var outcome = CheckMission(mission, true);
        if (outcome == 1)
        {
            Of(card).mission_clear_count++;
        }

        if (outcome != -1 || isVictory)
        {
            Save(card, mission);
        }
    }

    /// <summary>Counts a battle for the present mission of the card.</summary>
    public void UpdateCurrentMission(StoryCardInfo card, BattleResultData? result)
    {
        if (GetCurrentMission(card) is { } mission)
        {
            UpdateMissionWithResult(mission, result, false);
        }
    }

    /// <summary>Counts for the pair that has fought, whomever the player has chosen for the next battle.</summary>
    public void UpdateMissionWithResult(MissionInfo mission, BattleResultData? battleResult, bool ingame)
    {
        var characters = master.CharacterDatabase;
        var (leader, sub) = battleResult?.CharaIds is [var first, var second, ..] ? (first, second) : (records.LeaderCharaID, records.SubCharaID);
        MissionCounting.Count(mission, Of(mission), battleResult, characters.GetUnitData(leader), characters.GetUnitData(sub), ingame);
    }

    private void Save(StoryCardInfo card, MissionInfo mission)
    {
        // A shared mission knows only one of its cards, so the card comes from here.
        var row = records.GetMissionProgress(card.Id, mission.MissionId) ?? new MissionProgress(mission) { CardId = card.Id };
        var progress = Of(mission);
        row.EnemyClear = progress.enemy_clear;
        row.MissionClear = progress.mission_clear;
        row.Param = progress.param;
        records.SetMissionProgress(row);
    }
}
