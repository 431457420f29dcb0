namespace Rokkaku.GameServer.Master;

/// <summary>One thing that a drop can be; the higher its lot among those of the same drop, the more often it comes.</summary>
public class DropReward
{
    public int DropId;
    public int DropLot;
    public int RewardId;
}
