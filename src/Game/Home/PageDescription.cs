/*
 * Holds a fixed table that maps a page id to what can be settled before the page exists: its
 * template, music, header and footer, and whether it is shown only when ready. The table is built
 * once, before the first lookup, and its records are shared by all callers, which read them
 * through Of or Find. Plain values are settled at that time, while the two delegates run only when
 * a caller invokes them. A new page needs an id in PageId and an entry here, or Of throws and Find
 * returns null.
 */
using Rokkaku.Game.Battle.Pages;
using Rokkaku.Game.Shop.Draws;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Home;

/// <summary>What the home scene has to know about a page before it is created.</summary>
/// <param name="Template">The name of its template, whose root has the page's class.</param>
/// <param name="Music">The music of the page; None keeps what is playing.</param>
/// <param name="View">The header and footer of the page; null for the usual ones.</param>
/// <param name="ShowsWhenReady">Whether the page is shown only once it is ready. Others are visible while they load.</param>
public sealed record PageDescription(string Template, SoundId Music = SoundId.BGM_02_Main, HeaderFooterView? View = null, bool ShowsWhenReady = false)
{
    /// <summary>Sends the request for what the page shows, while the page before it fades out. The page gets the call as its Argument.</summary>
    public Func<ApiCall>? SendRequestEarly { get; private init; }

    /// <summary>Chooses the name of the template, for pages that have several.</summary>
    public Func<string>? ChooseTemplate { get; init; }

