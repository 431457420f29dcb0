/*
 * Holds a room's six unit slots, its release flag and a bonds event id.
 */
namespace Rokkaku.Rules.Wire.Rooms;

public class U_PrmRoom
{
    public int prm_room_no;
    public ulong unit_id1, unit_id2, unit_id3, unit_id4, unit_id5, unit_id6;
    public bool is_release;
    public int prm_bonds_event_id;

    /// <summary>
    /// ORs the six ids, so one that is not 0 is enough: 0, 0, 5, 0, 0, 0 gives 5, hence true.
    /// </summary>
    public bool IsUnitActive => (unit_id1 | unit_id2 | unit_id3 | unit_id4 | unit_id5 | unit_id6) != 0;
}
