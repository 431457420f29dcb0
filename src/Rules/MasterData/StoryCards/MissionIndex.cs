namespace Rokkaku.Rules.MasterData.StoryCards;

/// <summary>One step of a story card: its mission and its enemy.</summary>
public class MissionIndex
{
    public int MissionId;
    public ulong EnemyId;
    public int EnemyLevel;
    public int EnemyExp;
    public int EnemyCoin;

    /// <summary>The number that is written on the square of a bingo card.</summary>
    public int BingNos;

    public MissionIndex()
    {
    }

    public MissionIndex(int mission_id, StoryCardInfo card)
    {
        MissionId = mission_id;
        EnemyId = card.EnemyId;
        EnemyLevel = card.EnemyLevel;
        EnemyExp = card.EnemyExp;
        EnemyCoin = card.EnemyCoin;
    }

    public MissionIndex(int mission_id, BingIds row, int number)
    {
        MissionId = mission_id;
        EnemyId = row.EnemyId;
        EnemyLevel = row.EnemyLevel;
        EnemyExp = row.EnemyExp;
        EnemyCoin = row.EnemyCoin;
        BingNos = number;
    }

    public int Id => MissionId;
}
