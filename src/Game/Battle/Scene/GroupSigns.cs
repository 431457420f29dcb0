using System.Globalization;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>Marks each group that was found with a star, which shows the number of its pieces. The rush counts hits instead.</summary>
public sealed class GroupSigns : EngineBehaviour
{
    private const float Offset = 50, Edge = 284;

    public PuzzleStage? Stage;

    /// <summary>The template of a star. Its first label shows the number, and "Muscle" is visible while something raises the damage.</summary>
    public Template? Star;

    private readonly List<Sign> signs = [];

    protected override void LateUpdate()
    {
        if (Stage is not { } stage) return;
        for (var i = 0; i < stage.Combos.ComboList.Count; i++)
        {
            if (i == signs.Count) signs.Add(MakeSign());
            var combo = stage.Combos.ComboList[i];
            var count = combo is { IsDone: false, IsFollowUpCombo: false, IsEnemyCombo: false } && !stage.Rush.IsRushTime ? combo.BlockList.Count : 0;
            if (count != signs[i].Count) signs[i] = ShowSign(signs[i], combo, count);
        }
    }

    private Sign MakeSign()
    {
        var node = InstantiateTemplate(Star, Node) ?? new Node("Star", Node);
        node.SetActive(false);
        return new Sign(node, node.GetInChildren<Label>(true), node.Find("Muscle"), 0);
    }

    private Sign ShowSign(Sign sign, ComboData combo, int count)
    {
        sign.Star.SetActive(false);
        if (count == 0) return sign with { Count = 0 };
        if (sign.Number is { } number) number.Text = count.ToString(CultureInfo.InvariantCulture);
        sign.Muscle?.SetActive(Stage?.Score.GetAddedPower(combo.IsSkillCombo, false) > 0);
        sign.Star.SetActive(true);
        sign.Star.Position = FindUpperRight(combo) with { Z = sign.Star.Position.Z };
        var at = sign.Star.LocalPosition;
        sign.Star.LocalPosition = at with { X = Math.Min(at.X + Offset, Edge), Y = at.Y - Offset };
        return sign with { Count = count };
    }

    // Returns where the group reaches farthest to the right. The star hangs below that space, between two rows.
    private static Vector3 FindUpperRight(ComboData combo)
    {
        var right = combo.BlockList[0].Node.Position;
        foreach (var space in combo.BlockList)
            if (space.Node.Position is var at && (at.X > right.X || (at.X == right.X && at.Y > right.Y))) right = at;
        return right;
    }

    private readonly record struct Sign(Node Star, Label? Number, Node? Muscle, int Count);
}
