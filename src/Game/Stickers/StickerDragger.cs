using Rokkaku.Platform;
using Rokkaku.Rules.Collection;

namespace Rokkaku.Game.Stickers;

/// <summary>
/// Lets the player arrange the stickers of a board: take them out of the album, move them, peel them off again, and turn and scale the
/// chosen one with two fingers or by its handle. A sticker that is being moved is a child of this object, in front of the rest of the page.
/// </summary>
public sealed class StickerDragger : EngineBehaviour
{
    private const float LiftHeight = 40, Quickness = 60, FlightTime = 0.2f, ShadowAlpha = 0.35f, ShadowDistance = 14;

    /// <summary>Upward drags that are steeper than this angle, in radians, take a sticker out of the album. Others can turn the pages.</summary>
    private const float MinPickUpAngle = 0.17453292f;

    /// <summary>How far the middle of the handle should stay from the edges of the page.</summary>
    private const float HandleRadius = 22;

    /// <summary>The corners of a sticker where the handle can be, the usual one first. 0 is the sticker's middle, 1 its edge.</summary>
    private static readonly Vector2[] HandlePlaces = [new(0.8f, -0.8f), new(-0.8f, -0.8f), new(0.8f, 0.8f), new(-0.8f, 0.8f)];

    /// <summary>The handle by which the player turns and scales the chosen sticker.</summary>
    public Node? TransformHandle;

    /// <summary>The object to which peeled stickers fly, if there is one.</summary>
    public Node? PeeledStickerFlightTarget;

    private readonly RotateScaleGesture rotateScaleGesture = new();
    private StickerIcon? held, sourceAlbumIcon;

    /// <summary>The finger that holds the sticker.</summary>
    private PointerEvent? holdingPointer;
    private Vector2 offset, handlePlace;
    private Vector3 goal;
    private float scaleOnBoard;

    public StickerBoard Board { get; private set; } = null!;

    /// <summary>Whether stickers can be put at a place on the screen.</summary>
    public Func<Vector2, bool> CanStick { get; set; } = static _ => true;

    /// <summary>Raised when this component may have changed the layout of the board.</summary>
    public event Action? Changed;

    /// <summary>Raised with the sticker that the player has chosen, or with null if none is chosen.</summary>
    public event Action<StickerInfo?>? ChosenChanged;

    /// <summary>Raised when a peeled sticker has reached its target. The listener then owns the icon.</summary>
    public event Action<StickerIcon>? PeeledStickerLanded;

    /// <summary>Raised when the player picks up a sticker, and with null when they let it go.</summary>
    public event Action<StickerIcon?>? HeldChanged;

    public bool IsBusy => held is not null || rotateScaleGesture.IsOn;

    /// <summary>Whether the player can choose or pick up a sticker now.</summary>
    private bool CanPickUp => IsOn && !IsBusy && AcceptsButtons;

    private Canvas Canvas => GetInParents<Canvas>()!;

    private StickerLayout Layout => Board.Layout!;

    public void Setup(StickerBoard board)
    {
        Board = board;
        board.Dragger = this;
    }

    public void Choose(StickerIcon icon)
    {
        if (!CanPickUp || icon.Sticker is not { } sticker) return;
        PlaySound(SoundId.SE_0080_Swap);
        // The chosen sticker comes to the front.
        if (Layout.FindById(sticker.StickerId) is { } row) Layout.AddOrMove(row);
        RefreshBoard(sticker);
    }

    /// <summary>Deselects the chosen sticker. Does nothing while the player moves, turns or scales a sticker.</summary>
    public void ClearChosen()
    {
        if (CanPickUp) SetNoneChosen();
    }

    /// <summary>Takes the chosen sticker off the deck's card or the party's board.</summary>
    public void RemoveChosenSticker()
    {
        if (Board.Chosen is { Sticker: not null } icon) RemoveFromBoard(icon);
    }

