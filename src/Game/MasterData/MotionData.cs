namespace Rokkaku.Game.MasterData;

/// <summary>Describes a motion of a figure. Nothing uses this type.</summary>
public class MotionData
{
    public ECharaMotion Type;
    public string MotionName = "";
    public string PlayModelName = "";
    public float CutInScale;
    public Vector3 CutinOffset;
    public Vector3 CutinOffsetR;
    public ELookDirection LookDirection;
    public float SpecialEndTiming;
    public bool ShowsTotem = true;

    public int Hash { get; set; }
}
