namespace Rokkaku.GameServer.Players;

/// <summary>
/// Stamina comes back by time up to five; what lies above them is held apart. While some is missing, the row's date
/// says when the next point comes.
/// </summary>
public static class Stamina
{
    public const int RecoveredByTime = 5;
    public const int Most = 104;
    private const int DefaultSeconds = 300;

    public static int Total(U_Player player) => player.stamina + player.stamina_over;

    /// <summary>Adds the points that have come since the row was written. A full row stays as it is.</summary>
    public static void Recover(U_Player player, DateTime now, int seconds)
    {
        player.stamina_next_recovery_time = seconds;
        if (player.stamina >= RecoveredByTime) return;
        var next = ClockSkew.EndOf(DateText.Parse(player.stamina_recovery_date, now), TimeSpan.FromSeconds(seconds), now);
        for (; player.stamina < RecoveredByTime && next <= now; next = next.AddSeconds(seconds)) player.stamina++;
        player.stamina_recovery_date = DateText.Write(next);
        if (player.stamina < RecoveredByTime) player.stamina_next_recovery_time = (int)(next - now).TotalSeconds;
    }

    /// <summary>The player's row with the points that have come by now.</summary>
    public static U_Player Recovered(Call call)
    {
        Recover(call.Player.Player, call.Now, SecondsEach(call));
        return call.Player.Player;
    }

    /// <summary>How long it takes until there are so many points.</summary>
    public static TimeSpan WaitFor(Call call, int points)
    {
        var player = Recovered(call);
        return TimeSpan.FromSeconds(player.stamina_next_recovery_time + (points - Total(player) - 1) * SecondsEach(call));
    }

    /// <summary>Adds or takes points.</summary>
    public static void Add(Call call, int points)
    {
        var (player, now, seconds) = (Recovered(call), call.Now, SecondsEach(call));
        var total = Math.Clamp(Total(player) + points, 0, Most);
        // The time towards the first missing point begins now.
        if (player.stamina >= RecoveredByTime) player.stamina_recovery_date = DateText.Write(now.AddSeconds(seconds));
        player.stamina = Math.Min(total, RecoveredByTime);
        player.stamina_over = total - player.stamina;
        Recover(player, now, seconds);
    }

    private static int SecondsEach(Call call) =>
        call.World.Master.Data.GlobalSettings.StaminaRecoveryTime is > 0 and var seconds ? seconds : DefaultSeconds;
}
