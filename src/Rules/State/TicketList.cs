using Rokkaku.Rules.Wire;

namespace Rokkaku.Rules.State;

public partial class PlayerState
{
    /// <summary>Tickets for drawing characters.</summary>
    public class TicketList : RowTable<U_GashaTicket, TicketList.Ticket, int>
    {
        public Ticket[]? ticket;

        protected override ref Ticket[]? Entries => ref ticket;

        /// <summary>A new player can draw once.</summary>
        protected override Ticket[] Defaults => [new Ticket(1009, 1)];

        /// <summary>Adds to the count that the player holds, ahead of the server.</summary>
        public void Set(int id, int num)
        {
            if (Find(id) is { } held)
            {
                held.num += num;
            }
            else
            {
                Append(new Ticket(id, num));
            }
        }

        protected override int KeyOf(Ticket entry) => entry.id;

        protected override Ticket Make(U_GashaTicket row) => new(row);

        protected override void Update(Ticket held, Ticket row) => held.num = row.num;

        public class Ticket
        {
            public int id;
            public int num;

            public Ticket()
            {
            }

            public Ticket(int id, int num)
            {
                this.id = id;
                this.num = num;
            }

            public Ticket(U_GashaTicket row)
                : this(row.gasha_ticket_id, row.gasha_ticket_num)
            {
            }
        }
    }
}
