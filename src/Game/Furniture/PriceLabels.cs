namespace Rokkaku.Game.Furniture;

/// <summary>Shows what furniture costs: points, silver tickets, gold tickets, or two of these.</summary>
internal static class PriceLabels
{
    private static readonly (string Icon, string Name, Func<int> Owned)[] Currencies =
    [
        ("icon_lantern", "RewardPoint", static () => ResourceManager.PlayerData.ShoppingPoint),
        ("icon_ticket_silver", "RewardSilverTicket", static () => ResourceManager.PlayerData.SilverTicket),
        ("icon_ticket_gold", "RewardGoldTicket", static () => ResourceManager.PlayerData.GoldTicket),
    ];

    /// <summary>Fills the parts "Price0" and, if the item costs two currencies, "Price1".</summary>
    public static void Show(Node ware, ItemInfo item)
    {
        var costs = GetCosts(item);
        for (var line = 0; line < 2; line++)
        {
            ware.ShowPart($"Price{line}", line < costs.Length);
            if (line >= costs.Length) continue;
            ware.SetPicture($"Price{line}/Icon", costs[line].Icon);
            ware.SetText($"Price{line}/Label", $"{costs[line].Price:N0}");
        }
    }

    public static (string Icon, int Price, int Owned)[] GetCosts(ItemInfo item) =>
        [.. (item.Price ?? []).Zip(Currencies).Where(static cost => cost.First > 0)
            .Select(static cost => (cost.Second.Icon, cost.First, cost.Second.Owned()))];

    /// <summary>Returns the name of a currency of which the player has too little, or null if they can pay.</summary>
    public static string? FindMissingCurrency(ItemInfo item) =>
        (item.Price ?? []).Zip(Currencies).Where(static cost => cost.First > cost.Second.Owned())
            .Select(static cost => AppText.Common(cost.Second.Name)).LastOrDefault();
}
