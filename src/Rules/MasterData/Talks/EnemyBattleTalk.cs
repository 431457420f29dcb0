namespace Rokkaku.Rules.MasterData.Talks;

/// <summary>The lines of an enemy in battles, in the order of its skills.</summary>
public class EnemyBattleTalk
{
    public ulong EnemyId;
    public CharacterTalk[] Talk = [];
}
