namespace Rokkaku.Rules.State;

/// <summary>The ids of the things of one kind that the player owns. The rows of a snapshot replace them, those of an update add new ones.</summary>
public abstract class OwnedIdList<TRow, TId>
    where TId : struct, IEquatable<TId>
{
    public TId[]? Ids;

    public TId[] GetAll() => Ids ?? [];

    /// <summary>Returns the id if the player owns the thing, and else 0.</summary>
    public TId Find(TId id) => GetAll().Contains(id) ? id : default;

    protected abstract TId[] DefaultIds { get; }

    protected abstract TId IdOf(TRow row);

    protected virtual bool AcceptsIdFromSnapshot(TId id) => true;

    /// <summary>
    /// Replaces the ids with those of a reply's rows or, if <paramref name="add"/> is set, adds the new ones. If <paramref name="rows"/> is null, a
    /// list that was never filled gets <see cref="DefaultIds"/>. Returns true if <paramref name="add"/> is set and an id was new.
    /// </summary>
    public bool Setup(TRow[]? rows, bool add)
    {
        var ids = new List<TId>(add ? GetAll() : []);
        var known = ids.Count;
        foreach (var id in Array.ConvertAll(rows ?? [], IdOf))
        {
            if (add ? !ids.Contains(id) : AcceptsIdFromSnapshot(id)) ids.Add(id);
        }

        var isChanged = add ? ids.Count > known : rows is not null;
        Ids = isChanged ? ids.ToArray() : Ids ?? DefaultIds;
        return add && isChanged;
    }

    protected bool Append(TId id)
    {
        if (!Find(id).Equals(default)) return false;

        Ids = [.. GetAll(), id];
        return true;
    }
}
