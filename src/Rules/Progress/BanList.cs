namespace Rokkaku.Rules.Progress;

/// <summary>The characters that can't join a team with a certain character.</summary>
public class BanList
{
    public ulong CharaId;
    public ulong[] BanIdList = [];
}
