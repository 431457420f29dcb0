using Rokkaku.Game.Characters;

namespace Rokkaku.Game.Photo;

/// <summary>
/// The character in the photograph. The player can drag them, turn them with a tap and resize them with two fingers or the mouse wheel.
/// Their animal goes along, or is dragged alone.
/// </summary>
public sealed class PhotoCharacter : EngineBehaviour
{
    private const float ScalePerNotch = 0.05f, Margin = 20;

    /// <summary>If the animal lacks space, it comes nearer to the character, down to this distance. With even less space, it changes sides.</summary>
    private const float MinDistanceToTotem = 110;

    /// <summary>Neither the middle of the character nor that of the animal can leave this area.</summary>
    public Node? AllowedArea;

    public CharaController? Person, Totem;

    public float MinScale = 0.8f, MaxScale = 1.5f;

    private readonly PinchZoom pinch = new();
    private Vector3 usualPlace, usualTotemPlace;

    /// <summary>Where the animal stands beside the character if there is space. If not, it comes nearer or changes sides.</summary>
    private Vector3 wantedTotemPlace;
    private bool hasTotemChangedSides;

    /// <summary>Whether several fingers touch the screen, or did so and not all are lifted yet. Lifting them doesn't count as a tap.</summary>
    private bool isPinching;
    private AnimationData? motions;

    public bool HasTotem { get; private set; }

    /// <summary>Whether the player can move the character; false while a window is open or a photograph is being taken.</summary>
    public bool CanBeMoved { get; set; } = true;

    protected override bool AcceptsButtons => base.AcceptsButtons && CanBeMoved && !isPinching;

    /// <summary>Shows a character with their animal, at the usual place and in the usual size. Null shows nobody.</summary>
    public void Show(UnitInfo? unit, AnimationData? known)
    {
        Node.SetActive(unit is not null);
        (HasTotem, motions) = (unit is { HasTotem: true }, known);
        Node.LocalScale = Vector3.One;
        Node.LocalPosition = usualPlace;
        Totem?.Node.LocalPosition = wantedTotemPlace = usualTotemPlace;
        hasTotemChangedSides = false;
        Totem?.Node.SetActive(HasTotem);
        foreach (var who in (CharaController?[])[Person, Totem])
        {
            who?.Node.LocalAngles = Vector3.Zero;
            if (unit is not null) who?.Show(unit.UnitId);
        }
    }

    public void SetMotion(ECharaMotion motion)
    {
        Person?.PlayMotion(motion, 0);
        Totem?.PlayMotion(TotemHasMotion(motion) ? motion : ECharaMotion.Wait, 0);
    }

    /// <summary>Returns whether the animal has a movement of its own for this motion. If not, it only waits.</summary>
    public bool TotemHasMotion(ECharaMotion motion) =>
        HasTotem && (motion == ECharaMotion.Wait || motions?.ValidTotemMotions.Contains(motion) == true);

    protected override void OnCreated()
    {
        usualPlace = Node.LocalPosition;
        usualTotemPlace = wantedTotemPlace = Totem?.Node.LocalPosition ?? default;
        MakeDraggable(Person, Node);
        // If this option is off, dragging the animal moves the character with it.
        MakeDraggable(Totem, AppClient.AppOptions.PhotoMoveTotem is [false, ..] ? Node : Totem?.Node);
    }

    protected override void OnEnabled() => World.Input.IsMultiTouchEnabled = true;

    protected override void OnDisabled() => World.Input.IsMultiTouchEnabled = false;

    protected override void Update()
    {
        isPinching = InputManager.InputCount >= (isPinching ? 1 : 2);
        if (!CanBeMoved) return;
        float? fingers = InputManager.InputCount >= 2 ? Vector2.Distance(InputManager.GetPosition(0), InputManager.GetPosition(1)) : null;
        var scale = pinch.ScaleFor(fingers, Node.LocalScale.X, MinScale, MaxScale);
        scale = Math.Clamp(scale + World.Input.Wheel.Y * ScalePerNotch, MinScale, MaxScale);
        if (scale == Node.LocalScale.X) return;
        Node.LocalScale = new Vector3(scale, scale, 1);
        KeepInArea(Node);
    }

