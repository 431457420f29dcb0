namespace Rokkaku.Rules.MasterData;

/// <summary>A notice about maintenance or an update. The game doesn't use this type.</summary>
public class InfoInfo
{
    public int id;
    public int type;
    public string desc = "";
}
