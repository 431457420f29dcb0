namespace Rokkaku.Rules.MasterData.StoryCards;

/// <summary>The enemy of a bingo card, and what a battle against it pays.</summary>
public class BingIds
{
    public int BingId;
    public ulong EnemyId;
    public int EnemyLevel;
    public int EnemyExp;
    public int EnemyCoin;
}
