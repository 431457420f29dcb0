namespace Rokkaku.Rules.MasterData;

/// <summary>The lines of an enemy, by its skill slot.</summary>
public class EnemyBattleTalk
{
    public ulong EnemyId;
    public CharacterTalk[] Talk = [];
}
