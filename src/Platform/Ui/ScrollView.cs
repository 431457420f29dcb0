namespace Rokkaku.Platform.Ui;

/// <summary>Scrolls content that is larger than the view. The player can drag the content, turn the mouse wheel or use a scroll bar.</summary>
public sealed class ScrollView : Component, IDragHandler, IScrollHandler
{
    private const float SpringBackSeconds = 0.1f, WheelStep = 60, MinSpeed = 60;

    /// <summary>How strongly scrolling slows down: the distance that is left is the speed divided by this.</summary>
    private const float Braking = 2;

    private Vector2 velocity;
    private bool isDragged, wasDraggedThisFrame;
    private float widthFromHiddenBar;
    private Vector2 lastContentPosition, lastViewSize;

    public Node? Content { get; set; }

    public bool IsHorizontal { get; set; }

    public bool IsVertical { get; set; } = true;

    /// <summary>The scroll bar; its value 1 is the top. If the content fits, the bar is hidden, and the view can take its space.</summary>
    public Slider? Bar { get; set; }

    /// <summary>Raised when the content has moved in the view, and when the size of the view has changed.</summary>
    public event Action? Scrolled;

    // Content that has nearly stopped doesn't count: its buttons are easy to hit.
    public bool IsMoving => velocity.Length() > MinSpeed;

    /// <summary>
    /// The position of the view on its content: 0 is the left or bottom end, 1 the right or top end. Beyond the ends, it can be below 0 or above 1.
    /// </summary>
    public Vector2 NormalizedPosition
    {
        get
        {
            var (low, high) = GetPositionLimits();
            var at = ContentPosition;
            return new Vector2(InverseLerp(at.X, high.X, low.X), InverseLerp(at.Y, high.Y, low.Y));
        }
        set
        {
            var (low, high) = GetPositionLimits();
            velocity = Vector2.Zero;
            ContentPosition = new Vector2(float.Lerp(high.X, low.X, value.X), float.Lerp(high.Y, low.Y, value.Y));
        }
    }

    private Vector2 ContentPosition
    {
        get => Content!.GetOrAddRect().AnchoredPosition;
        set => Content!.GetOrAddRect().AnchoredPosition = new Vector2(
            IsHorizontal ? value.X : ContentPosition.X, IsVertical ? value.Y : ContentPosition.Y);
    }

    /// <summary>
    /// Scrolls smoothly by multiples of the visible area: X to the right, Y down. If the content is still moving, adds to the remaining distance.
    /// </summary>
    public void ScrollByViews(Vector2 views)
    {
        var goal = ContentPosition + (velocity / Braking) + (new Vector2(-views.X, views.Y) * Node.GetOrAddRect().Size);
        velocity = (goal - OvershootAt(goal) - ContentPosition) * Braking;
    }

    public void OnBeginDrag(PointerEvent pointer) => (isDragged, velocity) = (true, Vector2.Zero);

    public void OnDrag(PointerEvent pointer)
    {
        if (Content is null) return;
        var step = pointer.Delta / GetInParents<Canvas>()!.RootCanvas.ScaleFactor;
        var beyond = OvershootAt(ContentPosition);
        // Beyond its end, the content follows the finger only half as far.
        if (beyond != Vector2.Zero) step *= 0.5f;
        ContentPosition += step;
        wasDraggedThisFrame = true;
    }

    public void OnEndDrag(PointerEvent pointer) => isDragged = false;

    public void OnScroll(float notches)
    {
        if (Content is null) return;
        velocity = Vector2.Zero;
        var step = IsVertical ? new Vector2(0, -notches * WheelStep) : new Vector2(notches * WheelStep, 0);
        ContentPosition += step;
        ContentPosition -= OvershootAt(ContentPosition);
    }

    /// <summary>
    /// Shows the bar if the content is taller than the view, and otherwise hides it. This can change the width of the view, so place the parts
    /// of the content afterwards.
    /// </summary>
    public void ShowBarIfNeeded()
    {
        if (Bar is not { } bar || Content is null) return;
        var (low, high) = GetPositionLimits();
        var isNeeded = high.Y - low.Y > 1;
        bar.Node.SetActive(isNeeded);
        if (isNeeded == (widthFromHiddenBar == 0)) return;
        var room = isNeeded ? -widthFromHiddenBar : GetBarSpace(bar.Node);
        if (room == 0) return;
        widthFromHiddenBar += room;
        var rect = Node.GetOrAddRect();
        rect.SizeDelta += new Vector2(room, 0);
        rect.AnchoredPosition += new Vector2(room * rect.Pivot.X, 0);
        Scrolled?.Invoke();
    }

