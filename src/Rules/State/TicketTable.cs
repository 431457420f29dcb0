namespace Rokkaku.Rules.State;

/// <summary>Counts the player's tickets of each kind. One derived class is for draws, the other for tickets that raise a unit's skill.</summary>
public abstract class TicketTable<TRow, TId> : RowTable<TRow, TicketTable<TRow, TId>.Ticket, TId>
    where TRow : class
    where TId : struct
{
    public Ticket[]? ticket;

    protected override ref Ticket[]? Entries => ref ticket;

    /// <summary>Adds tickets of one kind to those that the player has.</summary>
    public void AddTickets(TId id, int num)
    {
        if (Find(id) is { } held) held.num += num;
        else Append(new Ticket { id = id, num = num });
    }

    protected override TId KeyOf(Ticket entry) => entry.id;

    protected override void UpdateEntry(Ticket held, Ticket row) => held.num = row.num;

    public class Ticket
    {
        public TId id;
        public int num;
    }
}
