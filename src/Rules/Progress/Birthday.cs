using System.Globalization;

namespace Rokkaku.Rules.Progress;

/// <summary>Reads birthdays (eight digits, yyyyMMdd) and calculates ages. Counts average years, so an age can change a day early or late.</summary>
public static class Birthday
{
    public const int DigitCount = 8;

    private const double AverageDaysPerYear = 365.2425;

    /// <summary>Returns the day, or null if there is no such day.</summary>
    public static DateTime? Read(string? digits) =>
        DateTime.TryParseExact(digits, "yyyyMMdd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var day) ? day : null;

    public static int AgeAt(DateTime now, DateTime birthday) => (int)(Math.Floor((now - birthday).TotalDays) / AverageDaysPerYear);
}
