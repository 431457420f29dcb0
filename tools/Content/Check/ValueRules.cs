using Rokkaku.Rules.Json;

namespace Rokkaku.Content.Check;

/// <summary>Checks that numbers that stand for a kind, a mode or a motion are known to the game.</summary>
internal static class ValueRules
{
    /// <summary>A table that is left out, because its categories are places in a room and not kinds of furniture.</summary>
    private const string PremiumItems = nameof(ContentTables.m_prm_item);

    public static void Check(TableFiles files)
    {
        foreach (var row in RecordSerializer.KeysOf(typeof(ContentTables)).Where(table => table != PremiumItems)
            .SelectMany(table => files.RowsOf(table).OfType<object>()).Where(IsRecord))
            CheckFields(files, row, row, "");
    }

    private static void CheckFields(TableFiles files, object row, object record, string path)
    {
        foreach (var key in RecordSerializer.KeysOf(record.GetType()))
        {
            var value = record.GetType().GetField(key)!.GetValue(record);
            foreach (var item in (value as Array ?? new[] { value }).OfType<object>())
            {
                files.Expect(item is not Enum || Enum.IsDefined(item.GetType(), item), row, path + key,
                    $"a number that the game knows, found {item}");
                if (IsRecord(item)) CheckFields(files, row, item, $"{path}{key}.");
            }
        }
    }

    private static bool IsRecord(object value) => value.GetType().IsClass && value is not string;
}
