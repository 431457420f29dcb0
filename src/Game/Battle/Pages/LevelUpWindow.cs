using System.Globalization;
using Rokkaku.Rules.Progress;

namespace Rokkaku.Game.Battle.Pages;

/// <summary>
/// A short notice about a new level of the house. Opening the window also refills the stamina, but only in the client. The game itself never opens
/// it at present.
/// </summary>
public sealed class LevelUpWindow : ModalWindow
{
    protected override void OnOpening()
    {
        var player = ResourceManager.PlayerData;
        player.SetStamina(Math.Max(player.Stamina, PlayerData.MaxHeart));
        Node.SetText("Level", AppClient.AppSettings.mansionStatus.Level.ToString(CultureInfo.InvariantCulture));
        Node.SetText("Bonus", AppText.Common("BattleBonus", 0));
    }
}
