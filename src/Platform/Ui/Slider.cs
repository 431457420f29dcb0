namespace Rokkaku.Platform.Ui;

/// <summary>A handle that is moved along a line. It raises an event for every change, also for those that code makes.</summary>
public sealed class Slider : Selectable, IDragHandler
{
    private float value, handleLengthFraction;

    /// <summary>Where the finger holds the handle: the distance from the handle's start, as a fraction of the slider's length.</summary>
    private float gripOffset;

    public float Min { get; set; }

    public float Max { get; set; } = 1;

    public bool IsWhole { get; set; }

    public bool IsVertical { get; set; }

    /// <summary>The node that is moved along the slider's rectangle.</summary>
    public Node? HandleNode { get; set; }

    /// <summary>How much of the slider's length the handle covers, from 0 to 1, for scroll bars. With 0 the handle keeps its own size.</summary>
    public float HandleLengthFraction
    {
        get => handleLengthFraction;
        set
        {
            if (MathF.Abs(value - handleLengthFraction) < 0.001f) return;
            handleLengthFraction = value;
            PlaceHandle();
        }
    }

    /// <summary>The node that is stretched from the start of the line to the handle.</summary>
    public Node? FillNode { get; set; }

    public event Action<float>? Changed;

    public event Action? Released;

    public float Value
    {
        get => value;
        set
        {
            var wanted = Math.Clamp(IsWhole ? MathF.Round(value) : value, Min, Max);
            if (wanted == this.value) return;
            this.value = wanted;
            PlaceHandle();
            Changed?.Invoke(wanted);
        }
    }

    public float NormalizedValue
    {
        get => Max > Min ? (value - Min) / (Max - Min) : 0;
        set => Value = Min + value * (Max - Min);
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        var (at, start) = (GetFractionAt(pointer), NormalizedValue * (1 - handleLengthFraction));
        // If the finger presses beside the handle, it then holds the handle by its middle.
        gripOffset = at >= start && at <= start + handleLengthFraction ? at - start : handleLengthFraction / 2;
        FollowPointer(pointer);
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        base.OnPointerUp(pointer);
        Released?.Invoke();
    }

    public void OnBeginDrag(PointerEvent pointer) => FollowPointer(pointer);

    public void OnDrag(PointerEvent pointer) => FollowPointer(pointer);

    public void OnEndDrag(PointerEvent pointer) { }

    protected override void OnStarted() => PlaceHandle();

    private void FollowPointer(PointerEvent pointer)
    {
        if (IsInteractable() && handleLengthFraction < 1)
            NormalizedValue = Math.Clamp((GetFractionAt(pointer) - gripOffset) / (1 - handleLengthFraction), 0, 1);
    }

    private float GetFractionAt(PointerEvent pointer)
    {
        if (GetInParents<Canvas>() is not { } canvas || Node.Rect is not { } rect) return 0;
        var local = Node.ToLocal(canvas.ScreenToWorld(pointer.Position));
        return IsVertical ? (local.Y - rect.LocalMin.Y) / rect.Size.Y : (local.X - rect.LocalMin.X) / rect.Size.X;
    }

    private void PlaceHandle()
    {
        if (HandleNode?.GetOrAddRect() is { } handle)
        {
            var start = NormalizedValue * (1 - handleLengthFraction);
            handle.AnchorMin = GetAnchorAt(start);
            handle.AnchorMax = GetAnchorAt(start + handleLengthFraction);
            handle.AnchoredPosition = Vector2.Zero;
        }
        if (FillNode?.GetOrAddRect() is { } fill)
            fill.AnchorMax = IsVertical ? fill.AnchorMax with { Y = NormalizedValue } : fill.AnchorMax with { X = NormalizedValue };
    }

    private Vector2 GetAnchorAt(float share) => IsVertical ? new Vector2(0.5f, share) : new Vector2(share, 0.5f);
}
