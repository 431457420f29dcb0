namespace Rokkaku.GameServer.Players;

/// <summary>
/// Stamina recovers with time up to five points; points above five are stored separately. While some of the five are missing, the player's row has
/// the time at which the next one comes.
/// </summary>
public static class Stamina
{
    public const int MaxRecoveredByTime = 5;
    public const int MaxPoints = 104;
    private const int DefaultSecondsPerPoint = 300;

    public static int StoredTotal(U_Player player) => player.stamina + player.stamina_over;

    /// <summary>Adds the points that have recovered by now. Points above five don't recover with time.</summary>
    public static void Recover(U_Player player, DateTime now, int seconds)
    {
        player.stamina_next_recovery_time = seconds;
        if (player.stamina >= MaxRecoveredByTime) return;
        var next = EndTimeCorrection.LimitEnd(DateText.ParseOrDefault(player.stamina_recovery_date, now), TimeSpan.FromSeconds(seconds), now);
        for (; player.stamina < MaxRecoveredByTime && next <= now; next = next.AddSeconds(seconds)) player.stamina++;
        player.stamina_recovery_date = DateText.FormatDate(next);
        // Rounded up, or the client would show the next point up to a second before the player can use it.
        if (player.stamina < MaxRecoveredByTime) player.stamina_next_recovery_time = (int)Math.Ceiling((next - now).TotalSeconds);
    }

    /// <summary>Adds the stamina that the player has recovered by now, and returns the player's row.</summary>
    public static U_Player RecoverPlayer(Call call)
    {
        Recover(call.Player.Player, call.JapanNow, SecondsPerPoint(call));
        return call.Player.Player;
    }

    /// <summary>Returns how long the player must wait until they have this many points. They must have fewer now.</summary>
    public static TimeSpan GetTimeUntil(Call call, int points)
    {
        var player = RecoverPlayer(call);
        return TimeSpan.FromSeconds(player.stamina_next_recovery_time + (points - StoredTotal(player) - 1) * SecondsPerPoint(call));
    }

    /// <summary>Adds points, or takes them if the number is negative.</summary>
    public static void Add(Call call, int points)
    {
        var (player, now, seconds) = (RecoverPlayer(call), call.JapanNow, SecondsPerPoint(call));
        var total = Math.Clamp(StoredTotal(player) + points, 0, MaxPoints);
        // If stamina was full, the recovery of the first missing point begins now.
        if (player.stamina >= MaxRecoveredByTime) player.stamina_recovery_date = DateText.FormatDate(now.AddSeconds(seconds));
        player.stamina = Math.Min(total, MaxRecoveredByTime);
        player.stamina_over = total - player.stamina;
        Recover(player, now, seconds);
    }

    private static int SecondsPerPoint(Call call) =>
        call.Server.Master.Data.GlobalSettings.StaminaRecoveryTime is > 0 and var seconds ? seconds : DefaultSecondsPerPoint;
}
