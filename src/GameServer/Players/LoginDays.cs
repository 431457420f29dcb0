namespace Rokkaku.GameServer.Players;

/// <summary>The number of days on which a player has had the game open, and the last of them.</summary>
public class LoginDays
{
    public string? last_day;
    public int count;

    /// <summary>The day for which the gifts to characters are counted. The number of gifts a day is limited.</summary>
    public string? gift_day;

    public static string ToDayText(DateTime time) => time.ToString("yyyy-MM-dd", System.Globalization.CultureInfo.InvariantCulture);
}
