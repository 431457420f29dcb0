namespace Rokkaku.Game.MasterData;

/// <summary>One motion of a figure, set on its template.</summary>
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

    /// <summary>The motion as its player knows it.</summary>
    public int Hash { get; set; }
}
