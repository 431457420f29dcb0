namespace Rokkaku.Game.Furniture;

/// <summary>Where things are in a room seen from near: from the middle of its front edge, or of its ceiling for what hangs there.</summary>
/// <param name="Depth">The smaller, the further away from us; whoever lives there stands before all of it.</param>
public readonly record struct RoomPlace(Vector2 At, int Depth, bool Hangs = false)
{
    /// <summary>The back wall begins so far above the front edge.</summary>
    public const float Foot = 150;

    /// <summary>Half the width of the room at its front, and how much of that its back wall lacks.</summary>
    private const float Front = 292, Narrower = 80;

    /// <summary>The digit of things that lie on the floor, below all others.</summary>
    private const uint Lies = 0b1000000;

    // The animals of those who live there sit in both front corners: the special things stand between the two friends.
    private static readonly RoomPlace Rug = new(new(0, 66), -1), Large = new(new(0, 122), -2), Small = new(new(216, 44), 0),
        Special = new(new(14, 46), 0), OnWall = new(new(10, 360), -4), FromCeiling = new(new(0, -18), -3, true);

    public static RoomPlace Of(ItemInfo item) => item.CategoryType switch
    {
        ItemCategory.Ceiling => FromCeiling.Aside(item, 140),
        ItemCategory.Wall => OnWall,
        ItemCategory.FloorL => Large.Aside(item, 156),
        ItemCategory.FloorS when (item.Place & Lies) != 0 => Rug,
        ItemCategory.FloorS => Small,
        _ => Special,
    };

    /// <summary>How far it is to the side walls.</summary>
    private float Half => Hangs ? Front - Narrower : Front - (Narrower * Math.Min(1, At.Y / Foot));

    /// <summary>Wide things keep off the side walls.</summary>
    /// <param name="left">How far it reaches to the left of its place.</param>
    /// <param name="right">And to the right.</param>
    public Vector2 For(float left, float right) => At with { X = left + right > 2 * Half ? 0 : Math.Clamp(At.X, left - Half, Half - right) };

    private RoomPlace Aside(ItemInfo item, float far) =>
        this with { At = At with { X = item.IsCenter ? 0 : item.IsLeft ? -far : item.IsRight ? far : 0 } };
}
