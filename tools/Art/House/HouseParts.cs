namespace Rokkaku.Art.House;

/// <summary>Draws the parts from which the game builds the turning house.</summary>
internal static class HouseParts
{
    private const double Side = HouseGeometry.Radius - HouseGeometry.WallRadius, Back = 135, Wide = 2 * Side + Back, Gap = 4, Floor = 60, Post = 8;

    /// <summary>Areas of the pictures for a room's shell and for what hangs on its walls. The game cuts the parts out by the same numbers.</summary>
    public static readonly Box ShellField = (0, 0, Wide + Gap + Post, HouseGeometry.FloorHeight + Gap + Floor);

    public static readonly Box HungField = (0, 0, Wide, HouseGeometry.FloorHeight);

    /// <summary>Area of the things that stand in a room, around the middle of its floor.</summary>
    public static readonly Box ThingsField = (-124, -176, 124, 24);

    public static readonly Box NearField = (-300, -560, 300, 0);

    public static readonly Box EdgeField =
        (HouseGeometry.MiddleX - 316, HouseGeometry.GroundY - 4, HouseGeometry.MiddleX + 316, HouseGeometry.GroundY + 96);

    public static readonly Box RoofField = (8, 206, 632, 398);

    public static readonly Box CurtainField = (0, 0, 222, HouseGeometry.FloorHeight);

    private const double Middle = 230;

    /// <summary>The shell of a room: its three walls side by side, the floor below them, and the edge of the wall to the next room.</summary>
    public static string Shell(Room room) => Group(Wall(room.Wall.Draw(Side), Side, .1)) + Group(Wall(room.Wall.Draw(Back), Back), Side)
        + Group(Wall(room.Wall.Draw(Side), Side, .1), Side + Back) + Group(Boards(room.Floor), 0, HouseGeometry.FloorHeight + Gap)
        + Paper.Cut(RoundBox(Wide + Gap + 1, 0, Post - 2, HouseGeometry.FloorHeight, 1.5), "#F3DFB8", 0, "#B98A5A", .8, 1);

    /// <summary>The things that hang on the three walls, without the wallpaper.</summary>
    public static string Hung(Room room) => Wall(room.OnLeft, Side) + Group(Wall(room.OnBack, Back), Side) + Group(Wall(room.OnRight, Side), Side + Back);

    /// <summary>A room of plain cardboard, with a dashed frame on each wall.</summary>
    public static string Cardboard()
    {
        static string Dashes(double x, double width) => Xml($"""<rect x="{x + 12}" y="14" width="{width - 24}" height="134" rx="6" fill="none" stroke="#A98C66" stroke-width="2.4" stroke-dasharray="9 7"/>""");
        return Shell(new(new("#CDB28A", "", "#CDB28A"), "#C2A274", "")) + Dashes(0, Side) + Dashes(Side, Back) + Dashes(Side + Back, Side);
    }

    public static string Things(Room room)
    {
        var origin = HouseGeometry.At(0, Middle);
        return Each(room.Things, thing =>
        {
            var at = HouseGeometry.At(thing.Angle, thing.Radius) - (origin.X, origin.Y);
            return Light.FloorShade(at.X, at.Y, thing.Shade) + Group(thing.Drawing, at.X, at.Y);
        });
    }

    /// <summary>The things of a room as seen from near, more than twice as large. The middle of the room's front edge is 0, 0.</summary>
    public static string NearThings(Room room)
    {
        const double Size = 2.15, Foot = -150;
        string hung = Group(room.OnBack, -67.5 * Size, Foot - HouseGeometry.FloorHeight * Size, Size) + Each([(room.OnLeft, -168), (room.OnRight, 168)], side => Group(side.Item1, side.Item2 - 60 * Size, Foot - HouseGeometry.FloorHeight * Size, Size));
        return hung + Each(room.Things.Where(thing => !thing.IsPet).OrderBy(thing => thing.Radius), thing =>
        {
            double x = Math.Clamp(thing.Angle * 13, -190, 190), y = Foot + 16 + (thing.Radius - HouseGeometry.WallRadius) * .9;
            return Light.FloorShade(x, y, thing.Shade * Size) + Group(thing.Unused ?? thing.Drawing, x, y, Size);
        });
    }

    public static string Curtain(string colour)
    {
        double width = CurtainField.Width;
        string folds = Repeat(15, i => Pencil.Firm([(i * 16, 0), (i * 16, HouseGeometry.FloorHeight)], Darker(colour, .5), 2.4, .5)
            + Pencil.Firm([(i * 16 + 7, 0), (i * 16 + 7, HouseGeometry.FloorHeight)], Lighter(colour, .5), 2.2, .5));
        return Clip(RoundBox(0, 0, width, HouseGeometry.FloorHeight, 0),
            Paper.Flat(RoundBox(0, 0, width, HouseGeometry.FloorHeight, 0), colour, 1) + folds);
    }

    private static string Wall(string drawing, double width, double shade = 0) => Clip(RoundBox(0, 0, width, HouseGeometry.FloorHeight, 0),
        drawing + (shade > 0 ? Xml($"""<rect width="{width}" height="{HouseGeometry.FloorHeight}" fill="{Shade}" opacity="{shade}"/>""") : ""));

    private static string Boards(string colour)
    {
        string gaps = Repeat(7, i => Xml($"M{Wide * (i + 1) / 8} 0v{Floor}"));
        return Xml($"""<rect width="{Wide}" height="{Floor}" fill="{colour}"/>""")
            + $"""<path d="{gaps}" stroke="#8F6240" stroke-width="1.6" opacity=".45"/>""" + Xml($"""<rect width="{Wide}" height="14" fill="{Shade}" opacity=".12"/>""");
    }
}
