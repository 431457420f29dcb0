using Rokkaku.Art.Bodies;
using Rokkaku.Art.Faces;
using Rokkaku.Art.Heads;
using Rokkaku.Art.Puppets;

namespace Rokkaku.Art.Scenery;

/// <summary>
/// Draws a large piece that several pieces have grown into: the same box, but larger, so that its character has space to cheer. Lines
/// and edges stay thin.
/// </summary>
public static class GrownPiece
{
    /// <summary>A piece as large as `side` x `side` usual ones, around 0, 0.</summary>
    public static string Draw(string name, int side)
    {
        var recipe = (CharacterData.Characters[name] with { Prop = null }).In("joy");
        var panel = Panels[recipe.Panel];
        double scale = side * 1.045, rim = 9 + 2 * side, badge = 12 + 3 * side;
        string frame = Mix(panel.Base, panel.Light, .2);
        Outline outer = Hexagon(scale, 10), inner = Hexagon((46 * scale - rim) / 46);
        Outline Room(params OutlinePoint[] points) => Polygon(points.Select(p => p * scale));
        string Shaded(double down) => Clip(inner, Light.Blur(
            Xml($"""<path d="{outer}{inner}" fill="{panel.Dark}" fill-rule="evenodd" transform="translate(0 {down})"/>"""),
            (-50 * scale, -50 * scale, 50 * scale, 52 * scale), 2.2));

        string rimLine = Xml($"""<path d="{inner}" fill="none" stroke="{Edge}" stroke-width="2.2"/>""");
        string box = Light.DropShadow(outer, 4, 4, .45, 2.6) + Paper.Cut(outer, frame, 3, lineWidth: 1.5, inset: 2)
            + Clip(inner, Light.Radial(0, -8, 52 * scale, [(0, Mix(panel.Light, "#FFFDF2", .9)), (.55, Mix(panel.Light, "#FFE9A8", .3)), (1, Mix(panel.Light, panel.Base, .4))],
                -50 * scale, -50 * scale, 100 * scale, 100 * scale) + Light.Rays(0, 6, 70 * scale, 16, "#FFFDF2", .5)) + Shaded(3) + rimLine;
        string front = Xml($"""<path d="{outer}{inner}" fill="{frame}" fill-rule="evenodd"/>""") + Pencil.Inside(outer, PencilOf(panel.Base), 1.5, 2, .7, 3) + rimLine;
        return box + Clip(Room((-60, -54), (60, -54), (60, -32), (39, -19), (39, 20), (0, 39), (-39, 20), (-39, -19), (-60, -32)), Cheering(recipe, side))
            + Clip(Room((-50, 4), (50, 4), (50, 50), (-50, 50)), Shaded(-2) + front)
            + Group(Paper.Cut(Ellipse(0, 0, badge), panel.Dark, 2.2, lineWidth: 1, shadow: (2, 1.6, .35)) + Signs.Of(panel.Sign, Edge, badge * 1.36), 33 * scale, 27 * scale);
    }

    /// <summary>The cheering character, arms in the air. Large hats make the character smaller.</summary>
    private static string Cheering(Recipe recipe, int side)
    {
        var build = BodyMeasures.Of(recipe.Build);
        var head = Head.Draw(recipe, CharacterFigure.Height(recipe)).Shapes;
        double wide = head.Max(s => s.Box.Width), tall = head.Max(s => -s.Box.Top), size = Math.Min(.54, Math.Min(60 / wide, 55 / tall)) * side;
        var pose = CharacterData.Movements.GetPose("happy");
        pose["y"] = 0;
        return Group(CharacterFigure.Draw(recipe, pose), 4 * side, 7 * side + (build.Leg + build.Torso + build.Neck + 36) * size, size);
    }
}
