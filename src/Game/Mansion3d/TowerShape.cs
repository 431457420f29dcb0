using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Mansion3d;

/// <summary>
/// The dimensions of the house, in units of its drawings: a round tower with eight rooms on each floor. A place in a room is given by an angle, by
/// its distance from the tower's axis, and by its height. The angle is 0 in the middle of the room and grows to the right, as seen from the front.
/// </summary>
internal static class TowerShape
{
    public const float Radius = 290, WallRadius = 176, FloorHeight = 170, RoomAngle = 360f / RoomsPerFloor;
    public const int MaxFloors = 3, RoomsPerFloor = 8;

    /// <summary>
    /// How much higher on the screen a thing appears for each unit that it is farther away. The house is seen a little from above, without
    /// perspective.
    /// </summary>
    public const float ScreenRisePerDepth = 0.19f;

    /// <summary>
    /// The height at which the tower's axis meets the ground, measured from the middle of the screen, while the house is neither zoomed nor moved up
    /// or down.
    /// </summary>
    public const float GroundScreenY = -269;

    private const float HalfRoomAngle = RoomAngle / 2;
    private const int PlanksPerRoom = 8;

    /// <summary>
    /// Angle of a room's side walls. Each of two neighbouring rooms has a wall of its own, so the angle is a little less than half a room.
    /// </summary>
    private const float SideWallAngle = HalfRoomAngle - 0.4f;

    // Places and sizes of the parts on the picture of a room's shell.
    private const float SideWallWidth = Radius - WallRadius, BackWallWidth = 135, WallPictureWidth = (2 * SideWallWidth) + BackWallWidth,
        FloorTop = FloorHeight + 4, FloorDepth = 60, PostLeft = WallPictureWidth + 4, PostWidth = 8;

    /// <summary>Returns a point in the room's own space, whose +z leads out of the house.</summary>
    public static Vector3 PolarToLocal(float angle, float radius)
    {
        var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
        return new Vector3(-radius * sin, 0, radius * cos);
    }

    /// <summary>
    /// Returns where a point of the house appears, in units from the middle of the screen. Ignores the zoom, and how far the house is moved up or
    /// down.
    /// </summary>
    /// <param name="angle">Degrees between the point and the camera, measured around the house; above 0 when the point is on the right.</param>
    public static Vector2 ToScreen(float angle, float radius, float height)
    {
        var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
        return new Vector2(radius * sin, GroundScreenY + height - (radius * cos * ScreenRisePerDepth));
    }

    /// <summary>The three walls of a room, its floor, and the edge of the wall on its right.</summary>
    public static MeshQuad[] RoomShellQuads { get; } =
    [
        MakeWallQuad(PolarToLocal(-SideWallAngle, Radius), PolarToLocal(-SideWallAngle, WallRadius), 0, SideWallWidth),
        MakeWallQuad(PolarToLocal(-HalfRoomAngle, WallRadius), PolarToLocal(HalfRoomAngle, WallRadius), SideWallWidth, BackWallWidth),
        MakeWallQuad(PolarToLocal(SideWallAngle, WallRadius), PolarToLocal(SideWallAngle, Radius), SideWallWidth + BackWallWidth, SideWallWidth),
        MakeWallQuad(PolarToLocal(HalfRoomAngle - 0.8f, Radius), PolarToLocal(HalfRoomAngle + 0.8f, Radius), PostLeft, PostWidth),
        .. Enumerable.Range(0, PlanksPerRoom).Select(static i => MakeFloorPlankQuad(i)),
    ];

    /// <summary>What hangs on the three walls, slightly in front of them.</summary>
    public static MeshQuad[] WallDecorationQuads { get; } =
    [
        MakeWallDecorationQuad(PolarToLocal(1.5f - SideWallAngle, Radius), PolarToLocal(1.5f - SideWallAngle, WallRadius), 0, SideWallWidth),
        MakeWallDecorationQuad(
            PolarToLocal(-HalfRoomAngle, WallRadius + 1), PolarToLocal(HalfRoomAngle, WallRadius + 1), SideWallWidth, BackWallWidth),
        MakeWallDecorationQuad(
            PolarToLocal(SideWallAngle - 1.5f, WallRadius), PolarToLocal(SideWallAngle - 1.5f, Radius), SideWallWidth + BackWallWidth, SideWallWidth),
    ];

    /// <summary>The curtain, which closes the whole front of a room.</summary>
    public static MeshQuad[] RoomFrontCurtainQuads { get; } = [.. Enumerable.Range(0, PlanksPerRoom).Select(static i =>
    {
        var left = GetPlankLeftAngle(i);
        return new MeshQuad
        {
            Corners = GetWallCorners(PolarToLocal(left, Radius - 1), PolarToLocal(left + DegreesPerPlank, Radius - 1)),
            PicturePart = new Vector4((float)i / PlanksPerRoom, 0, 1f / PlanksPerRoom, 1),
        };
    })];

    private const float DegreesPerPlank = RoomAngle / PlanksPerRoom;

    private static float GetPlankLeftAngle(int i) => (DegreesPerPlank * i) - HalfRoomAngle;

    private static MeshQuad MakeWallQuad(Vector3 left, Vector3 right, float x, float width) =>
        new() { Corners = GetWallCorners(left, right), PicturePart = ToPictureFractions(x, 0, width, FloorHeight) };

    private static MeshQuad MakeWallDecorationQuad(Vector3 left, Vector3 right, float x, float width) =>
        new() { Corners = GetWallCorners(left, right), PicturePart = new Vector4(x / WallPictureWidth, 0, width / WallPictureWidth, 1) };

    private static Vector3[] GetWallCorners(Vector3 left, Vector3 right)
    {
        var up = new Vector3(0, FloorHeight, 0);
        return [left, left + up, right + up, right];
    }

    private static MeshQuad MakeFloorPlankQuad(int i)
    {
        float left = GetPlankLeftAngle(i), right = left + DegreesPerPlank;
        return new()
        {
            Corners = [PolarToLocal(left, Radius), AtWall(left), AtWall(right), PolarToLocal(right, Radius)],
            PicturePart = ToPictureFractions(WallPictureWidth * i / PlanksPerRoom, FloorTop, WallPictureWidth / PlanksPerRoom, FloorDepth),
        };
    }

    /// <summary>Returns the point at the given angle where the floor meets the back wall. This wall is straight.</summary>
    private static Vector3 AtWall(float angle) =>
        PolarToLocal(angle, WallRadius * MathF.Cos(HalfRoomAngle * MathF.PI / 180) / MathF.Cos(angle * MathF.PI / 180));

    private static Vector4 ToPictureFractions(float x, float y, float width, float height)
    {
        const float pictureWidth = PostLeft + PostWidth, pictureHeight = FloorTop + FloorDepth;
        return new Vector4(x / pictureWidth, 1 - ((y + height) / pictureHeight), width / pictureWidth, height / pictureHeight);
    }
}
