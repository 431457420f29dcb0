namespace Rokkaku.Rules.Progress;

/// <summary>Characters that don't join a battle that this one leads.</summary>
public class BanList
{
    public ulong CharaId;
    public ulong[] BanIdList = [];
}
