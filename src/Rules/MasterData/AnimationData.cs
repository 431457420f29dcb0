namespace Rokkaku.Rules.MasterData;

/// <summary>The motions from which photos take the poses of a unit and its totem.</summary>
public class AnimationData
{
    public ulong CharaID;
    public ECharaMotion[] ValidMotions = [];
    public ECharaMotion[] ValidTotemMotions = [];
}
