namespace Rokkaku.GameServer.Economy;

/// <summary>Takes what something costs; false, and nothing taken, when the player has less.</summary>
internal static class Purse
{
    public static bool TakeCoins(U_Player player, int price)
    {
        if (price < 0 || player.coin < price) return false;
        player.coin -= price;
        return true;
    }

    /// <summary>Diamonds that were given go before those that were bought.</summary>
    public static bool TakeDiamonds(U_Player player, int price)
    {
        if (price < 0 || player.free_dia + player.dia < price) return false;
        var free = Math.Min(player.free_dia, price);
        player.free_dia -= free;
        player.dia -= price - free;
        return true;
    }
}
