namespace Rokkaku.Rules.MasterData.StoryCards;

/// <summary>A score that earns a reward.</summary>
public class ScoreAttackInfo
{
    public int ScoreAttackId;
    public int MissionId;
    public string Description = "";

    /// <summary>The score that the player has to reach.</summary>
    public long Param1;
    public long Param2;
    public long Param3;
    public long Param4;
    public long Param5;
    public int RewardId1;
    public int RewardId2;
    public int RewardId3;

    public int Id => ScoreAttackId;

    public string Desc => Description;

    public long[] Param => [Param1, Param2, Param3, Param4, Param5];

    public int[] RewardId => [RewardId1, RewardId2, RewardId3];
}
