namespace Rokkaku.Rules.Progress;

/// <summary>The characters that can't be drawn into a team that has a certain character.</summary>
public class BanList
{
    public ulong CharaId;
    public ulong[] BanIdList = [];
}
