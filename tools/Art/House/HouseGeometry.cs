namespace Rokkaku.Art.House;

/// <summary>
/// Converts places in the round house to points of a drawing. The house is seen a little from above, without perspective. A place is given
/// by its angle from the front, its distance from the axis, and its height.
/// </summary>
public static class HouseGeometry
{
    public const double MiddleX = 320;
    public const double GroundY = 838;
    public const double Radius = 290;
    public const double WallRadius = 176;
    public const double FloorHeight = 170;
    public const int Floors = 3;
    public const int RoomsPerFloor = 8;
    public const double RoomAngle = 360.0 / RoomsPerFloor;

    /// <summary>The part of the depth that is seen, as the house is looked at slightly from above.</summary>
    public const double Tilt = .19;

    public static OutlinePoint At(double angle, double radius, double height = 0)
    {
        var (sin, cos) = Math.SinCos(double.DegreesToRadians(angle));
        return new(MiddleX + radius * sin, GroundY - height + radius * cos * Tilt);
    }

    public static OutlinePoint[] Arc(double from, double to, double radius, double height = 0, int steps = 14) =>
        [.. Enumerable.Range(0, steps + 1).Select(i => At(from + (to - from) * i / steps, radius, height))];

    /// <summary>The outline of a whole floor, an ellipse.</summary>
    public static Outline Disc(double radius, double height) => SmoothShape(Arc(0, 337.5, radius, height, 15));

    /// <summary>The outline of a strip around the front of the house, between two heights.</summary>
    public static Outline Rim(double radius, double top, double bottom) => Polygon([.. Arc(-90, 90, radius, top, 40), .. Arc(90, -90, radius, bottom, 40)]);

    /// <summary>Puts a figure or a piece of furniture on a floor, with its soft shadow.</summary>
    public static string OnFloor(double angle, double radius, string drawing, int floor = 0, double shade = 30)
    {
        var (x, y, _) = At(angle, radius, floor * FloorHeight);
        return Light.FloorShade(x, y, shade) + Group(drawing, x, y);
    }
}
