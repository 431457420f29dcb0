/*
 * Draws the curtain at the top of a page with the player's rank, experience and belongings, in a
 * tall form for the home screen and a slim one. Both hang the curtain first and then place parts
 * that are drawn around their own origin. Purse derives its inner places from its width and
 * height; with a plus, the value ends 38 before the right edge at the usual height of 36. Slim
 * sets its three purses with gaps of 8 and shows experience through RankMedal, where Home uses a
 * gauge.
 */
using Rokkaku.Art.Icons;
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Scenery;
using Rokkaku.Art.Widgets;

namespace Rokkaku.Art.Screens;

/// <summary>The red curtain above every page with what the player is and owns.</summary>
public static class Header
{
    /// <summary>
    /// HomeScreen hangs its curtain by this height too, but HomeParts repeats it as the number 113,
    /// so a change has to be made in both places.
    /// </summary>
    public const double HomeHeight = 113;
    public const double Height = 68;

    /// <summary>Something that the player owns; the green plus leads to the shop.</summary>
    public static string Purse(double width, string icon, string value, string note = "", bool more = true, double height = 36) =>
        Cards.Tag(width, height, height / 2) + Group(Icon.Of(icon, height * 1.16), height * .52, height / 2)
        + Text.Write(value, width - (more ? height + 2 : 14), height / 2 + 7.2, 20, anchor: Anchor.End)
        + Text.Write(note, height * 1.22, height / 2 + 5, 12, SoftInk, Anchor.Start, 800)
        + (more ? Group(Buttons.Plus(height * .36), width - height / 2, height / 2) : "");

    /// <summary>The full header of the home screen.</summary>
    public static string Home(string name = "ろくすけ", int rank = 27, double experience = .64, string face = "hinoko") =>
        Drapery.Above(HomeHeight) + Group(BoardPiece.Draw(Troupe.Characters[face]), 54, 42, .84)
        + Group(Cards.Tag(262, 40), 104, 8) + Text.Write(name, 116, 28, 17, anchor: Anchor.Start) + Text.Write("つぎまで 320", 356, 26, 11.5, SoftInk, Anchor.End, 800)
        + Group(Gauges.Gauge(Gauges.Experience, 240, experience, 11), 115, 33)
        + Paper.Cut(RoundBox(12, 84, 84, 23, 9), Gold, 2, shadow: (2, 1.6, .4), crayon: .2, lineWidth: 1)
        + Text.Write("ランク", 20, 100, 12.5, "#6A3A1C", Anchor.Start) + Text.Write($"{rank}", 89, 102, 19, "#6A3A1C", Anchor.End)
        + Group(Purse(254, "stamina", "48/60", "あと 3:12", height: 40), 376, 8) + Group(Purse(258, "diamond", "1,240"), 108, 56)
        + Group(Purse(254, "coin", "128,450"), 376, 56);

    /// <summary>The slim one: the rank, its rim filled with experience, and the three purses in one row.</summary>
    public static string Slim(int rank = 27, double experience = .64, string stamina = "48/60", string diamonds = "1,240", string coins = "128,450") =>
        Drapery.Above(Height) + Group(RankMedal(experience) + Text.Write("ランク", 0, -3, 11.5, SoftInk, weight: 800) + Text.Write($"{rank}", 0, 14.5, 18), 36, 31)
        + Group(Purse(158, "stamina", stamina), 72, 10) + Group(Purse(180, "diamond", diamonds), 238, 10) + Group(Purse(206, "coin", coins), 426, 10);

    private static string RankMedal(double experience)
    {
        var rim = Hexagon(.49).Spots(1);
        // The topmost point, and among equally high ones the one nearest the middle, is where the
        // experience starts to fill the rim.
        int top = Enumerable.Range(0, rim.Count).MinBy(i => (rim[i].Y, Math.Abs(rim[i].X)));
        // Turns the list so that it starts at the top, and repeats that point at the end to close
        // the ring: 60 points become 61.
        rim = [.. rim[top..], .. rim[..(top + 1)]];
        string Line(double part, string colour)
        {
            // Takes the leading share of the points, so 61 points at .64 give 39. At least two are
            // kept, because a line needs them even when experience is 0.
            string path = string.Join('L', rim.Take(Math.Max(2, (int)(rim.Count * part))).Select(p => Xml($"{p.X} {p.Y}")));
            return $"""<path d="M{path}" stroke="{colour}" stroke-width="4.4" stroke-linecap="round" fill="none"/>""";
        }
        return Paper.Cut(Hexagon(.62), PaperCream, 2.4, BrownPencil, shadow: (3, 2.4, .4), lit: .3, dim: .04) + Line(1, "#E3CBA2") + Line(experience, Gauges.Experience);
    }
}
