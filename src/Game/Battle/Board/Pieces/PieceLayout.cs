namespace Rokkaku.Game.Battle.Board.Pieces;

/// <summary>Where the look lies on the piece, how large it is and what it lies in front of.</summary>
public sealed class PieceLayout(PieceBase piece)
{
    private const int HeldPriority = 650, FramedPriority = 30, MostSteps = 12;
    private const float DefaultSize = 98, HeldScale = 1.4f, CornerPace = 22;

    private float positionOffset, imageScale, shownScale = -1;
    private Vector2 corner, wantedCorner;
    private bool hasPanel, isRootShown = true;

    public float BasePieceSize { get; } = piece.Node.Rect?.Size.X ?? DefaultSize;

    /// <summary>Spaces a side, for pieces that have grown together.</summary>
    public float CurrentSize { get; private set; } = 1;

    /// <summary>It is in the player's hand.</summary>
    public bool IsHighlighted { get; private set; }

    /// <summary>A piece would be dropped here.</summary>
    public bool IsFrameVisible { get; private set; }

    /// <summary>Steps to where its combo folds to: the farther ones lie on top.</summary>
    public int DistanceToTarget { get; private set; }

    public void Reset()
    {
        SetCanvasPriority(piece.BaseCanvasPriority);
        IsHighlighted = false;
    }

    /// <summary>There is something to be seen, or only an empty space.</summary>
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

    /// <summary>Gone at once; whoever is shown again grows from nothing.</summary>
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
        // Those far from all others would come to lie behind the camera.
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

    /// <summary>The corner of the look, upper left, in sizes of the piece from its middle.</summary>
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

    /// <summary>How far right of and below the corner the look has its middle.</summary>
    internal static float MiddleOf(float size, float baseSize) => (0.5f * size + baseSize) * 0.5f * size;

    // Taken and let go, it glides there from where it is seen.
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

    // It grows and shrinks around the middle of the look, not around the corner that its place counts from.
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

    // By the look's own switches: the tree stays as it is, so that nothing has to be looked up anew.
    private void ShowRoot()
    {
        var show = hasPanel && imageScale > 0;
        if (show == isRootShown) return;
        isRootShown = show;
        piece.Look.PieceVisual?.SetPieceVisible(show);
    }
}
