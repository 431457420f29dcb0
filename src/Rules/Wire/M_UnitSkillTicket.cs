/*
 * Holds the id of one kind of skill ticket, as a ulong.
 */
namespace Rokkaku.Rules.Wire;

public class M_UnitSkillTicket
{
    public ulong UnitSkillTicketId;
}
