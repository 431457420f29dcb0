using Rokkaku.Platform.Ui;

namespace Rokkaku.Platform.Drawing;

/// <summary>The steps that draw one canvas, in tree order. They are cached until the tree changes.</summary>
internal sealed class CanvasDrawList(Canvas canvas)
{
    private readonly List<DrawStep> allSteps = [], solidSteps = [];
    private int knownTreeVersion = -1;

    internal enum StepKind { Draw, Group, EndGroup, Mask, EndMask }

    public List<DrawStep> AllSteps => allSteps;

    /// <summary>The steps for the first of two drawing passes. That pass draws only opaque figures and meshes.</summary>
    public List<DrawStep> SolidSteps => solidSteps;

    public void Refresh()
    {
        if (knownTreeVersion == canvas.World.TreeVersion) return;
        allSteps.Clear();
        solidSteps.Clear();
        AddTree(canvas.Node);
        // Set last: if AddTree throws, the next frame makes the list again. Half a list would leave masks open.
        knownTreeVersion = canvas.World.TreeVersion;
    }

    private void AddTree(Node node)
    {
        if (!node.IsActive || HasOwnDrawList(node)) return;
        var group = GetActiveComponent<CanvasGroup>(node);
        var mask = GetActiveComponent<Mask>(node);
        if (group is not null) AddOpeningStep(new DrawStep(StepKind.Group, group), out _);
        var shape = AddDrawablesOfNode(node, mask is not { ShowsPicture: false });
        var start = (All: 0, Solids: 0);
        if (mask is not null) AddOpeningStep(new DrawStep(StepKind.Mask, mask) { MaskShape = shape }, out start);
        var children = node.Children;
        for (var i = 0; i < children.Count; i++) AddTree(children[i]);
        if (mask is not null) AddClosingStep(StepKind.EndMask, mask, start);
        if (group is not null) AddClosingStep(StepKind.EndGroup, group, default);
    }

    private bool HasOwnDrawList(Node node) => node != canvas.Node && GetActiveComponent<Canvas>(node) is { OverridesSorting: true };

    private Drawable? AddDrawablesOfNode(Node node, bool areShown)
    {
        Drawable? first = null;
        var components = node.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is not Drawable { IsActive: true } drawable) continue;
            first ??= drawable;
            if (!areShown) continue;
            allSteps.Add(new DrawStep(StepKind.Draw, drawable));
            if (drawable.CanBeSolid) solidSteps.Add(new DrawStep(StepKind.Draw, drawable));
        }
        return first;
    }

    private void AddOpeningStep(DrawStep step, out (int All, int Solids) start)
    {
        start = (allSteps.Count, solidSteps.Count);
        allSteps.Add(step);
        solidSteps.Add(step);
    }

    // Adds the step that ends a group or a mask. A mask with no solid steps inside it is removed from the solid steps.
    private void AddClosingStep(StepKind kind, Component component, (int All, int Solids) start)
    {
        allSteps.Add(new DrawStep(kind, component));
        if (kind == StepKind.EndMask && solidSteps.Count == start.Solids + 1) solidSteps.RemoveAt(start.Solids);
        else solidSteps.Add(new DrawStep(kind, component));
    }

    private static T? GetActiveComponent<T>(Node node) where T : Component => node.Get<T>() is { IsActive: true } found ? found : null;
}
