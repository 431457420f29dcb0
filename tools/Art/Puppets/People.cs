using Rokkaku.Art.Bodies;
using Rokkaku.Art.Faces;
using Rokkaku.Art.Heads;
using Rokkaku.Platform.Figures;

namespace Rokkaku.Art.Puppets;

/// <summary>Draws characters who do something.</summary>
public static class People
{
    /// <summary>
    /// Draws a character at the best moment of a movement, or in the usual stance changed by `angles`. `prop: false` leaves the hands free.
    /// </summary>
    public static string Actor(string name, string mood = "", string movement = "", bool prop = true, Dictionary<string, float>? angles = null,
        bool isMirrored = false)
    {
        var recipe = Posed(name, prop, angles);
        return CharacterFigure.Draw(recipe.In(mood), movement == "" ? null : CharacterData.Movements.GetPose(movement, null, recipe.Stance), isMirrored);
    }

    public static string Actor(string name, string mood, FigurePose pose) => CharacterFigure.Draw(CharacterData.Characters[name].In(mood), pose);

    /// <summary>A character who stands on the floor at (x, y), with a shadow.</summary>
    public static string Standing(string name, double x, double y, double size = 1, bool flip = false, string mood = "", string movement = "",
        bool prop = true, Dictionary<string, float>? angles = null) =>
        Light.FloorShade(x, y + 2, 46 * size * Math.Sqrt(BodyMeasures.Of(CharacterData.Characters[name].Build).Width))
        + Group(Actor(name, mood, movement, prop, angles, flip), x, y, (flip ? -size : size, size));

    /// <summary>A character's head and shoulders, the face around 0, 0. With a `ceiling`, hats are pressed down to fit under it.</summary>
    public static string Shoulders(string name, string mood = "", double? ceiling = null) =>
        Shoulders(CharacterData.Characters[name].In(mood), ceiling);

    public static string Shoulders(Recipe recipe, double? ceiling = null)
    {
        var build = BodyMeasures.Of(recipe.Build);
        var head = ceiling is { } room ? BoardPiece.LowHead(recipe, room, recipe.Extra?.Kind is "captain" or "tophat") : Head.Draw(recipe, CharacterFigure.Height(recipe));
        double size = build.Width < 1 ? 1.25 : 1.1;
        var outfit = Clothes.Dress(recipe.Dress.Kind, recipe.Dress.Colour, recipe.Dress.Accent, recipe.Skin, build);
        return Light.DropShadow(head.Shapes, 4, 4, .4) + head.Back + Group(outfit.Chest + outfit.Words?.InPlace + outfit.Over, -2, 24 + build.Torso * size, size) + head.Front;
    }

    /// <summary>A character who looks over the upper edge (y = 0) of a window: the head behind the window, and the hands in front of it.</summary>
    public static (string Behind, string Before) Peeping(string name, string mood = "") => Peeping(CharacterData.Characters[name].In(mood));

    public static (string Behind, string Before) Peeping(Recipe recipe)
    {
        var head = Head.Draw(recipe, CharacterFigure.Height(recipe));
        return (Group(Light.DropShadow(head.Shapes, 5, 5, .4) + head.Back + head.Front, 0, -70, 1.16),
            Each([-1, 1], side => Group(Fist(recipe), side * 78, -27, (-1.08 * side, 1.08))));
    }

    /// <summary>
    /// Moko's hands at the edge of a window. One holds on to it, the other wears his hand puppet: the sheep says what he finds hard to say.
    /// </summary>
    public static string HandsWithSheep()
    {
        var sleeve = Paper.Cut(SoftStrip(34, 15, 16).Move(0, -26), "#F4F1E6", 1.8, "#C9B49A", shadow: (2, 2, .35), inside: Pencil.Stripes((-18, -20, 18, 20), "#8FB4D2", 4, 3, .8));
        return Group(Fist(CharacterData.Characters["moko"]), -82, -27, 1.08)
            + Group(sleeve + Group(Props.Of("puppet"), 0, -22, 1.3), 104, -34, turn: 6);
    }

    /// <summary>A hand that holds on to an edge.</summary>
    public static string Fist(Recipe recipe)
    {
        var palm = SmoothShape([(-13, 2), (-12, -10), (-4, -14), (6, -13), (13, -8), (13, 3), (6, 13), (-7, 12)]);
        return Paper.Cut(palm, recipe.Skin, 2, lineWidth: 1.2, warm: "#C9653F", shadow: (2.4, 2, .38))
            + Each([-4, 4], x => Pencil.Line([(x, 12), (x + .6, 2)], "#C07A54", 1.7, .8));
    }

    /// <summary>A character in the air with a toy mallet, which has just come down at the right.</summary>
    public static string WithMallet(string name)
    {
        var leap = new Dictionary<string, float>
        {
            ["armU_f"] = -72,
            ["armL_f"] = -22,
            ["armU_n"] = -70,
            ["armL_n"] = -22,
            ["chest"] = 10,
            ["head"] = -13,
            ["legU_n"] = 52,
            ["legL_n"] = 34,
            ["legU_f"] = -34,
            ["legL_f"] = 66,
        };
        return CharacterFigure.Draw((Posed(name, false, leap) with { Prop = new("hammer", "f", 92, 1.06f) }).In("joy"));
    }

    private static Recipe Posed(string name, bool prop, Dictionary<string, float>? angles)
    {
        var recipe = CharacterData.Characters[name];
        var stance = new Dictionary<string, float>(recipe.Stance);
        foreach (var (joint, angle) in angles ?? []) stance[joint] = angle;
        return recipe with { Stance = stance, Prop = prop ? recipe.Prop : null };
    }
}
