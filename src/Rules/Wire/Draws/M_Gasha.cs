/*
 * Describes one draw: its prices, limits, rewards and period. The other classes here refer to it
 * by gasha_id.
 */
namespace Rokkaku.Rules.Wire.Draws;

public class M_Gasha
{
    public int gasha_id;
    public string? gasha_name;
    public int gasha_type;
    public int gasha_special_template_id;
    public string? news_url;
    /// <summary>
    /// Coins, dia, purchase dia and tickets each have their own price, with a separate one for the
    /// multi variant.
    /// </summary>
    public int consume_coin;
    public int consume_coin_multi;
    public int consume_dia;
    public int consume_dia_multi;
    public int consume_purchase_dia;
    public int consume_purchase_dia_multi;
    public int gasha_ticket_id;
    public int consume_ticket;
    public int consume_ticket_multi;
    public int gasha_ticket_id_specific;
    public int consume_ticket_specific;
    public int consume_ticket_multi_specific;
    public int reward_management_id_box;
    public int reward_management_id_multi;
    public int limit_count;
    public int gasha_sort_no;
    public string? url_scheme;
    public int loop_count;
    /// <summary>
    /// The period is kept as text, so it has to be parsed before it can be compared.
    /// </summary>
    public string? op_date;
    public string? ed_date;
    public string? banner_url;
    public int orb_count;
}
