/*
 * Draws the cloth wall, pockets of a chosen size and colour, and one wide pocket with a squirrel.
 * `Sewn` is the shared piece: `Hoarder` paints its squirrel first and then lays a sewn pocket over
 * it, so that the animal looks out from behind. Positions start at the upper left corner of each
 * part, and callers place the parts.
 */
using Rokkaku.Art.Icons;
using Rokkaku.Art.Puppets;

namespace Rokkaku.Art.Pages;

/// <summary>Draws a wall hanging with pockets, in which the player's belongings lie.</summary>
internal static class BelongingsParts
{
    /// <summary>
    /// Two pockets of `Width` leave a gap of 12 within `WideWidth`: 2 * 274 + 12 = 560.
    /// </summary>
    public const double Width = 274, Height = 130, WideWidth = 560, LowHeight = 102;

    /// <summary>
    /// The last four colours equal those of the boost packets in `BattlePreparationParts.Packet`,
    /// in the same order, so a change here should be made there too.
    /// </summary>
    public static IReadOnlyDictionary<string, string> Cloths { get; } = new Dictionary<string, string>
    {
        ["silver"] = "#B9C0CB",
        ["green"] = Panels["green"].Base,
        ["purple"] = Panels["purple"].Base,
        ["grey"] = "#8A7E88",
        ["red"] = "#DE7C78",
        ["orange"] = "#E9A04C",
        ["teal"] = "#5FA6A0",
        ["blue"] = "#6E86C4",
    };

    public static string Hanging() => Paper.Cut(RoundBox(0, 0, 580, 866, 16), "#C98F6A", 0, "#8A5A3A", crayon: .1, inside: Patterns.Of("check", (0, -8, 596, 874), "#FFF3DC", 17, .14));

    /// <summary>A pocket of cloth. The ends of its upper edge are at y = 44.</summary>
    public static string Sewn(double width, double height, string cloth)
    {
        // Where the sides end and the rounded corners begin. The seam runs from y = 60 to `low -
        // 2`, so the height must exceed 78.
        double low = height - 16;
        var shape = SmoothShape([(0, 44, 1), (width * .28, 49), (width * .72, 48), (width, 44, 1), (width, low, 1), (width - 5, height - 5), (width - 16, height, 1), (16, height, 1), (5, height - 5), (0, low, 1)]);
        // The seam is open at the top and starts at 60, just below the hem, whose lower edge sags
        // to about 58.
        string seam = Xml($"""<path d="M6 60V{low - 2}Q8 {height - 7} 18 {height - 6}H{width - 18}Q{width - 8} {height - 7} {width - 6} {low - 2}V60" fill="none" stroke="{Darker(cloth, .2)}" stroke-width="1.8" stroke-dasharray="7 5" opacity=".7"/>""");
        string hem = Xml($"""<path d="M0 49C{width * .3} 56 {width * .7} 55 {width} 49" stroke="{cloth}" stroke-width="8" fill="none" opacity=".8"/>""");
        return Paper.Cut(shape, Mix(cloth, "#FFF3DC", .66), 2.4, Paper.NoLine, shadow: (4, 4, .4), crayon: .12, inside: hem + seam);
    }

    /// <summary>A wide pocket with a squirrel in it, who keeps things in the cheeks.</summary>
    public static string Hoarder()
    {
        const double X = 66, Y = 50;
        // Six points around an ellipse: 1.047 is about a sixth of a full turn in radians.
        OutlinePoint[] cheek = [.. Enumerable.Range(0, 6)
            .Select(i => (OutlinePoint)(X + 17 * Math.Cos(i * 1.047 + .3), Y + 14.5 * Math.Sin(i * 1.047 + .3)))];
        // One tone for each of the six triangles; a seventh would read past the end of `cheek`.
        Tone[] folds = [2, 3, 2, 1, 0, 1];
        // The modulo closes the ring: the last triangle joins points 5 and 0.
        string face = Group(Icon.Of("ticket_gold", 30), 99, 50, turn: 20) + Each(folds, (tone, i) => Paper.Cut(Polygon([(X + 2, Y - 2), cheek[i], cheek[(i + 1) % 6]]), tone.On(Panels["orange"].Base), .9, lineWidth: .5, lit: .2))
            + CommonParts.DotEye(71, 30, 3.4) + CommonParts.Dot(90, 40, 2.6, "#3A241F");
        var squirrel = TotemPictures.Grown("daidai", 1.72, 2.8, face);
        // Cuts off the squirrel's feet, which would show below the pocket.
        return Clip(RoundBox(0, -70, WideWidth, 150, 0), Group(Light.DropShadow(squirrel.Shapes, 4, 4, .35) + squirrel.Picture, 16, -51)) + Sewn(WideWidth, LowHeight, "#D9B98C");
    }
}
