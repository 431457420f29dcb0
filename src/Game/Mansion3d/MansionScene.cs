using System.Numerics;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Server;
using Rokkaku.Platform;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Mansion3d;

/// <summary>The doll's house: its rooms in three floors, and those who dance on its roof.</summary>
public sealed class MansionScene : EngineBehaviour
{
    public MansionCamera? Camera;
    public Template? RoomTemplate;

    /// <summary>What stands on the roof turns with it. Each holds the angle and the distance from the axis as its x and y.</summary>
    public Node? Roof;

    /// <summary>Paper that the party on the roof lets fall. Players can save themselves that.</summary>
    public Node? Scraps;

    private readonly List<TowerRoom> rooms = [];
    private readonly List<(Node Node, Vector3 Place)> guests = [];
    private float shown = float.NaN;
    private bool isAway;

    public static MansionScene? Instance => World.Current.Service<MansionScene>();

    public IReadOnlyList<TowerRoom> Rooms => rooms;

    /// <summary>The room that looks at us, on the floor that was looked at last.</summary>
    public MansionRoom? GetCurrentTargetRoom() => Camera is null ? null : FindRoom(Camera.GetCurrentTargetRoomNo());

    /// <summary>101 to 108, 201 to 208, 301 to 308; others are none.</summary>
    public MansionRoom? FindRoom(int room_no) => rooms.Find(room => room.Room.Id == room_no)?.Room;

    /// <summary>Takes up who has moved in or out, and lets somebody come by here and there.</summary>
    public void Refresh()
    {
        foreach (var room in rooms) room.Room.Load();
        Visitors.Come([.. rooms.Select(static room => room.Room)], AppClient.Player.Units.GetAll(), World.Random);
        shown = float.NaN;
    }

    /// <summary>The room at a point, in units from the middle of the screen.</summary>
    public TowerRoom? RoomAt(Vector2 point)
    {
        const float half = TowerShape.RoomAngle / 2;
        return rooms.Where(static r => MathF.Abs(r.Angle) < TowerShape.RoomAngle).FirstOrDefault(room =>
        {
            // A floor begins at its front edge.
            var floor = TowerShape.Seen(0, TowerShape.Radius, room.Node.LocalPosition.Y).Y + 10;
            return point.X >= TowerShape.Seen(room.Angle - half, TowerShape.Radius, 0).X && point.X < TowerShape.Seen(room.Angle + half, TowerShape.Radius, 0).X
                && point.Y >= floor && point.Y < floor + TowerShape.FloorHeight;
        });
    }

    /// <summary>Everybody jumps, seen in a picture. Null ends it.</summary>
    public void Cheer(PictureTarget? picture)
    {
        isAway = picture is null ? isAway : !Node.IsActiveSelf;
        Node.SetActive(picture is not null || !isAway);
        Camera?.Portray(picture);
        if (picture is null) return;
        foreach (var room in rooms) room.Cheer();
    }

    protected override void Created()
    {
        World.Services[typeof(MansionScene)] = this;
        for (var floor = 1; floor <= TowerShape.Floors; floor++)
            for (var place = 1; place <= TowerShape.RoomsPerFloor; place++)
                if (InstantiateTemplate(RoomTemplate, Node)?.Get<TowerRoom>() is { } room)
                {
                    room.Setup(new MansionRoom((floor * 100) + place, AppClient.AppSettings));
                    rooms.Add(room);
                }
        foreach (var guest in Roof?.Children ?? []) guests.Add((guest, guest.LocalPosition));
        PreparePictures(Node);
    }

    protected override void Destroyed()
    {
        if (Instance == this) World.Services.Remove(typeof(MansionScene));
    }

    // The light is in the drawings.
    protected override void Enabled() => Light(Colour.White);

    protected override void Disabled() => Light(new Colour(0.5f, 0.5f, 0.5f));

    private void Light(Colour ambient) => World.Find<EnvironmentController>()?.AmbientLight = ambient;

    protected override void LateUpdate()
    {
        Scraps?.SetActive(!AppClient.AppOptions.PowerSaving);
        if (Camera is null || Camera.Direction == shown) return;
        shown = Camera.Direction;
        var towardsUs = Quaternion.CreateFromAxisAngle(Vector3.UnitY, shown * MathF.PI / 180);
        foreach (var room in rooms) room.Face(AngleOf((room.Room.Id % 100) - 1), towardsUs);
        foreach (var (node, place) in guests) node.LocalPosition = OnRoof(place.X + AngleOf(0), place.Y);
    }

    /// <summary>Between -180 and 180.</summary>
    private float AngleOf(int place) => MathF.IEEERemainder((place * TowerShape.RoomAngle) + shown - 180, 360);

    // They stand before the picture of the roof, so they are placed as they are seen.
    private static Vector3 OnRoof(float angle, float radius)
    {
        var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
        return new Vector3(radius * sin, -radius * cos * TowerShape.Tilt, -cos * 10);
    }
}
