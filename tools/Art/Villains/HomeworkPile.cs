/*
 * Draws a villain as two stacks of books whose gap is the mouth, topped by snow, loose sheets and
 * a dated flag. Build works upwards from the ground at y = 0, where up is negative: throat, lower
 * stack, upper stack with the face, then the top. What lies above the gap is passed through
 * Raised, which lifts it for an attack, while Throat stretches by the same amount to fill the
 * wider gap. UpperLip, Roar and Peak tie these parts together.
 */
using Rokkaku.Art.Faces;

namespace Rokkaku.Art.Villains;

/// <summary>A pile of all the holidays' homework.</summary>
internal sealed class HomeworkPile(VillainRecipe recipe, VillainMood temper) : VillainFigure(recipe, temper)
{
    private const string PagePencil = "#C9A57A";
    private const string ArmColour = "#E9DEC6";

    /// <summary>Height of the upper lip. The mouth is the gap between two books; the pile above it rises for a roar.</summary>
    private const double UpperLip = -94;
    /// <summary>
    /// How far the upper part is lifted in an attack; Raised and Throat must both use it, or the
    /// mouth's dark inside no longer reaches the upper stack.
    /// </summary>
    private const double Roar = 22;
    /// <summary>
    /// Top of the upper stack: UpperLip less the heights in Above, -94 - (21 + 40 + 26) = -181. It
    /// is not computed, so change it whenever one of those heights changes.
    /// </summary>
    private const double Peak = -181;

    /// <summary>
    /// Left and Right are x positions, Height is the thickness and Tilt a turn in degrees around
    /// the middle of the lower edge.
    /// </summary>
    private sealed record Book(double Left, double Right, double Height, double Tilt, string Title = "");

    /// <summary>
    /// Listed from the ground up. The heights add up to 69, so the stack ends at y = -69 and leaves
    /// a gap of 25 below UpperLip.
    /// </summary>
    private static readonly Book[] Below = [
        new(-122, 118, 24, 0, "さんすう ドリル"), new(-104, 122, 21, .8, "かんじ 500"), new(-112, 100, 24, -.8, "どくしょ かんそう文")];

    private static readonly Book[] Above = [new(-92, 86, 21, -.6), new(-82, 78, 40, .6), new(-76, 70, 26, -.8)];

    /// <summary>
    /// Flag and date are put together here in their unraised place. Build draws them apart, since
    /// the date goes on as words.
    /// </summary>
    public override (OutlinePoint Middle, string Drawing) PrizedThing => ((34, Peak - 96), Flag() + Group(Date(), 32, Peak - 108));

    protected override void Build()
    {
        Joint("chest", null, 0, -66);
        // The throat goes on first, because both stacks must cover its edges.
        AddMoody("chest", Throat());
        Joint("base", null, 0, 0);
        Add("base", Pile(Below, 0, 0));
        double floor = 0;
        foreach (var (i, book) in Below.Index())
        {
            // The title sits halfway up its book and 16 left of the middle, away from the page
            // edges at the right. The first lands at x = (-122 + 118) / 2 - 16 = -18, y = -12;
            // then floor becomes -24 for the second. Colours[i] matches the cover because Pile
            // starts at colour 0 here, and it needs at least three colours.
            AddWords("base", Title(book.Title, Colours[i]), (book.Left + book.Right) / 2 - 16, floor - book.Height / 2, book.Tilt);
            floor -= book.Height;
        }
        Arm("n", (76, -150), (-58, 96), (40, 38), 8.5, ArmColour);
        // Starting at colour 3 carries on the palette where the three lower books stop.
        AddMoody("chest", Raised(Pile(Above, UpperLip, 3)));
        Eyes("chest", new(-44, 10, Peak + 50, 21) { Lid = "#9FB6CC", Brow = "#3E4A6A", BrowWidth = 10 }, Raised);
        AddMoody("chest", Raised(NoseAndTeeth()));
        Joint("head", "chest", 0, Peak);
        AddMoody("head", Raised(Snow() + Sheets() + (Temper == VillainMood.Dazed ? "" : Flag())));
        // The date must vanish in the same temper as the flag in the layer before it, or it would
        // hang in the air.
        AddWords("head", Temper == VillainMood.Dazed ? "" : Raised(Date()), 32, Peak - 108, moody: true);
        Arm("f", (-78, -146), (66, 58), (40, 38), 8.5, ArmColour, item: PencilInHand());
    }

    private string Raised(string drawing) => Temper == VillainMood.Attack ? Group(drawing, 0, -Roar) : drawing;

    private string Throat()
    {
        double lip = UpperLip - (Temper == VillainMood.Attack ? Roar : 0);
        // The lower edge at y = -50 lies behind the lower stack, which reaches up to -69, so no
        // chink shows between them. The tongue is clipped to this shape.
        var gap = RoundPolygon([(-78, -50), (-80, lip + 4), (66, lip + 2), (70, -50)], 5);
        return Paper.Cut(gap, VillainMouths.Dark, 2, Paper.NoLine)
            + Clip(gap, CommonParts.Oval(-14, -66, 44, Temper == VillainMood.Attack ? 22 : 9, "#D8695E"));
    }

    /// <summary>
    /// The lambda changes the captured floor, so the books must be visited once each and in order.
    /// From -94, the upper stack's floors are -94, -115 and -155. The remainder lets the colours
    /// start again when the palette is short.
    /// </summary>
    private string Pile(Book[] books, double floor, int firstColour) => Each(books, (book, i) =>
    {
        string drawing = Drawn(book, floor, Colours[(i + firstColour) % Colours.Length]);
        floor -= book.Height;
        return drawing;
    });

