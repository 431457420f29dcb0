/*
 * Puts the home screen together from back to front: landscape, turntable, house and people, then
 * curtain, banner, buttons, header, cloth and footer. Scene takes the turn of the house and hands
 * it to the house, the rooftop and the people, which must all get the same value to stay together.
 * The helpers draw at fixed places on the screen and know nothing of the turn.
 */
using Rokkaku.Art.House;
using Rokkaku.Art.Scenery;
using Rokkaku.Art.Widgets;

namespace Rokkaku.Art.Screens;

/// <summary>The hub: the paper doll's house between the curtain above and the cloth below.</summary>
internal static class HomeScreen
{
    /// <summary>
    /// The balloon has a fixed place beside its speaker, so it shows only while the house is not
    /// turned; at any other turn the people have moved away from it.
    /// </summary>
    public static Scene Scene(double turn = 0) => new(
        new("landscape", Landscapes(), (0, 0, ScreenWidth, ScreenHeight)),
        new("turntable", Turntable(), (0, 780, ScreenWidth, 970)),
        new("house", DollHouse.Draw(HomeRooms.Floors(), DollHouse.Plates, turn) + Rooftop.Draw(turn), (0, 200, ScreenWidth, 920)),
        new("people", DollHouse.People(HomeRooms.Floors(), turn) + Rooftop.Dancers(turn)
            + (turn == 0 ? Group(Speech.Balloon(120, 42, ["おかえりっ！"], (-14, 58), 18), 302, 731) : "")),
        new("drape", Drapery.Above(Header.HomeHeight), (0, 0, ScreenWidth, Header.HomeHeight + 24)),
        new("banner", Group(Banner(), 14, 122)),
        new("ways", Ways()),
        new("header", Header.Home()),
        new("cloth", Drapery.Below(), (0, Drapery.Foot - 26, ScreenWidth, ScreenHeight)),
        new("footer", Footer.Home()));

    /// <summary>
    /// Painted from far to near: the hills at 850 cover the feet of the trees at 826, and the two
    /// largest trees come last.
    /// </summary>
    private static string Landscapes() =>
        Landscape.Sky(320, 470, 620, 390, 330) + Hanging.Cloud(40, 300, .8, from: 0) + Hanging.Cloud(606, 330, .9, from: 0) + Hanging.Cloud(24, 560, .6, from: 0)
        + Hanging.Cloud(622, 620, .6, from: 0) + Landscape.Hills(800, 14, 7, "#9CBBA2") + Landscape.Tree(18, 826, 1, "#6F9E72") + Landscape.Tree(628, 826, 1.1, "#6F9E72")
        + Landscape.Hills(850, 12, 8, "#7BA182") + Landscape.Tree(-4, 876, 1.5) + Landscape.Tree(646, 876, 1.4);

    private static string Turntable()
    {
        // The plate stands out 26 beyond the tower, which leaves room for the marks and the shadow
        // around its foot.
        const double Radius = Tower.Radius + 26;
        var rim = Tower.Rim(Radius, -18, -40);
        string marks = Repeat(17, i =>
        {
            // Steps of 10 degrees from -80 to 80, halfway down the rim, which reaches from -18 to
            // -40.
            var (x, y, _) = Tower.At(i * 10 - 80, Radius, -29);
            return Paper.Flat(Hexagon(.13).Move(x, y), PaleGold, .9);
        });
        // The disc lies at -18, the upper edge of the rim, and has to come after the rim to close
        // it from above.
        return Light.Cast(rim, 10, 8, .5, 3) + Paper.Cut(rim, Brown, 2.6, shadow: (5, 5, .4), crayon: .25, step: 6) + marks
            + Paper.Cut(Tower.Disc(Radius, -18), "#C99A62", 2.2, step: 6, crayon: .1);
    }

    /// <summary>The note of the day, on its threads.</summary>
    private static string Banner() => Hanging.Thread(24, -40, 4) + Hanging.Thread(Posters.Width - 24, -40, 4) + Posters.Of("stars");

    private static string Ways()
    {
        (string Icon, string Label, string Waiting)[] above =
            [("present", "プレゼント", "4"), ("challenge", "チャレンジ", "2"), ("ranking", "ランキング", ""), ("treasure", "たからばこ", "!")];
        (double X, string Icon, string Label, string Waiting)[] below =
            [(42, "expedition", "えんせい", "!"), (124, "party", "パーティ", ""), (516, "photo", "しゃしん", ""), (598, "menu", "メニュー", "")];
        // The upper row runs from x 345 to 591 in steps of 82. The lower one keeps its middle free
        // for the house, and the arrows mirror each other around x 320.
        return Each(above, (w, i) => Group(Buttons.Six(w.Icon, 32, w.Label, w.Waiting), 345 + i * 82, 156))
            + Each(below, w => Group(Buttons.Six(w.Icon, 32, w.Label, w.Waiting), w.X, 910)) + Group(Buttons.Arrow(180, 21), 23, 646) + Group(Buttons.Arrow(0, 21), 617, 646);
    }
}
