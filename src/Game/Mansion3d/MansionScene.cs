using Rokkaku.Game.Framework.Lighting;
using Rokkaku.Game.Home;
using Rokkaku.Platform;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Mansion3d;

/// <summary>The doll's house: a tower with rooms on up to three floors, and with dancers on its roof.</summary>
public sealed class MansionScene : EngineBehaviour
{
    public MansionCamera? Camera;
    public Template? RoomTemplate;

    /// <summary>The front edges of the floor plates below the second and the third floor.</summary>
    public Node[] UpperFloorEdgeNodes = [];

    /// <summary>The roof with everything on it. It lies on the highest floor.</summary>
    public Node? RoofRoot;

    /// <summary>
    /// The parent of what stands on the roof and turns with the house. In the template, the x and y of each child are its angle and its distance
    /// from the axis.
    /// </summary>
    public Node? RoofFiguresRoot;

    /// <summary>Confetti that falls on the roof. Hidden in power-saving mode.</summary>
    public Node? Confetti;

    private const float GrowTime = 0.9f, RaisePerMissingFloor = 46, PreloadAngle = 2.1f * TowerShape.RoomAngle;

    private readonly List<TowerRoom> rooms = [];
    private readonly List<(Node Node, Vector3 Place)> roofFigures = [];
    private float shownDirection = float.NaN, preloadedSide;
    private int openableRoomId;
    private bool wasHiddenBeforePicture;

    public static MansionScene? Instance => World.Current.FindService<MansionScene>();

    public IReadOnlyList<TowerRoom> Rooms => rooms;

    /// <summary>The number of floors that are shown.</summary>
    public int FloorCount { get; set; } = 1;

    public bool HasUnshownFloors => FloorCount < GetFloorCountToShow(AppClient.AppSettings);

    private ulong[] ResidentUnitIds => [.. rooms.SelectMany(static room => new[] { room.Room.OwnerId, room.Room.GuestId })];

    /// <summary>Creates the house in the look that the server has named, such as a season, or else in its usual look.</summary>
    internal static MansionScene? Create(Node? parent) =>
        InstantiateTemplate(
            MansionSceneBase.FindSeasonalAsset<Template>($"MansionSceneRoot_{GetFloorCountToShow(AppClient.AppSettings)}F"), parent)?.Get<MansionScene>();

    /// <summary>Returns the room in front, on the floor to which the house is scrolled. Call it only while the whole house is shown.</summary>
    public MansionRoom? GetCurrentTargetRoom() => Camera is null ? null : FindRoom(Camera.GetCurrentTargetRoomNo());

    /// <summary>Returns a room by its number (101 to 108 on the first floor, then 201 to 208 and 301 to 308), or null if there is none.</summary>
    public MansionRoom? FindRoom(int room_no) => rooms.Find(room => room.Room.Id == room_no)?.Room;

    /// <summary>Loads all rooms, lets some characters visit others, and chooses the dancers on the roof.</summary>
    public void RefreshResidents()
    {
        foreach (var room in rooms) room.Room.Load();
        VisitPlanner.InviteVisitors(ResourceManager.CharacterDatabase, [.. rooms.Select(static room => room.Room)], AppClient.Player.Units.GetAll(),
            World.Random);
        RoofFiguresRoot?.Get<RoofParty>()?.Refresh(ResidentUnitIds);
        shownDirection = float.NaN;
    }

    /// <summary>
    /// Shows guests who now have something to give, and loads only the rooms where they wait. So that nobody is seen twice, such a guest can
    /// disappear from the roof or from another room.
    /// </summary>
    public void ShowNewGuests()
    {
        MansionRoom[] house = [.. rooms.Select(static room => room.Room)], waiting = Array.FindAll(house, static room => room.HasUnshownGuest);
        if (waiting.Length == 0) return;
        foreach (var room in waiting) room.Load();
        VisitPlanner.RemoveGoneVisitors(
            ResourceManager.CharacterDatabase, house,
            [.. waiting.Where(static room => !room.IsFixedGuest).Select(static room => room.GuestId)]);
        RoofFiguresRoot?.Get<RoofParty>()?.UpdateDancersAndAnimals(ResidentUnitIds);
    }

