namespace Rokkaku.Rules.MasterData.Talks;

/// <summary>The lines of a unit in battles, in the order of <see cref="EBattleTalkType"/>.</summary>
public class CharacterBattleTalk : UnitBase
{
    public CharacterTalk[] Talk = [];
}
