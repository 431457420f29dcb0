namespace Rokkaku.Rules.Wire;

/// <summary>One reward from a treasure box or an expedition.</summary>
public class TreasureBoxGetInfo
{
    public RewardTypeId reward_type;
    public ulong misc_id;
    public int num;
    public bool is_box;
}
