namespace Rokkaku.Rules.Progress;

/// <summary>The characters that are never picked at random to join a pair with a certain character.</summary>
public class BanList
{
    public ulong CharaId;
    public ulong[] BanIdList = [];
}