    private static string Drawn(Book book, double floor, string colour)
    {
        double top = floor - book.Height, right = book.Right, middle = (book.Left + right) / 2;
        // Cover and pages turn around the same point; with different ones the pages would slip out
        // of a tilted cover.
        var cover = RoundPolygon([(book.Left, top), (right, top), (right, floor), (book.Left, floor)], 4).Turn(book.Tilt, middle, floor);
        var pages = RoundPolygon([(right - 26, top + 3), (right + 1, top + 3), (right + 1, floor - 3), (right - 26, floor - 3)], 1.5).Turn(book.Tilt, middle, floor);
        // The cast comes before the division, so both are whole-number steps: a height of 21 gives
        // 18 / 4 = 4 lines, at 6, 10, 14 and 18 below the top.
        string lines = Pencil.Strands(Enumerable.Range(0, (int)(book.Height - 3) / 4).Select(i => top + 6 + i * 4).Select(y => new OutlinePoint[] { (right - 30, y), (right + 4, y) }), "#C9B49A", 1, .8);
        return Paper.Cut(cover, colour, shadow: (2.4, 2, .35), crayon: .28) + Paper.Cut(pages, "#FFF9EA", 0, PagePencil, .9, inside: lines);
    }

    private static string Title(string title, string colour) => Text.Write(title, 0, 5, 15, "#FFFDF4", weight: 800, outline: Darker(colour, .35), outlineWidth: 1.8);

    private string NoseAndTeeth()
    {
        double eyes = Peak + 50;
        // Teeth start 2 above the lip, taper from 19 to 15 wide and hang 11 below it. Their uneven
        // x values leave wide gaps after the second and third. Nothing is lifted here, as Build
        // raises the whole drawing.
        return Paper.Cut(Ellipse(-22, eyes + 20, 9, 7.6), "#E5A48E", 1.4, lineWidth: 1, shadow: (1.6, 1.2, .3)) + FaceMarks.Blush(46, eyes + 20, 10)
            + (Temper == VillainMood.Hurt ? VillainParts.Tears(50, eyes - 8) : "")
            + Each([-74, -53, -12, 30, 50], x => Xml($"""<path d="{RoundPolygon([(x, UpperLip - 2), (x + 19, UpperLip - 2), (x + 17, UpperLip + 11), (x + 2, UpperLip + 11)], 2)}" fill="#FFFDF4" stroke="#C9B49A"/>"""));
    }

    private static string Snow() => Paper.Cut(SmoothShape([(-92, 14, 1), (-70, -20), (-46, -34), (-30, -62), (2, -82), (30, -58), (44, -34), (72, -16), (86, 16, 1), (64, 6), (50, 24, 1),
        (34, 8), (14, 16, 1), (-4, 6), (-24, 22, 1), (-42, 6), (-62, 18, 1), (-76, 8)]).Move(0, Peak), "#F6F6F2", 2.2, "#B9C6D2", shadow: (2.6, 2, .35), crayon: .3);

    /// <summary>Loose sheets that slide down from the top of the pile.</summary>
    private static string Sheets()
    {
        (double X, double Y, double Turn)[] places = [(-58, 0, -24), (60, 2, 22), (-26, -28, -14), (30, -30, 16), (2, -52, 5)];
        return Each(places, p =>
        {
            double y = Peak + p.Y;
            // The sheet is turned while still centred on 0, 0 and moved afterwards; the other way
            // round it would swing away from its place.
            var sheet = RoundPolygon([(-26, -17), (26, -17), (26, 17), (-26, 17)], 2).Turn(p.Turn).Move(p.X, y);
            // The right end of a line sinks by .3 of the sheet's turn: 6.6 over a width of 60 for
            // a turn of 22.
            string lines = Pencil.Strands(((double[])[-8, 0, 8]).Select(q => new OutlinePoint[] { (p.X - 30, y + q), (p.X + 30, y + q + p.Turn * .3) }), "#9FC0D6", 1.5, .7);
            return Paper.Cut(sheet, "#FFFDF4", 1.6, PagePencil, inside: lines, shadow: (1.8, 1.4, .3));
        });
    }

    private string Date() => Text.Write(Label, 0, 7, 19, "#FFFDF4", outline: "#8E2B2B", outlineWidth: 2);

    private static string Flag()
    {
        // Drawn relative to the top of the stack and shifted by Peak below. The cloth's middle,
        // about (34, -107), is where Build writes the date, so move the two together.
        var flag = SmoothShape([(4, -124, 1), (34, -120), (66, -124, 1), (58, -108), (66, -92, 1), (34, -90), (4, -94, 1)]);
        return Group(PlainLines.Edged("M2 -60V-124", "#A8703F", 4.4, 8) + Paper.Cut(flag, Danger, shadow: (2, 1.6, .35), crayon: .25), 0, Peak);
    }

    /// <summary>
    /// Drawn upright with the point at the top, then turned and set 46 down the forearm, just past
    /// its length of 38.
    /// </summary>
    private static string PencilInHand() => Group(
        Paper.Cut(RoundBox(-7, -34, 14, 72, 2), Yellow, 1.7, inside: """<path d="M-2.4 -40V60M2.4 -40V60" stroke="#C9932A" stroke-width="1.4"/>""")
        + Paper.Cut(Polygon([(-7, -34), (7, -34), (0, -54)]), "#F3D6B0", 1.5, inside: """<path d="M-4 -46H4V-60H-4Z" fill="#3A3238"/>""")
        + Paper.Cut(RoundBox(-7, 34, 14, 12, 4), "#E58E9C", 1.5), 0, 46, turn: -124);
}
