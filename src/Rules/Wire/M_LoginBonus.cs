/*
 * Describes one login bonus, with its flags, its dates as texts and its reward rows. The rows
 * repeat login_bonus_id, so they can also be matched without this object.
 */
namespace Rokkaku.Rules.Wire;

public class M_LoginBonus
{
    public int login_bonus_id;
    public int login_bonus_type;
    public string? login_bonus_name;
    public bool loop_flag;
    public bool highlight_flag;
    public string? base_date;
    public int banner_name_id;
    public string? get_ed_date;
    public string? op_date;
    public string? ed_date;
    public int login_cnt;
    public bool pop_up_flag;
    public M_LoginBonusReward[]? reward;
}
