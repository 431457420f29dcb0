/*
 * Puts a unit at a numbered position of a room, as plain data.
 */
namespace Rokkaku.Rules.Wire.Rooms;

public class PrmRoomUnitList
{
    public int prm_room_no;
    public int position_num;
    public ulong unit_id;

    /// <summary>
    /// Leaves the room, position and unit at 0 until they are set.
    /// </summary>
    public PrmRoomUnitList()
    {
    }

    public PrmRoomUnitList(int prm_room_no, int position_num, ulong unit_id)
    {
        this.prm_room_no = prm_room_no;
        this.position_num = position_num;
        this.unit_id = unit_id;
    }
}
