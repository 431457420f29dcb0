using Rokkaku.Platform.Animation;

namespace Rokkaku.Game.Furniture;

/// <summary>Shows the name of the item that the player has just placed in a room.</summary>
public sealed class PlacedItemNameSign : EngineBehaviour
{
    /// <param name="item">The item. Null hides the sign.</param>
    public void Show(ItemInfo? item)
    {
        Node.SetActive(item is not null);
        if (item is null) return;
        Node.SetText("Name", item.Name);
        Node.SetText("Kind", item.CategoryText);
        Node.ShowPart("Side", item.PlaceSideText != "");
        Node.SetText("Side", item.PlaceSideText);
        Get<ClipPlayer>()?.Play("SignDrops");
    }
}