    public void Remove(StickerInfo sticker)
    {
        PlaySound(SoundId.SE_1250_Placement);
        Layout.Remove(sticker.StickerId);
        RefreshBoard(null);
    }

    internal void Lift(StickerIcon icon, PointerEvent pointer)
    {
        if (!CanPickUp || icon.IsOutline || icon.Sticker is not { } sticker) return;
        var isOnBoard = icon.Node.Parent == Board.Node;
        if (!isOnBoard && (Layout.FindById(sticker.StickerId) is not null || !IsUpward(pointer.Position - pointer.PressPosition))) return;
        sourceAlbumIcon = isOnBoard ? null : icon;
        (held, holdingPointer) = (isOnBoard ? icon : CopyFromAlbum(icon), pointer);
        pointer.PassDragTo(held);
        held.Node.SetParent(Node, keepWorldTransform: true);
        offset = isOnBoard
            ? ToVector2(held.Node.WorldPosition - Canvas.ScreenToWorld(pointer.PressPosition))
            : new Vector2(0, LiftHeight) * Canvas.Node.WorldScale.X;
        scaleOnBoard = isOnBoard ? held.Node.LocalScale.X : RotateScaleGesture.DefaultStickerScale * Board.Node.WorldScale.X / Node.WorldScale.X;
        held.Picture?.ShadowColour = Colour.Black.WithAlpha(ShadowAlpha);
        Board.Chosen = held;
        ChosenChanged?.Invoke(sticker);
        HeldChanged?.Invoke(held);
        Carry(pointer);
    }

    internal void Carry(PointerEvent pointer)
    {
        if (held is not null && pointer == holdingPointer) goal = Canvas.ScreenToWorld(pointer.Position) + new Vector3(offset, 0);
    }

    internal void Drop(PointerEvent pointer)
    {
        if (held is not { } icon || pointer != holdingPointer) return;
        Carry(pointer);
        icon.Picture?.ShadowColour = Colour.Clear;
        var canStick = CanStickAtGoal(icon);
        held = null;
        HeldChanged?.Invoke(null);
        if (canStick) StickAtGoal(icon);
        else if (sourceAlbumIcon is null) RemoveFromBoard(icon);
        else
        {
            SetNoneChosen();
            StartRoutine(CoFlyAway(icon, sourceAlbumIcon));
        }
    }

    protected override void Update()
    {
        if (held is { } icon) MoveToGoal(icon);
        else if (AcceptsButtons && Board?.Chosen is { } chosen && !Windows.IsOpen<ModalWindow>() && rotateScaleGesture.Update(chosen))
            StoreTransform(chosen);
        UpdateTransformHandle();
    }

    protected override void OnStarted()
    {
        if (TransformHandle?.GetOrAdd<DragTrigger>() is not { } trigger) return;
        trigger.Began += pointer => rotateScaleGesture.GrabHandle(Board.Chosen, pointer);
        trigger.Ended += _ => rotateScaleGesture.ReleaseHandle();
    }

    protected override void OnEnabled() => World.Input.IsMultiTouchEnabled = true;

    protected override void OnDisabled()
    {
        World.Input.IsMultiTouchEnabled = false;
        TransformHandle?.SetActive(false);
    }

    private void SetNoneChosen()
    {
        Board.Chosen = null;
        ChosenChanged?.Invoke(null);
    }

    private void RemoveFromBoard(StickerIcon icon)
    {
        Board.DetachIcon(icon);
        icon.Node.SetParent(Node, keepWorldTransform: true);
        Remove(icon.Sticker!);
        StartRoutine(CoFlyAway(icon, null));
    }

    private static Vector2 ToVector2(Vector3 way) => new(way.X, way.Y);

    private static bool IsUpward(Vector2 way) => MathF.Atan2(way.Y, MathF.Abs(way.X)) > MinPickUpAngle;

