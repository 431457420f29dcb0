namespace Rokkaku.Rules.MasterData;

/// <summary>The poses that a unit and its totem can take in photos.</summary>
public class AnimationData
{
    public ulong CharaID;
    public ECharaMotion[] ValidMotions = [];
    public ECharaMotion[] ValidTotemMotions = [];
}
