namespace Rokkaku.Rules.MasterData;

/// <summary>Converts between dates and seconds since the beginning of 1970, without regard to time zones.</summary>
public static class UnixTime
{
    /// <summary>Seconds by which Japanese time is ahead of UTC. Story cards store their times in UTC.</summary>
    public const long JapanOffset = 32400;

    /// <summary>The end date of things that never end: the last second of 2199.</summary>
    public const long NoEnd = 7258118399;

    public static readonly DateTime BaseUnixTime = new(1970, 1, 1);

    /// <summary>Whether an end date from a row means that there is no end. A missing date does, too.</summary>
    public static bool IsEndless(string? date) => SecondsOf(DateText.ParseOrDefault(date, DateTime.MaxValue)) >= NoEnd;

    public static long SecondsOf(DateTime date) => (long)(date - BaseUnixTime).TotalSeconds;

    public static DateTime DateOf(long seconds) => BaseUnixTime.AddSeconds(seconds);
}
