namespace Rokkaku.Rules.State;

/// <summary>A hall, or a cottage if <c>prm_room_no</c> is above 999: who lives there and how it is decorated.</summary>
public class PremiumRoomInfo : U_PrmRoom
{
    public const int LastHallRoomNumber = 999;

    public const int DecorationCount = 10;

    public const int FirstDecorationId = 200001;

    public int[] items = [.. Enumerable.Range(FirstDecorationId, DecorationCount)];
    public ulong[] reserved = new ulong[6];

    public PremiumRoomInfo()
    {
    }

    public PremiumRoomInfo(U_PrmRoom row) => Set(row);

    /// <summary>The number of the hall or of the cottage; both are counted from 1.</summary>
    public int Number => IsCottage ? prm_room_no - LastHallRoomNumber - 1 : prm_room_no;

    public bool IsCottage => prm_room_no > LastHallRoomNumber;

    public void Set(U_PrmRoom row)
    {
        prm_room_no = row.prm_room_no;
        reserved = [row.unit_id1, row.unit_id2, row.unit_id3, row.unit_id4, row.unit_id5, row.unit_id6];
        (unit_id1, unit_id2, unit_id3) = (row.unit_id1, row.unit_id2, row.unit_id3);
        (unit_id4, unit_id5, unit_id6) = (row.unit_id4, row.unit_id5, row.unit_id6);
        is_release = row.is_release;
        prm_bonds_event_id = row.prm_bonds_event_id;
    }

    public bool Find(ulong unit_id) => unit_id == unit_id1 || unit_id == unit_id2 || unit_id == unit_id3
        || unit_id == unit_id4 || unit_id == unit_id5 || unit_id == unit_id6;
}
