namespace Rokkaku.Rules.Growth;

/// <summary>A bar that fills with what was gained, half a second for each level. It stands still while a new level is cheered.</summary>
/// <param name="curve">The levels.</param>
/// <param name="from">The total before.</param>
/// <param name="to">The total after.</param>
/// <param name="cap">The level at whose beginning it stops, if there is one.</param>
public sealed class ExpClimb(GrowthCurve curve, double from, double to, int cap = int.MaxValue)
{
    private const double LevelsASecond = 2;

    private double total = from;

    public int Level { get; private set; } = Math.Min(cap, curve.LevelOf(from));

    public bool IsAtCap => Level >= cap;

    public bool IsDone => total >= to || IsAtCap;

    /// <summary>The share of the bar; at the cap it is empty.</summary>
    public float Rate => IsAtCap ? 0 : curve.RateOf(total);

    /// <summary>Goes on for a moment. True when a level was reached, or several at once.</summary>
    public bool Step(float seconds) => GoTo(total + (LevelsASecond * seconds * Math.Max(1, curve.RangeOf(Level))));

    /// <summary>Goes to the end at once.</summary>
    public bool Finish() => GoTo(to);

    private bool GoTo(double next)
    {
        var before = Level;
        total = Math.Min(next, to);
        Level = Math.Min(cap, curve.LevelOf(total));
        return Level > before;
    }
}
