using Rokkaku.Art.Faces;
using Rokkaku.Art.Puppets;

namespace Rokkaku.Art.Heads;

/// <summary>
/// A whole head around 0, 0: the parts behind the body (`Loose` ones, which swing, lie behind `Steady` ones), the layers in front, and
/// the outlines that cast its shadow.
/// </summary>
public sealed record Head(Strand[] Loose, string Steady, HeadLayer[] Layers, Outline[] Shapes)
{
    private const string Warmth = "#C9653F";

    public string Back => Each(Loose, strand => strand.Drawing) + Steady;

    public string Front => Each(Layers, layer => layer.Drawing);

    /// <summary>Draws a head; `floor` is the distance from its middle down to the ground.</summary>
    public static Head Draw(Recipe recipe, double floor)
    {
        DrawingState.GroundDepth = floor;
        var hair = Hair.Of(recipe.Hair.Kind, recipe.Hair.Colour, recipe.Hair.Accent);
        var hat = recipe.Extra is { } extra ? Hats.Of(extra.Kind, extra.Colour, extra.Accent) : new HeadPart();
        var beard = recipe.Beard is { } grown ? Beards.Of(grown.Kind, grown.Colour) : new Beard();
        var face = FaceShapes.Of(recipe.Face);
        HeadLayer[] layers = [
            new(Skin(recipe, face, beard)), new(Features(recipe, beard), Moody: true), new(hair.Front),
            new(Eyebrows.Of(recipe.Brows.Kind, recipe.Brows.Colour, recipe.Brows.Width), Moody: true), new(hat.Front), new(Drops(recipe), Moody: true)];
        Outline[] shapes = [.. hair.Shapes, face, .. hat.Shapes];
        return new(Together(hair.Loose.Concat(hat.Loose)), hair.Back + hat.Back, layers, beard.Shape is { } shape ? [.. shapes, shape] : shapes);
    }

    /// <summary>Joins strands with the same root, so that they swing as one: the hair tower and the nest on it.</summary>
    private static Strand[] Together(IEnumerable<Strand> strands) =>
        [.. strands.GroupBy(strand => strand.Root, (root, same) => new Strand(root, Each(same, strand => strand.Drawing)))];

    private static string Skin(Recipe recipe, Outline face, Beard beard)
    {
        string skin = recipe.Skin, flatBeard = beard.Shape is null ? beard.Below : "", fullBeard = beard.Shape is null ? "" : beard.Below;
        return Paper.Cut(face, skin, 1.6, lineWidth: 1.3, shadow: (2.2, 1.6, .3), warm: Warmth)
            + Paper.Cut(Ellipse(-36, 12, 8, 10, -12), skin, 1, lineWidth: 1.1, warm: Warmth)
            + Pencil.Line([(-39, 8), (-34, 8), (-33, 13), (-37, 16)], Mix(skin, "#B0483A", .5), 1.3, .8)
            + FaceMarks.Blush(-22, 24, 9.5) + Clip(face, FaceMarks.Blush(38, 23, 7.6) + FaceMarks.Of(recipe.Marks, skin) + flatBeard) + fullBeard;
    }

    private static string Features(Recipe recipe, Beard beard) => Eyes.Of(recipe.Eyes.Kind, recipe.Eyes.Colour, recipe.Skin)
        + Mouths.Of(recipe.Mouth, beard.MouthHeight) + beard.Above + Noses.Of(recipe.Nose, recipe.Skin)
        + (recipe.Glasses is { } glasses ? Glasses.Of(glasses.Kind, glasses.Colour, recipe.Mood) : "");

    private static string Drops(Recipe recipe) =>
        (recipe.Sweats ? FaceMarks.Sweat() : "") + (recipe.Marks.Contains(FaceMarks.Bubble) ? FaceMarks.NoseBubble() : "");
}
