using Rokkaku.Platform.Cameras;

namespace Rokkaku.Game.Characters;

/// <summary>
/// Turns pages that stand side by side. They follow the finger, and when it lifts, the nearest page slides into place. But a quick swipe turns to
/// the previous or next page, if there is one. The component that shows the pages must call Update in each frame, and place them by Offset.
/// </summary>
public sealed class FlickCtl
{
    private const float FLICK_SLIDE_SPEED = 6;
    private const float UnitsPerScreenWidth = 600, MaxTapDistance = 0.025f, MinSwipe = 0.05f;

    /// <summary>The speed from which the finger counts as fast, in widths of the camera's view per second.</summary>
    private const float MinSwipeSpeed = 0.6f;

    private readonly Camera cam;
    private readonly int maxPage;
    private readonly float pageWidth;
    private readonly Vector2[] touchmv = new Vector2[5];
    private int touchmi;
    private bool began, flick;
    private Vector2 prevPos;
    private float intr, ax, bx, touchStartX;
    private Vector3 offset;

    public FlickCtl(Camera cam, int maxPage, float pageWidth, IEnumerable<Node>? pages = null)
    {
        (this.cam, this.maxPage) = (cam, maxPage);
        this.pageWidth = pageWidth > 0 ? pageWidth : EngineConfig.ScreenInfo.VirtualGameMaxWidth;
        foreach (var page in pages ?? []) SetPointerDownTrigger(page);
    }

    public Vector3 Offset => offset;

    public int CurrentPage { get; private set; }

    /// <summary>The distance by which the current page is out of place; positive if it is too far to the right.</summary>
    public float CurrentXOdd => offset.X + pageWidth * CurrentPage;

    /// <summary>Whether the player is dragging the pages.</summary>
    public bool IsMoved { get; private set; }

    public bool IsInterpolating => intr > 0;

    public bool DisableFlick { get; set; }

    /// <summary>Touches that begin on this object move the pages, even if they begin on a button in it.</summary>
    public Node? DragArea { get; init; }

    /// <summary>Lets touches on an object, but not those on its buttons, move the pages.</summary>
    public void SetPointerDownTrigger(Node page) => page.GetOrAdd<EventTrigger>().Pressed += OnPointerDown;

    public void OnPointerDown(PointerEvent pointer) => began = true;

    /// <summary>Ends a drag, and lets the pages go back to their place.</summary>
    public void Cancel()
    {
        if (IsMoved) ChangeCurrentPage(CurrentPage, false);
        began = flick = IsMoved = false;
    }

    public void Reset(int page)
    {
        Cancel();
        ChangeCurrentPage(page, true);
    }

    public void ChangeCurrentPage(int page, bool immediate)
    {
        CurrentPage = page;
        intr = immediate ? 0 : 1;
        (ax, bx) = (offset.X, -pageWidth * page);
        if (immediate) offset.X = bx;
    }

    /// <summary>Follows the finger, or slides on to the current page. Returns true if this may have moved the pages.</summary>
    public bool Update()
    {
        began |= DragArea is not null && InputManager.IsInputBegan(0, true)
            && IsInSubtree(DragArea, World.Current.FindService<PointerSystem>()?.FindTouchableAt(InputManager.GetPosition(0)));
        var moved = intr <= 0 && FollowFinger();
        if (intr <= 0) return moved;
        intr = Math.Max(0, intr - Engine.GameDeltaTime * FLICK_SLIDE_SPEED);
        offset.X = ax + (bx - ax) * MathF.Sin((1 - intr) * MathF.PI / 2);
        return true;
    }

    private static bool IsInSubtree(Node ground, Node? touched)
    {
        while (touched is not null && touched != ground) touched = touched.Parent;
        return touched is not null;
    }

    private bool FollowFinger()
    {
        var isDown = !DisableFlick && InputManager.InputCount == 1 && !InputManager.IsInputEnded(0, true) && !InputManager.IsInputCanceled(0, true);
        if (!isDown)
        {
            EndTouch();
            return false;
        }
        var rect = cam.PixelRect;
        var at = (InputManager.GetPosition(0) - new Vector2(rect.X, rect.Y)) / new Vector2(rect.Z, rect.W);
        var moved = flick && Drag(at);
        if (!flick)
        {
            Array.Fill(touchmv, at);
            (flick, touchStartX) = (began, at.X);
        }
        prevPos = at;
        return moved;
    }

    private bool Drag(Vector2 at)
    {
        var step = at.X - prevPos.X;
        var isSlow = MathF.Abs(step) < MinSwipeSpeed * InputManager.GetDeltaTime(0);
        if (isSlow)
        {
            // Remembers the last places where the finger was slow: a swipe is measured from their average.
            touchmi = (touchmi + 1) % touchmv.Length;
            touchmv[touchmi] = at;
        }
        // A slow movement starts a drag only once it is long enough, because a finger that presses a button trembles.
        IsMoved |= !isSlow || MathF.Abs(at.X - touchStartX) >= MaxTapDistance;
        if (!IsMoved || step == 0) return false;
        offset.X += step * UnitsPerScreenWidth;
        return true;
    }

    private void EndTouch()
    {
        began = false;
        if (flick)
        {
            flick = false;
            var swipe = prevPos.X - touchmv.Average(p => p.X);
            ChangeCurrentPage(MathF.Abs(swipe) < MinSwipe ? FindNearestPage() : Math.Clamp(CurrentPage - MathF.Sign(swipe), 0, maxPage - 1), false);
        }
        IsMoved = false;
    }

    private int FindNearestPage() => Math.Clamp((int)MathF.Floor(-offset.X / pageWidth + 0.5f), 0, maxPage - 1);
}
