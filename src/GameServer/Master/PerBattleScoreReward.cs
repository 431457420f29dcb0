namespace Rokkaku.GameServer.Master;

/// <summary>A reward that a score attack pays after every battle that reaches the Score. Clients learn of it only when a player gets it.</summary>
public class PerBattleScoreReward
{
    public int MissionId;
    public long Score;
    public int RewardManagementId;
}
