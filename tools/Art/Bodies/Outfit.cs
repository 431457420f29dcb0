namespace Rokkaku.Art.Bodies;

/// <summary>
/// The clothes of one body: drawings around its waist at 0, 0, and the colours of the limbs. From back to front, without `Over`:
/// back, far arm, tail, legs, hips, chest, head, near arm.
/// </summary>
public sealed record Outfit
{
    public required string Hips { get; init; }

    public required string Chest { get; init; }

    /// <summary>What is written on the chest.</summary>
    public Lettering? Words { get; init; }

    /// <summary>What hangs from the shoulders behind the whole body, like a cape.</summary>
    public string Back { get; init; } = "";

    /// <summary>What hangs behind the legs. It turns with the hips.</summary>
    public string Tail { get; init; } = "";

    /// <summary>What hides the shoulders, like a poncho. It lies over the near arm and below the head. Null where the shoulders are seen.</summary>
    public string? Over { get; init; }

    public SleeveCut Sleeves { get; init; }

    public required string Sleeve { get; init; }

    public required string Cuff { get; init; }

    /// <summary>The colour of the forearm; null where the sleeve reaches down to the hand.</summary>
    public string? Forearm { get; init; }

    /// <summary>The colour of stripes round the sleeves.</summary>
    public string? Stripes { get; init; }

    /// <summary>The colour of the glove; null for a bare hand.</summary>
    public string? Glove { get; init; }

    /// <summary>Factor for the length of the arms: those that lift a sheet look longer.</summary>
    public double ArmLength { get; init; } = 1;

    public required string Thigh { get; init; }

    public required string Shin { get; init; }

    public (string Kind, string Colour) Shoes { get; init; } = ("shoe", "#8A5A3C");

    /// <summary>How far apart the legs stand, as a part of the usual distance.</summary>
    public double LegSpread { get; init; } = 1;

    /// <summary>The part of their angle that the thighs keep in movements: little under a long skirt.</summary>
    public double Swing { get; init; } = 1;

    /// <summary>How far the clothes reach below the waist. They are pressed together when the character sits.</summary>
    public double Drop { get; init; } = 36;
}
