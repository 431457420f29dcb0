using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Server;

namespace Rokkaku.Game.Shop;

/// <summary>The market: every shop is what it sells.</summary>
public sealed class ShopMenu : PageBase
{
    private int boxes = -1;

    private enum Stand { Furniture, Diamonds, Hall, Points, Chests }

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (id is HomeScene.ButtonId.BattleOk or HomeScene.ButtonId.ItemList) HomeScene.Open("ItemListWindow");
        else base.OnClicked(id);
    }

    protected override void Enabled()
    {
        DiscardCache = true;
        Bind<Stand>(Node, Enter);
        IsReady = true;
    }

    protected override void Update()
    {
        var usable = AppClient.Player.TreasureBox.GetCount(AppClient.CurrentDateTime, ResourceManager.RewardDatabase);
        if (usable == boxes) return;
        boxes = usable;
        Node.Show("Lit", boxes > 0);
        Node.Show("Shut", boxes < 1);
        Node.Show("Chests/Badge", boxes > 0);
        Node.SetText("Chests/Badge", $"{Math.Min(boxes, 99)}");
    }

    private void Enter(Stand stand)
    {
        if (stand == Stand.Chests) Selected = PageId.TreasureBox;
        else if (stand == Stand.Hall) Selected = PageId.PremiumShop;
        else if (stand == Stand.Furniture) Selected = PageId.FurnitureShop;
        else if (stand == Stand.Diamonds) StartRoutine(HomeScene.CoOpenPurchase());
        else HomeScene.Open("PointListWindow");
    }
}
