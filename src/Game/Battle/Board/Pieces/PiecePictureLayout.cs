namespace Rokkaku.Game.Battle.Board.Pieces;

/// <summary>The position, size and depth of a piece's picture.</summary>
public sealed class PiecePictureLayout(PieceBase piece)
{
    private const int HeldCanvasPriorityOffset = 650, FramedCanvasPriorityOffset = 30, MaxDistanceForPriority = 12;
    private const float DefaultBasePieceSize = 98, HeldScale = 1.4f, PictureOffsetPace = 22;

    private float positionOffset, imageScale, shownScale = -1;
    private Vector2 pictureOffset, wantedPictureOffset;
    private bool hasContent, isPictureShown = true;

    public float BasePieceSize { get; } = piece.Node.Rect?.Size.X ?? DefaultBasePieceSize;

    /// <summary>How many spaces per side the piece covers. More than 1 while it is shown in place of a whole square of pieces.</summary>
    public float CurrentSize { get; private set; } = 1;

    /// <summary>Whether the piece is shown as one that the player holds.</summary>
    public bool IsHighlighted { get; private set; }

    /// <summary>Whether the piece has a frame, because the held piece would be dropped here.</summary>
    public bool IsFrameVisible { get; private set; }

    /// <summary>The distance to the space onto which the combo folds, in steps between neighbouring pieces. Large if no way leads there.</summary>
    public int DistanceToTarget { get; private set; }

    public void ResetHighlight()
    {
        SetCanvasPriority(piece.BaseCanvasPriority);
        IsHighlighted = false;
    }

    /// <summary>Sets whether the piece shows anything, or only an empty space.</summary>
    public void SetPieceVisible(bool set)
    {
        hasContent = set;
        UpdateVisibility();
    }

    public void SetSize(float size)
    {
        if (size > 1) SetCanvasPriority(piece.BaseCanvasPriority);
        CurrentSize = size;
        piece.View.SetPanelSize(size);
        ApplyPositionAndScale();
    }

    /// <summary>Hides the piece at once. When it is shown again, it grows from nothing.</summary>
    public void HideAtOnce()
    {
        imageScale = 0;
        ApplyPositionAndScale();
    }

    public void SetCanvasPriority(int priority)
    {
        positionOffset = priority;
        var front = piece.ConstEffRoot!;
        front.LocalPosition = front.LocalPosition with { Z = -(priority + piece.ConstEffOffset) };
        ApplyPositionAndScale();
    }

    public void SetDistanceValue(int distance)
    {
        DistanceToTarget = distance;
        // Pieces without a connection to the target get a very large distance. Without this limit, they would lie behind the camera.
        SetCanvasPriority(Math.Min(distance, MaxDistanceForPriority) * 100 - (int)(piece.View.PieceVisual?.Node.LocalPosition.Z ?? 0));
    }

    public void SetTouchingPiece(bool set)
    {
        IsHighlighted = set;
        if (set || CurrentSize == 1)
        {
            SetPictureOffset(set ? 0.75f : 0.5f);
            piece.View.SetPieceScale(set ? HeldScale : 1);
        }
        SetCanvasPriority(piece.BaseCanvasPriority + (set ? HeldCanvasPriorityOffset : 0));
    }

    public void ShowFrame(bool set)
    {
        IsFrameVisible = set;
        piece.View.ShowFrame(set);
        SetPictureOffset(set ? 0.55f : 0.5f);
        SetCanvasPriority(piece.BaseCanvasPriority + (set ? FramedCanvasPriorityOffset : 0));
    }

    /// <summary>Sets how far the picture is moved up and to the left, as a share of BasePieceSize.</summary>
    public void SetPictureOffset(float share)
    {
        wantedPictureOffset = new Vector2(-share, share) * BasePieceSize;
        if (piece.IsVisible) return;
        pictureOffset = wantedPictureOffset;
        ApplyPositionAndScale();
    }

    public void Tick(float seconds)
    {
        TickScale(seconds);
        TickPictureOffset(seconds);
    }

    /// <summary>Returns how far the middle of a piece's picture lies from its upper left corner, to the right as well as down.</summary>
    /// <param name="size">How many spaces per side the piece covers.</param>
    /// <param name="baseSize">The side length of a piece that covers one space.</param>
    internal static float GetCornerToMiddle(float size, float baseSize) => (0.5f * size + baseSize) * 0.5f * size;

    // Moves the picture smoothly to its new place, for example after the piece was picked up or let go.
    private void TickPictureOffset(float seconds)
    {
        if (pictureOffset == wantedPictureOffset) return;
        pictureOffset = Vector2.Lerp(pictureOffset, wantedPictureOffset, Math.Min(1, PictureOffsetPace * seconds));
        if (Vector2.DistanceSquared(pictureOffset, wantedPictureOffset) < 0.25f) pictureOffset = wantedPictureOffset;
        ApplyPositionAndScale();
    }

    private void TickScale(float seconds)
    {
        if (piece.IsVisible && imageScale != 1)
        {
            imageScale += (1 - imageScale) * Math.Min(1, 30 * seconds);
            if (imageScale >= 0.98f) imageScale = 1;
        }
        else if (!piece.IsVisible && imageScale != 0)
        {
            imageScale -= imageScale * Math.Min(1, 20 * seconds);
            if (imageScale <= 0.02f) imageScale = 0;
        }
        if (imageScale != shownScale) ApplyPositionAndScale();
    }

    // Scales the picture around its middle, though its position is that of its upper left corner.
    private void ApplyPositionAndScale()
    {
        shownScale = imageScale;
        var middle = GetCornerToMiddle(CurrentSize, BasePieceSize);
        var at = pictureOffset + new Vector2(middle, -middle) * (1 - imageScale);
        var root = piece.PieceRoot!;
        root.LocalScale = new Vector3(imageScale, imageScale, 1);
        root.LocalPosition = new Vector3(at, -positionOffset);
        UpdateVisibility();
    }

    // Shows or hides the picture without switching nodes off, so that the cached lists of the node tree remain valid.
    private void UpdateVisibility()
    {
        var show = hasContent && imageScale > 0;
        if (show == isPictureShown) return;
        isPictureShown = show;
        piece.View.PieceVisual?.SetPieceVisible(show);
    }
}
