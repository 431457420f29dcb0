using System.Globalization;
using Rokkaku.Rules.Progress;

namespace Rokkaku.Game.Home;

/// <summary>How long it takes until the player has one more rice ball.</summary>
public static class StaminaWait
{
    /// <summary>0 while there are enough.</summary>
    public static int Seconds => Player.Stamina < PlayerData.MaxHeart ? Math.Max(0, (int)MathF.Ceiling(Player.StaminaNextRecoveryTime)) : 0;

    public static string Clock => string.Create(CultureInfo.InvariantCulture, $"{Seconds / 60}:{Seconds % 60:00}");

    /// <summary>Nothing while there are enough.</summary>
    public static string Words => Seconds == 0 ? "" : AppText.Common(Player.Stamina > 0 ? "StaminaNext" : "StaminaShort", Clock);

    private static PlayerData Player => ResourceManager.PlayerData;
}
