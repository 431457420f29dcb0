/*
 * Charges for the boosts chosen at the start of a battle. TakePrices walks through the four slots
 * and stops with a refusal at the first one that can't be paid.
 */
namespace Rokkaku.GameServer.Battles;

/// <summary>The four boosts that a player can buy for a battle, each with coins, a ticket or diamonds.</summary>
internal static class Boosts
{
    public const int Count = 4;
    private const int CoinPaymentMethod = 1;
    private const int TicketPaymentMethod = 2;
    private const int DiamondPaymentMethod = 3;

    public static void TakePrices(Call call, int[] paymentMethods)
    {
        var player = call.Player.Player;
        for (var boost = 0; boost < Count; boost++)
        {
            var isPaid = paymentMethods[boost] switch
            {
                0 => true,
                CoinPaymentMethod => CurrencySpending.TrySpendCoins(player, PriceOf(call, boost)),
                TicketPaymentMethod => TakeTicket(player, boost),
                DiamondPaymentMethod => CurrencySpending.TrySpendDiamonds(player, PriceOf(call, boost + Count)),
                _ => false,
            };
            if (!isPaid) throw BattleRefusals.BoostTooExpensive();
        }
    }

    /// <summary>
    /// The price list holds coin prices at indexes 0 to 3 and diamond prices at 4 to 7, so boost 2
    /// costs entry 2 or entry 6.
    /// </summary>
    private static int PriceOf(Call call, int index) => call.Server.Master.Data.GlobalSettings.Price!.ElementAtOrDefault(index);

    private static bool TakeTicket(U_Player player, int boost)
    {
        // A ref local, so the decrement below lowers the player's own ticket field and not a copy;
        // boost 0 keeps this first one.
        ref var tickets = ref player.boost_ticket_1;
        switch (boost)
        {
            case 1: tickets = ref player.boost_ticket_2; break;
            case 2: tickets = ref player.boost_ticket_3; break;
            case 3: tickets = ref player.boost_ticket_4; break;
        }

        return tickets > 0 && tickets-- > 0;
    }
}
