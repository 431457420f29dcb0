/*
 * Holds the id of a ticket for derived types such as TicketInfo.
 */
namespace Rokkaku.Rules.MasterData.Items;

public class TicketBase
{
    public int TicketId;

    public TicketBase()
    {
    }

    public TicketBase(int id) => TicketId = id;

    public int Id => TicketId;
}
