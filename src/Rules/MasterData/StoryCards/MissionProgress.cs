namespace Rokkaku.Rules.MasterData.StoryCards;

/// <summary>The stored progress of a mission on one story card.</summary>
public class MissionProgress
{
    public int CardId;
    public int MissionId;
    public bool MissionClear;
    public bool EnemyClear;
    public long[] Param = [];

    /// <summary>On a tower, the number of the climb to which the progress belongs, counted from 1.</summary>
    public int LoopCount;

    public MissionProgress()
    {
    }

    public MissionProgress(MissionInfo mission)
    {
        CardId = mission.storyCard?.Id ?? 0;
        MissionId = mission.MissionId;
        Param = new long[mission.Param.Length];
    }

    public MissionProgress(U_StoryCard row)
    {
        CardId = row.story_card_id;
        MissionId = row.mission_id;
        MissionClear = row.mission_clear_flag;
        EnemyClear = row.clear_flag;
        Param = [row.progress];
    }

    public MissionProgress(U_TowerCard row) => Set(row);

    public MissionProgress(U_BingCard row, int mission_id)
    {
        CardId = row.bingcard_id;
        MissionId = mission_id;
        MissionClear = row.mission_clear_flag;
        EnemyClear = row.mission_clear_flag;
        Param = [row.progress];
        MassId = row.bing_mass_id;
    }

    /// <summary>On a bingo card, the id of the square.</summary>
    public int MassId { get; set; }

    public void Set(U_TowerCard row)
    {
        CardId = row.tower_card_id;
        MissionId = row.tower_card_mission_id;
        MissionClear = row.mission_clear_flag;
        EnemyClear = row.clear_flag;
        Param = [row.progress];
        LoopCount = row.loop_count;
    }
}
