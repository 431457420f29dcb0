namespace Rokkaku.Rules.MasterData;

/// <summary>The motions that a unit's figure and its totem can play.</summary>
public class AnimationData
{
    public ulong CharaID;
    public ECharaMotion[] ValidMotions = [];
    public ECharaMotion[] ValidTotemMotions = [];
}