    /// <param name="who">The character or the animal that the finger touches.</param>
    /// <param name="moved">The node that moves with the finger.</param>
    private void MakeDraggable(CharaController? who, Node? moved)
    {
        if (who is null || moved is null || who.Node.FindByPath("Touch") is not { } touch) return;
        // The offset from the finger to the node. It is kept even if the finger leaves the area.
        Vector3? way = null;
        var trigger = who.Node.GetOrAdd<DragTrigger>();
        trigger.Began += pointer => way = moved.WorldPosition - GetInParents<Canvas>()?.ScreenToWorld(pointer.PressPosition);
        trigger.Dragged += pointer =>
        {
            // Two fingers only resize the character.
            if (!CanBeMoved || InputManager.InputCount > 1 || GetInParents<Canvas>() is not { } canvas)
            {
                way = null;
                return;
            }
            way ??= moved.WorldPosition - canvas.ScreenToWorld(pointer.Position - pointer.Delta);
            moved.WorldPosition = canvas.ScreenToWorld(pointer.Position) + way.Value;
            KeepInArea(moved);
        };
        BindButton(touch, () => TurnFigure(who));
    }

    private void TurnFigure(CharaController who)
    {
        who.TurnLook();
        if (who != Person || Totem is null) return;
        // If there is space on the other side of the character, the animal moves there and turns, too.
        Totem.TurnLook();
        wantedTotemPlace.X = (2 * who.Node.LocalPosition.X) - wantedTotemPlace.X;
        MoveTotemAlong();
    }

    private void KeepInArea(Node moved)
    {
        moved.WorldPosition = ClampToArea(moved == Node ? Person : Totem, moved.WorldPosition);
        if (moved == Node) MoveTotemAlong();
        else (wantedTotemPlace, hasTotemChangedSides) = (moved.LocalPosition, false);
    }

    /// <summary>
    /// Moves the animal along with the character. At the edge of the allowed area the animal comes nearer to the character. If it would come too
    /// close, it changes to the other side.
    /// </summary>
    private void MoveTotemAlong()
    {
        if (Totem is null || Person is null) return;
        Vector3 friend = Person.Node.LocalPosition, wanted = Node.ToWorld(wantedTotemPlace), here = ClampToArea(Totem, wanted);
        var hasRoom = here.X == wanted.X || (!hasTotemChangedSides && MathF.Abs(Node.ToLocal(here).X - friend.X) >= MinDistanceToTotem);
        if (hasRoom == hasTotemChangedSides) Totem.TurnLook();
        hasTotemChangedSides = !hasRoom;
        Totem.Node.WorldPosition = hasRoom
            ? here
            : ClampToArea(Totem, Node.ToWorld(wantedTotemPlace with { X = (2 * friend.X) - wantedTotemPlace.X }));
    }

    /// <summary>Returns the nearest place at which the middle of the character or the animal lies at least <c>Margin</c> inside the area.</summary>
    private Vector3 ClampToArea(CharaController? who, Vector3 spot)
    {
        if (AllowedArea is null) return spot;
        var middle = who?.Node.FindByPath("Touch")?.WorldPosition - who?.Node.WorldPosition ?? default;
        var (half, at) = ((AllowedArea.GetOrAddRect().Size / 2) - new Vector2(Margin), AllowedArea.ToLocal(spot + middle));
        var held = new Vector3(Math.Clamp(at.X, -half.X, half.X), Math.Clamp(at.Y, -half.Y, half.Y), at.Z);
        return held == at ? spot : AllowedArea.ToWorld(held) - middle;
    }
}
