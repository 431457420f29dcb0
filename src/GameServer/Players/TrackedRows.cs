using Rokkaku.Rules.Json;

namespace Rokkaku.GameServer.Players;

/// <summary>A player's table during a request. It remembers which rows were changed, for the reply.</summary>
public sealed class TrackedRows<TRow>(byte[]? stored) : IPlayerTable
    where TRow : class
{
    private readonly List<TRow> rows = stored is null ? [] : [.. RecordSerializer.Read<TRow[]>(stored) ?? []];
    private readonly List<TRow> changed = [];
    private bool isChanged;

    public IReadOnlyList<TRow> All => rows;

    public TRow[] Changed => [.. changed];

    object IPlayerTable.ReplyValue => Changed;

    public TRow? Find(Predicate<TRow> which) => rows.Find(which);

    /// <summary>Finds a row for the caller to change, and marks it as changed.</summary>
    public TRow? FindToChange(Predicate<TRow> which)
    {
        var row = rows.Find(which);
        if (row is not null) MarkChanged(row);
        return row;
    }

    /// <summary>Finds a row for the caller to change, or adds one, and marks it as changed.</summary>
    public TRow FindToChange(Predicate<TRow> which, Func<TRow> create)
    {
        if (FindToChange(which) is { } row) return row;
        row = create();
        Add(row);
        return row;
    }

    public void Add(TRow row)
    {
        rows.Add(row);
        MarkChanged(row);
    }

    public void RemoveAll(Predicate<TRow> which)
    {
        isChanged |= rows.RemoveAll(which) > 0;
        changed.RemoveAll(which);
    }

    public void KeepLast(int count)
    {
        var old = rows[..Math.Max(0, rows.Count - count)];
        RemoveAll(old.Contains);
    }

    byte[]? IPlayerTable.TextToStore() => isChanged ? RecordSerializer.Write(rows.ToArray()) : null;

    private void MarkChanged(TRow row)
    {
        isChanged = true;
        if (!changed.Contains(row)) changed.Add(row);
    }
}
