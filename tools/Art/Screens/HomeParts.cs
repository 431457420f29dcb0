/*
 * Lists the home screen's separately kept layers, each with its field as left, top, right and
 * bottom and a function that draws it only when called.
 */
using Rokkaku.Art.House;
using Rokkaku.Art.Scenery;

namespace Rokkaku.Art.Screens;

/// <summary>The layers around the house: the turntable below it, the curtain above and the cloth at the foot.</summary>
internal static class HomeParts
{
    public static readonly OrderedDictionary<string, (Box Field, Func<string> Draw)> Layers = new()
    {
        ["turntable"] = ((-24, 780, ScreenWidth + 24, 970), Turntable),
        ["drape"] = ((0, 0, ScreenWidth, 137), () => Drapery.Above(113)),
        ["cloth"] = ((0, Drapery.Foot - 26, ScreenWidth, ScreenHeight), Drapery.Below),
    };

    private static string Turntable()
    {
        const double Radius = HouseGeometry.Radius + 26;
        var rim = HouseGeometry.Rim(Radius, -18, -40);
        string marks = Repeat(17, i =>
        {
            // The 17 marks stand every 10 degrees from -80 to 80, at -29, midway between the rim's
            // edges at -18 and -40.
            var (x, y, _) = HouseGeometry.At(i * 10 - 80, Radius, -29);
            return Paper.Flat(Hexagon(.13).Move(x, y), PaleGold, .9);
        });
        return Light.DropShadow(rim, 10, 8, .5, 3) + Paper.Cut(rim, Brown, 2.6, shadow: (5, 5, .4), crayon: .25, step: 6) + marks
            + Paper.Cut(HouseGeometry.Disc(Radius, -18), "#C99A62", 2.2, step: 6, crayon: .1);
    }
}
