using Rokkaku.Platform.Cameras;

namespace Rokkaku.Platform.Ui;

/// <summary>
/// The root of a part of the UI. It fills the view of its camera. Without a camera it fills the window, and lies above all that cameras
/// show. A canvas inside another one can give its contents a place of their own in the drawing order.
/// </summary>
public sealed class Canvas : Component
{
    private Camera? camera;
    private (Vector2 Size, float Scale) fittedSizeAndScale;
    private Canvas? outerCanvas;
    private int knownTreeVersion = -1;
    private bool overridesSorting;

    public int SortingOrder { get; set; }

    /// <summary>Whether a canvas inside another one has its own place in the drawing order.</summary>
    public bool OverridesSorting
    {
        get => overridesSorting;
        set
        {
            overridesSorting = value;
            if (Node is not null) World.TreeVersion++;
        }
    }

    public float PlaneDistance { get; set; } = 100;

    public Camera? Camera
    {
        get => camera.OrNull();
        set => camera = value;
    }

    public bool IsRoot => OuterCanvas is null;

    public Canvas RootCanvas => OuterCanvas?.RootCanvas ?? this;

    /// <summary>The sorting order that applies: the canvas's own, or that of the canvas around it.</summary>
    public int EffectiveOrder => OuterCanvas is null || OverridesSorting ? SortingOrder : OuterCanvas.EffectiveOrder;

    private Canvas? OuterCanvas
    {
        get
        {
            if (knownTreeVersion == World.TreeVersion) return outerCanvas;
            knownTreeVersion = World.TreeVersion;
            return outerCanvas = Node.Parent?.GetInParents<Canvas>(true);
        }
    }

    /// <summary>Returns the frontmost touchable graphic at a pixel, or null.</summary>
    public static Graphic? Hit(World world, Vector2 screen)
    {
        var canvases = SortedCanvases.ForWorld(world).Canvases;
        for (var i = canvases.Count - 1; i >= 0; i--)
            if (canvases[i].Hit(canvases[i].Node, canvases[i].ScreenToWorld(screen), canvases[i].CoversPixel(screen)) is { } hit) return hit;
        return null;
    }

    /// <summary>
    /// Whether a pixel lies in the view of this canvas. The edges of the view count, too, because a mouse at the very top of the window is on its
    /// upper edge.
    /// </summary>
    public bool CoversPixel(Vector2 screen) => RootCanvas.Camera?.CoversPixel(screen) ?? true;

    /// <summary>Returns the world point under a pixel, in the plane of this canvas.</summary>
    public Vector3 ScreenToWorld(Vector2 screen)
    {
        var root = RootCanvas;
        if (root.Camera is { } eye)
            return eye.ScreenToWorld(new Vector3(screen, Vector3.Dot(Node.WorldPosition - eye.Node.WorldPosition, eye.Node.Forward)));
        var size = root.Node.GetOrAddRect().Size;
        return new Vector3((screen / World.Screen.Size - new Vector2(0.5f)) * size, Node.WorldPosition.Z);
    }

    /// <summary>Returns the pixel that shows a world point of this canvas.</summary>
    public Vector2 WorldToScreen(Vector3 world)
    {
        var root = RootCanvas;
        if (root.Camera?.WorldToScreen(world) is { } seen) return new Vector2(seen.X, seen.Y);
        return (new Vector2(world.X, world.Y) / root.Node.GetOrAddRect().Size + new Vector2(0.5f)) * World.Screen.Size;
    }

    /// <summary>Pixels of the screen for each unit of the canvas. Only meaningful for a canvas that isn't inside another one.</summary>
    public float ScaleFactor => Get<CanvasScaler>()?.ComputeScaleFactor(ViewPixelSize) ?? 1;

    private Vector2 ViewPixelSize => Camera?.PixelRect is { } rect ? new Vector2(rect.Z, rect.W) : World.Screen.Size;

    /// <summary>
    /// Fits a root canvas to the view of its camera, or without a camera to the window. An active canvas does so by itself in each frame, before
    /// it is drawn.
    /// </summary>
    public void Fit()
    {
        if (!IsRoot) return;
        var size = ViewPixelSize / ScaleFactor;
        var scale = 1f;
        if (Camera is { } eye)
        {
            Node.WorldPosition = eye.Node.WorldPosition + eye.Node.Forward * PlaneDistance;
            scale = GetViewWorldHeight(eye) / size.Y;
        }
        if (fittedSizeAndScale == (size, scale)) return;
        fittedSizeAndScale = (size, scale);
        var rect = Node.GetOrAddRect();
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = new Vector2(0.5f);
        rect.SizeDelta = size;
        Node.LocalScale = new Vector3(scale);
    }

    protected override void OnEnabled() => Fit();

    protected override void LateUpdate() => Fit();

    private float GetViewWorldHeight(Camera eye) =>
        eye.IsOrthographic ? eye.OrthographicSize * 2 : 2 * PlaneDistance * MathF.Tan(eye.FieldOfView * MathF.PI / 360);

    // Later graphics lie on earlier ones, so the search goes backwards. It ends at the first hit.
    private Graphic? Hit(Node node, Vector3 world, bool isSeen)
    {
        if (!node.IsActive || (node != Node && node.Get<Canvas>() is { OverridesSorting: true })) return null;
        if (node.LocalScale.X == 0 || node.LocalScale.Y == 0) return null;
        if (node.Get<CanvasGroup>() is { IsOn: true, IsTouchable: false }) return null;
        if (node.Get<Mask>() is { IsOn: true } && !node.GetOrAddRect().Contains(world)) return null;
        for (var i = node.Children.Count - 1; i >= 0; i--)
            if (Hit(node.Children[i], world, isSeen) is { } hit) return hit;
        return node.Get<Graphic>() is { IsOn: true, IsTouchable: true } own
            && (isSeen ? own.Contains(world) : own is TouchArea { CoversWindow: true }) ? own : null;
    }
}
