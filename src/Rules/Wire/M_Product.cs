/*
 * Keeps the period of a product in two forms: op_date and ed_date are texts, StartTime and EndTime
 * are DateTime values. The class doesn't convert between them, so whoever changes one form must
 * also set the other.
 */
namespace Rokkaku.Rules.Wire;

/// <summary>Something that players buy with play money: diamonds, a bag of things or a subscription.</summary>
public class M_Product
{
    public int product_id;
    public int platform;
    public string? product_name;
    public string? product_description;
    public string? product_key;
    public int num;
    public int free_num;
    public int price;
    public string? tier;
    public int sort_no;
    public ulong reward_management_id1, reward_management_id2, reward_management_id3;
    public int purchase_limit_num;
    public int icon_id;
    public int banner_name_id;
    public int login_bonus_id;
    public int purchase_limit_day;
    public int created_purchase_time;
    public int add_approach_count;
    public int add_explore_count_num;
    public string? op_date;
    public string? ed_date;

    /// <summary>
    /// Is DateTime.MinValue until it is set, and so is EndTime.
    /// </summary>
    public DateTime StartTime { get; set; }

    public DateTime EndTime { get; set; }
}
