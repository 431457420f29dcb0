using Rokkaku.Game.Home;
using Rokkaku.Game.Rooms;
using Rokkaku.Rules.State;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Furniture;

/// <summary>
/// The sheet that furnishes a hall, or the common room of a cottage. Each of the ten places has an item that the player owns, or its default
/// item, which is the same in every such room.
/// </summary>
public sealed class HallFurnitureSheet : HallEditSheet
{
    public FurniturePicker? FurniturePicker;
    public PlacedItemNameSign? ItemNameSign;

    private int[] itemsBefore = [];

    protected override HeaderFooterContent HeaderFooterWhileOpen =>
        HeaderFooterContent.CreateWithBackButton("これで きまり！").WithHelp(Rules.State.SpotTutorial.Id.PremiumRoomDeco);

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (id == HomeScene.ButtonId.BattleOk) StartBlockingRoutine(CoCloseAfter(SaveFurniture()));
        else base.OnClicked(id);
    }

    public override void OpenSpotTutorial() => AppClient.AppSettings.SpotTutorial.OpenOnce(SpotTutorial.Id.PremiumRoomDeco);

    protected override void OnOpening()
    {
        itemsBefore = [.. Room.items];
        FurniturePicker?.Setup(AppClient.Player.PrmItems.GetAll(), Room.items.Contains, TryItem, isHall: true);
    }

    protected override void RequestClose() => StartBlockingRoutine(CoConfirmDiscardAndClose());

    /// <summary>Tries an item out in its place. If it is there already, brings back the default item of this place.</summary>
    private void TryItem(ItemInfo item)
    {
        var place = item.PremiumCate;
        Room.items[place] = Room.items[place] == item.ItemId ? PremiumRoomInfo.FirstDecorationId + place : item.ItemId;
        HallView.PlaceItem(place, Room.items[place]);
        ItemNameSign?.Show(Room.items[place] == item.ItemId ? item : null);
    }

    /// <summary>Sends changed furniture to the server. Returns the request, or null if there is nothing to save.</summary>
    private ApiCall? SaveFurniture() => Room.items.SequenceEqual(itemsBefore) ? null
        : WebApiManager.Post(new ApiPrmRoomItem
        {
            prm_room_no = Room.prm_room_no,
            prm_item_id_list = [.. Room.items.Intersect(AppClient.Player.PrmItems.GetAll())],
        });

    private IEnumerator<Wait?> CoConfirmDiscardAndClose()
    {
        if (!Room.items.SequenceEqual(itemsBefore))
        {
            var sure = Windows.Ask(new DialogInfo(AppText.Common("CloseFurnitureList")));
            yield return sure;
            if (sure.Answer != 1) yield break;
            itemsBefore.CopyTo(Room.items, 0);
            HallView.Furnish(itemsBefore);
        }
        Close();
    }
}
