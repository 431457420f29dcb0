using Rokkaku.Rules.Wire;

namespace Rokkaku.Rules.MasterData;

/// <summary>Dates as seconds since the start of 1970, without any time zone.</summary>
public static class UnixTime
{
    /// <summary>How far the local time of Japan is ahead of the times in cards.</summary>
    public const long JapanSeconds = 32400;

    /// <summary>The end of what has none: the last second of 2199.</summary>
    public const long Never = 7258118399;

    public static readonly DateTime BaseUnixTime = new(1970, 1, 1);

    /// <summary>Dates as rows write them; what has none stays.</summary>
    public static bool IsEndless(string? date) => SecondsOf(DateText.Parse(date, DateTime.MaxValue)) >= Never;

    public static long SecondsOf(DateTime date) => (long)(date - BaseUnixTime).TotalSeconds;

    public static DateTime DateOf(long seconds) => BaseUnixTime.AddSeconds(seconds);
}
