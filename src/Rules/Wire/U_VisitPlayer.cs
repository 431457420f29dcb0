/*
 * Records a visit by the player's public id, an event id and a unit.
 */
namespace Rokkaku.Rules.Wire;

public class U_VisitPlayer
{
    public long visit_public_id;
    public long visit_event_id;
    public ulong unit_id;
}
