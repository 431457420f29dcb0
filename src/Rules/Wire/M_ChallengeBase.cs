namespace Rokkaku.Rules.Wire;

/// <summary>The fields that ordinary challenges and those of events share.</summary>
public abstract class M_ChallengeBase
{
    public string? description;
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
