using System.Globalization;
using Rokkaku.Rules.Progress;

namespace Rokkaku.Game.Home;

/// <summary>Tells how long the player has to wait for the next rice ball (stamina).</summary>
public static class NextStaminaWait
{
    /// <summary>Seconds until the player gets another rice ball, the unit of stamina; 0 while the stamina is full.</summary>
    public static int Seconds => Player.Stamina < PlayerData.MaxHeart ? Math.Max(0, (int)MathF.Ceiling(Player.StaminaNextRecoveryTime)) : 0;

    public static string FormattedTime => string.Create(CultureInfo.InvariantCulture, $"{Seconds / 60}:{Seconds % 60:00}");

    /// <summary>The waiting time as a sentence; empty if there is nothing to wait for.</summary>
    public static string WaitingSentence => Seconds == 0 ? "" : AppText.Common(Player.Stamina > 0 ? "StaminaNext" : "StaminaShort", FormattedTime);

    private static PlayerData Player => ResourceManager.PlayerData;
}
