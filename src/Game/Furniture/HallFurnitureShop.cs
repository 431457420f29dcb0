/*
 * Sells hall furniture in two steps: tapping a cell chooses an item, and the main button buys it
 * through the base's CoBuy. Building or turning pages calls FurnishWithPageItems, which drops the
 * choice and furnishes the hall anew.
 */
using Rokkaku.Game.Home;
using Rokkaku.Game.Rooms;
using Rokkaku.Rules.State;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Furniture;

/// <summary>Sells furniture for halls and the common rooms of cottages. The main button is for buying the chosen item.</summary>
public sealed class HallFurnitureShop : FurnitureShopBase
{
    private const int ColumnCount = 5;
    private const float CellSpacingX = 121, CellSpacingY = 160;

    public HallView? Hall;

    /// <summary>
    /// Null until the player taps a cell on the current page.
    /// </summary>
    private ItemInfo? chosen;

    protected override int ItemsPerPage => PremiumRoomInfo.DecorationCount;

    protected override ItemInfo[] AllItems => ResourceManager.ItemDatabase.GetPrmItemAll();

    public override void OnClicked(HomeScene.ButtonId id)
    {
        // Without a choice, or with an item already owned, the main button only shows a notice.
        if (id != HomeScene.ButtonId.BattleOk) base.OnClicked(id);
        else if (chosen is not null && !IsOwned(chosen)) StartBlockingRoutine(CoBuy(chosen));
        else Windows.ShowNotice(AppText.Common(chosen is null ? "PremiumShopNone" : "DecoPuchased"));
    }

    protected override SpotTutorial.Id HelpTopic => SpotTutorial.Id.PremiumShop;

    protected override bool IsOwned(ItemInfo item) => AppClient.Player.PrmItems.GetAll().Contains(item.ItemId);

    protected override ApiCall<FurniturePurchaseResponse> SendPurchase(ItemInfo item) =>
        WebApiManager.Post(new ApiPrmItemPurchase { prm_item_id_list = [item.ItemId] });

    protected override void FurnishWithPageItems()
    {
        // Otherwise the main button could buy an item from a page that the player has left.
        chosen = null;
        // Starts with a hall's default furniture. It stays in the places for which the shop's current page has no item.
        Hall?.Furnish(new PremiumRoomInfo().items);
        // PremiumCate is the item's place in the hall, so each item replaces the default in that
        // place.
        foreach (var item in CurrentPageItems.OfType<ItemInfo>()) Hall?.PlaceItem(item.PremiumCate, item.ItemId);
        // Until something is chosen, the level notice refers to the first item not yet owned. If
        // there is none, null hides it.
        ShowRequiredLevel(CurrentPageItems.OfType<ItemInfo>().FirstOrDefault(item => !IsOwned(item)));
    }

    private void ShowRequiredLevel(ItemInfo? item)
    {
        Node.ShowPart("Level", item is not null && NeedsHigherHouseLevel(item));
        Node.SetText("Level", AppText.Common("PremiumShopLessLevel", item?.OpenLv ?? 0));
    }

    protected override void AddCell(Node page, int place, ItemInfo? item)
    {
        var cell = InstantiateTemplate(ItemTemplate, page)!;
        // The remainder gives the column and the integer division the row: place 0 is at (−242,
        // 80), place 7 at (0, −80).
        cell.GetOrAddRect().AnchoredPosition = new((place % ColumnCount - 2) * CellSpacingX, (0.5f - place / ColumnCount) * CellSpacingY);
        cell.SetPicture("Paper", $"series_paper_{FurniturePageSeries.GetSeriesPictureId(item)}");
        cell.SetPicture("Icon", item?.IconName);
        // The cell of a free place stays, without a button, so that later cells keep their index
        // for FillPage.
        if (item is null) return;
        cell.ShowPart("Gain");
        cell.SetText("Exp", $"+{item.MansionExp}");
        PriceLabels.Show(cell, item);
        BindButton(cell, () => Choose(page, cell, item));
    }

    private void Choose(Node page, Node cell, ItemInfo item)
    {
        // The press that ends a swipe must not change the choice.
        if (Pages!.IsDragged)
        {
            SetCurrentPressSound(SoundId.None);
            return;
        }
        chosen = item;
        ShowRequiredLevel(item);
        foreach (var other in page.Children) other.ShowPart("Glow", other == cell);
    }
}
