/*
 * Turns a ticket row into a TicketInfo, with null texts replaced by empty ones. The dates stay as
 * text and are parsed whenever StartTime or EndTime is read, so changing op_date or ed_date takes
 * effect at once.
 */
namespace Rokkaku.Rules.MasterData.Items;

/// <summary>A kind of ticket with which players draw parcels or lucky bags.</summary>
public class TicketInfo : TicketBase
{
    public string Name = "";
    public int IconId;
    public string op_date = "";
    public string ed_date = "";

    public TicketInfo()
    {
    }

    public TicketInfo(M_GashaTicket row)
        : base(row.gasha_ticket_id)
    {
        Name = row.gasha_ticket_name ?? "";
        IconId = row.icon_id;
        op_date = row.op_date ?? "";
        ed_date = row.ed_date ?? "";
    }

    public DateTime StartTime => DateText.ParseOrDefault(op_date);

    public DateTime EndTime => DateText.ParseOrDefault(ed_date);
}
