using Rokkaku.Game.Home;
using Rokkaku.Platform.Cameras;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Mansion3d;

/// <summary>
/// Lets the player turn the house and scroll from floor to floor, and zooms to single rooms. Shows the house a little from above, without
/// perspective: what is farther away appears higher.
/// </summary>
public sealed class MansionCamera : EngineBehaviour
{
    public const float Distance = 1000;

    private const float DragTurnDegrees = 140, MaxTapDistance = 0.01f, ZoomSpeed = 2.4f, ScrollTurnDelay = 0.1f, LandscapeParallax = 0.8f;

    /// <summary>The speed below which the finger counts as slow, in widths (sideways) or heights of the game's area per second.</summary>
    private const float MinFlickSpeed = 0.6f;

    /// <summary>
    /// For a room seen from near: its scale, and how far its middle lies above the middle of the screen. For a picture into which the house is
    /// drawn: the scale of the house, how far the house is moved up (down if negative), and how far the landscape is raised to make up for that.
    /// </summary>
    private const float CloseUpScale = 2.7f, CloseUpY = 56, PictureScale = 0.84f, PictureY = -171, PictureLandscapeY = 185;

    private const int FlickSampleCount = 5;

    /// <summary>
    /// The last positions at which the finger was slow. Its speed is measured sideways or, while the drag only scrolls the house, up and down. At
    /// first, the queue only holds the position at which the finger went down. A flick is measured from the average of these positions to the
    /// position of the finger when the drag ends.
    /// </summary>
    private readonly Queue<Vector2> flickStartPositions = new();
    private readonly HouseRotation houseRotation = new();
    private readonly HouseScroll scroll = new();
    private Camera? sceneCamera;
    private bool isDragging, isScrolling, drawsIntoPicture;
    private int zoomedFloor = 1;
    private Vector2 firstFingerPosition, lastFingerPosition;
    private float landscapeY, elapsedScrollSeconds;

    /// <summary>The landscape behind the house. It is scaled to fill the game's area.</summary>
    public Node? BackgroundLandscape { get; set => (field, landscapeY) = (value, value?.LocalPosition.Y ?? 0); }

    /// <summary>The direction in which the camera looks, in degrees; 180 faces the first room of each floor.</summary>
    public float DirectionDegrees => houseRotation.DirectionDegrees;

    /// <summary>The number of floors that the player can scroll to.</summary>
    public int FloorCount { set => scroll.FloorCount = value; }

    /// <summary>How far the house is moved down on the screen, in units: by scrolling, minus HouseShiftUp. 0 if it is drawn into a picture.</summary>
    public float HouseShiftDown => drawsIntoPicture ? 0 : scroll.ScrolledHeight - HouseShiftUp;

    /// <summary>How far a small house and its surroundings are moved up, in units, so that there is less empty sky above the house.</summary>
    public float HouseShiftUp { get; set; }

    public bool IsMoving => Nearness > 0 || isDragging || houseRotation.IsTurning || scroll.IsGliding;

    /// <summary>Whether the teacher is there. Meanwhile the player can tap the house, but neither turn nor scroll it.</summary>
    private static bool IsTutorial => HomeScene.Instance is { Tutorial.Teacher: not null };

    /// <summary>The height of the view, the same as that of the canvases in front of the house. Never less than in a 9 : 16 window.</summary>
    private static float ViewHeight => Math.Max(Engine.UiCamera?.OrthographicSize * 2 ?? 0, EngineConfig.HEIGHT_16_9);

    /// <summary>Whether a room seen from near covers the house. The house then isn't drawn in the window, but can be drawn into a picture.</summary>
    public bool IsCoveredByRoom { get; set; }

    /// <summary>Whether a still picture is shown in place of the house. Then the house is only drawn into an output picture, if any.</summary>
    public bool IsReplacedByPicture { get; set; }

    /// <summary>Draws the whole house into a picture instead of the window. Null ends that.</summary>
    public void SetOutputPicture(CameraTarget? picture)
    {
        drawsIntoPicture = picture is not null;
        sceneCamera?.OutputPicture = picture;
    }

    /// <summary>Called when the player taps the house or what is around it, with the place in units from the middle of the screen.</summary>
    public Action<Vector2>? Tapped { get; set; }

    /// <summary>Returns the number of the room in front, on the floor scrolled to. Call it only while the whole house is shown.</summary>
    public int GetCurrentTargetRoomNo() => (scroll.Floor * 100) + 1 + houseRotation.FacedRoomIndex;

