using Rokkaku.Game.Characters;
using Rokkaku.Game.Home;
using Rokkaku.Game.Tutorial;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Shop.Draws;

/// <summary>The parcel shop: a sheet for each kind of parcel. Leads through each purchase, from the price to the characters who come out.</summary>
public sealed class CharacterGacha : PageBase
{
    /// <summary>The parent of the sheets that offer parcels.</summary>
    public Node? BannerParent;

    private readonly List<UIGachaBanner> banners = [];
    private GachaListResponse? parcelList;
    private CharacterGachaResult? gachaResult;
    private bool isListLoaded;
    private Routine? purchaseRoutine;

    /// <summary>Whether this is the lesson in which a new player opens the first parcel.</summary>
    private static bool IsTutorialDraw => HomeScene.Instance?.Tutorial.Teacher is { IsGacha: true };

    /// <summary>Whether parcels are being bought or opened, a window is open, or the player is leaving.</summary>
    public override bool IsBusy => purchaseRoutine is { IsRunning: true } || HasSelectedNextPage || Windows.IsOpen<ModalWindow>();

    /// <summary>Whether the buttons for buying diamonds and for the legal notice work: not while pictures of parcels are being loaded.</summary>
    public override bool AllowsDiamondPurchase => banners.TrueForAll(static banner => banner.IsBannerReady);