    /// <summary>Prepares the pictures of a room and of those around it, before the house turns to it.</summary>
    public void PreloadRoomsAround(MansionRoom room) => PreloadRoomsAround(180 - (GetIndexOnFloor(room) * TowerShape.RoomAngle));

    /// <summary>Marks the rooms that the house's new level allows the player to open.</summary>
    public void MarkOpenableRooms()
    {
        foreach (var room in rooms.Select(static shown => shown.Room))
            if (room.IsLock && AppClient.AppSettings.mansionStatus.IsUnlocked(room.Id)) room.SetState(MansionRoom.RoomState.Unlock);
    }

    /// <summary>
    /// Draws attention to the first room that can be opened: turns the house to the previous room on its floor or, if nobody lives there, to the room
    /// below the openable one. Does nothing if nobody lives in either, or if the openable room is the same as at the last call: the player may have
    /// turned the house since.
    /// </summary>
    public void BringOpenableRoomIntoView()
    {
        var known = openableRoomId;
        openableRoomId = rooms.Find(static shown => shown.Room.IsUnlock)?.Room.Id ?? 0;
        if (openableRoomId != known
            && new[] { openableRoomId - 1, openableRoomId - 100 }.Select(FindRoom)
                .FirstOrDefault(static room => room is { OwnerId: not 0 }) is { } neighbour)
            Camera?.FaceRoom(neighbour.Id);
    }

    /// <summary>
    /// Returns the room at a point, measured from the middle of the screen in the units of <see cref="TowerShape"/>. Finds only the rooms at the
    /// front of the house.
    /// </summary>
    public TowerRoom? RoomAt(Vector2 point)
    {
        const float halfRoomAngle = TowerShape.RoomAngle / 2;
        point.Y += Camera?.HouseShiftDown ?? 0;
        return rooms.Where(static r => MathF.Abs(r.AngleFromCamera) < TowerShape.RoomAngle + halfRoomAngle).FirstOrDefault(room =>
        {
            // On a floor, the tap areas of all rooms begin at the same height: slightly above the lowest point of the floor's round edge.
            var floor = TowerShape.ToScreen(0, TowerShape.Radius, room.Node.LocalPosition.Y).Y + 10;
            return point.X >= TowerShape.ToScreen(room.AngleFromCamera - halfRoomAngle, TowerShape.Radius, 0).X
                && point.X < TowerShape.ToScreen(room.AngleFromCamera + halfRoomAngle, TowerShape.Radius, 0).X
                && point.Y >= floor && point.Y < floor + TowerShape.FloorHeight;
        });
    }

    /// <summary>
    /// Draws the house into a picture instead of the window, and lets the characters in its rooms cheer. Null ends the drawing into the picture.
    /// </summary>
    public void RenderCheeringHouse(CameraTarget? picture)
    {
        wasHiddenBeforePicture = picture is null ? wasHiddenBeforePicture : !Node.IsActiveSelf;
        Node.SetActive(picture is not null || !wasHiddenBeforePicture);
        Camera?.SetOutputPicture(picture);
        if (picture is null) return;
        foreach (var room in rooms) room.Cheer();
    }

    /// <summary>Raises the roof and unfolds another floor below it.</summary>
    public IEnumerator<Wait?> CoGrow()
    {
        AddFloor();
        // Only the new floor is loaded, so that the characters on the others aren't interrupted.
        foreach (var room in rooms.Where(room => room.Room.Floor == FloorCount)) room.Room.Load();
        shownDirection = float.NaN;
        PreloadPictures(Node);
        PlaySound(SoundId.SE_0180_MansionLvUp);
        for (var share = 0f; share < 1; share += World.DeltaTime / GrowTime)
        {
            SetHeightInFloors(FloorCount - 1 + MathF.Sin(share * MathF.PI / 2));
            yield return null;
        }
        SetHeightInFloors(FloorCount);
    }

    protected override void OnCreated()
    {
        World.Services[typeof(MansionScene)] = this;
        var floors = FloorCount;
        for (FloorCount = 0; FloorCount < floors;) AddFloor();
        SetHeightInFloors(FloorCount);
        if (Camera is not null) Camera.BackgroundLandscape = MansionSceneBase.CreateLandscape(Camera.Node)?.Landscape;
        foreach (var guest in RoofFiguresRoot?.Children ?? []) roofFigures.Add((guest, guest.LocalPosition));
        PreloadPictures(Node);
    }

