namespace Rokkaku.Rules.State;

/// <summary>The player's progress on the missions of story cards.</summary>
public class MissionProgressTable : appSettingBase
{
    public MissionProgress[]? progress;

    private MissionProgress[]? lastIndexedRows;
    private Dictionary<(int Card, int Mission), MissionProgress> byMission = [];

    public override void Setup() => progress = [];

    public MissionProgress[] GetAll() => progress ?? [];

    /// <summary>Replaces the whole table with the progress on ordinary cards. Load the progress on bingo cards and towers after it.</summary>
    public void Load(U_StoryCard[]? rows) => progress = [.. (rows ?? []).Select(row => new MissionProgress(row))];

    /// <summary>
    /// Stores the progress on bingo squares, and returns the new entries. Each row gets a new entry. But if <paramref name="add"/> is true, a row
    /// whose square already has an entry updates this entry. No entry is created for a square that the master data doesn't have.
    /// </summary>
    public MissionProgress[] Load(U_BingCard[]? rows, bool add, StoryCardDatabase cards) => Merge(
        rows,
        add,
        (held, row) => held.MassId == row.bing_mass_id,
        (held, row) => UpdateProgress(held, row.mission_clear_flag, row.mission_clear_flag, row.progress),
        row => FindSquareDefinition(cards, row) is { } mass ? new MissionProgress(row, mass.MissionId) : null);

    /// <summary>
    /// Stores the progress on tower floors, and returns the new entries. Each row gets a new entry. But if <paramref name="add"/> is true, a row
    /// whose mission already has an entry updates this entry. No entry is created for a floor that the master data doesn't have.
    /// </summary>
    public MissionProgress[] Load(U_TowerCard[]? rows, bool add, StoryCardDatabase cards) => Merge(
        rows,
        add,
        (held, row) => held.MissionId == row.tower_card_mission_id,
        (held, row) =>
        {
            UpdateProgress(held, row.mission_clear_flag, row.clear_flag, row.progress);
            held.LoopCount = row.loop_count;
        },
        row => cards.GetCardById(row.tower_card_id)?.GetMissionMass(row.tower_card_mission_id) >= 0
            ? new MissionProgress(row)
            : null);

    /// <summary>Finds the progress on a mission, with an index that is built again after entries were added or removed.</summary>
    public MissionProgress? FindData(int card_id, int mission_id)
    {
        if (lastIndexedRows != progress)
        {
            lastIndexedRows = progress;
            byMission = new(GetAll().Length);
            Array.ForEach(GetAll(), held => byMission.TryAdd((held.CardId, held.MissionId), held));
        }

        return byMission.GetValueOrDefault((card_id, mission_id));
    }

    public MissionProgress[] FindDataAll(int card_id) => Array.FindAll(GetAll(), held => held.CardId == card_id);

    public void SetData(MissionProgress data)
    {
        if (FindData(data.CardId, data.MissionId) is { } held) held.Param = data.Param;
        else progress = [.. GetAll(), data];
    }

    public void RemoveData(int card_id, int loop_count) =>
        progress = Array.FindAll(GetAll(), held => held.CardId != card_id || held.LoopCount != loop_count);

    public void ResetData() => progress = [];

    private static void UpdateProgress(MissionProgress held, bool missionClear, bool enemyClear, int counter)
    {
        (held.MissionClear, held.EnemyClear) = (missionClear, enemyClear);
        Array.Fill(held.Param ??= [0], counter);
    }

    private static BingMassIds? FindSquareDefinition(StoryCardDatabase cards, U_BingCard row) =>
        Array.Find(cards.GetCardById(row.bingcard_id)?.BingMassIds ?? [], mass => mass.BingMassId == row.bing_mass_id);

    private MissionProgress[] Merge<TRow>(
        TRow[]? rows,
        bool add,
        Func<MissionProgress, TRow, bool> same,
        Action<MissionProgress, TRow> renew,
        Func<TRow, MissionProgress?> make)
    {
        var merged = new List<MissionProgress>(GetAll());
        foreach (var row in rows ?? [])
        {
            if (add && merged.Find(held => same(held, row)) is { } held) renew(held, row);
            else if (make(row) is { } made) merged.Add(made);
        }

        var appended = merged[GetAll().Length..];
        progress = [.. merged];
        return [.. appended];
    }
}
