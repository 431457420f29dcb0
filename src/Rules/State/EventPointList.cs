/*
 * Keeps a gained and a consumed total for each event_point_id, using the rows themselves as
 * entries.
 */
namespace Rokkaku.Rules.State;

public class EventPointList : RowTable<U_EventPoint, U_EventPoint, int>
{
    public U_EventPoint[]? EventPoint;

    protected override ref U_EventPoint[]? Entries => ref EventPoint;

    /// <summary>Sets the total of points that the player has gained. Spent points are counted separately.</summary>
    public void Set(int event_point_id, int num)
    {
        // Only the gained total is replaced; the consumed one stays as it was. num must not be
        // negative, because it is cast to an unsigned type.
        var held = Find(event_point_id);
        if (held is null) Append(held = new U_EventPoint(event_point_id));

        held.get_event_point_num = (ulong)num;
    }

    protected override int KeyOf(U_EventPoint entry) => entry.event_point_id;

    protected override U_EventPoint MakeEntry(U_EventPoint row) => row;

    /// <summary>
    /// Unlike Set, a row overwrites both totals.
    /// </summary>
    protected override void UpdateEntry(U_EventPoint held, U_EventPoint row) =>
        (held.get_event_point_num, held.consume_event_point_num) = (row.get_event_point_num, row.consume_event_point_num);
}
