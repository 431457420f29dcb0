using Rokkaku.Rules.Battle;

namespace Rokkaku.Rules.Collection;

/// <summary>
/// Finds the spaces that light up in the small picture of the board that explains a skill. They are numbered row by row from the upper left.
/// </summary>
public static class SkillRangeIconSpaces
{
    public const int SpacesPerRow = 6;

    /// <summary>The spaces that light up as an example for a skill that reaches random spaces.</summary>
    private static readonly int[] ScatteredSpaces = [1, 5, 8, 15, 18, 22, 25, 34];

    public static HashSet<int> FindLitSpaces(ShapeDatabase shapes, SkillSet? skill, SkillData row) => skill?.SkillRangeIconId switch
    {
        ESkillRangeIcon.ShapeA => Union(shapes, row.ShapeIdA),
        ESkillRangeIcon.ShapeA_B => Union(shapes, row.ShapeIdA, row.ShapeIdB),
        ESkillRangeIcon.ShapeA_B_C_D => Union(shapes, row.ShapeIdA, row.ShapeIdB, row.ShapeIdC, row.ShapeIdD),
        ESkillRangeIcon.All => [.. Enumerable.Range(0, SpacesPerRow * SpacesPerRow)],
        ESkillRangeIcon.Random => [.. ScatteredSpaces],
        _ => [],
    };

    private static HashSet<int> Union(ShapeDatabase shapes, params int[] ids) =>
    [
        .. ids.SelectMany(id => shapes.GetShape(id)?.List ?? [])
            .Where(at => at is { x: >= 0 and < SpacesPerRow, y: >= 0 and < SpacesPerRow }).Select(at => at.x + (at.y * SpacesPerRow)),
    ];
}
