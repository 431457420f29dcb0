using Rokkaku.Rules.Json;

namespace Rokkaku.Rules.MasterData;

/// <summary>One master table: its rows in their order, found by key; of several rows with one key the first counts.</summary>
public sealed class MasterTable<TKey, TRow>(Func<TRow, TKey> key)
    where TKey : notnull
    where TRow : class
{
    private Dictionary<TKey, TRow> rowsByKey = [];

    /// <summary>The rows themselves, not a copy.</summary>
    public TRow[] info { get; private set; } = [];

    /// <summary>Whether the table has ever been set up.</summary>
    public bool IsSet { get; private set; }

    public TRow? Last => info.Length > 0 ? info[^1] : null;

    public TRow? Find(TKey id) => rowsByKey.GetValueOrDefault(id);

    public void Read(string json) => Set(JsonFields.Read<TRow[]>(json) ?? []);

    /// <summary>Takes the rows of a reply over; without any the table stays as it is.</summary>
    public bool Take(TRow[]? rows)
    {
        if (rows is not { Length: > 0 })
        {
            return false;
        }

        Set(rows);
        return true;
    }

    public void Set(TRow[] rows)
    {
        info = rows;
        IsSet = true;
        rowsByKey = new Dictionary<TKey, TRow>(rows.Length);
        foreach (var row in rows)
        {
            rowsByKey.TryAdd(key(row), row);
        }
    }

    public void Add(TRow row)
    {
        info = [.. info, row];
        rowsByKey.TryAdd(key(row), row);
    }
}
