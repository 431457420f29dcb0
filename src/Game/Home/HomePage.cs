/*
 * Describes the pages of the house in one table, so that a page's template, music, header and
 * footer are known before the page exists. Each entry is a HomePage whose optional arguments stand
 * for the usual case, and Pages maps a PageId to it. Callers reach the table through Of or Find,
 * which differ only in how they treat an id without an entry. The delegates AskAhead and Look are
 * stored with the entry and do their work only when a caller invokes them, whereas the views are
 * built once, together with the table.
 */
using Rokkaku.Game.Battle.Pages;
using Rokkaku.Game.Shop.Draws;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Home;

/// <summary>What the home scene has to know about a page before it is created.</summary>
/// <param name="Template">The name of its template, whose root has the page's class.</param>
/// <param name="Music">The music of the page; None keeps what is playing.</param>
/// <param name="View">The header and footer of the page; null for the usual ones.</param>
/// <param name="Waits">Whether the page is shown only once it is ready. Others are visible while they load.</param>
public sealed record HomePage(string Template, SoundId Music = SoundId.BGM_02_Main, HomeView? View = null, bool Waits = false)
{
    /// <summary>Sends the request for what the page shows, while the page before it fades out. The page gets the call as its About.</summary>
    public Func<ApiCall>? AskAhead { get; private init; }

    /// <summary>Chooses the name of the template, for pages that have several.</summary>
    public Func<string>? Look { get; init; }