    /// <summary>The room that the camera shows from near or is zooming to; 0 for the whole house.</summary>
    public int CurrentZoomId { get; private set; }

    /// <summary>0 while the whole house is shown, 1 while one room is shown, and between them on the way.</summary>
    public float Nearness { get; private set; }

    public bool IsZooming => Nearness != (CurrentZoomId == 0 ? 0 : 1);

    /// <summary>Glides to a room, or back to the whole house for 0. If the camera already shows another room from near, it jumps instead.</summary>
    public void Zoom(int room_no)
    {
        CurrentZoomId = room_no;
        isDragging = false;
        if (room_no == 0)
        {
            houseRotation.Stop();
            scroll.Jump(zoomedFloor);
            return;
        }
        zoomedFloor = room_no / 100;
        houseRotation.PrepareTurnTo((room_no % 100) - 1);
        if (Nearness == 1) houseRotation.SetTurnProgress(1);
    }

    /// <summary>Brings a room to the front of the house, without gliding or zooming.</summary>
    public void FaceRoom(int room_no)
    {
        houseRotation.PrepareTurnTo((room_no % 100) - 1);
        houseRotation.SetTurnProgress(1);
        scroll.Jump(room_no / 100);
    }

    /// <summary>Turns the house by this number of sides. Does nothing during the tutorial, or while the camera shows or approaches a room.</summary>
    public void TurnHouseBySides(int sides)
    {
        if (CurrentZoomId == 0 && !IsTutorial) houseRotation.TurnBySides(sides);
    }

    protected override void OnCreated()
    {
        sceneCamera = Get<Camera>();
        PlaceCamera();
    }

    protected override void Update()
    {
        if (CurrentZoomId != 0 || Nearness > 0) AdvanceZoom();
        else FollowFinger();
    }

    // Moves towards a room, or back to the whole house. The camera turns only on its way to the room.
    private void AdvanceZoom()
    {
        Nearness = Math.Clamp(Nearness + (World.DeltaTime * (CurrentZoomId != 0 ? ZoomSpeed : -ZoomSpeed)), 0, 1);
        if (CurrentZoomId != 0) houseRotation.SetTurnProgress(EasedNearness);
    }

    private float EasedNearness => Nearness * Nearness * (3 - (2 * Nearness));

    private void FollowFinger()
    {
        var isTouched = InputManager.InputCount == 1;
        if (isTouched && InputManager.IsInputBegan(0, false)) BeginDrag();
        else if (isDragging && isTouched && !InputManager.IsInputEnded(0, false)) Drag();
        else if (isDragging) EndDrag();
        if (isDragging) return;
        scroll.Advance(World.DeltaTime);
        if (houseRotation.Advance(World.DeltaTime)) PlaySound(Framework.Audio.SoundId.SE_0360_HouseTurn);
    }

    protected override void LateUpdate()
    {
        PlaceCamera();
        sceneCamera?.IsOn = drawsIntoPicture || !(IsCoveredByRoom || IsReplacedByPicture);
    }

    private Vector2 NormalizedFingerPosition => InputManager.GetPosition(0) / Engine.ScreenManager.GameArea.Size;

    private void BeginDrag()
    {
        (isDragging, isScrolling, elapsedScrollSeconds) = (true, false, 0);
        houseRotation.Stop();
        lastFingerPosition = firstFingerPosition = NormalizedFingerPosition;
        flickStartPositions.Clear();
        for (var i = 0; i < FlickSampleCount; i++) flickStartPositions.Enqueue(firstFingerPosition);
    }

    // Turns the house, until the finger moves more up or down than sideways. From then on the drag scrolls the house instead. After ScrollTurnDelay
    // seconds of scrolling, it both scrolls and turns the house.
    private void Drag()
    {
        var step = NormalizedFingerPosition - lastFingerPosition;
        lastFingerPosition += step;
        if (IsTutorial) return;
        if (isScrolling) elapsedScrollSeconds += World.DeltaTime;
        isScrolling |= MathF.Abs(step.Y) > MathF.Abs(step.X);
        if (isScrolling) scroll.Drag(step.Y * ViewHeight);
        var turns = !isScrolling || elapsedScrollSeconds >= ScrollTurnDelay;
        if (turns) houseRotation.Drag(step.X * DragTurnDegrees);
        if (MathF.Abs(turns ? step.X : step.Y) >= MinFlickSpeed * InputManager.GetDeltaTime(0)) return;
        flickStartPositions.Enqueue(lastFingerPosition);
        flickStartPositions.Dequeue();
    }

