namespace Rokkaku.Rules.State;

/// <summary>Ids that the player owns: a whole reply replaces them, an update appends the absent ones.</summary>
public abstract class IdTable<TRow, TId>
    where TId : struct, IEquatable<TId>
{
    public TId[]? Ids;

    public TId[] GetAll() => Ids ?? [];

    /// <summary>The id when the player owns it, else 0.</summary>
    public TId Find(TId id) => GetAll().Contains(id) ? id : default;

    protected abstract TId[] Defaults { get; }

    protected abstract TId IdOf(TRow row);

    protected virtual bool IsKeptByReplace(TId id) => true;

    /// <summary>Takes the rows of a reply; true when an update brought an id that was not there.</summary>
    public bool Setup(TRow[]? rows, bool add)
    {
        var before = GetAll();
        if (rows is not null)
        {
            var ids = rows.Select(IdOf);
            Ids = add && rows.Length > 0 ? [.. before, .. ids.Distinct().Except(before)]
                : add ? Ids
                : [.. ids.Where(IsKeptByReplace)];
        }

        Ids ??= Defaults;
        return add && rows?.Length > 0 && Ids.Length > before.Length;
    }

    protected bool Append(TId id)
    {
        if (!Find(id).Equals(default))
        {
            return false;
        }

        Ids = [.. GetAll(), id];
        return true;
    }
}
