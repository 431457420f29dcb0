using Rokkaku.Platform.Cameras;
using Rokkaku.Platform.Graphics;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Platform.Drawing;

/// <summary>Draws a world: first what each camera sees, then the canvases without a camera, which lie above everything else.</summary>
public sealed class WorldRenderer
{
    private readonly World world;
    private readonly DrawContext context;
    private readonly CanvasTreeRenderer canvasTreeRenderer;
    private readonly NonCanvasRenderer nonCanvasRenderer;
    private readonly List<Camera> cameras = [];
    private DirectionalLight? light;
    private int knownTreeVersion = -1;

    public WorldRenderer(World world, Device device)
    {
        this.world = world;
        context = new DrawContext(device);
        canvasTreeRenderer = new CanvasTreeRenderer(context);
        nonCanvasRenderer = new NonCanvasRenderer(world, context);
        world.Services[typeof(WorldRenderer)] = this;
        world.DrawRequested += Draw;
        world.Assets.ReleasedUnused += context.TextPainter.ReleaseUnused;
    }

    public DrawContext Context => context;

    /// <summary>Whether drawing is switched off, for example to get to a later frame quickly.</summary>
    public bool IsDisabled { get; set; }

    /// <summary>Draws the world. This happens in each frame by itself: call it only to draw once more, for example for a photograph.</summary>
    public void Draw()
    {
        if (IsDisabled) return;
        RefreshCamerasAndLight();
        var device = context.Device;
        context.BeginFrame();
        device.BeginFrame(world.Screen.Width, world.Screen.Height);
        device.Batcher.Light = light is { IsActive: true }
            ? new SceneLighting(light.Node.Forward, light.Colour, world.AmbientLight)
            : SceneLighting.AmbientOnly with { Ambient = world.AmbientLight };
        // Cameras that draw into a picture come first, as the window may show this picture.
        foreach (var camera in cameras)
            if (camera is { IsActive: true, OutputPicture.Target: { } target })
            {
                device.Target = target;
                Draw(camera);
            }
        device.Target = null;
        device.Clear(Colour.Black);
        foreach (var camera in cameras)
            if (camera is { IsActive: true, OutputPicture: null }) Draw(camera);
        DrawOverlays();
        device.Batcher.Flush();
    }

    // The cameras and the light are cached until the tree changes: in most frames things only move.
    private void RefreshCamerasAndLight()
    {
        if (knownTreeVersion == world.TreeVersion) return;
        light = world.Find<DirectionalLight>();
        cameras.Clear();
        world.FindComponentsInto(cameras);
        // An insertion sort, as there are few cameras. It doesn't swap those with the same order.
        for (var i = 1; i < cameras.Count; i++)
            for (var at = i; at > 0 && cameras[at].Order < cameras[at - 1].Order; at--)
                (cameras[at], cameras[at - 1]) = (cameras[at - 1], cameras[at]);
        knownTreeVersion = world.TreeVersion;
    }

    private void Draw(Camera camera)
    {
        var before = context.Batcher.FrameQuadCount;
        var rect = camera.PixelRect;
        var batcher = context.Batcher;
        batcher.Viewport = new Rect(rect.X, rect.Y, rect.Z, rect.W);
        batcher.ViewProjection = camera.ViewProjection;
        context.CameraDirection = camera.Node.Forward;
        if (camera.Background is { } colour) context.Device.Clear(colour);
        else context.Device.ClearDepth();
        nonCanvasRenderer.DrawSolidsAndSort(camera);
        foreach (var canvas in SortedCanvases.ForWorld(world).Canvases)
        {
            // The camera sees a canvas if it sees the layer of the root canvas. The layers of the nodes below don't matter.
            if (canvas.RootCanvas.Camera != camera || !canvas.IsActive || !camera.SeesLayer(canvas.RootCanvas.Node.Layer)) continue;
            // Things outside of canvases are drawn before this canvas if their order is lower, else after it. Opaque meshes have been drawn already.
            nonCanvasRenderer.DrawBelowOrder(canvas.EffectiveOrder);
            context.Device.ClearDepth();
            canvasTreeRenderer.Draw(canvas);
        }
        nonCanvasRenderer.DrawBelowOrder(int.MaxValue);
        camera.DrawnQuadCount = context.Batcher.FrameQuadCount - before;
    }

    private void DrawOverlays()
    {
        const float canvasDepthRange = 5000;
        context.Batcher.Viewport = new Rect(0, 0, world.Screen.Width, world.Screen.Height);
        context.CameraDirection = Vector3.UnitZ;
        foreach (var canvas in SortedCanvases.ForWorld(world).Canvases)
        {
            if (canvas.RootCanvas.Camera is not null || !canvas.IsActive) continue;
            var size = canvas.RootCanvas.Node.GetOrAddRect().Size;
            context.Batcher.ViewProjection = Matrix4x4.CreateOrthographicOffCenterLeftHanded(
                -size.X / 2, size.X / 2, -size.Y / 2, size.Y / 2, -canvasDepthRange, canvasDepthRange);
            context.Device.ClearDepth();
            canvasTreeRenderer.Draw(canvas);
        }
    }
}
