using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Objects;
using Rokkaku.Rules.Collection;
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.State;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Furniture;

/// <summary>Furniture for the rooms of friends: a whole series stands there, ready to be tried. A tap buys.</summary>
public sealed class FurnitureShop : FurnitureCounter
{
    private const float Step = 122;

    public FurnishedRoom? Room;

    private readonly RoomFurniture tried = new(ResourceManager.ItemDatabase);

    protected override int Places => 5;

    protected override ItemInfo[] All => ResourceManager.ItemDatabase.GetItemAll();

    public override void OpenSpotTutorial() => AppClient.AppSettings.SpotTutorial.OpenOnce(SpotTutorial.Id.Shop);

    protected override bool IsOwned(ItemInfo item) => AppClient.Player.Items.GetAll().Contains(item.ItemId);

    protected override ApiCall<FurnitureResponse> Order(ItemInfo item) => WebApiManager.Post(new ApiItemPurchase { item_id_list = [item.ItemId] });

    /// <summary>Things come in one after the other; what is in their way leaves.</summary>
    protected override void Try()
    {
        if (Goods.Length == 0 || tried.Placed.Count == 0) tried.Restore([]);
        foreach (var item in Shown) tried.Add(item?.ItemId ?? 0);
        Room?.Show(0, tried.Placed, lands: true);
    }

    protected override void Add(Node page, int place, ItemInfo? item)
    {
        var ware = InstantiateTemplate(Ware, page)!;
        ware.UseRect().AnchoredPosition = new((place - (Places - 1) / 2f) * Step, 0);
        ware.Show("Sign", item is not null);
        Pages!.Hold(ware);
        if (item is null) return;
        ware.SetPicture("Shelf", $"series_paper_{item.GroupId}");
        ware.SetPicture("Thing", item.IconName);
        ware.SetText("Kind", item.CategoryText);
        ware.SetText("Exp", $"+{item.MansionExp}");
        PriceLabels.Show(ware, item);
        Bind(ware, () => Choose(item));
    }

    private void Choose(ItemInfo item)
    {
        if (Pages!.IsMoved || IsBuying || IsOwned(item)) AnswerWith(SoundId.None);
        else StartRoutine(CoBuy(item));
    }
}
