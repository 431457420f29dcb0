/*
 * Runs the market page: enabling it binds the shop buttons and starts the shopkeepers' endless
 * animation, while Update keeps the chest stand in step with the player's usable boxes. A tap goes
 * to EnterShop, which opens a dialog or window for diamonds and points, but zooms in on the other
 * shops and then changes the page through Selected. Both routines look up the stands below Node.
 */
using Rokkaku.Game.Home;
using Rokkaku.Game.Mansion3d;
using Rokkaku.Platform.Animation;

namespace Rokkaku.Game.Shop;

/// <summary>The market, with a stand for each of its shops.</summary>
public sealed class ShopMenu : PageBase
{
    private const float AnimationInterval = 4, MurmurTime = 2.6f, ZoomTime = 0.3f;

    /// <summary>The parent of all market stands.</summary>
    public Node? StandParent;

    /// <summary>
    /// Differs from a count of 0, so the first Update sets up the chest stand even if the player
    /// has no boxes.
    /// </summary>
    private int shownChestCount = -1;

    /// <summary>
    /// The names must match those of the stands' nodes, and the order is the one in which the
    /// stands are animated.
    /// </summary>
    private enum ShopId { Furniture, Diamonds, Hall, Points, Chests }

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (id is HomeScene.ButtonId.BattleOk or HomeScene.ButtonId.ItemList) HomeScene.OpenWindow("ItemListWindow");
        else base.OnClicked(id);
    }

    protected override void OnEnabled()
    {
        DiscardCache = true;
        BindButtons<ShopId>(Node, EnterShop);
        MansionSceneBase.SetSeasonalPicture(Node, "Street", "market");
        IsReady = true;
        StartRoutine(CoAnimateShopkeepers());
    }

    protected override void Update()
    {
        var usable = AppClient.Player.TreasureBox.GetCount(AppClient.CurrentDateTime, ResourceManager.RewardDatabase);
        if (usable == shownChestCount) return;
        shownChestCount = usable;
        Node.ShowPart("Lit", shownChestCount > 0);
        Node.ShowPart("Shut", shownChestCount < 1);
        Node.FindDeep("Chests/Badge")?.Get<Badge>()?.ShowCount(shownChestCount);
    }

    private void EnterShop(ShopId shop)
    {
        if (shop == ShopId.Diamonds) StartBlockingRoutine(RefillDialogs.CoOpenDiamondPurchase());
        else if (shop == ShopId.Points) HomeScene.OpenWindow("PointListWindow");
        else
            StartBlockingRoutine(CoEnterShop(
                shop, shop == ShopId.Chests ? PageId.TreasureBox : shop == ShopId.Hall ? PageId.PremiumShop : PageId.FurnitureShop));
    }

    /// <summary>Zooms in on a shop, and then opens its page.</summary>
    private IEnumerator<Wait?> CoEnterShop(ShopId shop, PageId page)
    {
        var door = Node.FindDeep($"{shop}")!.LocalPosition;
        for (float time = 0; time < ZoomTime; time += World.RawDeltaTime)
        {
            // Squaring makes the zoom start slowly: halfway, at 0.15 seconds, the share is 0.25,
            // which gives a scale of 1.25 and a shift of 0.375 times the door's position, in the
            // opposite direction.
            var share = time / ZoomTime * (time / ZoomTime);
            StandParent!.LocalScale = new(1 + share);
            StandParent.LocalPosition = -door * share * 1.5f;
            yield return null;
        }
        Selected = page;
    }

    /// <summary>Animates the stands' pictures in turn, with pauses in between. A stand with a speech balloon also shows that for a while.</summary>
    private IEnumerator<Wait?> CoAnimateShopkeepers()
    {
        for (var turn = 0; ; turn++)
        {
            yield return Wait.Seconds(AnimationInterval - MurmurTime);
            // With five shops, turn 5 is Furniture again, 20 seconds after its last turn.
            var stand = Node.FindDeep($"{(ShopId)(turn % Enum.GetValues<ShopId>().Length)}");
            stand?.FindDeep("Sign")?.GetInChildren<ClipPlayer>()?.Play("KeeperStirs");
            stand?.ShowPartIfPresent("Murmur");
            yield return Wait.Seconds(MurmurTime);
            stand?.ShowPartIfPresent("Murmur", false);
        }
    }
}