    protected override void OnStarted()
    {
        if (Bar is { } bar)
            bar.Changed += share =>
            {
                if (Content is not null && MathF.Abs(share - NormalizedPosition.Y) > 0.001f)
                    NormalizedPosition = new Vector2(NormalizedPosition.X, share);
            };
    }

    protected override void LateUpdate()
    {
        // Doesn't raise Scrolled while the view is being destroyed: handlers that fill the content would no longer find its parts.
        if (Content is null || Node.IsDoomed) return;
        var seconds = World.RawDeltaTime;
        // A quick finger may pull and let go within the same frame.
        if (!isDragged && !wasDraggedThisFrame) ApplyInertia(seconds);
        else if (seconds > 0) velocity = Vector2.Lerp(velocity, (ContentPosition - lastContentPosition) / seconds, 0.5f);
        wasDraggedThisFrame = false;
        var viewSize = Node.GetOrAddRect().Size;
        if (ContentPosition != lastContentPosition || viewSize != lastViewSize) Scrolled?.Invoke();
        (lastContentPosition, lastViewSize) = (ContentPosition, viewSize);
        UpdateBar();
    }

    private void ApplyInertia(float seconds)
    {
        var beyond = OvershootAt(ContentPosition);
        if (beyond != Vector2.Zero)
        {
            velocity = Vector2.Zero;
            var rest = beyond * MathF.Pow(0.5f, seconds / (SpringBackSeconds / 2));
            ContentPosition -= beyond - (rest.Length() < 0.5f ? Vector2.Zero : rest);
            return;
        }
        // This formula gives the same distance for short and long frames.
        var slower = velocity * MathF.Exp(-Braking * seconds);
        ContentPosition += (velocity - slower) / Braking;
        velocity = slower.Length() < 1 ? Vector2.Zero : slower;
    }

    private void UpdateBar()
    {
        if (Bar is not { } bar) return;
        ShowBarIfNeeded();
        var (low, high) = GetPositionLimits();
        var seen = Node.GetOrAddRect().Size.Y;
        bar.HandleLengthFraction = seen / Math.Max(seen + high.Y - low.Y, 1);
        bar.NormalizedValue = Math.Clamp(NormalizedPosition.Y, 0, 1);
    }

    // Returns the width by which the view can grow while the bar is hidden.
    private float GetBarSpace(Node bar)
    {
        if (bar.Parent != Node.Parent) return 0;
        var end = Node.LocalPosition.X + Node.GetOrAddRect().LocalMax.X;
        return bar.LocalPosition.X + bar.GetOrAddRect().LocalMin.X < end ? 0 : bar.LocalPosition.X + bar.GetOrAddRect().LocalMax.X - end;
    }

    private Vector2 OvershootAt(Vector2 at)
    {
        var (low, high) = GetPositionLimits();
        var beyond = at - Vector2.Clamp(at, low, high);
        return new Vector2(IsHorizontal ? beyond.X : 0, IsVertical ? beyond.Y : 0);
    }

    /// <summary>Returns the lowest and highest positions at which the content can come to rest.</summary>
    private (Vector2 Low, Vector2 High) GetPositionLimits()
    {
        UiRect view = Node.GetOrAddRect(), content = Content!.GetOrAddRect();
        // The content's edges when its position is 0.
        Vector2 min = content.LocalMin * GetLocalScale(Content) + GetUnscrolledContentPosition(), max = min + content.Size * GetLocalScale(Content);
        var low = view.LocalMax - max;
        var high = view.LocalMin - min;
        // Content that fits stays at the top of a vertical list, and at the left of a horizontal one.
        if (high.Y < low.Y) high.Y = low.Y;
        if (low.X > high.X) low.X = high.X;
        return (low, high);
    }

    private Vector2 GetUnscrolledContentPosition()
    {
        var at = Content!.LocalPosition;
        return new Vector2(at.X, at.Y) - Content.GetOrAddRect().AnchoredPosition;
    }

    private static Vector2 GetLocalScale(Node node) => new(node.LocalScale.X, node.LocalScale.Y);

    private static float InverseLerp(float at, float from, float to) => MathF.Abs(to - from) < 0.01f ? 1 : (at - from) / (to - from);
}
