using Rokkaku.Game.Home;
using Rokkaku.Platform.Cameras;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Mansion3d;

/// <summary>
/// Circles the house as the finger moves, and stops in front of one of its eight sides. The camera looks down without perspective, as the
/// house is drawn: what is farther away appears higher.
/// </summary>
public sealed class MansionCamera : EngineBehaviour
{
    public const float Distance = 1000;

    private const float DegreesAcross = 140, MaxTapDistance = 0.01f, ZoomSpeed = 2.4f, TurnDelay = 0.1f, SlowStep = 0.01f, LandscapeParallax = 0.8f;

    /// <summary>
    /// The scale and the height on the screen of a room seen from near, then of the whole house and its landscape in a portrait.
    /// </summary>
    private const float RoomSize = 2.7f, RoomPlace = 56, PortraitSize = 0.84f, PortraitPlace = -171, PortraitLand = 185;

    private const int SampleCount = 5;

    /// <summary>The last positions at which the finger moved slowly. A flick is measured from their average.</summary>
    private readonly Queue<Vector2> path = new();
    private readonly HouseRotation rotation = new();
    private readonly HouseScroll scroll = new();
    private Camera? view;
    private bool isDragging, isLifting, isPortrait;
    private int zoomedFloor = 1;
    private Vector2 first, last;
    private float landscapePlace, lifted;

    /// <summary>The picture behind the house. It is scaled to fill windows of any shape.</summary>
    public Node? Landscape { get; set => (field, landscapePlace) = (value, value?.LocalPosition.Y ?? 0); }

    /// <summary>The direction in which the camera looks, in degrees; 180 faces the first room of each floor.</summary>
    public float Direction => rotation.Direction;

    /// <summary>The number of floors that the player can scroll to.</summary>
    public int FloorCount { set => scroll.FloorCount = value; }

    /// <summary>How far the house is moved down on the screen, in units.</summary>
    public float DownwardShift => isPortrait ? 0 : scroll.ScrolledHeight - UpwardShift;

    /// <summary>How far a small house and its surroundings are moved up, in units, so that the sky isn't empty.</summary>
    public float UpwardShift { get; set; }

    public bool IsMoving => Nearness > 0 || isDragging || rotation.IsTurning || scroll.IsGliding;

    /// <summary>
    /// Whether the teacher is there. In this first hour the player can tap the house but not turn it: she points at the room in front.
    /// </summary>
    private static bool IsTutorial => HomeScene.Instance is { Tutorial.Teacher: not null };

    /// <summary>
    /// Height of the camera's view in units: that of the canvases in front of it,
    /// which are never lower than the 16:9 screen that everything is drawn for.
    /// </summary>
    private static float ViewHeight => Math.Max(Engine.UiCamera?.OrthographicSize * 2 ?? 0, EngineConfig.HEIGHT_16_9);

    /// <summary>Whether the house is drawn; false while something covers it. A portrait is drawn in any case.</summary>
    public bool IsHouseVisible { set => view?.IsOn = value || isPortrait; }

    /// <summary>Draws the whole house into a picture instead of the window. Null ends that.</summary>
    public void SetPortraitTarget(CameraTarget? picture)
    {
        isPortrait = picture is not null;
        view?.Target = picture;
        if (isPortrait) view?.IsOn = true;
    }

    /// <summary>Called when the player taps the house, with the place in units from the middle of the screen.</summary>
    public Action<Vector2>? Tapped { get; set; }

    /// <summary>Returns the number of the room that the camera faces, such as 203.</summary>
    public int GetCurrentTargetRoomNo() => (scroll.Floor * 100) + 1 + rotation.FacedRoomIndex;

    /// <summary>The room that the camera shows from near or is gliding to; 0 for the whole house.</summary>
    public int CurrentZoomId { get; private set; }

    /// <summary>0 while the whole house is shown, 1 while one room is shown, and between them on the way.</summary>
    public float Nearness { get; private set; }

    public bool IsGliding => Nearness != (CurrentZoomId == 0 ? 0 : 1);

    /// <summary>Glides to a room, or back to the whole house for 0. From room to room it jumps, as the house is hidden then.</summary>
    public void Zoom(int room_no)
    {
        CurrentZoomId = room_no;
        isDragging = false;
        if (room_no == 0)
        {
            rotation.Stop();
            scroll.Jump(zoomedFloor);
            return;
        }
        zoomedFloor = room_no / 100;
        rotation.PrepareTurnTo((room_no % 100) - 1);
        if (Nearness == 1) rotation.Glide(1);
    }

    /// <summary>Faces a room at once, from the distance that shows the whole house.</summary>
    public void FaceRoom(int room_no)
    {
        rotation.PrepareTurnTo((room_no % 100) - 1);
        rotation.Glide(1);
        scroll.Jump(room_no / 100);
    }

    /// <summary>Turns the house by this number of sides.</summary>
    public void TurnHouse(int sides)
    {
        if (CurrentZoomId == 0 && !IsTutorial) rotation.Turn(sides);
    }

    protected override void Created()
    {
        view = Get<Camera>();
        PlaceCamera();
    }

    protected override void Update()
    {
        if (CurrentZoomId != 0 || Nearness > 0) Glide();
        else FollowFinger();
    }

