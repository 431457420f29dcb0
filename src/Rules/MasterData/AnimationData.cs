namespace Rokkaku.Rules.MasterData;

/// <summary>The motions that the figure of a unit and its totem have.</summary>
public class AnimationData
{
    public ulong CharaID;
    public ECharaMotion[] ValidMotions = [];
    public ECharaMotion[] ValidTotemMotions = [];
}
