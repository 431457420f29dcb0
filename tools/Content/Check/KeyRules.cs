using Rokkaku.Rules.MasterData;

namespace Rokkaku.Content.Check;

/// <summary>Of rows with the same key only the first would count.</summary>
internal static class KeyRules
{
    public static void Check(TableFiles files)
    {
        foreach (var table in typeof(ContentTables).GetFields())
        {
            if (RowKeyAttribute.Of(table) is not { } key) continue;
            var seen = new HashSet<object>();
            foreach (var row in files.RowsOf(table.Name))
            {
                var value = key.GetValue(row)!;
                files.Expect(seen.Add(value), row, key.Name, $"a value of its own, but {value} came before");
            }
        }
    }
}