    /// <summary>Copies an icon of the album, to be dragged, and hides the original.</summary>
    private StickerIcon CopyFromAlbum(StickerIcon original)
    {
        var copy = StickerBoard.MakeIcon(original.Node.Parent!, original.Sticker!.StickerId, this);
        copy.Node.LocalPosition = original.Node.LocalPosition;
        copy.Node.LocalScale = original.Node.LocalScale;
        original.Node.SetActive(false);
        return copy;
    }

    private void MoveToGoal(StickerIcon icon)
    {
        var share = 1 - MathF.Pow(0.5f, World.DeltaTime * Quickness);
        icon.Node.WorldPosition = Vector3.Lerp(icon.Node.WorldPosition, goal, share);
        icon.Node.LocalScale = Vector3.Lerp(icon.Node.LocalScale, new Vector3(CanStickAtGoal(icon) ? scaleOnBoard : 1), share) with { Z = 1 };
        // The shadow falls down and to the right, however the sticker is turned.
        var angle = (-45 - icon.Node.LocalAngles.Z) * MathF.PI / 180;
        icon.Picture?.ShadowOffset = new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * ShadowDistance / icon.Node.LocalScale.X;
    }

    private bool CanStickAtGoal(StickerIcon icon) =>
        CanStick(Canvas.WorldToScreen(goal)) && (sourceAlbumIcon is null || !Layout.IsFull(StickerLayout.KindOf(icon.Sticker)));

    private void StickAtGoal(StickerIcon icon)
    {
        PlaySound(SoundId.SE_1250_Placement);
        icon.Node.WorldPosition = goal;
        icon.Node.LocalScale = new Vector3(scaleOnBoard, scaleOnBoard, 1);
        Board.AddKeepingPosition(icon);
        Layout.AddOrMove(icon.ToRow());
        RefreshBoard(icon.Sticker);
        Board.Chosen?.PlayLanding();
    }

    private void StoreTransform(StickerIcon icon)
    {
        Layout.AddOrMove(icon.ToRow());
        Changed?.Invoke();
    }

    private void RefreshBoard(StickerInfo? chosen)
    {
        Board.Refresh();
        Board.Chosen = chosen is null ? null : Board.Find(chosen.StickerId);
        ChosenChanged?.Invoke(chosen);
        Changed?.Invoke();
    }

    private IEnumerator<Wait?> CoFlyAway(StickerIcon icon, StickerIcon? home)
    {
        var (from, scale) = (icon.Node.WorldPosition, icon.Node.LocalScale);
        for (float time = 0; time < FlightTime; time += World.DeltaTime)
        {
            var share = time / FlightTime;
            if ((home.OrNull()?.Node ?? PeeledStickerFlightTarget) is { } place)
            {
                icon.Node.WorldPosition = Vector3.Lerp(from, place.WorldPosition, share);
            }
            else icon.Node.LocalScale = scale * (1 - share);
            yield return null;
        }
        home.OrNull()?.Node.SetActive(true);
        if (home is null && PeeledStickerFlightTarget is not null && PeeledStickerLanded is { } landed) landed(icon);
        else icon.Node.Destroy();
    }

    private void UpdateTransformHandle()
    {
        var chosen = held is null && IsOn ? Board?.Chosen : null;
        TransformHandle?.SetActive(chosen is not null);
        if (chosen is null) return;
        // The usual corner may lie outside of the page. While the player turns or scales the sticker, the handle stays at its corner.
        if (!rotateScaleGesture.IsOn)
            handlePlace = HandlePlaces.FirstOrDefault(place => Node.GetOrAddRect().Contains(ToWorld(place), -HandleRadius), HandlePlaces[0]);
        TransformHandle?.WorldPosition = ToWorld(handlePlace);

        Vector3 ToWorld(Vector2 place) => chosen.Node.ToWorld(new Vector3(chosen.Node.GetOrAddRect().LocalMax * place, 0));
    }
}