    private static GachaDatabase Database => ResourceManager.GachaDatabase;

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (gachaResult.OrNull() is { } shown) shown.OnClicked(id);
        else if (id == HomeScene.ButtonId.CharaCatalog && !IsBusy) Selected = PageId.CharacterCatalog;
        else if (id == HomeScene.ButtonId.Back && !IsBusy && isListLoaded) Selected = PageId.Mansion;
    }

    public IEnumerable<PrizeInfo> GetPossiblePrizes(GachaInfo info) => Database.GetPrizeAll(info.Id);

    public void ApplyCurrentStep(GachaInfo info) => Database.UpdateStepUp(info, parcelList?.m_gasha_step);

    public void OpenDetail(GachaInfo info) =>
        Windows.Open<GachaDetailWindow>(window => window.Show(info, parcelList!), info.Type switch
        {
            GachaType.Box => "GashaBoxDetailWindow",
            GachaType.StepUp or GachaType.Stamp => "StepUPGashaDetailWindow",
            _ => "GashaDetailWindow",
        });

    public void OpenStamp(GachaInfo info) => Windows.Open<GachaStampWindow>(window => window.Show(info, parcelList!, false));

    /// <param name="info">The kind of parcel.</param>
    /// <param name="way">The number of parcels, and what they cost.</param>
    /// <param name="button">The button to which the price flies.</param>
    public void OpenConfirm(GachaInfo info, GachaKindInfo way, Node button)
    {
        if (purchaseRoutine is { IsRunning: true } || !GetPossiblePrizes(info).Any()) return;
        HomeScene.Instance?.Tutorial.HideHighlightAndHeader();
        purchaseRoutine = StartRoutine(CoDraw(info, way, button));
    }

    protected override void OnStarted()
    {
        DiscardCache = true;
        StartRoutine(CoLoadParcels());
    }

    protected override void Update() => Node.SetText(
        "Tickets/Number", AppText.Common("GachaTickets", AppClient.Player.Tickets.GetAll().Sum(static ticket => ticket.num)));

    internal static ApiCall<GachaListResponse> RequestList() =>
        IsTutorialDraw ? WebApiManager.Post(new ApiTutorialGashaList()) : WebApiManager.Post(new ApiGashaList());

    private IEnumerator<Wait?> CoLoadParcels()
    {
        // During the lesson, the teacher's balloon needs this place.
        Node.ShowPart("Tickets", !IsTutorialDraw);
        var ask = Argument as ApiCall<GachaListResponse> ?? RequestList();
        yield return Wait.Until(() => ask.IsDone);
        // Without a list the page still opens, but stays empty.
        (isListLoaded, IsReady) = (true, true);
        if (ask.StatusCode != Rules.Wire.WebApiStatus.OK || ask.Response is null) yield break;
        parcelList = ask.Response;
        Database.SetupGacha(parcelList);
        Database.SetupPrize(parcelList);
        foreach (var info in Database.GetActiveGachaAll().Where(static info => info.Type == GachaType.Tutorial == IsTutorialDraw))
            AddGachaBanner(info);
        PointAtFirstParcel();
    }

    private void AddGachaBanner(GachaInfo info)
    {
        var template = info.SpecialBannerId >= 1 ? $"ParcelSheetSpecial{info.SpecialBannerId}"
            : info.Type == GachaType.Tutorial ? "ParcelSheetFirst" : "ParcelSheet";
        if (ResourceManager.LoadAsset<Template>(template)?.Instantiate(BannerParent).Get<UIGachaBanner>() is not { } banner) return;
        banner.Setup(this, info);
        banners.Add(banner);
    }

    private IEnumerator<Wait?> CoDraw(GachaInfo info, GachaKindInfo way, Node button)
    {
        yield return StartRoutine(FindRefusalRoutine(info, way) ?? CoConfirmAndDraw(info, way, button));
        banners.ForEach(static banner => banner.Reset());
        PointAtFirstParcel();
    }

    /// <summary>Lets the teacher tell a new player to open the first parcel, and highlights its button.</summary>
    private void PointAtFirstParcel()
    {
        if (HomeScene.Instance?.Tutorial.Teacher is not { IsGacha: true } teacher || banners.Count == 0) return;
        teacher.HighlightTarget(banners[0].Node.FindByPath("Only"));
        teacher.ShowInstruction(300010);
    }

    /// <summary>
    /// Returns a routine that tells the player why the parcels can't be bought, or offers the missing diamonds; null if they can be bought.
    /// </summary>
    private IEnumerator<Wait?>? FindRefusalRoutine(GachaInfo info, GachaKindInfo way)
    {
        var missing = way.num - GachaCurrencyInfo.OwnedAmount(way);
        if (info.Type == GachaType.Box && IsBoxEmpty(info)) return CoShowNotice(AppText.Common("GashsCantBuyMoreBox"));
        if (info.IsUsedUp) return CoShowNotice(AppText.Common("GashsCantBuyMore"));
        if (missing <= 0) return null;
        if (way.kind is GachaKind.Coin or GachaKind.Coin10)
            return CoShowNotice(AppText.Common("GachaLessCoins"), AppText.Common($"Gacha{info.Type}"));
        return way.kind is GachaKind.Ticket or GachaKind.Ticket10
            ? CoShowNotice(AppText.Common("WindowMessageLessGashaticket", missing))
            : RefillDialogs.CoOfferDiamondShop(missing);
    }

    private static IEnumerator<Wait?> CoShowNotice(string notice, string title = "")
    {
        yield return Windows.Ask(new DialogInfo(title, notice, 1));
    }

    private IEnumerator<Wait?> CoConfirmAndDraw(GachaInfo info, GachaKindInfo way, Node button)
    {
        var purse = way.kind is GachaKind.Ticket or GachaKind.Ticket10
            ? Node.FindByPath("Tickets")
            : FlyingIcon.CounterOf(way.kind is GachaKind.Coin or GachaKind.Coin10 ? RewardTypeId.Coin : RewardTypeId.Dia);
        if (purse is not null)
            yield return StartRoutine(new FlyingIcon(this).CoFly(
                ResourceManager.LoadAsset<Sprite>(GachaCurrencyInfo.GetIconName(way)), purse.WorldPosition, button));
        var sure = Windows.Open<GachaConfirmWindow>(window => window.Show(info, way), "GashaConfirmationWindow");
        yield return sure;
        if (sure.Answer != 1) yield break;
        if (IsTutorialDraw)
        {
            yield return StartRoutine(new TutorialGacha(this).CoDrawUntilKept(info, way));
            yield break;
        }
        var (extra, note) = (way.IsGasha10 ? GetTenDrawBonus(info) : null, new SentToPresentBoxNote());
        var draw = WebApiManager.Post(ApiGasha.CreateRequest(info, way));
        yield return draw.SendRoutine;
        if (draw.StatusCode != Rules.Wire.WebApiStatus.OK || draw.Response is not { unit_get_info.Length: > 0 } reply) yield break;
        using var held = ResourceManager.PlayerData.SubtractFromShown(extra);
        Database.UpdateGacha(reply.u_gasha);
        if (info.Type == GachaType.Box) Database.UpdatePrize(reply.u_gasha_box);
        yield return StartRoutine(CoUnwrap(info, way, reply.unit_get_info));
        held.Dispose();
        if (way.IsGasha10) yield return StartRoutine(CoShowResult(extra, note, reply.unit_get_info));
        if (info.Type == GachaType.Box && IsBoxEmpty(info)) yield return StartRoutine(CoHandleEmptyLuckyBag(info, note));
    }

    private bool IsBoxEmpty(GachaInfo info) => GetPossiblePrizes(info).Sum(static prize => Math.Max(prize.Remain, 0)) < 1;

    /// <summary>Tells the player of the reward for emptying a lucky bag, if any, then loads the bag again, as it may have been refilled.</summary>
    private IEnumerator<Wait?> CoHandleEmptyLuckyBag(GachaInfo info, SentToPresentBoxNote note)
    {
        if (ResourceManager.RewardDatabase.GetManagementReward(info.RewardIdBox) is { } extra)
            yield return Windows.ShowNotice(AppText.Common("GashaBagEmptied") + AppText.Common("GashaRewardGet", extra.Num, extra.Name) + note);
        var ask = WebApiManager.Post(new ApiGashaList());
        yield return Wait.Until(() => ask.IsDone);
        if (ask.StatusCode != Rules.Wire.WebApiStatus.OK || ask.Response is null) yield break;
        Database.UpdateGacha(ask.Response.u_gasha);
        Database.SetupPrize(ask.Response);
    }

    /// <summary>Returns the extra reward for ten parcels; null if there is none.</summary>
    private RewardInfo? GetTenDrawBonus(GachaInfo info)
    {
        var stamp = info.Type == GachaType.Stamp
            ? Array.Find(parcelList?.m_gasha_stamp ?? [], row => row.gasha_id == info.Id && row.step == (info.u_gasha?.step ?? 1))
            : null;
        return ResourceManager.RewardDatabase.GetManagementReward(info.RewardId10 > 0 ? info.RewardId10 : stamp?.reward_management_id_multi ?? 0);
    }

    private IEnumerator<Wait?> CoUnwrap(GachaInfo info, GachaKindInfo way, Rules.Wire.UnitGetInfo[] units)
    {
        if (way.IsGasha10 && info.Type == GachaType.Stamp)
        {
            yield return Windows.Open<GachaStampWindow>(window => window.Show(info, parcelList!, true));
        }
        yield return Windows.Open<GachaCutScene>(
            scene => scene.Units = units, info.Type == GachaType.Normal ? "GashaCutScene" : "GashaCutScenePremium");
    }

    private IEnumerator<Wait?> CoShowResult(RewardInfo? extra, SentToPresentBoxNote note, Rules.Wire.UnitGetInfo[] units)
    {
        if (extra is not null)
            yield return Windows.ShowNotice(AppText.Common("GashaReward10") + AppText.Common("GashaRewardGet", extra.Num, extra.Name) + note);
        gachaResult = InstantiateTemplate(ResourceManager.LoadAsset<Template>("GashaResult"), Node.Parent)?.Get<CharacterGachaResult>();
        Node.ShowPart("Tickets", false);
        gachaResult?.CharacterDetailsRequested = unit => CharacterDetail.Open(this, unit, _ => gachaResult?.ShowLevels());
        if (gachaResult is not null) yield return StartRoutine(gachaResult.CoShow(units));
        Node.ShowPart("Tickets");
        gachaResult = null;
    }
}
