namespace Rokkaku.Game.Home.Menu;

/// <summary>Shows how many of the player's diamonds were bought, and how many came for free.</summary>
public sealed class BalanceInqueryWindow : ModalWindow
{
    protected override void OnOpening()
    {
        var player = ResourceManager.PlayerData;
        Node.SetText("Compensation", $"{player.PaidDiamonds:N0}");
        Node.SetText("FreeOfCharge", $"{player.TotalDiamonds - player.PaidDiamonds:N0}");
        Node.SetText("Total", $"{player.TotalDiamonds:N0}");
    }
}
