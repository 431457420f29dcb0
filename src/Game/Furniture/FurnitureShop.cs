/*
 * Shows furniture in rows of up to five, tries out the current page's items in a room, and starts
 * a purchase when one is tapped. FurnitureShopBase drives it: it calls AddCell while filling a new
 * page, and FurnishWithPageItems after building or turning pages. The latter also restarts a
 * countdown that Update runs down before it lays guests in the beds on show.
 */
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Collection;
using Rokkaku.Rules.State;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Furniture;

/// <summary>Sells furniture for the characters' rooms, up to five items on a page.</summary>
public sealed class FurnitureShop : FurnitureShopBase
{
    private const string BedGuestTemplateName = "BedGuest";
    private const float ItemSpacing = 122, GuestSleepDelay = 2.2f;

    /// <summary>Where a guest's head lies in each bed, as an offset from the bed's position.</summary>
    private static readonly Dictionary<string, Vector2> PillowPositionsByBed = new()
    {
        ["furniture_bed"] = new(-54, 64),
        ["furniture_cloud_bed"] = new(-94, 76),
        ["furniture_shell_bed"] = new(-60, 74),
    };

    public FurnishedRoom? Room;

    private float secondsUntilGuestSleeps;

    private readonly RoomFurniture previewFurniture = new(ResourceManager.ItemDatabase);

    protected override int ItemsPerPage => 5;

    protected override ItemInfo[] AllItems => ResourceManager.ItemDatabase.GetItemAll();

    protected override SpotTutorial.Id HelpTopic => SpotTutorial.Id.Shop;

    protected override bool IsOwned(ItemInfo item) => AppClient.Player.Items.GetAll().Contains(item.ItemId);

    protected override ApiCall<FurniturePurchaseResponse> SendPurchase(ItemInfo item) =>
        WebApiManager.Post(new ApiItemPurchase { item_id_list = [item.ItemId] });

    /// <summary>Furnishes the room with the items of the current page. Of items that exclude each other, only the last one is shown.</summary>
    protected override void FurnishWithPageItems()
    {
        // The same RoomFurniture serves page after page, so it is emptied first; otherwise the
        // previous page's furniture would be carried over.
        previewFurniture.SetSavedItems([]);
        foreach (var item in CurrentPageItems) previewFurniture.Add(item?.ItemId ?? 0);
        Room?.Show(0, previewFurniture.Placed, lands: true);
        secondsUntilGuestSleeps = GuestSleepDelay;
    }

    protected override void Update()
    {
        // Keeps the base's currency digits counting.
        base.Update();
        // Passes only in the frame in which the countdown crosses zero. Before that the remainder
        // is still positive, and afterwards the first test returns until a new preview sets the
        // delay again.
        if (secondsUntilGuestSleeps <= 0 || (secondsUntilGuestSleeps -= World.DeltaTime) > 0) return;
        foreach (var item in CurrentPageItems.OfType<ItemInfo>())
            if (PillowPositionsByBed.TryGetValue(item.File, out var pillow) && Room?.FindFurniture(item.ItemId) is { } bed) LayGuestInBed(bed, pillow);
    }

    /// <summary>Lets a guest lie down in a bed, unless a guest is lying there already.</summary>
    private static void LayGuestInBed(Node bed, Vector2 pillow)
    {
        if (bed.FindByPath(BedGuestTemplateName) is not null
            || InstantiateTemplate(ResourceManager.LoadAsset<Template>(BedGuestTemplateName), bed) is not { } guest)
            return;
        guest.GetOrAddRect().AnchoredPosition = pillow;
        guest.Get<ClipPlayer>()?.Play("ThingLands");
    }

    protected override void AddCell(Node page, int place, ItemInfo? item)
    {
        // A free place gets a cell too, because the base's FillPage finds cells by their place
        // among the page's children.
        var ware = InstantiateTemplate(ItemTemplate, page)!;
        // Centres the row: with five places, place 0 is at −244, place 2 at 0 and place 4 at 244.
        ware.GetOrAddRect().AnchoredPosition = new((place - (ItemsPerPage - 1) / 2f) * ItemSpacing, 0);
        ware.ShowPart("Sign", item is not null);
        if (item is null) return;
        ware.SetPicture("Shelf", $"series_paper_{item.GroupId}");
        ware.SetPicture("Thing", item.IconName);
        ware.SetText("Kind", item.CategoryText);
        ware.SetText("Exp", $"+{item.MansionExp}");
        PriceLabels.Show(ware, item);
        BindButton(ware, () => StartBuying(item));
    }

    private void StartBuying(ItemInfo item)
    {
        // Lifting the finger after a swipe also arrives here as a press, so it must not open a
        // purchase.
        if (Pages!.IsDragged || IsOwned(item)) SetCurrentPressSound(SoundId.None);
        else StartBlockingRoutine(CoBuy(item));
    }
}
