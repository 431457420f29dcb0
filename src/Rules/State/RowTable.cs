namespace Rokkaku.Rules.State;

/// <summary>
/// A table of rows that the player owns. A reply of the server either replaces it, or changes the entries with the same
/// keys and appends new ones.
/// </summary>
public abstract class RowTable<TRow, TEntry, TKey>
    where TRow : class
    where TEntry : class
    where TKey : notnull
{
    /// <summary>The public field that holds the entries. The field's name is their key in JSON.</summary>
    protected abstract ref TEntry[]? Entries { get; }

    public void Setup(TRow[]? rows, bool add)
    {
        if (rows is not null) Entries = add ? MakeMergedEntries(rows) : [.. rows.Where(Accepts).Select(MakeEntry)];
        else if (!add && IsEmptiedWithoutRows) Entries = [];

        Entries ??= Defaults;
    }

    public void Fixup() => Entries ??= [];

    public TEntry[] GetAll() => Entries ?? [];

    /// <summary>Returns the first entry with the given key.</summary>
    public TEntry? Find(TKey key) => Array.Find(GetAll(), entry => KeyOf(entry).Equals(key));

    protected virtual TEntry[] Defaults => [];

    /// <summary>
    /// Whether a reply that replaces the whole table empties it if the rows are null. In all other cases, null changes nothing, except that a table
    /// that was never filled gets its <see cref="Defaults"/>.
    /// </summary>
    protected virtual bool IsEmptiedWithoutRows => false;

    protected abstract TKey KeyOf(TEntry entry);

    protected abstract TEntry MakeEntry(TRow row);

    protected abstract void UpdateEntry(TEntry held, TEntry row);

    protected virtual bool Accepts(TRow row) => true;

    /// <summary>
    /// Makes the entry for a row of a reply that changes and adds entries. For a reply that replaces the whole table, <see cref="MakeEntry"/>
    /// does this.
    /// </summary>
    protected virtual TEntry MakeEntryFromUpdate(TRow row) => MakeEntry(row);

    protected TEntry[] FindAll(Predicate<TEntry> match) => Array.FindAll(GetAll(), match);

    protected void RemoveWhere(Predicate<TEntry> match) => Entries = FindAll(entry => !match(entry));

    protected void Append(TEntry entry) => Entries = [.. GetAll(), entry];

    private TEntry[] MakeMergedEntries(TRow[] rows)
    {
        if (rows.Length == 0) return Entries ?? Defaults;

        var merged = new List<TEntry>(GetAll());
        var places = new Dictionary<TKey, TEntry>();
        merged.ForEach(entry => places.TryAdd(KeyOf(entry), entry));
        foreach (var row in rows.Where(Accepts))
        {
            var fresh = MakeEntryFromUpdate(row);
            if (places.TryGetValue(KeyOf(fresh), out var held)) UpdateEntry(held, fresh);
            else merged.Add(places[KeyOf(fresh)] = fresh);
        }

        return [.. merged];
    }
}
