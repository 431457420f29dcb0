namespace Rokkaku.GameServer.Economy;

/// <summary>Takes coins or diamonds. Each method returns false and takes nothing if the player has too few.</summary>
internal static class CurrencySpending
{
    public static bool TrySpendCoins(U_Player player, int price)
    {
        if (price < 0 || player.coin < price) return false;
        player.coin -= price;
        return true;
    }

    /// <summary>Takes diamonds: first those that were given, then those that were bought.</summary>
    public static bool TrySpendDiamonds(U_Player player, int price)
    {
        if (price < 0 || player.free_dia + player.dia < price) return false;
        var free = Math.Min(player.free_dia, price);
        player.free_dia -= free;
        player.dia -= price - free;
        return true;
    }
}