    /// <summary>
    /// An entry names only what differs from the usual: Help, for example, gets BGM_02_Main and the
    /// usual header and footer, and is visible while it loads. A view changed by "with" is a copy,
    /// so the Main text of ExploreResult doesn't reach other users of HomeView.Next. Setting Parts
    /// replaces the whole list: FriendList has to repeat PageHeader and PageFooter beside
    /// FriendCount, and PhotoMenu names just PageFooter. Writing the same id twice raises no error,
    /// because the indexer lets the later entry replace the earlier one.
    /// </summary>
    private static readonly Dictionary<PageId, HomePage> Pages = new()
    {
        [PageId.Mansion] = new("Mansion03", View: HomeView.Home),
        [PageId.Rooftop] = new("PartyHome", View: HomeView.None, Waits: true),
        [PageId.BattlePrepare] = new("BattlePreparation", View: HomeView.Page(BattlePrepare.Go)) { Look = BattlePrepare.FindLook },
        [PageId.BattleResult] = new("Result", SoundId.None, HomeView.Bare),
        [PageId.BattleResultUnit] = new("ResultUnitLevelUP", SoundId.None, HomeView.Bare),
        [PageId.DeckSelect] = new(
            "CharacterSelectTop",
            View: HomeView.Page("これで いく！",
                new HomeWay(HomeScene.ButtonId.StickerSet, "icon_sticker", "シール"),
                new HomeWay(HomeScene.ButtonId.Character, "icon_deck", "メンバー"),
                new HomeWay(HomeScene.ButtonId.CharaCatalog, "icon_friends", "なかま")),
            Waits: true),
        [PageId.StickerSelect] = new(
            "StickerSelect",
            View: HomeView.Page("はった！", new HomeWay(HomeScene.ButtonId.FilterButton, "icon_filter", "しぼりこみ")),
            Waits: true),
        [PageId.CharacterSelect] = new(
            "CharacterSelect02",
            View: HomeView.Page("この ふたりで！",
                new HomeWay(HomeScene.ButtonId.CharaCatalog, "icon_friends", "なかま"),
                new HomeWay(HomeScene.ButtonId.CharaFilterButton, "icon_filter", "しぼりこみ")),
            Waits: true),
        [PageId.CharacterCatalog] = new(
            "CharacterCatalog",
            View: HomeView.Page() with { Parts = ["PageHeader", "PageFooter", "SortCard", "CastCount"] },
            Waits: true),
        [PageId.CharacterGacha] = new(
            "CharacterGasya",
            SoundId.BGM_03_Gasha,
            HomeView.Page("",
                new HomeWay(HomeScene.ButtonId.CharaCatalog, "icon_friends", "なかま"),
                new HomeWay(HomeScene.ButtonId.FurnitureShop, "icon_shop", "お店"),
                new HomeWay(HomeScene.ButtonId.SpecificCommercialTransactions, "icon_rules", "表示")),
            Waits: true)
        {
            // The method itself is stored, not its result, so building the table sends nothing and
            // each invocation asks anew. The page can then wait for a request that is already
            // under way, instead of starting one after the fade. AskAhead has a private init, so
            // it can be set only inside HomePage, while Look is open to other code that creates an
            // entry.
            AskAhead = CharacterGacha.Ask,
        },
        [PageId.FurnitureGacha] = new(
            "FurnitureGasya",
            SoundId.BGM_03_Gasha,
            HomeView.Page("", new HomeWay(HomeScene.ButtonId.CharacterGacha, "icon_draw", "つつみ"))),
        [PageId.Help] = new("Help"),
        [PageId.Other] = new("Other"),
        [PageId.FriendList] = new(
            "FriendList",
            View: HomeView.Page().Explained(SpotTutorial.Id.FollowList) with { Parts = ["PageHeader", "PageFooter", "FriendCount"] }),
        [PageId.FriendApply] = new("FriendApplyApprove"),
        [PageId.TreasureBox] = new(
            "TreasureBox",
            View: HomeView.Page("", new HomeWay(HomeScene.ButtonId.QuestionButton, "icon_help", "ヘルプ")) with
            {
                Parts = ["PageHeader", "PageFooter", "KeyKeeper"],
            },
            Waits: true),
        [PageId.ShopMenu] = new("ShopMenu", View: HomeView.Page("もちもの") with { CalmIcon = "icon_bundle" }),
        [PageId.FurnitureShop] = new("FurnitureShop", Waits: true),
        [PageId.PremiumRoomList] = new(
            "PremiumRoomList",
            SoundId.BGM_11_PremiumFloor,
            HomeView.Page("かざりの お店", new HomeWay(HomeScene.ButtonId.QuestionButton, "icon_help", "ヘルプ")) with { CalmIcon = "" },
            Waits: true),
        [PageId.PremiumRoom] = new("PremiumRoom001", SoundId.BGM_11_PremiumFloor, Waits: true),
        [PageId.PremiumShop] = new("PremiumShop", SoundId.BGM_11_PremiumFloor, HomeView.Page("買う！"), Waits: true),
        [PageId.Explore] = new("Explore", View: HomeView.Page("", new HomeWay(HomeScene.ButtonId.QuestionButton, "icon_help", "ヘルプ"))),
        [PageId.ExplorePrepare] = new(
            "ExplorePreparation",
            View: HomeView.Page("いってらっしゃい",
                new HomeWay(HomeScene.ButtonId.AutoSetButton, "icon_friends", "おまかせ"),
                new HomeWay(HomeScene.ButtonId.SortButton, "icon_sort", ""),
                new HomeWay(HomeScene.ButtonId.QuestionButton, "icon_help", "ヘルプ")),
            Waits: true),
        [PageId.ExploreResult] = new("ExploreCompleted", View: HomeView.Next with { Main = "おかえり！" }, Waits: true),
        [PageId.CottageList] = new(
            "Villa",
            SoundId.BGM_11_PremiumFloor,
            HomeView.Page("", new HomeWay(HomeScene.ButtonId.QuestionButton, "icon_help", "ヘルプ")),
            Waits: true),
        [PageId.PhotoMenu] = new(
            "PhotoMenu",
            View: HomeView.Page("はい、チーズ！",
                new HomeWay(HomeScene.ButtonId.CharaChange, "icon_friends", "なかま"),
                new HomeWay(HomeScene.ButtonId.SwitchItem, "icon_photo", "わく")) with
            {
                Parts = ["PageFooter"],
            },
            Waits: true),
        [PageId.StoryCard] = new(
            "StoryCardWindow",
            View: HomeView.Page("バトルへ！",
                new HomeWay(HomeScene.ButtonId.StoryCard, "icon_story", "もくじ"),
                new HomeWay(HomeScene.ButtonId.QuestionButton, "icon_help", "ヘルプ"))),
        [PageId.Ranking] = new(
            "RankingWindow",
            View: HomeView.Page("ごほうび",
                new HomeWay(HomeScene.ButtonId.SwitchItem, "icon_ranking", "ベスト100"),
                new HomeWay(HomeScene.ButtonId.QuestionButton, "icon_help", "ヘルプ")),
            Waits: true),
        [PageId.Opdemo] = new("OPdemo", SoundId.None, HomeView.None),
    };

    /// <summary>
    /// Throws a KeyNotFoundException for an id without an entry, so call it only with ids that are
    /// known to have a page. PageId.None, for instance, isn't in the table: Of throws for it, while
    /// Find returns null and leaves the decision to the caller.
    /// </summary>
    public static HomePage Of(PageId id) => Pages[id];

    /// <summary>Returns null for an id that has no page of its own.</summary>
    public static HomePage? Find(PageId id) => Pages.GetValueOrDefault(id);
}
