namespace Rokkaku.Rules.State;

/// <summary>The player's tickets that each raise the skill of one certain unit.</summary>
public class UnitSkillTicketList : TicketTable<U_UnitSkillTicket, ulong>
{
    protected override Ticket MakeEntry(U_UnitSkillTicket row) => new() { id = row.unit_skill_ticket_id, num = row.unit_skill_ticket_num };
}