    protected override void OnDestroyed()
    {
        if (Instance == this) World.Services.Remove(typeof(MansionScene));
    }

    // White light shows the drawings as they are: light and shade are painted in them.
    protected override void OnEnabled() => SetAmbientLight(Colour.White);

    protected override void OnDisabled() => SetAmbientLight(new Colour(0.5f, 0.5f, 0.5f));

    /// <summary>Returns the number of floors to show. During the tutorial it is always 1.</summary>
    private static int GetFloorCountToShow(PlayerState player) => HomeScene.Instance is { Tutorial.Teacher: not null }
        ? 1
        : Math.Clamp(player.FloorCount[0], 1, TowerShape.MaxFloors);

    private void AddFloor()
    {
        FloorCount++;
        for (var place = 1; place <= TowerShape.RoomsPerFloor; place++)
            if (InstantiateTemplate(RoomTemplate, Node)?.Get<TowerRoom>() is { } room)
            {
                room.Setup(new MansionRoom((FloorCount * 100) + place, AppClient.AppSettings));
                rooms.Add(room);
            }
        Camera?.FloorCount = FloorCount;
    }

    /// <param name="floors">The number of floors. With a fraction, the last floor has only that part of its height.</param>
    private void SetHeightInFloors(float floors)
    {
        Camera?.HouseShiftUp = (TowerShape.MaxFloors - floors) * RaisePerMissingFloor;
        RoofRoot?.LocalPosition = new Vector3(0, (floors - TowerShape.MaxFloors) * TowerShape.FloorHeight, 0);
        foreach (var (above, edge) in UpperFloorEdgeNodes.Index()) edge.SetActive(floors > above + 1);
        foreach (var room in rooms) room.Node.LocalScale = new Vector3(1, Math.Clamp(floors + 1 - room.Room.Floor, 0.01f, 1), 1);
    }

    private void SetAmbientLight(Colour ambient) => World.Find<EnvironmentController>()?.AmbientLight = ambient;

    protected override void LateUpdate()
    {
        Confetti?.SetActive(!AppClient.AppOptions.PowerSaving);
        if (Camera is null || Camera.DirectionDegrees == shownDirection) return;
        var turned = Camera.DirectionDegrees - shownDirection;
        shownDirection = Camera.DirectionDegrees;
        var towardsUs = Quaternion.CreateFromAxisAngle(Vector3.UnitY, shownDirection * MathF.PI / 180);
        foreach (var room in rooms) room.AdaptToCameraAngle(GetRoomAngleFromCamera(GetIndexOnFloor(room.Room), shownDirection), towardsUs);
        foreach (var (node, place) in roofFigures)
            node.LocalPosition = GetFigurePositionOnRoof(place.X + GetRoomAngleFromCamera(0, shownDirection), place.Y);
        var side = turned > 0 ? MathF.Ceiling(shownDirection / TowerShape.RoomAngle) : MathF.Floor(shownDirection / TowerShape.RoomAngle);
        if (float.IsNaN(turned) || side == preloadedSide) return;
        preloadedSide = side;
        PreloadRoomsAround(side * TowerShape.RoomAngle);
    }

    private void PreloadRoomsAround(float direction)
    {
        foreach (var room in rooms.Where(room => MathF.Abs(GetRoomAngleFromCamera(GetIndexOnFloor(room.Room), direction)) < PreloadAngle))
            PreloadPictures(room.Node, true);
    }

    private static int GetIndexOnFloor(MansionRoom room) => (room.Id % 100) - 1;

    /// <summary>Returns how many degrees a room is turned from the camera, between -180 and 180.</summary>
    private static float GetRoomAngleFromCamera(int place, float direction) =>
        MathF.IEEERemainder((place * TowerShape.RoomAngle) + direction - 180, 360);

    // Returns the position of a figure on the roof. The roof is a flat picture, so a figure that should seem farther away is placed higher.
    private static Vector3 GetFigurePositionOnRoof(float angle, float radius)
    {
        var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
        return new Vector3(radius * sin, -radius * cos * TowerShape.ScreenRisePerDepth, -cos * 10);
    }
}
