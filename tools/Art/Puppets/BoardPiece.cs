using Rokkaku.Art.Faces;
using Rokkaku.Art.Heads;

namespace Rokkaku.Art.Puppets;

/// <summary>
/// Draws a piece of the board: a character's face, cropped close, leaning out of a small hexagonal box. Without its shadow, it stays
/// within 98 x 98 units around 0, 0.
/// </summary>
public static class BoardPiece
{
    public const double Field = 98;
    private const double Inner = .84;

    /// <summary>Height above which a hat is pressed together until it fits under the ceiling.</summary>
    private const double Brow = -44;

    /// <summary>The part of the piece in which the rim lies in front of the character.</summary>
    private static Outline LowerHalf => Polygon([(-50, 13), (50, 13), (50, 50), (-50, 50)]);

    /// <summary>Draws a character's piece. `lit` is the strength of its glow, from 0 to 1: matched pieces glow.</summary>
    public static string Draw(Recipe recipe, string mood = "", double lit = 0, bool shadow = true)
    {
        var panel = Panels[recipe.Panel];
        Outline inner = Hexagon(Inner), belly = Ellipse(-3, 60, 34, 26);
        var head = SmallHead(recipe.In(mood));
        string Placed(string drawing) => Group(drawing, recipe.Crop.X, recipe.Crop.Y, recipe.Crop.Size);
        string body = Light.DropShadow(belly, -1, 1, .3) + Paper.Cut(belly, recipe.Dress.Colour, 1.4, lineWidth: 1);
        return (shadow ? Shadow() : "") + Box(panel, lit)
            + Clip(LeaningOut(-16), Placed(Light.DropShadow(head.Shapes, 2.6, 2, .4, 1.5) + head.Back))
                + Clip(LeaningOut(7), body + Placed(head.Front))
            + Clip(LowerHalf, Clip(inner, InnerShade(panel, inner, -1.2, 1.2)) + Frame(panel, inner, lit))
            + Paper.Cut(Ellipse(32, 30, 10.6), panel.Dark, 1.7, lineWidth: .9, shadow: (1.2, .9, .35)) + Group(Signs.Of(panel.Sign, "#FFF9EA", 14.4), 32, 30);
    }

    /// <summary>The box alone, for a piece without a character.</summary>
    public static string Box(Panel panel, double lit = 0)
    {
        var inner = Hexagon(Inner);
        return Window(panel, inner, lit) + Frame(panel, inner, lit) + Clip(inner, InnerShade(panel, inner, 2.4, 1.5));
    }

    /// <summary>
    /// A cream rim with stitches, and the panel's sign on cream paper. It marks the pieces of a character if an earlier one of the team has
    /// the same colour. It covers only the lower half, as hats need the upper one.
    /// </summary>
    public static string SecondRim(Panel panel)
    {
        const string Cream = "#FFF4DC";
        var cream = panel with { Base = Cream, Light = "#FFFDF2" };
        string seam = Xml($"""<path d="{Hexagon(.92)}" fill="none" stroke="{panel.Dark}" stroke-width="3" stroke-dasharray="5 6" stroke-linecap="round"/>""");
        return Clip(LowerHalf, Frame(cream, Hexagon(Inner), 0) + seam)
            + Paper.Cut(Ellipse(32, 30, 10.6), Cream, 1.7, lineWidth: .9, shadow: (1.2, .9, .35)) + Group(Signs.Of(panel.Sign, panel.Dark, 14.4), 32, 30);
    }

    public static string Shadow() => Light.DropShadow(Hexagon(), 2.6, 2.2, .42, 2.6);

    /// <summary>The shadow of a piece that the player holds high above the tray.</summary>
    public static string HeldShadow() => Light.DropShadow(Hexagon(), 17, 7, .55, 2, -3);

    /// <summary>The head as it is drawn on a piece, its hat pressed down to the height of the box.</summary>
    private static Head SmallHead(Recipe recipe) => LowHead(recipe, (46.3 + recipe.Crop.Y) / recipe.Crop.Size, true);

