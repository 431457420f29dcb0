namespace Rokkaku.Game.Stickers;

/// <summary>
/// Turns and scales a sticker with a line that the player moves: the line between two fingers, or the one from the sticker's middle to the finger
/// on its handle.
/// </summary>
internal sealed class RotateScaleGesture
{
    /// <summary>The scale at which a sticker from the album is put on a board.</summary>
    public const float DefaultStickerScale = 1.5f;

    private const float MinScale = 0.75f * DefaultStickerScale, MaxScale = 1.75f * DefaultStickerScale, DegreesPerRadian = 180 / MathF.PI;

    private PointerEvent? pointerOnHandle;
    private (Vector2 Line, float Size, float Angle)? start;
    private Vector2 lastLine;

    /// <summary>
    /// Whether the gesture is going on. With two fingers, it lasts until all are lifted, so that lifting the last one doesn't count as a tap.
    /// </summary>
    public bool IsOn { get; private set; }

    public void GrabHandle(StickerIcon? icon, PointerEvent pointer)
    {
        pointerOnHandle = icon is null ? null : pointer;
        start = null;
    }

    public void ReleaseHandle() => (pointerOnHandle, start, IsOn) = (null, null, false);

    /// <summary>
    /// Turns and scales the sticker as the player moves two fingers, or the finger on its handle. Returns whether the sticker may have changed.
    /// </summary>
    public bool Update(StickerIcon icon)
    {
        if (MeasureGestureLine(icon) is not { } line)
        {
            start = null;
            IsOn &= InputManager.InputCount > 0;
            return false;
        }
        IsOn = true;
        if (start is null) (start, lastLine) = ((line, icon.Node.LocalScale.X, icon.Node.LocalAngles.Z), line);
        if (line == lastLine) return false;
        lastLine = line;
        var (before, size, angle) = start.Value;
        var wanted = size * line.Length() / Math.Max(before.Length(), 1);
        var allowed = Math.Clamp(wanted, MinScale, MaxScale);
        var turned = angle + ((MathF.Atan2(line.Y, line.X) - MathF.Atan2(before.Y, before.X)) * DegreesPerRadian);
        icon.Node.LocalScale = new Vector3(allowed, allowed, 1);
        icon.Node.LocalAngles = new Vector3(0, 0, turned);
        // At the smallest or largest size, measures the gesture anew from where the fingers are now, so that the sticker reacts at once when the
        // player reverses the movement.
        if (wanted != allowed) start = (line, allowed, turned);
        return true;
    }

    private Vector2? MeasureGestureLine(StickerIcon icon) =>
        pointerOnHandle is { } held ? held.Position - icon.Node.GetInParents<Canvas>()!.WorldToScreen(icon.Node.WorldPosition)
        : InputManager.InputCount >= 2 ? InputManager.GetPosition(0) - InputManager.GetPosition(1) : null;
}
