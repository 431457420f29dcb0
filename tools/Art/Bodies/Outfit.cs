namespace Rokkaku.Art.Bodies;

/// <summary>
/// The clothes of one body: drawings around its waist at 0, 0, and the colours of the limbs. From back to front: back, far arm,
/// tail, legs, hips, chest, head, near arm.
/// </summary>
public sealed record Outfit
{
    public required string Hips { get; init; }

    public required string Chest { get; init; }

    /// <summary>What is written on the chest.</summary>
    public Lettering? Words { get; init; }

    /// <summary>Behind the whole body; turns with the chest.</summary>
    public string Back { get; init; } = "";

    /// <summary>Behind the legs; turns with the hips.</summary>
    public string Tail { get; init; } = "";

    /// <summary>What hides the shoulders: it lies over the near arm and below the head. Null where shoulders are seen.</summary>
    public string? Over { get; init; }

    public SleeveCut Sleeves { get; init; }

    public required string Sleeve { get; init; }

    public required string Cuff { get; init; }

    /// <summary>Null where the sleeve reaches down to the hand.</summary>
    public string? Forearm { get; init; }

    /// <summary>The colour of stripes round the sleeves.</summary>
    public string? Stripes { get; init; }

    /// <summary>Null for a bare hand.</summary>
    public string? Glove { get; init; }

    /// <summary>Arms that lift a sheet look longer.</summary>
    public double ArmLength { get; init; } = 1;

    public required string Thigh { get; init; }

    public required string Shin { get; init; }

    public (string Kind, string Colour) Shoes { get; init; } = ("shoe", "#8A5A3C");

    /// <summary>How far the legs stand apart, as a part of the usual.</summary>
    public double LegSpread { get; init; } = 1;

    /// <summary>How much of their angle the thighs keep: little under a long skirt.</summary>
    public double Swing { get; init; } = 1;

    /// <summary>How far the clothes reach below the waist: who sits down presses them together.</summary>
    public double Drop { get; init; } = 36;
}
