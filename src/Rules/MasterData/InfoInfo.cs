namespace Rokkaku.Rules.MasterData;

/// <summary>One entry of a box with information.</summary>
public class InfoInfo
{
    public int id;
    public int type;
    public string desc = "";
}
