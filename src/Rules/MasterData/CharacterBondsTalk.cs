/*
 * Adds an array of talk lines, empty by default, to UnitBase.
 */
namespace Rokkaku.Rules.MasterData;

public class CharacterBondsTalk : UnitBase
{
    public CharacterTalk[] Talk = [];
}
