/*
 * Composes a still picture of the result screen: the company and the King on a stage, the score
 * below, and the cards of six team members. Scene lists the layers from back to front. Counter
 * builds the score from single leaves of paper, and MemberInPlace puts each card made by Member on
 * a grid of two columns. A row's Rises flag chooses the brighter card, larger words, full gauge
 * and slight tilt. Confetti, Scrap, BlankLeaf and MemberCard can also be used from outside this
 * class.
 */
using Rokkaku.Art.Heads;
using Rokkaku.Art.Icons;
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Scenery;
using Rokkaku.Art.Widgets;

namespace Rokkaku.Art.Screens;

/// <summary>The curtain call: smoothed out he isn't a bad fellow at all.</summary>
internal static class ResultScreen
{
    /// <summary>
    /// Level is the level before the rise; RisingWords adds 1 for the new one. Part is the filled
    /// share of the gauge, from 0 to 1. Gained is finished text with its comma, so nothing can be
    /// reckoned with it.
    /// </summary>
    private sealed record Row(string Who, int Level, double Part, bool Rises, string Gained);

    private const string White = "#FFFDF4";

    /// <summary>
    /// The position in this array decides the place on the screen: left, right, then the next line.
    /// </summary>
    private static readonly Row[] Team = [new("hinoko", 24, .3, true, "1,280"), new("nami", 31, .46, false, "960"), new("moegi", 12, .66, false, "960"),
        new("komugi", 27, .58, false, "960"), new("nemuru", 19, .71, false, "960"), new("momo", 22, .15, false, "960")];

    /// <summary>
    /// The team's index is taken before sorting, so each member keeps its place on the grid. The
    /// sort changes only the painting: false comes before true, so the card of the one who rises
    /// goes last and its glow lies over its neighbours.
    /// </summary>
    public static Scene Scene() => new(
        new("backdrop", Light.Radial(320, 230, 520, [(0, "#FFF1C8"), (.35, "#F3D49A"), (.7, "#8DB9AC"), (1, "#3F7E86")]) + Light.Rays(320, 230, 900, 28, "#FFF8DC", .35),
            (0, 0, ScreenWidth, ScreenHeight)),
        new("boards", Landscape.Boards(352, colour: "#C98F5B"), (0, 330, ScreenWidth, ScreenHeight)),
        new("curtain_left", Drapery.Side(true, 108, 366, 196), (0, 0, 150, 410)),
        new("curtain_right", Drapery.Side(false, 108, 366, 196), (ScreenWidth - 150, 0, ScreenWidth, 410)),
        new("confetti", Confetti(70, 90, 570, 320, 48)),
        new("company", Company()),
        new("king", Group(SmoothKing.Draw(), 322, 388, .96), (180, 120, 460, 410)),
        new("header", Header.Slim(coins: "128,792")),
        new("ribbon", Group(Cards.Ribbon(380, 70, "しょうり！", size: 46), 130, 366), (70, 350, 570, 470)),
        new("score", Score()),
        new("team", Each(Team.Select((row, i) => (row, i)).OrderBy(r => r.row.Rises), r => MemberInPlace(r.row, r.i))),
        new("footer", Footer.Page([("camera", "しゃしん")], "つぎへ", false) + Text.Write("タップで はやおくり", 226, 1062, 15, "#D5E6DC", weight: 800)));

    public static string Confetti(double left, double top, double right, double bottom, int count, int seed = 2)
    {
        // A fixed seed gives the same confetti at every run. Each scrap draws its size, x, y and
        // turn in that order, so one more call, or another order, changes the scraps that follow.
        var chance = new Scatter(seed);
        return Repeat(count, i => Group(Scrap(i, chance.Between(4, 8)), chance.Between(left, right), chance.Between(top, bottom), turn: chance.Between(0, 180)));
    }

    /// <summary>One scrap of confetti: every third one is a hexagon.</summary>
    internal static string Scrap(int i, double size) => Paper.Cut(i % 3 == 0 ? Hexagon(size / 42) : RoundBox(-size, -size * .5, 2 * size, size, 1.5),
        Gauges.Flags[i % Gauges.Flags.Count], 1.2, Paper.NoLine, shadow: (1.6, 1.4, .3));

