/*
 * Carries one exploration: its id and number, an end time as text and five unit ids.
 */
namespace Rokkaku.Rules.Wire.Expeditions;

public class ExploreInfo
{
    public int explore_id;
    public int explore_num;
    public string? end_time;
    public ulong unit_id1, unit_id2, unit_id3, unit_id4, unit_id5;
}
