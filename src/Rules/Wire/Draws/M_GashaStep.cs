/*
 * Describes one step of a draw with prices of its own. Unlike M_Gasha, it has prices only in dia
 * and specific tickets.
 */
namespace Rokkaku.Rules.Wire.Draws;

public class M_GashaStep
{
    public int gasha_step_id;
    public int gasha_id;
    public int step;
    public int count;
    public int fixed_num;
    public int consume_dia;
    public int consume_dia_multi;
    public int gasha_ticket_id_specific;
    public int consume_ticket_specific;
    public int consume_ticket_multi_specific;
    public int reward_management_id_multi;
}
