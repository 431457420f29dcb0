/*
 * Describes a kind of ticket; TicketList counts tickets by the same id.
 */
namespace Rokkaku.Rules.Wire.Draws;

public class M_GashaTicket
{
    public int gasha_ticket_id;
    public string? gasha_ticket_name;
    public int icon_id;
    public string? op_date;
    public string? ed_date;
}
