using System.Globalization;

namespace Rokkaku.Rules.Progress;

/// <summary>The birthday as eight digits, and the age that follows from it.</summary>
public static class Birthday
{
    public const int Digits = 8;

    private const double DaysOfAYear = 365.2425;

    /// <summary>Null when there is no such day.</summary>
    public static DateTime? Read(string? digits) =>
        DateTime.TryParseExact(digits, "yyyyMMdd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var day) ? day : null;

    public static int AgeAt(DateTime now, DateTime birthday) => (int)(Math.Floor((now - birthday).TotalDays) / DaysOfAYear);
}