    /// <summary>Draws a head whose hat is pressed down to fit under a ceiling, which lies `room` above the face.</summary>
    internal static Head LowHead(Recipe recipe, double room, bool isSmall)
    {
        double ground = CharacterFigure.Height(recipe);
        DrawingState.IsBoardPiece = isSmall;
        try
        {
            double top = recipe.Extra?.Kind == "nightcap" ? 104 : 1 - Head.Draw(recipe, ground).Shapes.Min(shape => shape.Box.Top);
            DrawingState.Warp = LowHat(top, room);
            return Head.Draw(recipe, ground);
        }
        finally
        {
            (DrawingState.Warp, DrawingState.IsBoardPiece) = (null, false);
        }
    }

    private static Func<OutlinePoint, OutlinePoint> LowHat(double top, double room)
    {
        const double Side = 56, SidePressure = .4;
        double pressure = Math.Min(1, (room + Brow) / Math.Max(1, top + Brow));
        return spot => spot with
        {
            X = Math.Abs(spot.X) > Side ? Math.CopySign(Side + (Math.Abs(spot.X) - Side) * SidePressure, spot.X) : spot.X,
            Y = spot.Y < Brow ? Brow + (spot.Y - Brow) * pressure : spot.Y,
        };
    }

    /// <summary>The back of the box, with rays around the face.</summary>
    private static string Window(Panel panel, Outline inner, double lit)
    {
        string id = DrawingState.NewId("r");
        string rays = Repeat(12, i =>
        {
            var (from, to) = (Ray(i * 30 - 6), Ray(i * 30 + 9));
            return Xml($"M0 4L{from.X} {from.Y}L{to.X} {to.Y}Z");
        });
        string box = Paper.Cut(Hexagon(), lit == 0 ? panel.Base : Mix(panel.Base, panel.Light, .35), 2.6, lineWidth: 1.3, inset: 1.6, crayon: .3);
        return box + Light.DropShadow(inner, 0, .9, .5, 0, colour: panel.Dark)
            + Xml($"""<radialGradient id="{id}" cx=".5" cy=".42" r=".62"><stop offset="0" stop-color="{Mix(panel.Light, "#FFFDF2", .45 + .4 * lit)}"/>""")
            + Xml($"""<stop offset=".6" stop-color="{Mix(panel.Light, panel.Base, .12)}"/><stop offset="1" stop-color="{Mix(panel.Light, panel.Base, .62 - .4 * lit)}"/></radialGradient>""")
            + Paper.Flat(inner, $"url(#{id})") + Clip(inner, Xml($"""<path d="{rays}" fill="#FFFDF2" opacity="{.2 + .3 * lit}"/>"""));
    }

    private static OutlinePoint Ray(double angle)
    {
        var (sin, cos) = Math.SinCos(double.DegreesToRadians(angle));
        return new(70 * cos, 4 + 70 * sin);
    }

    private static string Frame(Panel panel, Outline inner, double lit)
    {
        string id = DrawingState.NewId("g"), colour = panel.Base;
        return Xml($"""<linearGradient id="{id}" gradientUnits="userSpaceOnUse" x1="0" y1="-46" x2="0" y2="46"><stop offset="0" stop-color="{Lighter(colour, .28 + .4 * lit)}"/>""")
            + Xml($"""<stop offset=".5" stop-color="{Mix(colour, panel.Light, .4 * lit)}"/><stop offset="1" stop-color="{Darker(colour, .14 * (1 - lit))}"/></linearGradient>""")
            + Xml($"""<path d="{Hexagon()}{inner}" fill="url(#{id})" fill-rule="evenodd"/>""")
            + Pencil.Inside(Hexagon(), PencilOf(colour), 1.2, 1.5, .7, 3) + Xml($"""<path d="{inner}" fill="none" stroke="{Edge}" stroke-width="1.5"/>""");
    }

    /// <summary>The shadow that the frame throws into the box.</summary>
    private static string InnerShade(Panel panel, Outline inner, double down, double blur) => Light.Blur(
        Xml($"""<path d="{Hexagon()}{inner}" fill="{panel.Dark}" fill-rule="evenodd" transform="translate(0 {down})"/>"""), (-50, -50, 50, 52), blur);

    /// <summary>
    /// The area in which the head is seen: above the box, and further down inside it. Below the height `shoulder` the frame hides the head.
    /// </summary>
    private static Outline LeaningOut(double shoulder) => Polygon([(-48.6, -48.6), (48.6, -48.6), (48.6, shoulder), (38.2, shoulder + 9), (38.2, 19.6), (0, 38.6),
        (-38.2, 19.6), (-38.2, shoulder + 9), (-48.6, shoulder)]);
}
