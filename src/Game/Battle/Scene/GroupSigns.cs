using System.Globalization;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>
/// Marks the player's groups with a star that counts their pieces. Groups of a fever get it when they pop. There are no stars during the rush. A
/// group also gets none if a skill gives it a fixed damage, or if a villain's skill brings its popped pieces back.
/// </summary>
public sealed class GroupSigns : EngineBehaviour
{
    private const float Offset = 50, MaxStarX = 284;

    public PuzzleStage? Stage;

    /// <summary>
    /// The template of the star that marks a group. Its first label shows the number of pieces. Its part "Muscle" appears if skills add attack power
    /// to the group. For a fever's group, only the power that it would get outside the fever counts.
    /// </summary>
    public Template? StarTemplate;

    private readonly List<PieceCountStar> stars = [];

    protected override void LateUpdate()
    {
        if (Stage is not { } stage) return;
        for (var i = 0; i < stage.Combos.ComboPool.Count; i++)
        {
            if (i == stars.Count) stars.Add(MakeStar());
            var combo = stage.Combos.ComboPool[i];
            // While a skill changes a piece, it can hold the piece in a separate combo. That isn't a group of the player's, so it gets no star.
            var isHeldPiece = combo is { IsSpecialChange: true, IsCheckMatching: false };
            var isCounted = combo is { IsDone: false, IsFollowUpCombo: false, IsEnemyCombo: false } && !isHeldPiece && !stage.Rush.IsRushTime;
            var count = isCounted ? combo.BlockList.Count : 0;
            if (count != stars[i].Count) stars[i] = ShowStar(stars[i], combo, count);
        }
    }

    private PieceCountStar MakeStar()
    {
        var node = InstantiateTemplate(StarTemplate, Node) ?? new Node("Star", Node);
        node.SetActive(false);
        return new PieceCountStar(node, node.GetInChildren<Label>(true), node.FindByPath("Muscle"), 0);
    }

    private PieceCountStar ShowStar(PieceCountStar star, ComboData combo, int count)
    {
        star.StarNode.SetActive(false);
        if (count == 0) return star with { Count = 0 };
        if (star.Number is { } number) number.Text = count.ToString(CultureInfo.InvariantCulture);
        star.Muscle?.SetActive(Stage?.Damage.GetAddedPower(combo.IsSkillCombo, false) > 0);
        star.StarNode.SetActive(true);
        star.StarNode.WorldPosition = FindRightmostSpacePosition(combo) with { Z = star.StarNode.WorldPosition.Z };
        var at = star.StarNode.LocalPosition;
        star.StarNode.LocalPosition = at with { X = Math.Min(at.X + Offset, MaxStarX), Y = at.Y - Offset };
        return star with { Count = count };
    }

    // Returns the place of the group's rightmost space, or of the highest one if there are several. The star hangs at its lower right corner.
    private static Vector3 FindRightmostSpacePosition(ComboData combo)
    {
        var right = combo.BlockList[0].Node.WorldPosition;
        foreach (var space in combo.BlockList)
            if (space.Node.WorldPosition is var at && (at.X > right.X || (at.X == right.X && at.Y > right.Y))) right = at;
        return right;
    }

    private readonly record struct PieceCountStar(Node StarNode, Label? Number, Node? Muscle, int Count);
}
