using System.Globalization;

namespace Rokkaku.Rules.Wire;

/// <summary>Dates in rows are Japanese local time, written "yyyy-MM-dd HH:mm:ss"; no zone is converted.</summary>
public static class DateText
{
    public const string Format = "yyyy-MM-dd HH:mm:ss";

    public static bool TryParse(string? text, out DateTime date) =>
        DateTime.TryParseExact(text, Format, CultureInfo.InvariantCulture, DateTimeStyles.None, out date)
        || DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.None, out date);

    /// <summary>The date, or the given one (the earliest if none is given) for a text that is no date.</summary>
    public static DateTime Parse(string? text, DateTime otherwise = default) =>
        TryParse(text, out var date) ? date : otherwise;

    /// <summary>What is offered from one date to another. Without an end it stays.</summary>
    public static bool IsBetween(DateTime now, string? from, string? to) => Parse(from) <= now && now <= Parse(to, DateTime.MaxValue);

    public static string Write(DateTime date) => date.ToString(Format, CultureInfo.InvariantCulture);
}