    /// <summary>The whole company takes a bow; one of them sleeps through it.</summary>
    private static string Company()
    {
        (string Who, double X, double Y, double Size)[] places = [("nami", 138, 352, .54), ("moegi", 76, 376, .62), ("komugi", 208, 382, .62), ("momo", 504, 360, .57),
            ("hinoko", 438, 380, .74), ("nemuru", 566, 382, .64)];
        // Nemuru gets neither the mood nor the movement of the others. The shade at (322, 388)
        // belongs to the King, whose layer stands at the same point and is painted later.
        return Each(places, p => p.Who == "nemuru" ? People.Standing(p.Who, p.X, p.Y, p.Size, prop: false)
            : People.Standing(p.Who, p.X, p.Y, p.Size, mood: "joy", movement: "win", prop: false)) + Light.FloorShade(322, 388, 86);
    }

    /// <summary>The score is still being counted.</summary>
    private static string Score() => Group(Cards.Card(592, 134, 18), 24, 452) + Text.Write("スコア", 50, 484, 17, SoftInk, Anchor.Start, 800) + Group(Counter("218,640"), 124, 466)
        + Group(Cards.Chip("しんきろく", "#D8574A", 17, 104, 34), 492, 480)
        + Group(Icon.Of("coin", 36), 66, 562) + Text.Write("+342", 90, 570, 24, anchor: Anchor.Start) + Group(Icon.Of("heart", 32), 232, 562)
        + Text.Write("イベント +120", 254, 569, 20, anchor: Anchor.Start) + Text.Write("のこり時間 8びょう", 590, 568, 16, SoftInk, Anchor.End, 800);

    /// <summary>The score on paper leaves; the last ones are still turning.</summary>
    private static string Counter(string number, int turning = 2)
    {
        // The text may hold only digits and commas, because a digit's value is its distance from
        // '0'. An empty text gives an empty drawing.
        const double Width = 50, Height = 64;
        string leaves = "";
        double x = 0;
        for (int i = 0; i < number.Length; i++)
        {
            // A leaf turns if it is among the last characters, commas included. "218,640" has 7,
            // so those at 5 and 6, the "4" and the "0", turn.
            leaves += number[i] == ',' ? Text.Write(",", x + 3, Height - 6, 40) : Leaf(x, Width, Height, number[i] - '0', number.Length - i <= turning);
            // A comma takes 12 and a leaf 54. In "218,640" the comma starts at 162 and the "6" at
            // 174.
            x += number[i] == ',' ? 12 : Width + 4;
        }
        return leaves;
    }

    /// <summary>
    /// The darker paper below is 1 narrower on both sides and 5 lower, so only a strip of it shows
    /// at the foot, like a stack of leaves.
    /// </summary>
    internal static string BlankLeaf(double x, double width, double height) =>
        Paper.Cut(RoundBox(x + 1, 5, width - 2, height, 8), "#E2CDA6", 1.8, Paper.NoLine, shadow: (3, 2.6, .35))
        + Paper.Cut(RoundBox(x, 0, width, height, 8), "#FFFBF0", 2, BrownPencil, 1, lit: .1, dim: .06);

    /// <summary>
    /// Draws one digit's leaf, and over it, while it turns, the half leaf that brings the next
    /// digit.
    /// </summary>
    private static string Leaf(double x, double width, double height, int digit, bool turning)
    {
        // The digit is clipped to the card, and the line across the middle marks the fold. A
        // turning digit sits 8 higher, since the half leaf will cover the lower part.
        string card = BlankLeaf(x, width, height) + Clip(RoundBox(x, 0, width, height, 8), Text.Write($"{digit}", x + width / 2, turning ? 42 : 50, 50))
            + Xml($"""<path d="M{x} {height / 2}h{width}" stroke="#BFA47C" stroke-width="1.6"/>""");
        if (!turning)
            return card;
        // The half leaf hangs from the fold and widens from 1 inside the card to 4 outside it. It
        // is only 17 high instead of 32, so it seems to tip towards the viewer.
        var halfWay = RoundPolygon([(x + 1, height / 2), (x + width - 1, height / 2), (x + width + 4, height / 2 + 17), (x - 4, height / 2 + 17)], 3);
        // It shows the following digit, and the remainder takes 9 back to 0.
        return card + Light.Cast(halfWay, 4, 3, .4, 1)
            + Paper.Cut(halfWay, "#FFF6E2", 1.6, BrownPencil, 1, inside: Text.Write($"{(digit + 1) % 10}", x + width / 2, height / 2 + 12, 34, SoftInk));
    }

