/*
 * Counts skill tickets under a ulong id, separate from skill_ticket in U_Player.
 */
namespace Rokkaku.Rules.Wire;

public class U_UnitSkillTicket
{
    public ulong unit_skill_ticket_id;
    public int unit_skill_ticket_num;
}
