namespace Rokkaku.Art.House;

/// <summary>
/// A thing in a room: its angle from the room's middle in degrees, its distance from the house's axis, its drawing, and the width of its
/// shadow.
/// </summary>
public readonly record struct RoomThing(double Angle, double Radius, string Drawing, double Shade)
{
    /// <summary>Whether the thing is an animal. In a room seen from near, animals move and are drawn separately.</summary>
    public bool IsPet { get; init; }

    /// <summary>The thing without the character who uses it, for the room seen from near, where the character gets up.</summary>
    public string? Unused { get; init; }
}

/// <summary>A room, one eighth of a floor. What hangs on its three walls is drawn in the coordinates of the wall.</summary>
public sealed record Room(Wallpaper Wall, string Floor, string Curtain, params RoomThing[] Things)
{
    public string OnBack { get; init; } = "";
    public string OnLeft { get; init; } = "";
    public string OnRight { get; init; } = "";
}
