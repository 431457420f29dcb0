/*
 * Goes through the rows of the tables whose names start with m_ and tests two kinds of period:
 * dates written as text and times given as numbers. Row types differ, so fields are looked up by
 * name through reflection, and a row type without them is passed over.
 */
using System.Globalization;
using Rokkaku.Rules.Json;

namespace Rokkaku.Content.Check;

/// <summary>Checks that times can be read, and that nothing ends before it starts.</summary>
internal static class DateRules
{
    public static void Check(TableFiles files)
    {
        foreach (var table in RecordSerializer.KeysOf(typeof(ContentTables)).Where(table => table.StartsWith("m_", StringComparison.Ordinal)))
        {
            foreach (var row in files.RowsOf(table).Cast<object>())
            {
                CheckDates(files, row);
                CheckSeconds(files, row);
            }
        }
    }

    private static void CheckDates(TableFiles files, object row)
    {
        var start = CheckDate(files, row, nameof(M_Product.op_date));
        var end = CheckDate(files, row, nameof(M_Product.ed_date));
        // A missing or unreadable date is null and skips this test, so a bad date isn't reported
        // twice. Equal dates pass.
        files.Expect(start is null || end is null || start <= end, row, nameof(M_Product.ed_date), $"a date after {start}");
    }

    private static DateTime? CheckDate(TableFiles files, object row, string field)
    {
        if (row.GetType().GetField(field) is not { } info) return null;

        var isDate = DateText.TryParse((string?)info.GetValue(row), out var date);
        files.Expect(isDate, row, field, $"a date such as {DateText.FormatDate(new DateTime(2030, 1, 2, 3, 4, 5))}");
        return isDate ? date : null;
    }

    private static void CheckSeconds(TableFiles files, object row)
    {
        if (row.GetType().GetField(nameof(StoryCardInfo.EndTime)) is { } end
            && row.GetType().GetField(nameof(StoryCardInfo.StartTime)) is { } start)
        {
            var (from, to) = (Number(start.GetValue(row)), Number(end.GetValue(row)));
            // An end of 0 means no end, except for cards and explorations, which need a real one.
            // From 100 to 0 passes elsewhere but fails for a card.
            var isEndless = to == 0 && row is not (StoryCardInfo or M_Explore);
            files.Expect(from < to || isEndless, row, end.Name, $"a time after {start.Name}, which is {from}");
        }
    }

    /// <summary>
    /// Decimal holds signed and unsigned 64-bit numbers exactly, so fields of different types can
    /// be compared. Null becomes 0.
    /// </summary>
    private static decimal Number(object? value) => Convert.ToDecimal(value, CultureInfo.InvariantCulture);
}
