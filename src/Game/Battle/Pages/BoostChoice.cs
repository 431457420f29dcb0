using Rokkaku.Rules.Progress;

namespace Rokkaku.Game.Battle.Pages;

/// <summary>
/// What the player takes along into the next battle. The server takes the price when the battle begins; until then coins and diamonds are
/// held back, and come back when a packet is closed again.
/// </summary>
/// <param name="player">Who pays.</param>
/// <param name="prices">Four in coins, then four in diamonds.</param>
public sealed class BoostChoice(PlayerData player, int[] prices)
{
    public const int Count = 4;

    private readonly BoostPayment[] payments = new BoostPayment[Count];
    private readonly HeldBack?[] held = new HeldBack?[Count];
    private readonly bool[] locks = new bool[Count];

    public bool InDiamonds { get; private set; }

    /// <summary>How each is paid, as the server wants to know it.</summary>
    public int[] Payments => [.. payments.Select(payment => (int)payment)];

    public bool IsOn(int boost) => payments[boost] != BoostPayment.None;

    public bool IsLocked(int boost) => locks[boost];

    public int PriceOf(int boost) => prices[InDiamonds ? Count + boost : boost];

    public int TicketsOf(int boost) => boost switch
    {
        0 => player.BoostTicket1,
        1 => player.BoostTicket2,
        2 => player.BoostTicket3,
        _ => player.BoostTicket4,
    };

    /// <summary>Whoever has tickets pays with them. What is open already stays as it was paid.</summary>
    public bool TakesTicket(int boost) => IsOn(boost) ? payments[boost] == BoostPayment.Ticket : TicketsOf(boost) > 0;

    /// <summary>The tickets that will be left, or the price of who has none.</summary>
    public int NumberOf(int boost) => TakesTicket(boost) ? TicketsOf(boost) - (IsOn(boost) ? 1 : 0) : PriceOf(boost);

    /// <summary>This battle allows it or not; what was paid for it comes back.</summary>
    public void Lock(int boost, bool isLocked)
    {
        locks[boost] = isLocked;
        if (isLocked && IsOn(boost)) Close(boost);
    }

    /// <summary>Opens a packet or closes it again; false when it costs too much.</summary>
    public bool Toggle(int boost)
    {
        if (IsOn(boost)) Close(boost);
        else if (TakesTicket(boost)) payments[boost] = BoostPayment.Ticket;
        else if ((InDiamonds ? player.TotalDiamonds : player.Coins) < PriceOf(boost)) return false;
        else
        {
            payments[boost] = InDiamonds ? BoostPayment.Diamonds : BoostPayment.Coins;
            held[boost] = InDiamonds ? player.HoldBack(diamonds: PriceOf(boost)) : player.HoldBack(coins: PriceOf(boost));
        }
        return true;
    }

    /// <summary>Pays with the other money from now on; what was paid so far comes back.</summary>
    public void PayIn(bool diamonds)
    {
        for (var boost = 0; boost < Count; boost++)
            if (payments[boost] is BoostPayment.Coins or BoostPayment.Diamonds) Close(boost);
        InDiamonds = diamonds;
    }

    public void CloseAll()
    {
        for (var boost = 0; boost < Count; boost++)
            if (IsOn(boost)) Close(boost);
    }

    /// <summary>The battle has begun, and the server has taken what they cost.</summary>
    public void HandOver()
    {
        foreach (var price in held) price?.Dispose();
    }

    private void Close(int boost)
    {
        held[boost]?.Dispose();
        payments[boost] = BoostPayment.None;
    }
}

/// <summary>The numbers are the server's.</summary>
public enum BoostPayment { None, Coins, Ticket, Diamonds }
