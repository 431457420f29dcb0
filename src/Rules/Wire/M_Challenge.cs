namespace Rokkaku.Rules.Wire;

public class M_Challenge
{
    public int challenge_id;
    public int challenge_period;
    public int prev_challenge_id;
    public string? description;
    public int day_of_week;
    public int challenge_range;
    public int challenge_type;
    public int param1, param2, param3, param4, param5;
    public int reward_management_id1, reward_management_id2, reward_management_id3;
    public string? op_date;
    public string? ed_date;
    public bool clear_flag;
    public bool get_flag;
    public int progress;
}
