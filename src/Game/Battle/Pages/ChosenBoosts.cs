using Rokkaku.Rules.Progress;

namespace Rokkaku.Game.Battle.Pages;

/// <summary>
/// The boosts that the player takes into the next battle. The server takes their price when the battle begins. Until then, prices in coins or
/// diamonds are only subtracted from the amounts on the screen. Removing a boost undoes this.
/// </summary>
/// <param name="player">The player who pays.</param>
/// <param name="prices">The prices of the four boosts in coins, and then in diamonds.</param>
public sealed class ChosenBoosts(PlayerData player, int[] prices)
{
    public const int BoostKindCount = 4;

    private readonly BoostPaymentMethod[] paymentMethods = new BoostPaymentMethod[BoostKindCount];
    private readonly UnshownAmounts?[] heldBackPrices = new UnshownAmounts?[BoostKindCount];
    private readonly bool[] forbiddenBoostFlags = new bool[BoostKindCount];

    public bool PaysInDiamonds { get; private set; }

    /// <summary>How each boost is paid, in the form that is sent to the server.</summary>
    public int[] BoostPaymentMethods => [.. paymentMethods.Select(payment => (int)payment)];

    public bool IsChosen(int boost) => paymentMethods[boost] != BoostPaymentMethod.None;

    public bool IsForbidden(int boost) => forbiddenBoostFlags[boost];

    public int PriceOf(int boost) => prices[PaysInDiamonds ? BoostKindCount + boost : boost];

    public int TicketsOf(int boost) => boost switch
    {
        0 => player.BoostTicket1,
        1 => player.BoostTicket2,
        2 => player.BoostTicket3,
        _ => player.BoostTicket4,
    };

    /// <summary>Returns whether a ticket pays for the boost, or would pay for it if the player chose it now.</summary>
    public bool TakesTicket(int boost) => IsChosen(boost) ? paymentMethods[boost] == BoostPaymentMethod.Ticket : TicketsOf(boost) > 0;

    /// <summary>Returns how many tickets for the boost are left if the battle begins now. If the boost takes no ticket, returns its price.</summary>
    public int TicketsLeftOrPrice(int boost) => TakesTicket(boost) ? TicketsOf(boost) - (IsChosen(boost) ? 1 : 0) : PriceOf(boost);

    /// <summary>Sets whether this battle forbids a boost. A forbidden boost that the player has already chosen is removed.</summary>
    public void SetForbidden(int boost, bool isForbidden)
    {
        forbiddenBoostFlags[boost] = isForbidden;
        if (isForbidden && IsChosen(boost)) Remove(boost);
    }

    /// <summary>Adds a boost or removes it. Returns false if the player can't pay for it.</summary>
    public bool Toggle(int boost)
    {
        if (IsChosen(boost)) Remove(boost);
        else if (TakesTicket(boost)) paymentMethods[boost] = BoostPaymentMethod.Ticket;
        else if ((PaysInDiamonds ? player.TotalDiamonds : player.Coins) < PriceOf(boost)) return false;
        else
        {
            paymentMethods[boost] = PaysInDiamonds ? BoostPaymentMethod.Diamonds : BoostPaymentMethod.Coins;
            heldBackPrices[boost] = PaysInDiamonds ? player.SubtractFromShown(diamonds: PriceOf(boost)) : player.SubtractFromShown(coins: PriceOf(boost));
        }
        return true;
    }

    /// <summary>Sets whether boosts are paid in diamonds or in coins. Removes all chosen boosts that aren't paid with a ticket.</summary>
    public void SetCurrency(bool diamonds)
    {
        for (var boost = 0; boost < BoostKindCount; boost++)
            if (paymentMethods[boost] is BoostPaymentMethod.Coins or BoostPaymentMethod.Diamonds) Remove(boost);
        PaysInDiamonds = diamonds;
    }

    public void RemoveAll()
    {
        for (var boost = 0; boost < BoostKindCount; boost++)
            if (IsChosen(boost)) Remove(boost);
    }

    /// <summary>
    /// Stops subtracting the boosts' prices from the coins and diamonds on the screen, because the server has taken them at the start of the battle.
    /// </summary>
    public void StopHoldingBackPrices()
    {
        foreach (var held in heldBackPrices) held?.Dispose();
    }

    private void Remove(int boost)
    {
        heldBackPrices[boost]?.Dispose();
        paymentMethods[boost] = BoostPaymentMethod.None;
    }
}

/// <summary>How a boost is paid. The server uses the same numbers.</summary>
public enum BoostPaymentMethod { None, Coins, Ticket, Diamonds }
