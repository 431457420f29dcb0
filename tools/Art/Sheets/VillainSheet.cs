/*
 * Draws a card for each villain in two rows of four, and below them a shelf on which each appears
 * twice more. A card is built by Stage, a large figure, two calls of Moment and Words, all placed
 * from the card's upper left corner. Sizes and positions depend on the body of the villain, so a
 * new body type gets the default values until it is named in the choices here.
 */
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Villains;
using Rokkaku.Art.Widgets;

namespace Rokkaku.Art.Sheets;

/// <summary>The sheet of the eight villains: with their usual faces, attacking and hurt, and on a shelf below, scared and pressed flat.</summary>
internal static class VillainSheet
{
    private const double Column = 640;
    private const double Row = 560;
    private const double Top = 136;
    private const double Width = 4 * Column + 60;
    private const double Height = Top + 2 * Row + 250;

    /// <summary>For the text about a villain: characters in a line, and pixels from line to line.</summary>
    private const int LineLength = 23;
    private const double LineHeight = 21;

    /// <summary>
    /// Villain 5 goes to column 1 of row 1, at 30 + 640 = 670 and 136 + 560 = 696. The shelf is
    /// painted before the beaten villains so that they stand in front of it.
    /// </summary>
    public static Picture Draw() => Picture.Sheet(SheetParts.Wall(Width, Height) + SheetParts.Title(50, 66, "しっぱい団", "紙と 学校と 工作の、うまく いかなかったほう。")
        + Each(Villain.All, (v, i) => Card(v.Key, v.Value, 30 + i % 4 * Column, Top + i / 4 * Row))
        + Text.Write("だれでも びくびくするし、ぺしゃんこにも なります。", 53, Height - 216, 23, SoftInk, Anchor.Start, 700)
        + SheetParts.Shelf(Height - 40, Width, 22) + Each(Villain.All, (v, i) => Beaten(v.Key, v.Value, 120 + i * 319, Height - 42)), Width, Height, .8);

    private static string Card(string name, VillainRecipe villain, double x, double y)
    {
        bool wide = villain.Body == "stapler";
        // The small pictures begin at x + 428, so the stapler is drawn smaller and further left
        // than the others.
        double floor = y + 404, middle = x + (wide ? 200 : 222);
        return Stage(x, y) + Light.FloorShade(middle, floor, 108) + Group(Villain.Draw(name), middle, floor, wide ? .98 : 1.1)
            + Moment(name, villain, x, y + 186, "attack", VillainMood.Attack, "こうげき", Curtain, "#F6DDA4")
            + Moment(name, villain, x, y + 384, "hit", VillainMood.Hurt, "いたっ", Cloth, "#C9DCE0") + Words(villain, x, y + Row);
    }

    private static string Stage(double x, double y)
    {
        var card = RoundBox(x + 10, y, Column - 20, Row - 26, 24);
        string back = Light.Radial(x + 230, y + 210, 420, [(0, "#FFEFC6"), (.35, "#F1DBAE"), (.75, "#A5C0B1"), (1, "#5C8C90")], x, y, Column, Row)
            + Paper.Cut(Star(x + 222, y + 216, 208, .92, 12, 16), "#FBE8BC", 2.4, "#D9AE6A", 1.4, 4, step: 9, shadow: (3, 4, .2));
        // The floor reaches 20 beyond the card on both sides and 32 below it, so that the clipping
        // cuts away its paper edges there and only the upper one shows.
        string floor = Paper.Cut(RoundBox(x - 10, y + 376, Column + 20, 190, 2), "#D9AE78", 2.4, step: 12, shadow: (-3, 4, .3), crayon: .12);
        return Light.DropShadow(card, 6, 7, .42, 4) + Paper.Bordered(card, Edge, 7) + Clip(card, back + floor);
    }

    /// <summary>A small picture of a villain in one movement, standing at the height `floor`.</summary>
    private static string Moment(string name, VillainRecipe villain, double x, double floor, string movement, VillainMood temper, string title, string colour, string ground)
    {
        var frame = RoundBox(x + 428, floor - 168, 188, 184, 16);
        double middle = x + 522, size = villain.Body switch { "stapler" => .43, "crane" => .45, "pile" or "box" => .46, "bottle" => .48, _ => .53 };
        var pose = CharacterData.Movements.GetPose(movement);
        // Takes out the sideways shift of the movement, so the villain stays in the middle of the
        // small frame.
        pose["x"] = 0;
        return Paper.Cut(frame, ground, 2.4, lineWidth: 1.3, inset: 3, step: 8, shadow: (3, 3, .35), crayon: .1)
            + Clip(frame, Light.FloorShade(middle, floor - 2, 52) + Group(Villain.Draw(name, temper, pose), middle + (villain.Body == "stapler" ? 0 : 5), floor - 3, size))
            + Group(Cards.Chip(title, colour, 15), middle - 104, floor - 178);
    }

    private static string Words(VillainRecipe villain, double x, double low)
    {
        string[] lines = [.. Lines(villain.About)];
        // Centres the block of lines on low - 76. Three lines go to low - 97, low - 76 and low -
        // 55; a single line goes to low - 76.
        double first = low - 76 - (lines.Length - 1) * LineHeight / 2;
        return Group(Cards.Tag(Column - 52, 82, 13), x + 26, low - 122) + Text.Write(villain.Name, x + 135, low - 83, 24)
            + Text.Write(villain.Job, x + 134, low - 58, 15, SoftInk, weight: 800)
            + Xml($"""<path d="M{x + 244} {low - 106}V{low - 56}" stroke="{BrownPencil}" stroke-width="1.6" stroke-dasharray="2 5" stroke-linecap="round"/>""")
            + Each(lines, (line, i) => Text.Write(line, x + 258, first + i * LineHeight, 15.5, anchor: Anchor.Start, weight: 800));
    }

    /// <summary>Breaks a text into lines. Each sentence begins a new line, and phrases aren't broken.</summary>
    private static IEnumerable<string> Lines(string text)
    {
        // The split takes away the full stop, and the inner loop puts it back. Without dropping
        // empty entries, the end of the text would give a line with nothing but a full stop.
        foreach (string sentence in text.Split('。', StringSplitOptions.RemoveEmptyEntries))
        {
            string line = "";
            foreach (string phrase in (sentence + "。").Split(' '))
            {
                // Phrases of 10, 9 and 8 characters: the first two make a line of 20 with their
                // space, and 20 + 8 is more than 23, so the third begins a new line.
                if (line.Length + phrase.Length > LineLength)
                {
                    yield return line;
                    line = "";
                }
                line += (line == "" ? "" : " ") + phrase;
            }
            yield return line;
        }
    }

    private static string Beaten(string name, VillainRecipe villain, double x, double floor)
    {
        double size = villain.Body switch { "stapler" => .36, "crane" => .42, _ => .48 };
        // Starts from the standing pose and changes only this one value, so the rest of the figure
        // stays as it is when standing.
        var flat = CharacterData.Movements.StandingPose.With(new Dictionary<string, float> { ["s"] = .55f });
        // The two figures are 156 apart, and the next villain begins 319 after this one, which
        // leaves 163 between neighbours.
        return Light.FloorShade(x, floor, 50) + Group(Villain.Draw(name, VillainMood.Scared), x, floor, size)
            + Light.FloorShade(x + 156, floor, 50) + Group(Villain.Draw(name, VillainMood.Dazed, flat), x + 156, floor, size * .78);
    }
}
