namespace Rokkaku.Rules.Growth;

/// <summary>Animates how a gain fills an experience bar, at half a second for each level.</summary>
/// <param name="curve">Turns experience into levels.</param>
/// <param name="from">The total experience before the gain.</param>
/// <param name="to">The total experience after it.</param>
/// <param name="cap">The highest level: the bar stops as soon as it is reached.</param>
public sealed class ExpBarAnimation(LevelCurve curve, double from, double to, int cap = int.MaxValue)
{
    private const double LevelsASecond = 2;

    private double shownExp = from;

    public int Level { get; private set; } = Math.Min(cap, curve.LevelOf(from));

    public bool IsAtCap => Level >= cap;

    public bool IsDone => shownExp >= to || IsAtCap;

    /// <summary>The filled share of the bar, from 0 to 1; at the cap it is 0.</summary>
    public float FilledShare => IsAtCap ? 0 : curve.RateOf(shownExp);

    /// <summary>Moves the bar on by some seconds. Returns true if it has reached a new level, or several at once.</summary>
    public bool Advance(float seconds) => AdvanceToExp(shownExp + (LevelsASecond * seconds * Math.Max(1, curve.RangeOf(Level))));

    /// <summary>Moves the bar at once to where the animation would end. Returns true if it has reached a new level.</summary>
    public bool Finish() => AdvanceToExp(to);

    private bool AdvanceToExp(double next)
    {
        var before = Level;
        shownExp = Math.Min(next, to);
        Level = Math.Min(cap, curve.LevelOf(shownExp));
        return Level > before;
    }
}
