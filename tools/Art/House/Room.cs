namespace Rokkaku.Art.House;

/// <summary>What stands in a room: degrees from its middle, distance from the axis, and how wide its shadow is.</summary>
public readonly record struct Thing(double Angle, double Radius, string Drawing, double Shade)
{
    /// <summary>An animal; from near it moves.</summary>
    public bool IsPet { get; init; }

    /// <summary>The same without whoever uses it, for the room from near where they get up.</summary>
    public string? Unused { get; init; }
}

/// <summary>One eighth of a floor. What hangs on its three walls is drawn in the measures of the wall.</summary>
public sealed record Room(Wallpaper Wall, string Floor, string Curtain, params Thing[] Things)
{
    public string OnBack { get; init; } = "";
    public string OnLeft { get; init; } = "";
    public string OnRight { get; init; } = "";
}
