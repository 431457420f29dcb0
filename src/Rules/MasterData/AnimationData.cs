namespace Rokkaku.Rules.MasterData;

/// <summary>The motions that a unit and its totem have. Photos offer some of them as poses.</summary>
public class AnimationData
{
    public ulong CharaID;
    public ECharaMotion[] ValidMotions = [];
    public ECharaMotion[] ValidTotemMotions = [];
}
