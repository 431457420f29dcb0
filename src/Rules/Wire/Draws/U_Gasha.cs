/*
 * Tracks count, step and remaining loops for one draw.
 */
namespace Rokkaku.Rules.Wire.Draws;

public class U_Gasha
{
    public int gasha_id;
    public int count;
    public int step;
    public int remaining_loop_count;
}