    // Moves towards a room, or back to the whole house. The camera turns only on its way to the room.
    private void Glide()
    {
        Nearness = Math.Clamp(Nearness + (World.DeltaTime * (CurrentZoomId != 0 ? ZoomSpeed : -ZoomSpeed)), 0, 1);
        if (CurrentZoomId != 0) rotation.Glide(EasedNearness);
    }

    private float EasedNearness => Nearness * Nearness * (3 - (2 * Nearness));

    private void FollowFinger()
    {
        var isTouched = InputManager.InputCount == 1;
        if (isTouched && InputManager.IsInputBegan(0, false)) BeginDrag();
        else if (isDragging && isTouched && !InputManager.IsInputEnded(0, false)) Drag();
        else if (isDragging) Release();
        if (isDragging) return;
        scroll.Advance(World.DeltaTime);
        if (rotation.Advance(World.DeltaTime)) PlaySound(Framework.Audio.SoundId.SE_0360_HouseTurn);
    }

    protected override void LateUpdate() => PlaceCamera();

    private Vector2 Finger => InputManager.GetPosition(0) / Engine.ScreenManager.GameArea.Size;

    private void BeginDrag()
    {
        (isDragging, isLifting, lifted) = (true, false, 0);
        rotation.Stop();
        last = first = Finger;
        path.Clear();
        for (var i = 0; i < SampleCount; i++) path.Enqueue(first);
    }

    // Follows the finger. When it has scrolled up or down for a moment, it can also turn the house.
    private void Drag()
    {
        var step = Finger - last;
        last += step;
        if (IsTutorial) return;
        if (isLifting) lifted += World.DeltaTime;
        isLifting |= MathF.Abs(step.Y) > MathF.Abs(step.X);
        if (isLifting) scroll.Drag(step.Y * ViewHeight);
        var turns = !isLifting || lifted >= TurnDelay;
        if (turns) rotation.Drag(step.X * DegreesAcross);
        if (MathF.Abs(turns ? step.X : step.Y) >= SlowStep) return;
        path.Enqueue(last);
        path.Dequeue();
    }

    private void Release()
    {
        isDragging = false;
        var flick = IsTutorial ? Vector2.Zero : Finger - (path.Aggregate(Vector2.Add) / SampleCount);
        var isUpright = MathF.Abs(flick.Y) > MathF.Abs(flick.X);
        scroll.Release(isUpright ? flick.Y : 0);
        rotation.Release(isUpright ? 0 : flick.X);
        // A second finger ends the drag, too, but isn't a tap. Tapped comes last, as it can start a turn to a room at the side.
        if (InputManager.IsInputEnded(0, false) && Vector2.Distance(Finger, first) < MaxTapDistance)
            Tapped?.Invoke(InputManager.GetGamePosition(InputManager.GetPosition(0)) * (ViewHeight / Engine.ScreenManager.VirtualGameHeight));
    }

    private void PlaceCamera()
    {
        var (sin, cos) = MathF.SinCos(Direction * MathF.PI / 180);
        Node.LocalPosition = new Vector3(-sin * Distance, -TowerShape.GroundHeight, -cos * Distance);
        Node.LocalAngles = new Vector3(0, Direction, 0);
        if (view is null) return;
        view.IsOrthographic = true;
        // Very wide windows show the dark house beside the game's area, so the camera only fills that area.
        var part = Engine.ScreenManager.ViewportRect;
        view.Viewport = isPortrait ? new Vector4(0, 0, 1, 1) : new Vector4(part.X, part.Y, part.Width, part.Height);
        view.OrthographicSize = ViewHeight / 2;
        view.ProjectionOverride = null;
        var fromAbove = Matrix4x4.Identity;
        (fromAbove.M32, fromAbove.M42) = (TowerShape.Tilt, -TowerShape.Tilt * Distance);
        view.ProjectionOverride = fromAbove * view.Projection
            * Matrix4x4.CreateTranslation(0, -2 * DownwardShift / ViewHeight, 0) * ZoomTransform(ViewHeight * view.Aspect, ViewHeight);
        // The landscape is far away, so it hardly moves on the screen.
        Landscape?.LocalPosition = Landscape.LocalPosition with
        {
            Y = landscapePlace + (isPortrait ? PortraitLand : scroll.ScrolledHeight * LandscapeParallax),
        };
        Landscape?.LocalScale = Vector3.One
            * Math.Max(ViewHeight / EngineConfig.HEIGHT_16_9, ViewHeight * view.Aspect / EngineConfig.WIDTH) * (isPortrait ? 1.25f : 1);
    }

    /// <summary>Returns the transform that enlarges the house until the room is where the page shows it from near.</summary>
    private Matrix4x4 ZoomTransform(float wide, float high)
    {
        if (isPortrait) return Matrix4x4.CreateScale(PortraitSize, PortraitSize, 1) * Matrix4x4.CreateTranslation(0, 2 * PortraitPlace / high, 0);
        if (Nearness == 0) return Matrix4x4.Identity;
        var (size, room) = (
            float.Lerp(1, RoomSize, EasedNearness),
            new Vector2(0, TowerShape.ToScreen(0, TowerShape.Radius, (zoomedFloor - 0.5f) * TowerShape.FloorHeight).Y - DownwardShift));
        var shift = (new Vector2(0, RoomPlace) * EasedNearness) - (room * size * EasedNearness);
        return Matrix4x4.CreateScale(size, size, 1) * Matrix4x4.CreateTranslation(2 * shift.X / wide, 2 * shift.Y / high, 0);
    }
}
