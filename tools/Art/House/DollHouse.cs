namespace Rokkaku.Art.House;

/// <summary>Draws the whole house for the game's opening, and parts of it.</summary>
internal static class DollHouse
{
    private const double SlabHeight = 13;
    public const string Boards = "#DDB37C";

    /// <summary>A room's curtain is open up to this angle from the front, then it closes.</summary>
    private const double Open = 48;
    private const double Closing = 20;
    private const double HalfRoom = HouseGeometry.RoomAngle / 2;

    /// <summary>
    /// Draws the house without its characters, from the ground up, and the sides before the middle. `floors` holds the eight rooms of each
    /// floor.
    /// </summary>
    public static string Draw(Room[][] floors) => Each(floors, (rooms, floor) =>
    {
        var seen = Turned(rooms).Where(r => Math.Abs(r.Angle) < 112).OrderByDescending(r => Math.Abs(r.Angle));
        return Slab(floor, floor > 0)
            + Each(seen, r => Math.Abs(r.Angle) < 67.5 ? Inside(r.Angle, floor, r.Room) : DrawnCurtain(r.Angle, floor, r.Room.Curtain)) + Posts(floor);
    }) + Slab(floors.Length, true);

    /// <summary>The colours of the floor plates, from the ground up.</summary>
    public static readonly string[] Plates = ["#B5694E", Teal, "#D9A24A", "#C9607A"];

    private static IEnumerable<(double Angle, Room Room)> Turned(Room[] rooms) =>
        rooms.Select((room, i) => (Front(i * HouseGeometry.RoomAngle), room));

    /// <summary>The area that the front of one room covers.</summary>
    public static readonly Box RoomField = (HouseGeometry.MiddleX - 113, HouseGeometry.GroundY - HouseGeometry.FloorHeight + 28, HouseGeometry.MiddleX + 113, HouseGeometry.GroundY + HouseGeometry.Radius * HouseGeometry.Tilt + 2);

    /// <summary>A room as it looks from the front.</summary>
    public static string Shell(Room room) => Inside(0, 0, room);

    /// <summary>Returns the same angle between -180 and 180 degrees.</summary>
    private static double Front(double angle) => ((angle + 180) % 360 + 360) % 360 - 180;

    private static string Inside(double angle, int floor, Room room)
    {
        double height = floor * HouseGeometry.FloorHeight, left = angle - HalfRoom, right = angle + HalfRoom,
        side = HouseGeometry.Radius - HouseGeometry.WallRadius;
        double back = 2 * HouseGeometry.WallRadius * Math.Sin(double.DegreesToRadians(HalfRoom));
        OutlinePoint At(double a, double radius) => HouseGeometry.At(a, radius, height);
        return Pane(At(left, HouseGeometry.WallRadius), At(right, HouseGeometry.WallRadius), back, room.Wall.Draw(135) + room.OnBack)
            + (left < 0 ? Pane(At(left, HouseGeometry.Radius), At(left, HouseGeometry.WallRadius), side, room.Wall.Draw(side) + room.OnLeft, .1) : "")
            + (right > 0 ? Pane(At(right, HouseGeometry.WallRadius), At(right, HouseGeometry.Radius), side, room.Wall.Draw(side) + room.OnRight, .1)
                : "")
            + Floor(left, right, height, room.Floor)
            + (Math.Abs(angle) < 60 ? Each(room.Things, t => HouseGeometry.OnFloor(angle + t.Angle, t.Radius, t.Drawing, floor, t.Shade)) : "")
            + DrawnCurtain(angle, floor, room.Curtain);
    }

    /// <summary>Puts a flat picture on a wall whose foot runs from a to b.</summary>
    private static string Pane(OutlinePoint a, OutlinePoint b, double width, string wall, double shade = 0)
    {
        string dark = Xml($"""<rect width="{width}" height="{HouseGeometry.FloorHeight}" fill="{Shade}" opacity="{shade}"/>""");
        var top = a.Y - HouseGeometry.FloorHeight;
        return Xml($"""<g transform="matrix({(b.X - a.X) / width:0.####} {(b.Y - a.Y) / width:0.####} 0 1 {a.X} {top})">""")
            + Clip(RoundBox(0, 0, width, HouseGeometry.FloorHeight, 0), wall + (shade > 0 ? dark : "")) + "</g>";
    }

