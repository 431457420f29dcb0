namespace Rokkaku.Rules.MasterData;

/// <summary>The lines of a character in battle, by <see cref="EBattleTalkType"/>.</summary>
public class CharacterBattleTalk : UnitBase
{
    public CharacterTalk[] Talk = [];
}
