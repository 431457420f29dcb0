using Rokkaku.Platform.Cameras;
using Rokkaku.Platform.Graphics;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Platform.Drawing;

/// <summary>
/// Draws the drawables that aren't on a canvas, in two passes for each camera. The first draws opaque meshes and figures, which hide what lies
/// behind them until the depth buffer is cleared for a canvas. The second draws everything except opaque meshes by sorting order, and from far to
/// near if that is equal. It draws opaque figures again, for their soft edges.
/// </summary>
internal sealed class NonCanvasRenderer(World world, DrawContext context)
{
    private readonly List<(Drawable Drawable, SortingGroup? Group, int GroupPlace)> drawables = [];
    private readonly List<((int Order, float Nearness, int Place, int, float, int) Key, Drawable Drawable)> visibleDrawables = [];
    private int knownTreeVersion = -1;
    private int nextVisibleIndex;

    /// <summary>Draws the solid things that a camera sees, and sorts everything that it sees for <see cref="DrawBelowOrder"/>.</summary>
    public void DrawSolidsAndSort(Camera camera)
    {
        RefreshDrawables();
        DrawSolids(camera);
        CollectVisibleDrawables(camera);
        nextVisibleIndex = 0;
    }

    /// <summary>Draws the sorted things whose sorting order is lower than the given one, except for those that an earlier call has drawn.</summary>
    public void DrawBelowOrder(int order)
    {
        while (nextVisibleIndex < visibleDrawables.Count && visibleDrawables[nextVisibleIndex].Key.Order < order)
            context.DrawSafely(visibleDrawables[nextVisibleIndex++].Drawable);
    }

    private void RefreshDrawables()
    {
        if (knownTreeVersion == world.TreeVersion) return;
        drawables.Clear();
        for (var i = 0; i < world.Roots.Count; i++) AddTree(world.Roots[i], null, 0);
        knownTreeVersion = world.TreeVersion;
    }

    private void AddTree(Node node, SortingGroup? group, int place)
    {
        if (!node.IsActive || node.Get<Canvas>() is not null) return;
        if (group is null && node.Get<SortingGroup>() is { IsActive: true } own) (group, place) = (own, drawables.Count);
        var components = node.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is Drawable { IsActive: true } drawable) drawables.Add((drawable, group, place));
        var children = node.Children;
        for (var i = 0; i < children.Count; i++) AddTree(children[i], group, place);
    }

    private void DrawSolids(Camera camera)
    {
        context.Batcher.DepthBufferUse = DepthUse.TestAndWrite;
        context.IsDrawingSolids = true;
        foreach (var (drawable, _, _) in drawables)
            if (drawable.CanBeSolid && camera.SeesLayer(drawable.Node.Layer)) context.DrawSafely(drawable);
        context.IsDrawingSolids = false;
        context.Batcher.DepthBufferUse = DepthUse.Test;
    }

    private void CollectVisibleDrawables(Camera camera)
    {
        visibleDrawables.Clear();
        Vector3 eye = camera.Node.WorldPosition, forward = camera.Node.Forward;
        for (var i = 0; i < drawables.Count; i++)
        {
            var (drawable, group, place) = drawables[i];
            if (!camera.SeesLayer(drawable.Node.Layer)) continue;
            var nearness = Vector3.Dot(eye - drawable.Node.WorldPosition, forward);
            visibleDrawables.Add((group is null ? (drawable.SortingOrder, nearness, i, 0, 0, i)
                : (group.SortingOrder, Vector3.Dot(eye - group.Node.WorldPosition, forward), place, drawable.SortingOrder, nearness, i), drawable));
        }
        visibleDrawables.Sort(static (a, b) => a.Key.CompareTo(b.Key));
    }
}
