namespace Rokkaku.Game.Furniture;

/// <summary>Shows which wallpaper and which furniture of each kind is in a room. Special furniture isn't shown.</summary>
public sealed class FurnitureLayout : EngineBehaviour
{
    private const int KindCount = 5;

    /// <summary>Opens or closes the panel.</summary>
    public void TogglePanel(IEnumerable<int> placed)
    {
        Node.SetActive(!Node.IsActiveSelf);
        if (Node.IsActiveSelf) Show(placed);
    }

    /// <param name="placed">The ids of everything in the room. Of several items of a kind, the last one is shown.</param>
    /// <param name="changed">The item that the player has just placed or removed. It glows if it is shown.</param>
    public void Show(IEnumerable<int> placed, ItemInfo? changed = null)
    {
        if (!Node.IsActiveSelf) return;
        var things = placed.Select(ResourceManager.ItemDatabase.GetInfo).OfType<ItemInfo>()
            .Where(static item => item.ItemId != ItemId.BLANK_ROOM_WALLPAPER).ToLookup(static item => (int)item.CategoryType);
        for (var kind = 0; kind < KindCount; kind++)
        {
            if (Node.FindDeep($"Place{kind}") is not { } place) continue;
            var thing = things[kind].LastOrDefault();
            place.SetPicture("Icon", thing?.IconName);
            place.SetPicture("Paper", $"series_paper_{thing?.GroupId ?? 1}");
            place.ShowPart("Glow", thing is not null && thing == changed);
            place.SetText("Kind", ResourceManager.ItemDatabase.GetCategoryText((ItemCategory)kind, false));
        }
    }
}
