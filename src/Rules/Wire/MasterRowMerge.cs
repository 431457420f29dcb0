namespace Rokkaku.Rules.Wire;

/// <summary>Updates master data with a reply that holds what has changed.</summary>
public static class MasterRowMerge
{
    public static T? updateResponse<T>(T? dst, T? src)
        where T : class => src ?? dst;

    /// <summary>Replaces the rows that have changed and appends new ones. No row is removed.</summary>
    public static T[]? updateResponse<T>(T[]? dst, T[]? src, Func<T, T, bool> same)
    {
        if (src is null || src.Length == 0) return dst;

        var rows = new List<T>(dst ?? []);
        foreach (var row in src)
        {
            var held = rows.FindIndex(listed => same(listed, row));
            if (held < 0) rows.Add(row);
            else rows[held] = row;
        }

        return [.. rows];
    }
}
