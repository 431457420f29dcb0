namespace Rokkaku.Rules.Wire;

/// <summary>Brings master data up to date with a reply that holds only what has changed.</summary>
public static class MasterDelta
{
    public static T? updateResponse<T>(T? dst, T? src)
        where T : class => src ?? dst;

    /// <summary>Rows that match a held one take its place, the others follow at the end; none is removed.</summary>
    public static T[]? updateResponse<T>(T[]? dst, T[]? src, Func<T, T, bool> same)
    {
        if (src is null || src.Length == 0)
        {
            return dst;
        }

        var rows = new List<T>(dst ?? []);
        foreach (var row in src)
        {
            var held = rows.FindIndex(listed => same(listed, row));
            if (held < 0)
            {
                rows.Add(row);
            }
            else
            {
                rows[held] = row;
            }
        }

        return [.. rows];
    }
}
