/*
 * Reports a ticket count, which TicketList.MakeEntry turns into a Ticket.
 */
namespace Rokkaku.Rules.Wire.Draws;

public class U_GashaTicket
{
    public int gasha_ticket_id;
    public int gasha_ticket_num;
}
