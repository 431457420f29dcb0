using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Furniture;

/// <summary>
/// Shows the wallpaper and the furniture of a room seen from near. The height of the object is the height of the room. Characters belong in
/// the object's part "Inside/People". New furniture can fly in, and old furniture leave.
/// </summary>
public sealed class FurnishedRoom : EngineBehaviour
{
    public Image? Shell;

    /// <summary>The parent of the furniture on the floor and the walls, and the parent of the furniture that hangs from the ceiling.</summary>
    public Node? BackFurnitureParent, CeilingFurnitureParent;

    /// <summary>The template of a piece of furniture: an image with clips for its arrival and its departure.</summary>
    public Template? FurnitureTemplate;

    /// <summary>
    /// How far special furniture is moved from its usual place near the middle, for example because the character in a cottage's room stands there.
    /// </summary>
    public Vector2 SpecialFurnitureOffset;

    private readonly Dictionary<int, (Node Node, int Depth)> things = [];

    /// <param name="owner">The unit whose own wall is shown if there is no wallpaper.</param>
    /// <param name="items">The ids of the furniture and the wallpaper.</param>
    /// <param name="lands">Whether furniture flies in and leaves with an animation.</param>
    public void Show(ulong owner, IEnumerable<int> items, bool lands = false)
    {
        ItemInfo[] wanted = [.. items.Select(ResourceManager.ItemDatabase.GetInfo).OfType<ItemInfo>()];
        foreach (var id in things.Keys.Except(wanted.Select(static item => item.ItemId)).ToArray()) Remove(id, lands);
        foreach (var item in wanted.Where(item => !item.IsWallpaper && !things.ContainsKey(item.ItemId))) AddItem(item, lands);
        Shell?.Sprite = LoadWall(owner, Array.Find(wanted, static item => item.IsWallpaper));
    }

    /// <summary>Returns the object of a piece of furniture, or null if it isn't in the room. Wallpaper has no object.</summary>
    public Node? FindFurniture(int item) => things.GetValueOrDefault(item).Node;

    private static Sprite? LoadWall(ulong owner, ItemInfo? wallpaper)
    {
        wallpaper ??= ResourceManager.ItemDatabase.GetInfo(ItemId.BLANK_ROOM_WALLPAPER);
        var isOwn = wallpaper is { ItemId: ItemId.BLANK_ROOM_WALLPAPER } && owner != 0;
        return ResourceManager.LoadAsset<Sprite>(isOwn ? "room_of_" + ResourceManager.CharacterDatabase.GetUnitName(owner) : wallpaper?.File);
    }

    private void AddItem(ItemInfo item, bool lands)
    {
        var place = FurniturePosition.Of(item);
        if (item.IsSpecial) place = place with { At = place.At + SpecialFurnitureOffset };
        var side = place.Hangs ? CeilingFurnitureParent : BackFurnitureParent;
        if (ResourceManager.LoadAsset<Sprite>(item.File) is not { } sprite || InstantiateTemplate(FurnitureTemplate, side) is not { } thing) return;
        // Puts the new furniture behind what is nearer. Furniture that is still leaving has a sibling index too, so the index isn't simply the number
        // of pieces that are farther away.
        thing.SiblingIndex = things.Values.Where(other => other.Node.Parent == side && other.Depth <= place.Depth)
            .Select(static other => other.Node.SiblingIndex + 1).DefaultIfEmpty().Max();
        things[item.ItemId] = (thing, place.Depth);
        thing.SetPicture("Picture", sprite);
        var (rect, picture) = (thing.GetOrAddRect(), thing.FindByPath("Picture")!.GetOrAddRect());
        (picture.Pivot, picture.Size) = (sprite.Pivot, sprite.SizeInUnits);
        rect.AnchorMin = rect.AnchorMax = new Vector2(0.5f, place.Hangs ? 1 : 0);
        rect.AnchoredPosition = place.ClampToWalls(sprite.SizeInUnits.X * sprite.Pivot.X, sprite.SizeInUnits.X * (1 - sprite.Pivot.X));
        if (place.Hangs) thing.FindByPath("Picture")!.Add(new ClipPlayer { StartClip = ResourceManager.LoadAsset<Clip>("LampSways") });
        if (lands) thing.Get<ClipPlayer>()?.Play("ThingLands");
    }

    private void Remove(int item, bool leaves)
    {
        if (!things.Remove(item, out var thing)) return;
        if (leaves) StartRoutine(CoAnimateRemoval(thing.Node));
        else thing.Node.DestroyNow();
    }

    private static IEnumerator<Wait?> CoAnimateRemoval(Node thing)
    {
        thing.Get<ClipPlayer>()?.Play("ThingLeaves");
        yield return Wait.Until(() => thing.Get<ClipPlayer>() is not { IsPlaying: true });
        thing.Destroy();
    }
}
