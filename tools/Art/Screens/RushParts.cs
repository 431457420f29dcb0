/*
 * Draws the moving pieces of the mallet blow apart from the rest of the screen. Layers pairs a box
 * with a function, so nothing is drawn until that function is called. Strips and Burst are both
 * centred on Hit and cut to the stage, while Swing is drawn around the origin, so its user has to
 * place it. Around turns an angle and a distance into a point for Strips and Swing.
 */
namespace Rokkaku.Art.Screens;

/// <summary>The layers of a rush, in which the beaten villain is hit with a mallet.</summary>
internal static class RushParts
{
    private const double StageHeight = 312;

    /// <summary>Where the mallet hits the villain.</summary>
    private static readonly OutlinePoint Hit = (424, 214);

    public static readonly OrderedDictionary<string, (Box Field, Func<string> Draw)> Layers = new()
    {
        ["strips"] = ((0, 0, ScreenWidth, StageHeight), () => Cropped(Strips())),
        ["blow"] = ((0, 0, ScreenWidth, StageHeight), () => Cropped(Burst(Hit))),
    };

    /// <summary>
    /// The clip runs from Y -20 to 310, so the drawing stops 2 units above the lower edge of its
    /// box.
    /// </summary>
    private static string Cropped(string drawing) => Clip(RoundBox(0, -20, ScreenWidth, 330, 0), drawing);

    /// <summary>Flat strips of paper that fly away from the mallet's blow.</summary>
    private static string Strips()
    {
        // The fixed seed gives the same strips on every call. Each strip takes its angle, width
        // and start in that order.
        var chance = new SeededRandom(5);
        string sky = Light.Radial(Hit.X, Hit.Y, 430, [(0, "#E9F4D8"), (.3, "#A9D6C8"), (.7, "#5FA8AC"), (1, "#3B7F8C")], height: StageHeight);
        return sky + Repeat(18, i =>
        {
            double angle = double.DegreesToRadians(i * 20 + chance.Between(-5, 5)), wide = chance.Between(.05, .09), start = chance.Between(150, 200);
            string colour = (i % 3) switch { 0 => "#FFF3D2", 1 => "#7CC0BC", _ => "#F4C76A" };
            return Paper.Cut(Polygon([Around(Hit, start, angle), Around(Hit, 640, angle - wide), Around(Hit, 640, angle + wide)]), colour, 1.8, Paper.NoLine, shadow: (2, 3, .25), step: 12);
        });
    }

    /// <summary>
    /// The angle is in radians. Y grows downwards, so negative angles point up.
    /// </summary>
    private static OutlinePoint Around(OutlinePoint middle, double radius, double angle)
    {
        var (sin, cos) = Math.SinCos(angle);
        return new(middle.X + radius * cos, middle.Y + radius * sin);
    }

    internal static string Burst(OutlinePoint middle) => Paper.Cut(Star(middle.X, middle.Y, 176, .7, 7, 13, -84), "#F7B33C", 3, shadow: (3, 4, .35), crayon: .2)
        + Paper.Cut(Star(middle.X, middle.Y, 138, .7, 6, 13, -70), "#FFF0B4", 2.6, Gold);

    /// <summary>The trail of the swinging mallet: a crescent of thin paper in three tones.</summary>
    internal static string Swing()
    {
        const double Radius = 128, End = -10;
        (double Start, double Width, string Colour, double Opacity)[] tones = [(-118, 62, "#FFF3D2", .55), (-88, 44, "#FFD873", .85), (-56, 24, "#FFFDF2", 1)];
        return Each(tones, tone =>
        {
            // Step 0 is the tone's start and step 10 the common end. For the first tone step 5
            // lies at -64 degrees. Half the width is added to the radius, so the band is centred
            // on it: 159 outside, 97 at full depth.
            OutlinePoint At(int step, double inwards) => Around((0, 0), Radius + tone.Width / 2 - inwards, double.DegreesToRadians(tone.Start + (End - tone.Start) * step / 10));
            var outer = Enumerable.Range(0, 11).Select(i => At(i, 0) with { Corner = i is 0 or 10 });
            // The inner edge runs backwards to close the outline without crossing it, and leaves
            // out steps 0 and 10, which are already the tips. The depth grows along the way, from
            // about 14 at step 1 to 61 at step 9 for a width of 62.
            var inner = Enumerable.Range(1, 9).Reverse().Select(i => At(i, tone.Width * Math.Pow(Math.Sin(i * Math.PI / 20), .8)));
            return Paper.Flat(SmoothShape([.. outer, .. inner]), tone.Colour, tone.Opacity);
        });
    }
}
