/*
 * Fills a window with an item's description, costs and picture, so that the player can confirm a
 * purchase. FurnitureShopBase.CoBuy sets Item while opening it and goes on to pay only if the
 * answer is 1; nothing is sent from here.
 */
using Rokkaku.Platform.Drawing;
using Rokkaku.Rules.Collection;

namespace Rokkaku.Game.Furniture;

/// <summary>Asks whether to buy an item, which the character Moko is already carrying.</summary>
public sealed class FurnitureShopDetail : ModalWindow
{
    private const float MaxItemWidth = 330, MaxItemHeight = 215;

    /// <summary>
    /// Must be set before OnOpening runs, which reads it without a null check.
    /// </summary>
    public ItemInfo Item { get; set; } = null!;

    public Node? ItemPictureNode;

    protected override void OnOpening()
    {
        Node.SetText("Series", Item.SeriesText);
        Node.SetText("Name", Item.Name);
        Node.SetText("Note", Item.Note);
        Node.SetText("Kind", Item.CategoryText);
        Node.ShowPart("Side", !Item.IsPremium && Item.PlaceSideText != "");
        Node.SetText("Side", Item.PlaceSideText);
        Node.SetText("Exp", $"+{Item.MansionExp}");
        ShowCosts();
        var isWallpaper = FurniturePages.CategoryIndexOf(Item) == (int)ItemCategory.Wallpaper;
        ShowItemPicture(ResourceManager.LoadAsset<Sprite>(isWallpaper ? Item.IconName : Item.File));
    }

    private void ShowCosts()
    {
        var costs = PriceLabels.GetCosts(Item);
        // GetCosts leaves out currencies with a price of 0, so prices of 0, 300 and 0 fill Cost0
        // with silver tickets and hide Cost1.
        for (var line = 0; line < 2; line++)
        {
            Node.ShowPart($"Cost{line}", line < costs.Length);
            if (line >= costs.Length) continue;
            Node.SetPicture($"Cost{line}/Icon", costs[line].Icon);
            Node.SetText($"Cost{line}/Owned", $"{costs[line].Owned:N0}");
            Node.SetText($"Cost{line}/Price", $"−{costs[line].Price:N0}");
        }
    }

    private void ShowItemPicture(Sprite? thing)
    {
        if (ItemPictureNode?.GetInChildren<Image>() is not { } image || thing is null) return;
        image.Sprite = thing;
        // Shrinks to fit both limits in proportion, but never enlarges: 660 × 215 is halved to 330
        // × 107.5.
        image.Node.GetOrAddRect().Size = thing.SizeInUnits
            * Math.Min(1, Math.Min(MaxItemWidth / thing.SizeInUnits.X, MaxItemHeight / thing.SizeInUnits.Y));
    }
}
