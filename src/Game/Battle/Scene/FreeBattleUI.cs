using System.Globalization;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>The list of the rounds played in a practice battle, the best first. The battle ends after <c>RecordLimit</c> rounds.</summary>
public sealed class FreeBattleUI : EngineBehaviour
{
    public int RecordLimit = 10;

    /// <summary>The labels of each row, for the score, the number of fevers and the longest chain.</summary>
    public Label?[] Scores = [], Fevers = [], Combos = [];

    private readonly List<Record> records = [];

    public IReadOnlyList<Record> SortedRecords => records;

    public int RecordCount => records.Count;

    public bool IsFreeBattleOver => RecordCount >= RecordLimit;

    public void AddRecord(ulong score, int feverCount, int maxCombo)
    {
        records.Add(new Record(score, feverCount, maxCombo));
        records.Sort(static (a, b) => b.Score.CompareTo(a.Score));
        ShowRecords();
    }

    /// <summary>Replaces the rounds of this list with those of another one, and shows them.</summary>
    public void CopyRecordsFrom(FreeBattleUI other)
    {
        records.Clear();
        records.AddRange(other.records);
        ShowRecords();
    }

    protected override void OnCreated() => ShowRecords();

    private void ShowRecords()
    {
        for (var row = 0; row < Scores.Length; row++)
        {
            Record? record = row < records.Count ? records[row] : null;
            Scores[row]?.Text = record?.Score.ToString("n0", CultureInfo.InvariantCulture) ?? "";
            Fevers.ElementAtOrDefault(row)?.Text = record?.FeverCount.ToString(CultureInfo.InvariantCulture) ?? "";
            Combos.ElementAtOrDefault(row)?.Text = record?.MaxCombo.ToString(CultureInfo.InvariantCulture) ?? "";
        }
    }

    public readonly record struct Record(ulong Score, int FeverCount, int MaxCombo);
}
