using System.Globalization;

namespace Rokkaku.Rules.Wire;

/// <summary>Reads and writes the dates of rows: Japanese local time as "yyyy-MM-dd HH:mm:ss", without a time zone.</summary>
public static class DateText
{
    public const string Format = "yyyy-MM-dd HH:mm:ss";

    public static bool TryParse(string? text, out DateTime date) =>
        DateTime.TryParseExact(text, Format, CultureInfo.InvariantCulture, DateTimeStyles.None, out date)
        || DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.None, out date);

    /// <summary>Returns the date, or <paramref name="otherwise"/> if the text isn't a date.</summary>
    public static DateTime ParseOrDefault(string? text, DateTime otherwise = default) =>
        TryParse(text, out var date) ? date : otherwise;

    /// <summary>Whether a time lies between two dates. A missing end date means that there is no end.</summary>
    public static bool IsBetween(DateTime now, string? from, string? to) =>
        ParseOrDefault(from) <= now && now <= ParseOrDefault(to, DateTime.MaxValue);

    public static string FormatDate(DateTime date) => date.ToString(Format, CultureInfo.InvariantCulture);
}
