namespace Rokkaku.Rules.Progress;

/// <summary>The characters that are never picked at random to join a pair that contains the character <see cref="CharaId"/>.</summary>
public class BanList
{
    public ulong CharaId;
    public ulong[] BanIdList = [];
}
