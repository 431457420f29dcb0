namespace Rokkaku.Game.Battle.Board.Pieces;

/// <summary>The position, size and depth of a piece's look.</summary>
public sealed class PieceLayout(PieceBase piece)
{
    private const int HeldPriority = 650, FramedPriority = 30, MostSteps = 12;
    private const float DefaultSize = 98, HeldScale = 1.4f, CornerPace = 22;

    private float positionOffset, imageScale, shownScale = -1;
    private Vector2 corner, wantedCorner;
    private bool hasPanel, isRootShown = true;

    public float BasePieceSize { get; } = piece.Node.Rect?.Size.X ?? DefaultSize;

    /// <summary>How many spaces per side the piece covers. More than 1 if several have grown together.</summary>
    public float CurrentSize { get; private set; } = 1;

    /// <summary>Whether the player is holding the piece.</summary>
    public bool IsHighlighted { get; private set; }

    /// <summary>Whether the piece has a frame, because the held piece would be dropped here.</summary>
    public bool IsFrameVisible { get; private set; }

    /// <summary>Steps between the piece and the space that its combo folds to. Pieces with more steps lie in front.</summary>
    public int DistanceToTarget { get; private set; }

    public void Reset()
    {
        SetCanvasPriority(piece.BaseCanvasPriority);
        IsHighlighted = false;
    }

    /// <summary>Sets whether the piece shows anything, or only an empty space.</summary>
    public void SetPanel(bool set)
    {
        hasPanel = set;
        ShowRoot();
    }

    public void SetSize(float size)
    {
        if (size > 1) SetCanvasPriority(piece.BaseCanvasPriority);
        CurrentSize = size;
        piece.Look.SetPanelSize(size);
        PlaceRoot();
    }

    /// <summary>Hides the piece at once. When it is shown again, it grows from nothing.</summary>
    public void Vanish()
    {
        imageScale = 0;
        PlaceRoot();
    }

    public void SetCanvasPriority(int priority)
    {
        positionOffset = priority;
        var front = piece.ConstEffRoot!;
        front.LocalPosition = front.LocalPosition with { Z = -(priority + piece.ConstEffOffset) };
        PlaceRoot();
    }

    public void SetDistanceValue(int distance)
    {
        DistanceToTarget = distance;
        // Without the limit, pieces far from all others would lie behind the camera.
        SetCanvasPriority(Math.Min(distance, MostSteps) * 100 - (int)(piece.Look.PieceVisual?.Node.LocalPosition.Z ?? 0));
    }

    public void SetTouchingPiece(bool set)
    {
        IsHighlighted = set;
        if (set || CurrentSize == 1)
        {
            SetCorner(set ? 0.75f : 0.5f);
            piece.Look.SetPieceScale(set ? HeldScale : 1);
        }
        SetCanvasPriority(piece.BaseCanvasPriority + (set ? HeldPriority : 0));
    }

    public void ShowFrame(bool set)
    {
        IsFrameVisible = set;
        piece.Look.ShowFrame(set);
        SetCorner(set ? 0.55f : 0.5f);
        SetCanvasPriority(piece.BaseCanvasPriority + (set ? FramedPriority : 0));
    }

    /// <summary>Sets how far the look's upper left corner lies from the piece's middle, as a share of the piece's size.</summary>
    public void SetCorner(float share)
    {
        wantedCorner = new Vector2(-share, share) * BasePieceSize;
        if (piece.IsVisible) return;
        corner = wantedCorner;
        PlaceRoot();
    }

    public void Tick(float seconds)
    {
        TickScale(seconds);
        TickCorner(seconds);
    }

    /// <summary>Returns how far the look's middle lies from its upper left corner, both to the right and down.</summary>
    internal static float MiddleOf(float size, float baseSize) => (0.5f * size + baseSize) * 0.5f * size;

    // Moves the look smoothly to its new place after the piece was picked up or let go.
    private void TickCorner(float seconds)
    {
        if (corner == wantedCorner) return;
        corner = Vector2.Lerp(corner, wantedCorner, Math.Min(1, CornerPace * seconds));
        if (Vector2.DistanceSquared(corner, wantedCorner) < 0.25f) corner = wantedCorner;
        PlaceRoot();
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
        if (imageScale != shownScale) PlaceRoot();
    }

    // Scales the look around its middle, though its position is that of its upper left corner.
    private void PlaceRoot()
    {
        shownScale = imageScale;
        var middle = MiddleOf(CurrentSize, BasePieceSize);
        var at = corner + new Vector2(middle, -middle) * (1 - imageScale);
        var root = piece.PieceRoot!;
        root.LocalScale = new Vector3(imageScale, imageScale, 1);
        root.LocalPosition = new Vector3(at, -positionOffset);
        ShowRoot();
    }

    // Shows or hides the look by its own switches, so that the node tree stays the same and its cached lists remain valid.
    private void ShowRoot()
    {
        var show = hasPanel && imageScale > 0;
        if (show == isRootShown) return;
        isRootShown = show;
        piece.Look.PieceVisual?.SetPieceVisible(show);
    }
}
