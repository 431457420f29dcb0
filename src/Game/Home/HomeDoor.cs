/*
 * Shows the player's name, coins, diamonds and stamina beside a button that leads to battle:
 * Enabled fills the labels through Show, and Update calls Show again once the stamina differs from
 * what was drawn.
 */
using System.Globalization;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.MasterData;
using Rokkaku.Platform.Ui;
using Rokkaku.Rules.Progress;

namespace Rokkaku.Game.Home;

/// <summary>The plain page behind the door.</summary>
public sealed class HomeDoor : PageBase
{
    public Label? PlayerName, Coins, Diamonds, Stamina;

    private PlayerData? player;
    private int stamina;

    /// <summary>
    /// Keeps the stamina just drawn, because the same PlayerData can change in place and Update
    /// needs the old number to notice it.
    /// </summary>
    public void Show(PlayerData player)
    {
        (this.player, stamina) = (player, player.Stamina);
        PlayerName?.Text = player.Name ?? "";
        Coins?.Text = player.Coins.ToString("N0", CultureInfo.InvariantCulture);
        Diamonds?.Text = player.Diamonds.ToString("N0", CultureInfo.InvariantCulture);
        Stamina?.Text = player.Stamina.ToString(CultureInfo.InvariantCulture);
    }

    public override bool ButtonClicked(ButtonBase button)
    {
        // False reports any other button as not handled here. OK counts as handled even when there
        // is no HomeScene to leave.
        if (button.ButtonID != EButtonID.Common_Window_Ok) return false;
        PlaySound(SoundId.SE_0010_OK);
        HomeScene.Instance?.GoToBattle();
        return true;
    }

    protected override void Created() => RegisterButtons(Node);

    protected override void Enabled() => Show(ResourceManager.PlayerData);

    // Stamina comes back while the player stays.
    protected override void Update()
    {
        if (player is not null && player.Stamina != stamina) Show(player);
    }
}
