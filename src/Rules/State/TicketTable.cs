namespace Rokkaku.Rules.State;

/// <summary>Tickets of one sort, each with the number that the player holds.</summary>
public abstract class TicketTable<TRow, TId> : RowTable<TRow, TicketTable<TRow, TId>.Ticket, TId>
    where TRow : class
    where TId : struct
{
    public Ticket[]? ticket;

    protected override ref Ticket[]? Entries => ref ticket;

    /// <summary>Adds to the count that the player holds, ahead of the server.</summary>
    public void Set(TId id, int num)
    {
        if (Find(id) is { } held)
        {
            held.num += num;
        }
        else
        {
            Append(new Ticket { id = id, num = num });
        }
    }

    protected override TId KeyOf(Ticket entry) => entry.id;

    protected override void Update(Ticket held, Ticket row) => held.num = row.num;

    public class Ticket
    {
        public TId id;
        public int num;
    }
}
