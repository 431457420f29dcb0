/*
 * Keeps two running totals per event point id, so that the balance is what was gained minus what
 * was spent.
 */
namespace Rokkaku.GameServer.Economy;

/// <summary>A player's event points, stored as the total gained and the total spent.</summary>
internal static class EventPoints
{
    public static U_EventPoint GetOrAddRow(PlayerRows rows, int id) =>
        rows.EventPoints.FindToChange(row => row.event_point_id == id, () => new U_EventPoint { event_point_id = id });

    /// <summary>
    /// With 50 gained and 30 spent, 20 can be paid but 21 can't. Without a row, only zero or less
    /// passes.
    /// </summary>
    public static bool Has(PlayerRows rows, int id, int num) =>
        num <= 0 || rows.EventPoints.Find(row => row.event_point_id == id) is { } row
            && row.get_event_point_num >= row.consume_event_point_num + (ulong)num;

    /// <summary>
    /// Doesn't check the balance, so callers ask Has first.
    /// </summary>
    public static void Spend(PlayerRows rows, int id, int num)
    {
        if (num > 0) GetOrAddRow(rows, id).consume_event_point_num += (ulong)num;
    }
}
