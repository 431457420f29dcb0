/*
 * Holds the text of one attribute, which CharacterDatabase finds by AttrId.
 */
namespace Rokkaku.Rules.MasterData;

public class CharacterAttr
{
    public int AttrId;
    public string Text = "";

    public int Id => AttrId;
}
