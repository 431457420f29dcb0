/*
 * Links an item to a room by their ids, without a position.
 */
namespace Rokkaku.Rules.Wire.Rooms;

public class U_PrmRoomItem
{
    public int prm_room_no;
    public int prm_item_id;
}
