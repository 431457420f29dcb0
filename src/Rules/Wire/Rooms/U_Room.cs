/*
 * Holds a room's state, with separate ids for its unit, roommate and visiting unit.
 */
namespace Rokkaku.Rules.Wire.Rooms;

public class U_Room
{
    public int room_no;
    public ulong unit_id;
    public ulong roommate_unit_id;
    public int bonds_event_id;
    public ulong visit_unit_id;
    public bool is_release;
}
