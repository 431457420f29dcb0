/*
 * Checks which spaces of the small board in a skill's range icon are lit, by the icon's kind and
 * its two shapes.
 */
using Rokkaku.Rules.Battle;

namespace Rokkaku.Rules.Tests.Collection;

public class SkillRangeIconSpacesTests
{
    // Shape 2 overlaps shape 1. Shape 3 leaves the board on both sides.
    private const string Shapes = """
        [{"ShapeId": 1, "List": [{"x": 0, "y": 0}, {"x": 1, "y": 0}]},
         {"ShapeId": 2, "List": [{"x": 1, "y": 0}, {"x": 5, "y": 5}]},
         {"ShapeId": 3, "List": [{"x": -1, "y": 1}, {"x": 6, "y": 0}, {"x": 2, "y": 1}]}]
        """;

    /// <summary>
    /// A space's number is 6 * y + x: (5, 5) gives 35 and (2, 1) gives 8. Without the check of the
    /// edges, (-1, 1) would light 5 and (6, 0) would light 6. The shared space (1, 0) counts once,
    /// and the unknown shape 99 adds nothing.
    /// </summary>
    [Theory]
    [InlineData(ESkillRangeIcon.ShapeA, 1, 2, new[] { 0, 1 })]
    [InlineData(ESkillRangeIcon.ShapeA_B, 1, 2, new[] { 0, 1, 35 })]
    [InlineData(ESkillRangeIcon.ShapeA_B, 1, 99, new[] { 0, 1 })]
    [InlineData(ESkillRangeIcon.ShapeA, 3, 0, new[] { 8 })]
    [InlineData(ESkillRangeIcon.NullIcon, 1, 2, new int[0])]
    public void LightsTheSpacesOfItsShapes(ESkillRangeIcon kind, int a, int b, int[] lit)
    {
        var shapes = new ShapeDatabase();
        shapes.SetupList(Shapes);
        var reach = SkillRangeIconSpaces.FindLitSpaces(shapes, new SkillSet { SkillRangeIconId = kind }, new SkillData { ShapeIdA = a, ShapeIdB = b });
        Assert.Equal(lit, reach.Order());
    }
}