    private static string Floor(double left, double right, double height, string colour)
    {
        string gaps = Repeat(7, i =>
        {
            double angle = left + (right - left) * (i + 1) / 8;
            OutlinePoint inner = HouseGeometry.At(angle, HouseGeometry.WallRadius, height),
            outer = HouseGeometry.At(angle, HouseGeometry.Radius, height);
            return Xml($"M{inner.X} {inner.Y}L{outer.X} {outer.Y}");
        });
        return Paper.Cut(Polygon([.. HouseGeometry.Arc(left, right, HouseGeometry.Radius, height), .. HouseGeometry.Arc(right, left, HouseGeometry.WallRadius, height)]), colour, 0, Paper.NoLine,
            inside: $"""<path d="{gaps}" stroke="#8F6240" stroke-width="1.2" opacity=".45"/>""", lit: 0, dim: .12);
    }

    /// <summary>The curtain of a room, which closes as the room turns away from the player.</summary>
    private static string DrawnCurtain(double angle, int floor, string colour)
    {
        double closed = Math.Clamp((Math.Abs(angle) - Open) / Closing, 0, 1), left = Math.Max(-90, angle - HalfRoom), right = Math.Min(90, angle + HalfRoom);
        if (closed == 0 || left >= right) return "";
        (left, right) = angle > 0 ? (right - (right - left) * closed, right) : (left, left + (right - left) * closed);
        double low = floor * HouseGeometry.FloorHeight, high = low + HouseGeometry.FloorHeight;
        int count = Math.Max(2, (int)Math.Round((right - left) / 5));
        string Fold(double a, string pencil) => Pencil.Firm([HouseGeometry.At(a, HouseGeometry.Radius, low),
            HouseGeometry.At(a, HouseGeometry.Radius, high)], pencil, 2.2, .45);
        string folds = Repeat(count + 1, i => Fold(left + (right - left) * i / count, Darker(colour, .5)) + Fold(left + (right - left) * (i + .45) / count, Lighter(colour, .5)));
        var curtain = Polygon([.. HouseGeometry.Arc(left, right, HouseGeometry.Radius - 1, low),
            .. HouseGeometry.Arc(right, left, HouseGeometry.Radius - 1, high)]);
        return Paper.Cut(curtain, colour, 1.4, inside: folds, lineWidth: .8, shadow: (2, 3, .3), step: 8);
    }

    /// <summary>A floor plate: its front edge, from which paper lace can hang, and its top.</summary>
    private static string Slab(int floor, bool lace)
    {
        double height = floor * HouseGeometry.FloorHeight;
        return Edge(height, Plates[floor], lace)
            + Paper.Cut(HouseGeometry.Disc(HouseGeometry.Radius + 5, height), Boards, 2, Paper.NoLine, lit: .2, dim: .05);
    }

    /// <summary>The front edge of a floor plate, without its top.</summary>
    public static string Edge(double height, string colour, bool lace) => (lace ? Lace(height, colour) : "")
        + Paper.Cut(HouseGeometry.Rim(HouseGeometry.Radius + 5, height, height - SlabHeight), colour, 2.2, shadow: (3, 3, .4), crayon: .25, lineWidth: 1.1, inset: 2.4, step: 6);

    private static string Lace(double height, string colour)
    {
        const int Count = 44;
        OutlinePoint[] top = [.. HouseGeometry.Arc(-88, 88, HouseGeometry.Radius + 4, height - SlabHeight + 1, Count)
            .Select(p => p with { Corner = true })];
        var points = Enumerable.Range(1, Count).Reverse().SelectMany(i => new[] { top[i], OutlinePoint.Between(top[i], top[i - 1]) + (0, 10) });
        return Paper.Cut(SmoothShape([.. top, .. points]), Lighter(colour, .5), 1.6, Darker(colour, .1), .8, shadow: (5, 5, .5), step: 5);
    }

    /// <summary>The front edges of the walls between the rooms.</summary>
    private static string Posts(int floor) => Repeat(HouseGeometry.RoomsPerFloor, i =>
    {
        double angle = Front(i * HouseGeometry.RoomAngle + HalfRoom);
        if (Math.Abs(angle) >= 88) return "";
        var (x, y, _) = HouseGeometry.At(angle, HouseGeometry.Radius, floor * HouseGeometry.FloorHeight);
        double width = 3.2 + 4.4 * Math.Cos(double.DegreesToRadians(angle));
        return Paper.Cut(RoundBox(x - width / 2, y - HouseGeometry.FloorHeight, width, HouseGeometry.FloorHeight, 1.5), "#F3DFB8", 1.3, "#B98A5A", .8, 1, shadow: (2, 2.4, .35));
    });
}
