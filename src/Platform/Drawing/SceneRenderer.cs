/*
 * Draws a frame whenever the world raises its Drawing event or Draw is called. Refresh first
 * brings the cached lists of cameras, canvases and drawables outside canvases up to date. Each
 * active camera then draws solids with depth, sorts the rest into a list that is refilled per
 * camera, and merges that list with its canvases by order. Canvases without a camera come last, on
 * top. All steps share one painter, whose camera, viewport, direction and depth state must be set
 * before anything is drawn with it.
 */
using System.Numerics;
using Rokkaku.Platform.Cameras;
using Rokkaku.Platform.Graphics;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Platform.Drawing;

/// <summary>Draws a world: its cameras in their order, each with what it sees and its canvases, then the canvases above all cameras.</summary>
public sealed class SceneRenderer
{
    private readonly World world;
    private readonly Painter painter;
    private readonly CanvasRenderer canvasRenderer;
    private readonly List<(Drawable Drawable, float Distance)> seen = [];
    private List<Drawable> loose = [];
    private List<Camera> cameras = [];
    private List<Canvas> canvases = [];
    /// <summary>
    /// The tree version that the three cached lists were built for.
    /// </summary>
    private int knownTree = -1;

    public SceneRenderer(World world, Device device)
    {
        this.world = world;
        painter = new Painter(device);
        canvasRenderer = new CanvasRenderer(painter);
        world.Drawing += Draw;
    }

    public Painter Painter => painter;

    /// <summary>Draws the world once more, for instance into a target.</summary>
    public void Draw()
    {
        Refresh();
        var device = painter.Device;
        device.Begin(world.Screen.Width, world.Screen.Height);
        device.Clear(Colour.Black);
        device.Batcher.Light = device.Batcher.Light with { Ambient = world.AmbientLight };
        foreach (var camera in cameras)
            if (camera.IsActive) Draw(camera);
        DrawOverlays();
        device.Batcher.Flush();
    }

    // Lists are kept until the tree changes: most frames only move what is there.
    private void Refresh()
    {
        if (knownTree == world.TreeVersion) return;
        knownTree = world.TreeVersion;
        cameras = [.. world.FindAll<Camera>().OrderBy(static c => c.Order)];
        canvases = Canvas.InOrder(world);
        loose = world.FindAll<Drawable>();
        // Drawables below a canvas are left to the canvas renderer; keeping them here would draw
        // them twice.
        loose.RemoveAll(static d => d.GetInParents<Canvas>(true) is not null);
    }

    private void Draw(Camera camera)
    {
        var rect = camera.PixelRect;
        var batcher = painter.Batcher;
        batcher.Viewport = new Rect(rect.X, rect.Y, rect.Z, rect.W);
        batcher.Camera = camera.ViewProjection;
        painter.Forward = camera.Node.Forward;
        // Without a background colour only the depth is cleared, so what earlier cameras drew
        // stays visible behind this one.
        if (camera.Background is { } colour) painter.Device.Clear(colour);
        else painter.Device.ClearDepth();
        DrawSolids(camera);
        CollectSeen(camera);
        var next = 0;
        // Merges two sorted sequences, with next as the place in the loose one. With loose orders
        // 0, 3 and 5 and a canvas of order 3, 0 is drawn, then the canvas, then 3 and 5.
        foreach (var canvas in canvases)
        {
            if (canvas.RootCanvas.Camera != camera || !canvas.IsActive) continue;
            // Loose things of a lower order lie behind the canvas, the rest before it.
            while (next < seen.Count && seen[next].Drawable.SortingOrder < canvas.EffectiveOrder) seen[next++].Drawable.Draw(painter);
            // Keeps solids from hiding parts of the canvas. Loose things drawn after it are no
            // longer hidden by those solids either.
            painter.Device.ClearDepth();
            canvasRenderer.Draw(canvas, camera.CullingMask);
        }
        while (next < seen.Count) seen[next++].Drawable.Draw(painter);
    }

    private void DrawSolids(Camera camera)
    {
        painter.Batcher.Depth = DepthUse.TestAndWrite;
        painter.IsDrawingSolids = true;
        foreach (var drawable in loose)
            if (drawable.IsActive && drawable.IsSolid && camera.Sees(drawable.Node.Layer)) drawable.Draw(painter);
        // From here on, things are still hidden by solids but leave no depth themselves, so their
        // drawing order decides what covers what.
        painter.Batcher.Depth = DepthUse.Test;
        painter.IsDrawingSolids = false;
    }

    /// <summary>
    /// Solids with soft edges are collected too, and so are drawn a second time. The distance is
    /// measured along the camera's direction, not straight to the eye, so things in a plane
    /// parallel to the screen count as equally far.
    /// </summary>
    private void CollectSeen(Camera camera)
    {
        seen.Clear();
        Vector3 eye = camera.Node.Position, forward = camera.Node.Forward;
        foreach (var drawable in loose)
            if (drawable.IsActive && (!drawable.IsSolid || drawable.HasSoftEdges) && camera.Sees(drawable.Node.Layer)) seen.Add((drawable, Vector3.Dot(drawable.Node.Position - eye, forward)));
        // Insertion keeps equals in tree order, and is quick for what was in order in the last frame too.
        for (var i = 1; i < seen.Count; i++)
        {
            var item = seen[i];
            var at = i;
            for (; at > 0 && IsBefore(item, seen[at - 1]); at--) seen[at] = seen[at - 1];
            seen[at] = item;
        }
    }

    /// <summary>
    /// Lower orders come first, and within one order the farther thing: distance 10 before 4. Both
    /// comparisons are strict, which is what lets the insertion leave equals in place.
    /// </summary>
    private static bool IsBefore((Drawable Drawable, float Distance) a, (Drawable Drawable, float Distance) b) =>
        a.Drawable.SortingOrder != b.Drawable.SortingOrder ? a.Drawable.SortingOrder < b.Drawable.SortingOrder : a.Distance > b.Distance;

    private void DrawOverlays()
    {
        const float depth = 5000;
        painter.Batcher.Viewport = new Rect(0, 0, world.Screen.Width, world.Screen.Height);
        painter.Forward = Vector3.UnitZ;
        foreach (var canvas in canvases)
        {
            if (canvas.RootCanvas.Camera is not null || !canvas.IsActive) continue;
            var size = canvas.RootCanvas.Node.UseRect().Size;
            // The origin is the middle of the screen, and one unit is one unit of the root canvas:
            // a width of 1920 spans -960 to 960. Content beyond 5000 units in depth either way is
            // cut off.
            painter.Batcher.Camera = Matrix4x4.CreateOrthographicOffCenterLeftHanded(-size.X / 2, size.X / 2, -size.Y / 2, size.Y / 2, -depth, depth);
            painter.Device.ClearDepth();
            // A mask of -1 has all bits set, so no layer is left out.
            canvasRenderer.Draw(canvas, -1);
        }
    }
}
