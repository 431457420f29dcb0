namespace Rokkaku.Game.Shop.Draws;

/// <summary>Tells how much the player has of the coins, diamonds or tickets that a parcel costs, and which icon stands for them.</summary>
internal static class GachaCurrencyInfo
{
    public static int OwnedAmount(GachaKindInfo way) => way.kind switch
    {
        GachaKind.Coin or GachaKind.Coin10 => ResourceManager.PlayerData.Coins,
        GachaKind.Dia or GachaKind.Dia10 => ResourceManager.PlayerData.TotalDiamonds,
        GachaKind.PaidDia or GachaKind.PaidDia10 => ResourceManager.PlayerData.PaidDiamonds,
        _ => TicketCount(way.id),
    };

    public static int TicketCount(int id) => AppClient.Player.Tickets.Find(id)?.num ?? 0;

    public static string GetIconName(GachaKindInfo way) => way.kind switch
    {
        GachaKind.Coin or GachaKind.Coin10 => "icon_coin",
        GachaKind.Dia or GachaKind.Dia10 => "icon_diamond",
        GachaKind.PaidDia or GachaKind.PaidDia10 => "icon_diamond_paid",
        _ => GetTicketIconName(way.id),
    };

    public static string GetTicketIconName(int id) => $"ui_icon_gasha_ticket_{ResourceManager.ItemDatabase.GetTicket(id)?.IconId ?? 0:00}";
}
