namespace Rokkaku.Rules.MasterData;

/// <summary>The lines of an enemy in battles, one for each skill slot.</summary>
public class EnemyBattleTalk
{
    public ulong EnemyId;
    public CharacterTalk[] Talk = [];
}
