namespace Rokkaku.Rules.State;

/// <summary>The player's tickets for draws, with the number of each kind.</summary>
public class TicketList : TicketTable<U_GashaTicket, int>
{
    /// <summary>A new player has one ticket.</summary>
    protected override Ticket[] Defaults => [new Ticket { id = 1009, num = 1 }];

    protected override Ticket MakeEntry(U_GashaTicket row) => new() { id = row.gasha_ticket_id, num = row.gasha_ticket_num };
}