    private static string MemberInPlace(Row row, int i)
    {
        // The centre of the card, with whole-number division for the line. For i = 3: x = 14 + 312
        // + 150 = 476 and y = 612 + 124 + 56 = 792.
        double x = 14 + i % 2 * 312 + 150, y = 612 + i / 2 * 124 + 56;
        // The inner shift by half a card puts its centre at 0, 0, so scale and tilt work around
        // the middle. 150 and 56 are half of Member's default width and height and must change
        // with them.
        return Group(Group(Member(row), -150, -56), row.Rises ? x + 6 : x, y, row.Rises ? 1.06 : 1, row.Rises ? -1.6 : 0);
    }

    /// <summary>One of the six: face, level, experience; the one that rises a level comes nearer and shines.</summary>
    private static string Member(Row row, double width = 300, double height = 112)
    {
        var recipe = Troupe.Characters[row.Who];
        var panel = Panels[recipe.Panel];
        bool up = row.Rises;
        // The top of the head, a negative number, limits the size so that tall heads fit: a top of
        // -110 gives 108 / 160 = .675, one of -90 stays at .74. Who rises keeps .74 and may stand
        // out above the card. Min needs at least one shape.
        double top = Head.Draw(recipe, Puppet.Height(recipe)).Shapes.Min(s => s.Box.Top), size = up ? .74 : Math.Min(.74, 108 / (50 - top));
        // The clip reaches 60 above the card but ends 3 above its lower edge, so a head may rise
        // over the card while the shoulders stay inside.
        return MemberCard(width, height, panel, up)
            + Clip(RoundPolygon([(3, -60), (140, -60), (140, height - 3), (3, height - 3)], 12), Group(People.Shoulders(row.Who, up ? "joy" : ""), 60, height - 43 * size - 8, size))
            + (up ? RisingWords(row, recipe.Name, panel.Dark, width - 15) : Words(row, recipe.Name, width - 15))
            + Group(Gauges.Gauge(panel.Base, width - 138, row.Part, 17, full: up), 124, up ? 86 : 82);
    }

    /// <summary>The card alone; that of somebody who rises a level shines.</summary>
    internal static string MemberCard(double width, double height, Panel panel, bool up)
    {
        // The glow must come before the card, which covers all but its rim.
        var card = RoundBox(0, 0, width, height, 15);
        return (up ? Light.Glow(card, "#FFC845", 14, 1, 12) + Light.Glow(card, "#FFF0B0", 5, 1, 8) : "")
            + Paper.Cut(card, up ? Mix(panel.Base, panel.Light, .4) : Mix(panel.Base, PaperCream, .6), up ? 4 : 3, lineWidth: 1.4, inset: 3,
                inside: Light.Rays(56, 66, 400, 18, "#FFFDF2", up ? .4 : .22), edgeColour: up ? "#FFF3C4" : Edge, shadow: (4, 4, .4), crayon: .12);
    }

    /// <summary>
    /// Names of up to five characters are written at 19, longer ones at 16, to leave room for the
    /// words at the right edge.
    /// </summary>
    private static string Words(Row row, string name, double right) => Text.Write(name, 124, 35, name.Length < 6 ? 19 : 16, anchor: Anchor.Start)
        + Text.Write("レベル", 124, 66, 13, SoftInk, Anchor.Start, 800) + Text.Write($"{row.Level}", 170, 67, 26, anchor: Anchor.Start)
        + Text.Write("けいけん", right, 46, 12, SoftInk, Anchor.End, 800) + Text.Write($"+{row.Gained}", right, 67, 18, "#B5442F", Anchor.End);

    /// <summary>
    /// The old level, a drawn arrowhead and the larger new level form one line, such as 24 and 25.
    /// The outline in the panel's dark colour keeps the pale letters readable on the bright card.
    /// </summary>
    private static string RisingWords(Row row, string name, string dark, double right) => Group(Cards.Ribbon(158, 36, "レベルアップ！", "#E8924A", 19), 129, -24)
        + Text.Write(name, 124, 44, 18, White, Anchor.Start, outline: dark, outlineWidth: 2.6) + Text.Write($"{row.Level}", 126, 76, 21, White, Anchor.Start, outline: dark, outlineWidth: 2.6)
        + Pencil.Line([(162, 62), (172, 69), (162, 76)], White, 4.4, 1, .1, smooth: false, ends: (.7, .7))
        + Text.Write($"{row.Level + 1}", 182, 79, 36, "#FFF3B8", Anchor.Start, outline: dark, outlineWidth: 4)
        + Text.Write($"+{row.Gained}", right, 44, 17, "#FFF3B8", Anchor.End, outline: dark, outlineWidth: 2.4);
}
