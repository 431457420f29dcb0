using Rokkaku.Rules.Json;

namespace Rokkaku.Rules.MasterData;

/// <summary>One master table, whose rows can be found by their keys. If several rows share a key, the first one is found.</summary>
public sealed class MasterTable<TKey, TRow>(Func<TRow, TKey> key)
    where TKey : notnull
    where TRow : class
{
    private Dictionary<TKey, TRow> rowsByKey = [];

    /// <summary>The rows in their order, as the table's own array, not a copy.</summary>
    public TRow[] Rows { get; private set; } = [];

    public bool IsSet { get; private set; }

    public TRow? Last => Rows.Length > 0 ? Rows[^1] : null;

    public TRow? Find(TKey id) => rowsByKey.GetValueOrDefault(id);

    public void Read(string json) => SetRows(RecordSerializer.Read<TRow[]>(json) ?? []);

    /// <summary>Replaces the rows with those of a reply. If there are none, the table keeps its rows and the method returns false.</summary>
    public bool SetRowsIfAny(TRow[]? rows)
    {
        if (rows is not { Length: > 0 }) return false;

        SetRows(rows);
        return true;
    }

    public void SetRows(TRow[] rows)
    {
        Rows = rows;
        IsSet = true;
        rowsByKey = new Dictionary<TKey, TRow>(rows.Length);
        foreach (var row in rows) rowsByKey.TryAdd(key(row), row);
    }

    public void Add(TRow row)
    {
        Rows = [.. Rows, row];
        rowsByKey.TryAdd(key(row), row);
    }
}
