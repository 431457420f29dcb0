namespace Rokkaku.GameServer.Master;

/// <summary>One of the rewards that a drop can give. The higher its DropLot, the more likely it is.</summary>
public class DropReward
{
    public int DropId;
    public int DropLot;
    public int RewardId;
}
