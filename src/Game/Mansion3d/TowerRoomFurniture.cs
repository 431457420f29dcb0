using Rokkaku.Game.Furniture;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Mansion3d;

/// <summary>The furniture that the player has placed in a room, in the small size that it has while the whole house is shown.</summary>
public sealed class TowerRoomFurniture : EngineBehaviour
{
    /// <summary>Scale of the furniture; 1 is its size in a room seen from near.</summary>
    private const float FurnitureScale = 0.37f;

    private int[] shownItemIds = [];

    public void Show(MansionRoom room)
    {
        int[] wanted = room.ShowsDefaultFurniture ? [] : [.. room.Furniture.Placed];
        if (wanted.SequenceEqual(shownItemIds)) return;
        shownItemIds = wanted;
        foreach (var old in Node.Children.ToArray()) old.DestroyNow();
        foreach (var id in shownItemIds)
            if (ResourceManager.ItemDatabase.GetInfo(id) is { IsWallpaper: false } item
                && ResourceManager.LoadAsset<Sprite>("home_" + item.File) is { } sprite)
                PlaceItem(FurniturePosition.Of(item), sprite);
    }

    private void PlaceItem(FurniturePosition place, Sprite sprite)
    {
        var at = place.ClampToWalls(sprite.SizeInUnits.X * sprite.Pivot.X, sprite.SizeInUnits.X * (1 - sprite.Pivot.X)) * FurnitureScale;
        // The floor of a room looks flatter from afar than from near, so what stands on it moves closer together. What is on the back wall keeps
        // its distance from the bottom of the wall, and what hangs from the ceiling keeps its distance from the ceiling.
        var height = place.Hangs ? TowerShape.FloorHeight + at.Y
            : at.Y > FurniturePosition.BackWallBottomY * FurnitureScale
                ? at.Y - (FurniturePosition.BackWallBottomY * FurnitureScale) + 10
                : (at.Y * 0.39f) - 11;
        var thing = new Node("Thing", Node)
        {
            Layer = Node.Layer,
            LocalPosition = new Vector3(at.X, height, -place.Depth * 3),
            LocalScale = new Vector3(FurnitureScale),
        };
        thing.Add(new SpriteView { Sprite = sprite });
    }
}
