namespace Rokkaku.Game.Home;

/// <summary>
/// Arranges the days of a calendar: up to four in a row, seven in a ring with the best gift in the middle, twelve in three rows, and a month
/// in a honeycomb.
/// </summary>
internal readonly record struct CalendarLayout(int Count)
{
    public const int MaxDays = 30;

    private const int Row = 4, Week = 7, Dozen = 12, Comb = 6;

    private static readonly Vector2[] Ring = [new(-84, 147), new(84, 147), new(168, 0), new(84, -145), new(-84, -145), new(-168, 0), new(0, 0)];

    public bool IsMonth => Count > Dozen;

    /// <summary>Whether the days lie in a ring, with steps that lead from one to the next.</summary>
    public bool IsRing => Count is > Row and <= Week;

    public float Scale => Count switch { > Dozen => 0.58f, > Week => 0.84f, Row => 0.88f, _ => 1 };

    public Vector2 PositionOf(int day) => Count switch
    {
        <= Row => new((day - (Count - 1) / 2f) * 150 * Scale, 0),
        <= Week => Ring[day],
        <= Dozen => new((day % Row - 1.5f) * 130, 130 - day / Row * 130),
        _ => new(-243 + day % Comb * 88.5f + day / Comb % 2 * 44, 154 - day / Comb * 78),
    };
}
