namespace Rokkaku.Rules.MasterData.Draws;

/// <summary>Lists ways to pay for a draw: first the one for ten units, if any, then those for a single unit. The shop offers the first two.</summary>
public static class GachaPaymentOptions
{
    /// <param name="owned">Returns how many tickets with the given id the player has.</param>
    public static List<GachaKindInfo> Of(GachaInfo gacha, Func<int, int> owned)
    {
        var ways = new List<GachaKindInfo>();
        var hasPrice = gacha.Coin + gacha.Coin10 + gacha.Dia + gacha.Dia10 + gacha.PaidDia + gacha.PaidDia10 > 0;
        foreach (var ticket in GetAcceptedTickets(gacha).Where(ticket => owned(ticket.Id) > 0))
        {
            AddOption(ways, GachaKind.Ticket10, hasPrice && owned(ticket.Id) < ticket.Num10 ? 0 : ticket.Num10, ticket.Id);
            AddOption(ways, GachaKind.Ticket, owned(ticket.Id) < ticket.Num || ways.Exists(static way => !way.IsGasha10) ? 0 : ticket.Num, ticket.Id);
        }

        if (ways.Count <= 1) AddPrices(ways, gacha);

        if (ways.Count == 0 && GetAcceptedTickets(gacha).FirstOrDefault() is { } own)
        {
            AddOption(ways, GachaKind.Ticket10, own.Num10, own.Id);
            AddOption(ways, GachaKind.Ticket, own.Num, own.Id);
        }

        return [.. ways.OrderByDescending(static way => way.IsGasha10)];
    }

    // Tickets that are specific to the draw (Ticket2) come before the others.
    private static IEnumerable<GachaConsumeTicket> GetAcceptedTickets(GachaInfo gacha) =>
        new[] { gacha.Ticket2, gacha.Ticket1 }.Where(static ticket => ticket.Id >= 1).DistinctBy(static ticket => ticket.Id);

    private static void AddPrices(List<GachaKindInfo> ways, GachaInfo gacha)
    {
        AddOption(ways, GachaKind.PaidDia10, gacha.PaidDia10);
        AddOption(ways, GachaKind.PaidDia, gacha.PaidDia);
        AddOption(ways, GachaKind.Dia10, gacha.Dia10);
        AddOption(ways, GachaKind.Dia, gacha.Dia);
        AddOption(ways, GachaKind.Coin10, gacha.Coin10);
        AddOption(ways, GachaKind.Coin, gacha.Coin);
    }

    private static void AddOption(List<GachaKindInfo> ways, GachaKind kind, int price, int ticket = 0)
    {
        var way = new GachaKindInfo { kind = kind, num = price, id = ticket };
        if (price > 0 && !(way.IsGasha10 && ways.Exists(static other => other.IsGasha10))) ways.Add(way);
    }
}
