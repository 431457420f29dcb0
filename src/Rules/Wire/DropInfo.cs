namespace Rokkaku.Rules.Wire;

/// <summary>One thing that the villain has left behind after a battle.</summary>
public class DropInfo
{
    public int reward_type;
    public ulong misc_id;
    public int num;
    public int drop_lot_bonus;
}
