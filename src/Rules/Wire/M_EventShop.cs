/*
 * Describes one event shop with three event point ids, a period as date texts and a reward array
 * that may be null.
 */
namespace Rokkaku.Rules.Wire;

public class M_EventShop
{
    public int event_shop_id;
    public int event_shop_category_id;
    public int banner_name_id;
    public int event_point_id1, event_point_id2, event_point_id3;
    public string? op_date;
    public string? ed_date;
    public EventShopReward[]? reward;
}
