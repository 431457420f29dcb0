namespace Rokkaku.Platform.Figures;

/// <summary>
/// The angles of a figure's joints at one moment, in degrees. They count clockwise for a figure that looks to the right. At 0, a character's limbs
/// hang straight down.
/// <c>x</c> moves the whole figure forwards, <c>y</c> moves it down, and <c>s</c> squashes (below 1) or stretches it.
/// </summary>
public sealed class FigurePose
{
    public static readonly IReadOnlyList<string> ValueNames =
        ["armU_n", "armL_n", "armU_f", "armL_f", "legU_n", "legL_n", "legU_f", "legL_f", "hips", "chest", "head", "prop", "x", "y", "s"];

    internal static readonly int XValueIndex = IndexOf("x");
    internal static readonly int YValueIndex = IndexOf("y");
    internal static readonly int SquashValueIndex = IndexOf("s");

    public FigurePose() => Values[SquashValueIndex] = 1;

    /// <summary>The mood that the movement gives the face at this moment; empty for the usual one.</summary>
    public string Mood { get; set; } = "";

    internal float[] Values { get; } = new float[ValueNames.Count];

    public float this[string name]
    {
        get => Values[IndexOf(name)];
        set => Values[IndexOf(name)] = value;
    }

    /// <summary>Returns a copy of this pose with the given values in place of its own.</summary>
    public FigurePose With(IReadOnlyDictionary<string, float> own)
    {
        var pose = new FigurePose { Mood = Mood };
        Values.CopyTo(pose.Values, 0);
        foreach (var (name, angle) in own) pose[name] = angle;
        return pose;
    }

    internal void CopyValuesFrom(FigurePose other) => other.Values.CopyTo(Values, 0);

    /// <summary>Blends an earlier pose into this one: a share of 0 gives the earlier pose, a share of 1 leaves this one.</summary>
    internal void BlendFrom(FigurePose earlier, float share)
    {
        for (var i = 0; i < Values.Length; i++) Values[i] = float.Lerp(earlier.Values[i], Values[i], share);
    }

    internal static int IndexOf(string name)
    {
        for (var i = 0; i < ValueNames.Count; i++)
            if (ValueNames[i] == name) return i;
        throw new ArgumentException($"No joint is called '{name}'.", nameof(name));
    }
}
