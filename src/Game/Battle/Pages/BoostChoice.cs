using Rokkaku.Rules.Progress;

namespace Rokkaku.Game.Battle.Pages;

/// <summary>
/// What the player takes along into the next battle. Coins and diamonds leave the purse at once and come back when a packet is closed again;
/// tickets are taken when the battle begins.
/// </summary>
/// <param name="player">Who pays.</param>
/// <param name="prices">Four in coins, then four in diamonds.</param>
public sealed class BoostChoice(PlayerData player, int[] prices)
{
    public const int Count = 4;

    private readonly BoostPayment[] payments = new BoostPayment[Count];
    private readonly bool[] locks = new bool[Count];

    public bool InDiamonds { get; private set; }

    /// <summary>How each is paid, as the server wants to know it.</summary>
    public int[] Payments => [.. payments.Select(payment => (int)payment)];

    public bool IsOn(int boost) => payments[boost] != BoostPayment.None;

    public bool IsLocked(int boost) => locks[boost];

    public int PriceOf(int boost) => prices[InDiamonds ? Count + boost : boost];

    public int TicketsOf(int boost) => boost switch { 0 => player.BoostTicket1, 1 => player.BoostTicket2, 2 => player.BoostTicket3, _ => player.BoostTicket4 };

    /// <summary>The tickets that will be left, or the price of who has none.</summary>
    public int NumberOf(int boost) => TicketsOf(boost) is > 0 and var tickets ? tickets - (IsOn(boost) ? 1 : 0) : PriceOf(boost);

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
        else if (TicketsOf(boost) > 0) payments[boost] = BoostPayment.Ticket;
        else if ((InDiamonds ? player.TotalDiamonds : player.Coins) < PriceOf(boost)) return false;
        else
        {
            payments[boost] = InDiamonds ? BoostPayment.Diamonds : BoostPayment.Coins;
            Pay(boost, PriceOf(boost));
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

    /// <summary>The battle has begun.</summary>
    public void UseTickets()
    {
        if (payments[0] == BoostPayment.Ticket) player.AddBoostTicket1(-1);
        if (payments[1] == BoostPayment.Ticket) player.AddBoostTicket2(-1);
        if (payments[2] == BoostPayment.Ticket) player.AddBoostTicket3(-1);
        if (payments[3] == BoostPayment.Ticket) player.AddBoostTicket4(-1);
    }

    private void Close(int boost)
    {
        Pay(boost, -PriceOf(boost));
        payments[boost] = BoostPayment.None;
    }

    private void Pay(int boost, int price)
    {
        if (payments[boost] == BoostPayment.Coins) player.AddCoins(-price);
        else if (payments[boost] == BoostPayment.Diamonds) player.AddDiamonds(-price);
    }
}

/// <summary>The numbers are the server's.</summary>
public enum BoostPayment { None, Coins, Ticket, Diamonds }
