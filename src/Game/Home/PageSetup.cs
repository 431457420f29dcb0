/*
 * Describes in one table how the home scene has to set up a page: which template to create, what
 * to play, what the header and footer contain and whether to delay the fade-in. A caller passes a
 * PageId to Of when an entry must exist, or to Find when it may be missing, and then reads the
 * record. The optional delegates have to be checked for null and are invoked by the caller, so
 * nothing is requested or chosen while the table is built. The records are shared by all lookups.
 */
using Rokkaku.Game.Battle.Pages;
using Rokkaku.Game.Shop.Draws;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Home;

/// <summary>What the home scene has to know about a page before it is created.</summary>
/// <param name="Template">The name of its template, whose root has the page's class.</param>
/// <param name="Music">The usual music of the page. None for pages whose music is chosen elsewhere.</param>
/// <param name="HeaderFooter">The usual header and footer of the page; null for the slim header and a back button.</param>
/// <param name="ShowsWhenReady">Whether the fade-in waits until the page is ready or has failed. Other pages are visible while they load.</param>
public sealed record PageSetup(
    string Template, SoundId Music = SoundId.BGM_02_Main, HeaderFooterContent? HeaderFooter = null, bool ShowsWhenReady = false)
{
    /// <summary>Sends the request for what the page shows, while the page before it fades out. The page gets the call as its Argument.</summary>
    public Func<ApiCall>? SendEarlyRequest { get; private init; }

    /// <summary>Chooses the name of the template, for pages that have several.</summary>
    public Func<string>? ChooseTemplate { get; init; }

    /// <summary>
    /// What an entry leaves out falls back to the defaults of the record: Help gives only its
    /// template, so it has BGM_02_Main as its music, a null HeaderFooter, and is visible while it
    /// loads. ExploreResult changes the button text on a copy made by its with expression, so
    /// NextOnly itself stays as it is. Such an expression applies to the result of the whole call
    /// chain before it: FriendList keeps what WithHelp has set, and only its Parts are replaced. An
    /// id entered twice would not fail, because the later entry overwrites the earlier one.
    /// </summary>
    private static readonly Dictionary<PageId, PageSetup> Pages = new()
    {
        [PageId.Mansion] = new("Mansion03", HeaderFooter: HeaderFooterContent.ForHomePage),
        [PageId.Rooftop] = new("PartyHome", HeaderFooter: HeaderFooterContent.None, ShowsWhenReady: true),
        [PageId.BattlePrepare] = new("BattlePreparation", HeaderFooter: HeaderFooterContent.CreateWithBackButton(BattlePrepare.StartText))
        {
            ChooseTemplate = BattlePrepare.GetTemplateName,
        },
        [PageId.BattleResult] = new("Result", SoundId.None, HeaderFooterContent.HeaderOnly),
        [PageId.BattleResultUnit] = new("ResultUnitLevelUP", SoundId.None, HeaderFooterContent.HeaderOnly),
        [PageId.DeckSelect] = new(
            "CharacterSelectTop",
            HeaderFooter: HeaderFooterContent.CreateWithBackButton("これで いく！",
                new FooterButtonContent(HomeScene.ButtonId.StickerSet, "icon_sticker", "シール"),
                new FooterButtonContent(HomeScene.ButtonId.Character, "icon_deck", "メンバー"),
                new FooterButtonContent(HomeScene.ButtonId.CharaCatalog, "icon_friends", "なかま")),
            ShowsWhenReady: true),
        [PageId.StickerSelect] = new(
            "StickerSelect",
            HeaderFooter: HeaderFooterContent.CreateWithBackButton("はった！",
                new FooterButtonContent(HomeScene.ButtonId.FilterButton, "icon_filter", "しぼりこみ")),
            ShowsWhenReady: true),
        [PageId.CharacterSelect] = new(
            "CharacterSelect02",
            HeaderFooter: HeaderFooterContent.CreateWithBackButton("この ふたりで！",
                new FooterButtonContent(HomeScene.ButtonId.CharaCatalog, "icon_friends", "なかま"),
                new FooterButtonContent(HomeScene.ButtonId.CharaFilterButton, "icon_filter", "しぼりこみ")),
            ShowsWhenReady: true),
        [PageId.CharacterCatalog] = new(
            "CharacterCatalog",
            HeaderFooter: HeaderFooterContent.CreateWithBackButton() with { Parts = ["PageHeader", "PageFooter", "SortCard", "CastCount"] },
            ShowsWhenReady: true),
        [PageId.CharacterGacha] = new(
            "CharacterGasya",
            SoundId.BGM_03_Gasha,
            HeaderFooterContent.CreateWithBackButton("",
                new FooterButtonContent(HomeScene.ButtonId.CharaCatalog, "icon_friends", "なかま"),
                new FooterButtonContent(HomeScene.ButtonId.FurnitureShop, "icon_shop", "お店"),
                new FooterButtonContent(HomeScene.ButtonId.SpecificCommercialTransactions, "icon_rules", "表示")),
            ShowsWhenReady: true)
        {
            // RequestList is only referenced here. It runs when a caller invokes the delegate, and
            // the ApiCall it returns has to be handed on to the page, or the early request is of
            // no use to it. A caller should therefore invoke the delegate once for each opening of
            // the page, since a second invocation calls RequestList again. The other entries leave
            // the property null, which means that nothing is to be sent before the page exists.
            // Because of the private init, an early request can be given to a page only inside
            // this record.
            SendEarlyRequest = CharacterGacha.RequestList,
        },
        [PageId.FurnitureGacha] = new(
            "FurnitureGasya",
            SoundId.BGM_03_Gasha,
            HeaderFooterContent.CreateWithBackButton("", new FooterButtonContent(HomeScene.ButtonId.CharacterGacha, "icon_draw", "つつみ"))),
        [PageId.Help] = new("Help"),
        [PageId.Other] = new("Other"),
        [PageId.FriendList] = new(
            "FriendList",
            HeaderFooter: HeaderFooterContent.CreateWithBackButton().WithHelp(SpotTutorial.Id.FollowList) with
            {
                Parts = ["PageHeader", "PageFooter", "FriendCount"],
            }),
        [PageId.FriendApply] = new("FriendApplyApprove"),
        [PageId.TreasureBox] = new(
            "TreasureBox",
            HeaderFooter: HeaderFooterContent.CreateWithBackButton("",
                new FooterButtonContent(HomeScene.ButtonId.QuestionButton, "icon_help", "ヘルプ")) with
            {
                Parts = ["PageHeader", "PageFooter", "KeyKeeper"],
            },
            ShowsWhenReady: true),
        [PageId.ShopMenu] = new("ShopMenu",
            HeaderFooter: HeaderFooterContent.CreateWithBackButton("もちもの") with { IconOfCreamMainButton = "icon_bundle" }),
        [PageId.FurnitureShop] = new("FurnitureShop", ShowsWhenReady: true),
        [PageId.PremiumRoomList] = new(
            "PremiumRoomList",
            SoundId.BGM_11_PremiumFloor,
            HeaderFooterContent.CreateWithBackButton("かざりの お店", new FooterButtonContent(HomeScene.ButtonId.QuestionButton, "icon_help", "ヘルプ")) with
            {
                IconOfCreamMainButton = "",
            },
            ShowsWhenReady: true),
        [PageId.PremiumRoom] = new("PremiumRoom001", SoundId.BGM_11_PremiumFloor, ShowsWhenReady: true),
        [PageId.PremiumShop] = new("PremiumShop", SoundId.BGM_11_PremiumFloor, HeaderFooterContent.CreateWithBackButton("買う！"), ShowsWhenReady: true),
        [PageId.Explore] = new(
            "Explore",
            HeaderFooter: HeaderFooterContent.CreateWithBackButton("",
                new FooterButtonContent(HomeScene.ButtonId.QuestionButton, "icon_help", "ヘルプ"))),
        [PageId.ExplorePrepare] = new(
            "ExplorePreparation",
            HeaderFooter: HeaderFooterContent.CreateWithBackButton("いってらっしゃい",
                new FooterButtonContent(HomeScene.ButtonId.AutoSetButton, "icon_friends", "おまかせ"),
                new FooterButtonContent(HomeScene.ButtonId.SortButton, "icon_sort", ""),
                new FooterButtonContent(HomeScene.ButtonId.QuestionButton, "icon_help", "ヘルプ")),
            ShowsWhenReady: true),
        [PageId.ExploreResult] = new(
            "ExploreCompleted", HeaderFooter: HeaderFooterContent.NextOnly with { MainButtonText = "おかえり！" }, ShowsWhenReady: true),
        [PageId.CottageList] = new(
            "Villa",
            SoundId.BGM_11_PremiumFloor,
            HeaderFooterContent.CreateWithBackButton("", new FooterButtonContent(HomeScene.ButtonId.QuestionButton, "icon_help", "ヘルプ")),
            ShowsWhenReady: true),
        [PageId.PhotoMenu] = new(
            "PhotoMenu",
            HeaderFooter: HeaderFooterContent.CreateWithBackButton("はい、チーズ！",
                new FooterButtonContent(HomeScene.ButtonId.CharaChange, "icon_friends", "なかま"),
                new FooterButtonContent(HomeScene.ButtonId.SwitchItem, "icon_photo", "わく")) with
            {
                Parts = ["PageFooter"],
            },
            ShowsWhenReady: true),
        [PageId.StoryCard] = new(
            "StoryCardWindow",
            HeaderFooter: HeaderFooterContent.CreateWithBackButton("バトルへ！",
                new FooterButtonContent(HomeScene.ButtonId.StoryCard, "icon_story", "もくじ"),
                new FooterButtonContent(HomeScene.ButtonId.QuestionButton, "icon_help", "ヘルプ"))),
        [PageId.Ranking] = new(
            "RankingWindow",
            HeaderFooter: HeaderFooterContent.CreateWithBackButton("ごほうび",
                new FooterButtonContent(HomeScene.ButtonId.SwitchItem, "icon_ranking", "ベスト100"),
                new FooterButtonContent(HomeScene.ButtonId.QuestionButton, "icon_help", "ヘルプ")),
            ShowsWhenReady: true),
        [PageId.Opdemo] = new("OPdemo", SoundId.None, HeaderFooterContent.None),
    };

    /// <summary>
    /// Expects an id that has an entry and throws a KeyNotFoundException otherwise. For example,
    /// Of(PageId.Help) returns the entry with the template "Help", while
    /// Of(PageId.EnterReservation) throws, because that sheet is no page of its own; None throws
    /// too. Find returns null for both. The other names in PageId all have an entry, but the
    /// compiler doesn't check this: a name added to the enum without one fails only when it is
    /// looked up. The same instance is returned each time, so callers may compare or keep it
    /// without cost.
    /// </summary>
    public static PageSetup Of(PageId id) => Pages[id];

    /// <summary>Returns null if there is no entry for this id.</summary>
    public static PageSetup? Find(PageId id) => Pages.GetValueOrDefault(id);
}