    private void EndDrag()
    {
        isDragging = false;
        // A drag can also end without the finger being lifted, as when the window loses the focus. That is neither a flick nor a tap.
        var isLifted = InputManager.IsInputEnded(0, false);
        var flick = IsTutorial || !isLifted ? Vector2.Zero : NormalizedFingerPosition - (flickStartPositions.Aggregate(Vector2.Add) / FlickSampleCount);
        var isUpright = MathF.Abs(flick.Y) > MathF.Abs(flick.X);
        scroll.EndDrag(isUpright ? flick.Y : 0);
        houseRotation.EndDrag(isUpright ? 0 : flick.X);
        // Tapped is raised last: it can start a turn of the house, which the calls above would end.
        if (isLifted && Vector2.Distance(NormalizedFingerPosition, firstFingerPosition) < MaxTapDistance)
            Tapped?.Invoke(InputManager.GetGamePosition(InputManager.GetPosition(0)) * (ViewHeight / Engine.ScreenManager.VirtualGameHeight));
    }

    private void PlaceCamera()
    {
        var (sin, cos) = MathF.SinCos(DirectionDegrees * MathF.PI / 180);
        Node.LocalPosition = new Vector3(-sin * Distance, -TowerShape.GroundScreenY, -cos * Distance);
        Node.LocalAngles = new Vector3(0, DirectionDegrees, 0);
        if (sceneCamera is null) return;
        sceneCamera.IsOrthographic = true;
        // In wide windows there are curtains beside the game's area, so the camera only fills that area.
        var part = Engine.ScreenManager.ViewportRect;
        sceneCamera.Viewport = drawsIntoPicture ? new Vector4(0, 0, 1, 1) : new Vector4(part.X, part.Y, part.Width, part.Height);
        sceneCamera.OrthographicSize = ViewHeight / 2;
        sceneCamera.ProjectionOverride = null;
        var fromAbove = Matrix4x4.Identity;
        (fromAbove.M32, fromAbove.M42) = (TowerShape.ScreenRisePerDepth, -TowerShape.ScreenRisePerDepth * Distance);
        sceneCamera.ProjectionOverride = fromAbove * sceneCamera.Projection
            * Matrix4x4.CreateTranslation(0, -2 * HouseShiftDown / ViewHeight, 0) * GetZoomMatrix(ViewHeight * sceneCamera.Aspect, ViewHeight);
        // The landscape is far away, so scrolling hardly moves it: most of the movement is undone here.
        BackgroundLandscape?.LocalPosition = BackgroundLandscape.LocalPosition with
        {
            Y = landscapeY + (drawsIntoPicture ? PictureLandscapeY : scroll.ScrolledHeight * LandscapeParallax),
        };
        BackgroundLandscape?.LocalScale = Vector3.One
            * Math.Max(ViewHeight / EngineConfig.HEIGHT_16_9, ViewHeight * sceneCamera.Aspect / EngineConfig.WIDTH) * (drawsIntoPicture ? 1.25f : 1);
    }

    /// <summary>
    /// Returns the matrix that zooms in on a room, as far as <see cref="Nearness"/> says. While the house is drawn into a picture, returns the matrix
    /// that fits the house into this picture instead.
    /// </summary>
    private Matrix4x4 GetZoomMatrix(float wide, float high)
    {
        if (drawsIntoPicture) return Matrix4x4.CreateScale(PictureScale, PictureScale, 1) * Matrix4x4.CreateTranslation(0, 2 * PictureY / high, 0);
        if (Nearness == 0) return Matrix4x4.Identity;
        var (size, room) = (
            float.Lerp(1, CloseUpScale, EasedNearness),
            new Vector2(0, TowerShape.ToScreen(0, TowerShape.Radius, (zoomedFloor - 0.5f) * TowerShape.FloorHeight).Y - HouseShiftDown));
        var shift = (new Vector2(0, CloseUpY) * EasedNearness) - (room * size * EasedNearness);
        return Matrix4x4.CreateScale(size, size, 1) * Matrix4x4.CreateTranslation(2 * shift.X / wide, 2 * shift.Y / high, 0);
    }
}
