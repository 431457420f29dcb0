namespace Rokkaku.Game.Furniture;

/// <summary>The place of furniture in a room seen from near.</summary>
/// <param name="At">The offset from the middle of the room's front edge. For what hangs: from the middle of the ceiling's front edge.</param>
/// <param name="Depth">How near the furniture is: the smaller the number, the farther away.</param>
/// <param name="Hangs">Whether the furniture hangs from the ceiling.</param>
public readonly record struct FurniturePosition(Vector2 At, int Depth, bool Hangs = false)
{
    /// <summary>The height at which the back wall begins, measured from the room's front edge.</summary>
    public const float BackWallBottomY = 150;

    /// <summary>How far furniture may reach from the middle of the room: at its front, and at the back wall.</summary>
    private const float RoomFrontHalfWidth = 292, RoomBackHalfWidth = 212;

    /// <summary>The bit in an item's Place that marks what lies flat on the floor, such as a rug.</summary>
    private const uint LiesOnFloorBit = 0b1000000;

    // Special furniture stands near the middle of the room's front, because the totems of the owner and the guest are in the front corners.
    private static readonly FurniturePosition Rug = new(new(0, 66), -1), Large = new(new(0, 122), -2), Small = new(new(216, 44), 0),
        Special = new(new(14, 46), 0), OnWall = new(new(10, 360), -4), FromCeiling = new(new(0, -18), -3, true);

    public static FurniturePosition Of(ItemInfo item) => item.CategoryType switch
    {
        ItemCategory.Ceiling => FromCeiling.WithSideOf(item, 140),
        ItemCategory.Wall => OnWall,
        ItemCategory.FloorL => Large.WithSideOf(item, 156),
        ItemCategory.FloorS when (item.Place & LiesOnFloorBit) != 0 => Rug,
        ItemCategory.FloorS => Small,
        _ => Special,
    };

    /// <summary>How far furniture may reach from the middle of the room, at this place.</summary>
    private float RoomHalfWidth => float.Lerp(RoomFrontHalfWidth, RoomBackHalfWidth, Hangs ? 1 : Math.Min(1, At.Y / BackWallBottomY));

    /// <summary>Returns where to put an item so that it doesn't reach beyond the side walls. An item that is too wide comes to the middle.</summary>
    /// <param name="left">How far the item reaches to the left of its place.</param>
    /// <param name="right">How far it reaches to the right.</param>
    public Vector2 ClampToWalls(float left, float right) =>
        At with { X = left + right > 2 * RoomHalfWidth ? 0 : Math.Clamp(At.X, left - RoomHalfWidth, RoomHalfWidth - right) };

    private FurniturePosition WithSideOf(ItemInfo item, float far) =>
        this with { At = At with { X = item.IsCenter ? 0 : item.IsLeft ? -far : item.IsRight ? far : 0 } };
}
