using Rokkaku.Rules.Wire;

namespace Rokkaku.Rules.State;

/// <summary>Tickets for drawing characters.</summary>
public class TicketList : TicketTable<U_GashaTicket, int>
{
    /// <summary>A new player can draw once.</summary>
    protected override Ticket[] Defaults => [new Ticket { id = 1009, num = 1 }];

    protected override Ticket Make(U_GashaTicket row) => new() { id = row.gasha_ticket_id, num = row.gasha_ticket_num };
}
