namespace Rokkaku.Rules.MasterData;

/// <summary>One entry of an information box.</summary>
public class InfoInfo
{
    public int id;
    public int type;
    public string desc = "";
}
