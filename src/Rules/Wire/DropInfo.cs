namespace Rokkaku.Rules.Wire;

/// <summary>A reward that a won battle has dropped.</summary>
public class DropInfo
{
    public int reward_type;
    public ulong misc_id;
    public int num;
    public int drop_lot_bonus;
}
