using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Collection;

namespace Rokkaku.Game.Furniture;

/// <summary>Lists the furniture that the player owns, by series or by kind, to try it out in a room.</summary>
public sealed class FurniturePicker : EngineBehaviour
{
    private const int ColumnCount = 5, MaxPlacesPerPage = 10;

    /// <summary>How far a single row lies below the middle of its page, to leave space for the name of the series.</summary>
    private const float SingleRowOffset = 14;

    private static readonly ItemCategory[] Kinds =
        [ItemCategory.All, ItemCategory.Wallpaper, ItemCategory.Ceiling, ItemCategory.Wall, ItemCategory.FloorL, ItemCategory.FloorS];

    /// <summary>The horizontal and vertical distances between the places for furniture on a page.</summary>
    public Vector2 CellSpacing = new(121, 160);

    /// <summary>The templates of a page and of a place on it.</summary>
    public Template? PageTemplate, CellTemplate;

    public SwipePages? Pages;
    public Node? Tabs, SeriesSign;

    private ItemInfo[] owned = [];
    private ItemInfo?[][] itemsByPage = [];
    private Predicate<int> isPlaced = _ => false;
    private Action<ItemInfo> choose = _ => { };
    private ItemCategory kind = ItemCategory.All;
    private bool isHall;

    private enum ButtonId { Series }

    private bool IsBySeries => isHall || kind == ItemCategory.All;

    /// <param name="items">The ids of the furniture.</param>
    /// <param name="isPlaced">Returns whether an item is in the room.</param>
    /// <param name="choose">Called when the player taps an item.</param>
    /// <param name="isHall">Whether the room is a hall or a cottage's common room. If so, each page shows one series, in ten places.</param>
    public void Setup(IEnumerable<int> items, Predicate<int> isPlaced, Action<ItemInfo> choose, bool isHall = false)
    {
        owned = [.. items.Select(ResourceManager.ItemDatabase.GetInfo).OfType<ItemInfo>()];
        (this.isPlaced, this.choose, this.isHall) = (isPlaced, choose, isHall);
        foreach (var (i, tab) in (Tabs?.Children ?? []).Index())
        {
            tab.SetText("Label", ResourceManager.ItemDatabase.GetCategoryText(Kinds[i], false));
            BindButton(tab, () => OpenCategory(Kinds[i]));
        }
        Tabs?.Children[0].Get<ButtonBase>()?.SetSelected(true, false, false);
        BindButtons<ButtonId>(Node, _ =>
        {
            if (itemsByPage.Length == 0) SetCurrentPressSound(SoundId.SE_0040_Buzzer);
            else StartRoutine(Pages!.CoChooseSeries(itemsByPage));
        });
        Pages!.Turned += ShowSeriesName;
        BuildPages();
    }

    public void Refresh() => Pages?.Refresh();

    private void OpenCategory(ItemCategory wanted)
    {
        if (wanted == kind) return;
        kind = wanted;
        BuildPages();
    }

    private void BuildPages()
    {
        itemsByPage = IsBySeries
            ? FurniturePages.ArrangeBySeries(owned, isHall ? MaxPlacesPerPage : ColumnCount)
            : [.. owned.Where(item => item.CategoryType == kind).Chunk(MaxPlacesPerPage).Select(static page => page.Cast<ItemInfo?>().ToArray())];
        Pages!.SetPages(PageTemplate, itemsByPage.Length, FillPage, IsBySeries);
        ShowSeriesName();
    }

    private void ShowSeriesName()
    {
        SeriesSign?.SetActive(IsBySeries || itemsByPage.Length == 0);
        SeriesSign?.SetText("Label", itemsByPage.Length == 0
            ? AppText.Common("DecoNoPlayerItem")
            : FurniturePageSeries.GetSeriesName(itemsByPage[Pages!.PageIndex]));
    }

    private void FillPage(Node page, int number)
    {
        var isNew = page.Children.Count == 0;
        // The first page of a series has one place for each kind of furniture. Further items of a kind and special furniture are on later pages.
        // A series of which the player owns only special items has no such first page.
        var hasKinds = IsBySeries && !isHall && itemsByPage[number][0] is not { IsSpecial: true }
            && (number == 0 || FurniturePageSeries.GetSeriesName(itemsByPage[number - 1]) != FurniturePageSeries.GetSeriesName(itemsByPage[number]));
        foreach (var (i, item) in itemsByPage[number].Index())
        {
            var cell = isNew ? AddCell(page, i, item, FurniturePageSeries.GetSeriesPictureId(itemsByPage[number]), hasKinds) : page.Children[i];
            var isHere = item is not null && isPlaced(item.ItemId);
            cell.ShowPart("Glow", isHere);
            cell.ShowPart("Check", isHere);
        }
    }

    private Node AddCell(Node page, int place, ItemInfo? item, int series, bool hasKinds)
    {
        var cell = InstantiateTemplate(CellTemplate, page)!;
        var rows = IsBySeries && !isHall ? 1 : 2;
        cell.GetOrAddRect().AnchoredPosition = new(
            (place % ColumnCount - 2) * CellSpacing.X, ((rows - 1) / 2f - place / ColumnCount) * CellSpacing.Y - (rows == 1 ? SingleRowOffset : 0));
        cell.SetPicture("Paper", $"series_paper_{(item is null ? series : FurniturePageSeries.GetSeriesPictureId(item))}");
        cell.SetPicture("Icon", item?.IconName);
        cell.SetText("Kind", rows == 1
            ? item?.CategoryText ?? (hasKinds ? ResourceManager.ItemDatabase.GetCategoryText((ItemCategory)place, false) : "")
            : "");
        if (item is not null) BindButton(cell, () => Choose(item));
        return cell;
    }

    private void Choose(ItemInfo item)
    {
        SetCurrentPressSound(SoundId.None);
        if (Pages!.IsDragged) return;
        choose(item);
        PlaySound(SoundId.SE_1250_Placement);
        Refresh();
    }
}
