namespace Rokkaku.Game.Home.Menu;

/// <summary>How many diamonds were bought, how many were given.</summary>
public sealed class BalanceInqueryWindow : ModalWindow
{
    protected override void Enter()
    {
        var player = ResourceManager.PlayerData;
        Node.SetText("Compensation", $"{player.PaidDiamonds:N0}");
        Node.SetText("FreeOfCharge", $"{player.TotalDiamonds - player.PaidDiamonds:N0}");
        Node.SetText("Total", $"{player.TotalDiamonds:N0}");
    }
}