    /// <summary>
    /// Entries are set through the indexer, so a second entry for the same id would silently
    /// replace the first instead of throwing. An entry that skips Music gets BGM_02_Main and must
    /// name the arguments after it, as Mansion does with View. Setting Parts in a with expression
    /// replaces the whole list, so CharacterCatalog repeats PageHeader and PageFooter to keep them
    /// beside SortCard and CastCount, and PhotoMenu lists PageFooter alone. BattlePrepare.StartText
    /// is read once, while the table is built, but GetTemplateName is stored as a delegate and is
    /// asked again at each call.
    /// </summary>
    private static readonly Dictionary<PageId, PageDescription> Pages = new()
    {
        [PageId.Mansion] = new("Mansion03", View: HeaderFooterView.HomePage),
        [PageId.Rooftop] = new("PartyHome", View: HeaderFooterView.None, ShowsWhenReady: true),
        [PageId.BattlePrepare] = new("BattlePreparation", View: HeaderFooterView.ForPage(BattlePrepare.StartText))
        {
            ChooseTemplate = BattlePrepare.GetTemplateName,
        },
        [PageId.BattleResult] = new("Result", SoundId.None, HeaderFooterView.HeaderOnly),
        [PageId.BattleResultUnit] = new("ResultUnitLevelUP", SoundId.None, HeaderFooterView.HeaderOnly),
        [PageId.DeckSelect] = new(
            "CharacterSelectTop",
            View: HeaderFooterView.ForPage("これで いく！",
                new FooterButton(HomeScene.ButtonId.StickerSet, "icon_sticker", "シール"),
                new FooterButton(HomeScene.ButtonId.Character, "icon_deck", "メンバー"),
                new FooterButton(HomeScene.ButtonId.CharaCatalog, "icon_friends", "なかま")),
            ShowsWhenReady: true),
        [PageId.StickerSelect] = new(
            "StickerSelect",
            View: HeaderFooterView.ForPage("はった！", new FooterButton(HomeScene.ButtonId.FilterButton, "icon_filter", "しぼりこみ")),
            ShowsWhenReady: true),
        [PageId.CharacterSelect] = new(
            "CharacterSelect02",
            View: HeaderFooterView.ForPage("この ふたりで！",
                new FooterButton(HomeScene.ButtonId.CharaCatalog, "icon_friends", "なかま"),
                new FooterButton(HomeScene.ButtonId.CharaFilterButton, "icon_filter", "しぼりこみ")),
            ShowsWhenReady: true),
        [PageId.CharacterCatalog] = new(
            "CharacterCatalog",
            View: HeaderFooterView.ForPage() with { Parts = ["PageHeader", "PageFooter", "SortCard", "CastCount"] },
            ShowsWhenReady: true),
        [PageId.CharacterGacha] = new(
            "CharacterGasya",
            SoundId.BGM_03_Gasha,
            HeaderFooterView.ForPage("",
                new FooterButton(HomeScene.ButtonId.CharaCatalog, "icon_friends", "なかま"),
                new FooterButton(HomeScene.ButtonId.FurnitureShop, "icon_shop", "お店"),
                new FooterButton(HomeScene.ButtonId.SpecificCommercialTransactions, "icon_rules", "表示")),
            ShowsWhenReady: true)
        {
            // Stores the method without calling it: building the table sends nothing, and each
            // invocation of the delegate calls RequestList. CharacterGacha is the only entry with
            // an early request, so callers must expect null for the other pages. The private init
            // lets only this record set the property, so another page that wants a head start has
            // to get it in this table. This page is also shown only when ready, so a request sent
            // during the fade-out can shorten the wait.
            SendRequestEarly = CharacterGacha.RequestList,
        },
        [PageId.FurnitureGacha] = new(
            "FurnitureGasya",
            SoundId.BGM_03_Gasha,
            HeaderFooterView.ForPage("", new FooterButton(HomeScene.ButtonId.CharacterGacha, "icon_draw", "つつみ"))),
        [PageId.Help] = new("Help"),
        [PageId.Other] = new("Other"),
        [PageId.FriendList] = new(
            "FriendList",
            View: HeaderFooterView.ForPage().WithHelp(SpotTutorial.Id.FollowList) with { Parts = ["PageHeader", "PageFooter", "FriendCount"] }),
        [PageId.FriendApply] = new("FriendApplyApprove"),
        [PageId.TreasureBox] = new(
            "TreasureBox",
            View: HeaderFooterView.ForPage("", new FooterButton(HomeScene.ButtonId.QuestionButton, "icon_help", "ヘルプ")) with
            {
                Parts = ["PageHeader", "PageFooter", "KeyKeeper"],
            },
            ShowsWhenReady: true),
        [PageId.ShopMenu] = new("ShopMenu", View: HeaderFooterView.ForPage("もちもの") with { CreamMainButtonIcon = "icon_bundle" }),
        [PageId.FurnitureShop] = new("FurnitureShop", ShowsWhenReady: true),
        [PageId.PremiumRoomList] = new(
            "PremiumRoomList",
            SoundId.BGM_11_PremiumFloor,
            HeaderFooterView.ForPage("かざりの お店", new FooterButton(HomeScene.ButtonId.QuestionButton, "icon_help", "ヘルプ")) with
            {
                CreamMainButtonIcon = "",
            },
            ShowsWhenReady: true),
        [PageId.PremiumRoom] = new("PremiumRoom001", SoundId.BGM_11_PremiumFloor, ShowsWhenReady: true),
        [PageId.PremiumShop] = new("PremiumShop", SoundId.BGM_11_PremiumFloor, HeaderFooterView.ForPage("買う！"), ShowsWhenReady: true),
        [PageId.Explore] = new(
            "Explore",
            View: HeaderFooterView.ForPage("", new FooterButton(HomeScene.ButtonId.QuestionButton, "icon_help", "ヘルプ"))),
        [PageId.ExplorePrepare] = new(
            "ExplorePreparation",
            View: HeaderFooterView.ForPage("いってらっしゃい",
                new FooterButton(HomeScene.ButtonId.AutoSetButton, "icon_friends", "おまかせ"),
                new FooterButton(HomeScene.ButtonId.SortButton, "icon_sort", ""),
                new FooterButton(HomeScene.ButtonId.QuestionButton, "icon_help", "ヘルプ")),
            ShowsWhenReady: true),
        [PageId.ExploreResult] = new("ExploreCompleted", View: HeaderFooterView.NextOnly with { Main = "おかえり！" }, ShowsWhenReady: true),
        [PageId.CottageList] = new(
            "Villa",
            SoundId.BGM_11_PremiumFloor,
            HeaderFooterView.ForPage("", new FooterButton(HomeScene.ButtonId.QuestionButton, "icon_help", "ヘルプ")),
            ShowsWhenReady: true),
        [PageId.PhotoMenu] = new(
            "PhotoMenu",
            View: HeaderFooterView.ForPage("はい、チーズ！",
                new FooterButton(HomeScene.ButtonId.CharaChange, "icon_friends", "なかま"),
                new FooterButton(HomeScene.ButtonId.SwitchItem, "icon_photo", "わく")) with
            {
                Parts = ["PageFooter"],
            },
            ShowsWhenReady: true),
        [PageId.StoryCard] = new(
            "StoryCardWindow",
            View: HeaderFooterView.ForPage("バトルへ！",
                new FooterButton(HomeScene.ButtonId.StoryCard, "icon_story", "もくじ"),
                new FooterButton(HomeScene.ButtonId.QuestionButton, "icon_help", "ヘルプ"))),
        [PageId.Ranking] = new(
            "RankingWindow",
            View: HeaderFooterView.ForPage("ごほうび",
                new FooterButton(HomeScene.ButtonId.SwitchItem, "icon_ranking", "ベスト100"),
                new FooterButton(HomeScene.ButtonId.QuestionButton, "icon_help", "ヘルプ")),
            ShowsWhenReady: true),
        [PageId.Opdemo] = new("OPdemo", SoundId.None, HeaderFooterView.None),
    };

    /// <summary>
    /// Throws a KeyNotFoundException if the id has no entry, so it suits callers that know the page
    /// exists. In PageId that concerns None and EnterReservation, and also the number 4, which has
    /// no name because BattlePrepare is 3 and BattleResult is set to 5. Use Find for an id that may
    /// be one of these. The record returned is the one in the table, not a copy: a caller that
    /// wants a variation can make it in a with expression, which leaves the table as it is.
    /// </summary>
    public static PageDescription Of(PageId id) => Pages[id];

    /// <summary>Returns null for an id that has no page of its own.</summary>
    public static PageDescription? Find(PageId id) => Pages.GetValueOrDefault(id);
}
