namespace Rokkaku.Rules.Wire;

/// <summary>A player's event points of one kind, as two totals: gained and spent. The player holds the difference.</summary>
public class U_EventPoint
{
    public int event_point_id;
    public ulong get_event_point_num;
    public ulong consume_event_point_num;

    public U_EventPoint()
    {
    }

    public U_EventPoint(int event_point_id) => this.event_point_id = event_point_id;

    public U_EventPoint(U_EventPoint other)
    {
        event_point_id = other.event_point_id;
        get_event_point_num = other.get_event_point_num;
        consume_event_point_num = other.consume_event_point_num;
    }

    public ulong current_event_point_num => get_event_point_num - consume_event_point_num;
}
