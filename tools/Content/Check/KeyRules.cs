namespace Rokkaku.Content.Check;

/// <summary>Checks that the keys of rows are unique, because the game only finds the first row with a key.</summary>
internal static class KeyRules
{
    /// <summary>The keys of rows within rows.</summary>
    private static readonly string[] Inner = ["m_event_shop.reward.event_shop_reward_id", "m_bingcard.BingMassIds.BingMassId"];

    public static void Check(TableFiles files)
    {
        foreach (var table in typeof(ContentTables).GetFields())
        {
            if (KeyedByAttribute.FindKeyField(table) is { } key) Check(files, $"{table.Name}.{key.Name}");
        }
        Array.ForEach(Inner, path => Check(files, path));
    }

    private static void Check(TableFiles files, string path)
    {
        var seen = new HashSet<object>();
        foreach (var (row, field, value) in new FieldPath(path).Values(files))
            files.Expect(seen.Add(value), row, field, $"a value that no other row has, found {value} twice");
    }
}
