using Rokkaku.Rules.Wire;

namespace Rokkaku.Rules.State;

public partial class PlayerState
{
    /// <summary>Tickets that raise the skill of one unit.</summary>
    public class UnitSkillTicketList : RowTable<U_UnitSkillTicket, UnitSkillTicketList.Ticket, ulong>
    {
        public Ticket[]? ticket;

        protected override ref Ticket[]? Entries => ref ticket;

        /// <summary>Adds to the count that the player holds, ahead of the server.</summary>
        public void Set(ulong id, int num)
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

        protected override ulong KeyOf(Ticket entry) => entry.id;

        protected override Ticket Make(U_UnitSkillTicket row) => new(row);

        protected override void Update(Ticket held, Ticket row) => held.num = row.num;

        public class Ticket
        {
            public ulong id;
            public int num;

            public Ticket()
            {
            }

            public Ticket(ulong id, int num)
            {
                this.id = id;
                this.num = num;
            }

            public Ticket(U_UnitSkillTicket row)
                : this(row.unit_skill_ticket_id, row.unit_skill_ticket_num)
            {
            }
        }
    }
}
