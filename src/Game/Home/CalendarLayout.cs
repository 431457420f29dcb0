namespace Rokkaku.Game.Home;

/// <summary>
/// Arranges the days of a calendar: up to four in a row, up to seven in a ring with the seventh in the middle, up to twelve in rows of four, and
/// more in a honeycomb.
/// </summary>
internal readonly record struct CalendarLayout(int Count)
{
    public const int MaxDays = 30;

    private const int DaysPerRow = 4, Week = 7, Dozen = 12, DaysPerCombRow = 6;

    private static readonly Vector2[] DayPositionsInRing =
        [new(-84, 147), new(84, 147), new(168, 0), new(84, -145), new(-84, -145), new(-168, 0), new(0, 0)];

    public bool IsMonth => Count > Dozen;

    /// <summary>Whether the days lie in a ring. A path is then drawn from each day to the next.</summary>
    public bool IsRingShaped => Count is > DaysPerRow and <= Week;

    public float Scale => Count switch { > Dozen => 0.58f, > Week => 0.84f, DaysPerRow => 0.88f, _ => 1 };

    public Vector2 PositionOf(int day) => Count switch
    {
        <= DaysPerRow => new((day - (Count - 1) / 2f) * 150 * Scale, 0),
        <= Week => DayPositionsInRing[day],
        <= Dozen => new((day % DaysPerRow - 1.5f) * 130, 130 - day / DaysPerRow * 130),
        _ => new(-243 + day % DaysPerCombRow * 88.5f + day / DaysPerCombRow % 2 * 44, 154 - day / DaysPerCombRow * 78),
    };
}
