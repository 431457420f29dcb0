namespace Rokkaku.GameServer.Players;

/// <summary>On how many days a player has come, and on which one last.</summary>
public class LoginDays
{
    public string? last_day;
    public int count;

    /// <summary>The day of the gifts that are counted.</summary>
    public string? gift_day;

    public static string DayOf(DateTime time) => time.ToString("yyyy-MM-dd", System.Globalization.CultureInfo.InvariantCulture);
}
