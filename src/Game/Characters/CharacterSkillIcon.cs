using Rokkaku.Game.Battle.Scene;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Collection;

namespace Rokkaku.Game.Characters;

/// <summary>
/// Shows what a skill reaches: on a small board, spaces light up from the middle outwards. If none light up, the owner's face is shown.
/// </summary>
public sealed class CharacterSkillIcon : EngineBehaviour
{
    private const int SpacesPerRow = SkillRangeIconSpaces.SpacesPerRow;
    private const float RangeCellSpacing = 24, DelayPerCell = 0.06f, RiseTime = 0.12f;

    /// <summary>The parent of the spaces of the small board. The first space lies at the parent's upper left corner.</summary>
    public Node? RangeCellParent;
    public Image? Face;

    private readonly Image?[] rangeCells = new Image?[SpacesPerRow * SpacesPerRow];
    private float time;

    /// <param name="unit">The owner of the skill.</param>
    /// <param name="level">The level of the skill; 0 for the present one.</param>
    public void Show(UnitInfo unit, int level = 0)
    {
        var reach = SkillRangeIconSpaces.FindLitSpaces(ResourceManager.ShapeDatabase, unit.SkillSet, unit.GetSkillData(level));
        for (var i = 0; i < rangeCells.Length; i++) SetRangeCellLit(i, reach.Contains(i), unit.UnitPanelColorType);
        Face?.Node.SetActive(reach.Count == 0);
        Face?.ShowPictureIfFound(unit.CharaIconName);
        Replay();
    }

    public void Replay() => time = 0;

    protected override void Update()
    {
        time += World.DeltaTime;
        for (var i = 0; i < rangeCells.Length; i++) rangeCells[i]?.Node.LocalScale = new Vector3(GetAnimatedCellScale(i));
    }

    private float GetAnimatedCellScale(int cell)
    {
        var way = Vector2.Distance(new(cell % SpacesPerRow, cell / SpacesPerRow), new((SpacesPerRow - 1) / 2f));
        return Math.Clamp((time - (way * DelayPerCell)) / RiseTime, 0, 1);
    }

    private void SetRangeCellLit(int cell, bool isLit, EPanelColor panel)
    {
        if (rangeCells[cell] is null && isLit) rangeCells[cell] = MakeCell(cell);
        rangeCells[cell]?.Node.SetActive(isLit);
        if (isLit) rangeCells[cell]!.ShowPictureIfFound("reach_cell_" + panel.ToString().ToLowerInvariant());
    }

    private Image MakeCell(int cell)
    {
        var node = new Node("Cell", RangeCellParent);
        var rect = node.GetOrAddRect();
        rect.AnchorMin = rect.AnchorMax = new Vector2(0, 1);
        rect.Size = new Vector2(30);
        rect.AnchoredPosition = new Vector2((cell % SpacesPerRow) + 0.5f, -(cell / SpacesPerRow) - 0.5f) * RangeCellSpacing;
        return node.Add<Image>();
    }
}
