/*
 * Pairs a text with the key by which TextDatabase finds it.
 */
namespace Rokkaku.Rules.MasterData;

public class TextInfo
{
    public string key = "";
    public string value = "";
}
