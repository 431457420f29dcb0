/*
 * Pairs an attribute's id with its text; CharacterDatabase keys its table by AttrId.
 */
namespace Rokkaku.Rules.MasterData.Characters;

public class CharacterAttr
{
    public int AttrId;
    public string Text = "";

    public int Id => AttrId;
}
