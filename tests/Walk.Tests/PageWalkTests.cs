/*
 * Walks through the pages of the house with a finger's presses and gathers everything that is
 * wrong before it fails, and checks separately how a sorted list scrolls. PageWalk does the
 * walking: it calls Step for each frame, reports faults, and calls Read with the name of the place
 * it has reached. Read fills the table of what was seen, which is compared with the expected texts
 * after the last walk. The faults of all walks end up in one set, so a single run shows them
 * together.
 */
using Rokkaku.Content;
using Rokkaku.Game.Characters;
using Rokkaku.Game.Client;
using Rokkaku.Game.Decks;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Home;
using Rokkaku.Game.StoryCards.Expeditions;
using Rokkaku.Platform.Ui;
using Rokkaku.Rules.Collection;

namespace Rokkaku.Walk.Tests;

/// <summary>Opens the pages of the house as a player who owns almost everything, and presses their buttons.</summary>
public sealed class PageWalkTests : IDisposable
{
    /// <summary>What labels show when they are first seen, with null for hidden ones, and the windows and pages behind some buttons.</summary>
    private static readonly Dictionary<string, string?> Expected = new()
    {
        ["HomeHeader/Card/Rank/Number"] = "27",
        ["HomeHeader/Card/Name/Next"] = "つぎまで 40",
        ["HomeHeader/Card/Stamina/Label"] = "5/5",
        ["HomeHeader/Card/Diamonds/Label"] = "1,540",
        ["HomeHeader/Card/Coins/Label"] = "1,284,500",
        ["ExploreButton/Badge/Label"] = "1",
        ["Wishes/Daily/Count"] = "1 / 5",
        ["TreasureBox/Badge/Label"] = "18",
        ["PageHeader/Card/Rank/Number"] = "27",
        ["PageHeader/Card/Diamonds/Label"] = "1,540",
        ["PageHeader/Card/Coins/Label"] = "1,284,500",
        ["Window/Purse/Bought"] = "300",
        ["Window/Purse/Given"] = "1,240",
        ["CharacterSelectTop/Leader/Level"] = "9",
        ["CharacterSelectTop/Sub/Level"] = "10",
        ["SkillLeaf/Level/Number"] = "9",
        ["SkillLeaf/Level/Cap"] = "/10",
        ["SkillLeaf/Skill/Number"] = "2",
        ["Choosing/Picker/Owned"] = "もっている 78",
        ["Choosing/ForAll/Owned"] = "もっている 56",
        ["Choosing/Own/Owned"] = "もっている 0",
        ["Purse/Now/Count/Label"] = "25",
        ["Purse/Then/Count/Label"] = "24",
        ["Pocket/Number"] = "×34 ×78 ×56 ×5 ×4 ×3 ×2 ×25",
        ["FurniturePurse/Points"] = "4,200",
        ["FurniturePurse/Silver"] = "34",
        ["FurniturePurse/Gold"] = "12",
        ["SmallPurse/Silver"] = "34",
        ["SmallPurse/Gold"] = "12",
        ["ChestShelf/Card/Count"] = "×12 ×1 ×3 ×2 ×0",
        ["Mission/Step/Label"] = "おねがい 3 おねがい 1",
        ["Body/Count/Now"] = "2勝",
        ["Body/Lines/Label"] = "3 ビンゴ",
        ["End0/Nearly/Label"] = "リーチ！",
        ["End2/Nearly/Label"] = null,
        ["Body/Floor/Now"] = "4階",
        ["Body/Points/Label"] = "640",
        ["ClearPairRow/Number"] = "1 2",
        ["ClearPairRow/Leader/Level"] = "レベル 20・スキル 3",
        ["ClearPairRow/Sub/Level"] = "レベル 18・スキル 2",
        ["InviteCard/Have"] = "5",
        ["FurniturePoint/Have"] = "4,200",
        ["PartyPoint/Have"] = "90",
        ["Invite/Sign/Guests"] = "9 / 10人",
        ["Sticker/Sign/Stickers"] = "5 / 20まい",
        ["Mansion > Doors/PresentBox"] = "PresentBoxWindow",
        ["Mansion > Doors/RankingButton"] = "RankingWindow",
        ["Mansion > Doors/TreasureBox"] = "TreasureBox",
        ["Mansion > Wishes/Daily"] = "ChallengeWindow",
        ["Mansion > CampaignSign/News"] = "WebViewWindow",
        ["Mansion > HomeFooter/Battle"] = "StoryCardWindow",
        ["Mansion > HomeFooter/ExploreButton"] = "Explore",
        ["Mansion > HomeFooter/FurnitureShop"] = "ShopMenu",
        ["Mansion > HomeFooter/Gacha"] = "CharacterGacha",
        ["Mansion > HomeFooter/MenuWindow"] = "MenuWindow",
        ["Mansion > HomeFooter/PartyButton"] = "RooftopHome",
        ["Mansion > HomeFooter/PhotoButton"] = "PhotoMenu",
        ["Mansion > HomeFooter/Team"] = "DeckSelect",
        ["Mansion > Houses/PremiumRoomButton"] = "PremiumRoomList",
        ["Mansion > Houses/VillaButton"] = "CottageList",
        ["DeckSelect > Ways/Character"] = "CharacterSelect",
        ["DeckSelect > Ways/CharaCatalog"] = "CharacterCatalog",
        ["DeckSelect > Ways/StickerSet"] = "StickerSelect",
        ["CharacterCatalog > Level/LevelUp"] = "LevelTicketWindow",
        ["CharacterCatalog > Skill/SkillUp"] = "SkillTicketWindow",
        ["ShopMenu > Fair/Chests"] = "TreasureBox",
        ["ShopMenu > Fair/Furniture"] = "FurnitureShop",
        ["ShopMenu > Fair/Hall"] = "HallFurnitureShop",
        ["ShopMenu > PageFooter/BattleOk"] = "ItemListWindow",
        ["PhotoMenu > Ways/CharaChange"] = "PhotoCharacterWindow",
        ["PhotoMenu > Ways/SwitchItem"] = "PhotoFrameWindow",
        ["StoryCard > Side/ClearUnit"] = "ClearUnitListWindow",
        ["StoryCard > Side/Reward"] = "CardPrizeListWindow",
    };

    /// <summary>
    /// Has the same keys as Expected. A label's entry is kept from its first sighting, so later
    /// changes, such as a spent ticket, don't alter it.
    /// </summary>
    private readonly Dictionary<string, string> seen = [];
    /// <summary>
    /// A set, because the same fault can turn up on many pages but should be reported once.
    /// </summary>
    private readonly HashSet<string> faults = [];

    private readonly TestServer server = new(isRealGame: true)
    {
        PrepareNewPlayer = (rows, master) =>
        {
            TestServer.SkipLessons(rows, master);
            // Comes second, so that it works on rows in which the lessons are already marked as
            // done.
            RichPlayer.Give(rows, master);
        },
    };

    public void Dispose() => server.Dispose();

    /// <summary>
    /// Presses all buttons as a finger does, because code can also press buttons that are covered or take no touches. Also finds buttons that do
    /// nothing, missing parts and sounds, and texts that don't fit the player's tables.
    /// </summary>
    [Fact]
    public void AllButtonsHearAFingerAndAllWordsAreTrue()
    {
        var game = GameClient.StartAsKnownPlayer(server);
        game.World.IsDeveloperBuild = true;
        // Must be there before the walk, because it turns touches into presses on whatever lies
        // under the finger.
        game.World.Services[typeof(PointerSystem)] = new PointerSystem(game.World);
        game.WaitForHouse();
        // Counts on through all four walks, because Step is shared by them.
        var frame = 0;
        // Without page names the walk isn't limited to particular pages. The walks below name the
        // one page that they need.
        Take();
        // Chains, bingo cards and towers have pages of their own.
        foreach (var kind in (Predicate<StoryCardInfo>[])[static card => card.IsChainBattle, static card => card.IsBingoCard,
            static card => card.IsTowerCard])
        {
            // The page shows whichever card is current, so the card has to be set before the walk
            // opens the page. The tables must contain a card of each kind.
            AppClient.AppSettings.SetCurrentStoryCard(ResourceManager.StoryCardDatabase.GetCardForSelect(false).Find(kind)!);
            Take(nameof(PageId.StoryCard));
        }

        // A key that was never seen yields null. So an entry that expects null passes if its label
        // stayed hidden, while one that expects a text fails and is reported with nothing before
        // "in place of".
        faults.UnionWith(Expected.Where(text => seen.GetValueOrDefault(text.Key) != text.Value)
            .Select(text => $"{text.Key}: {seen.GetValueOrDefault(text.Key)} in place of {text.Value}"));
        // The game only logs missing parts and sounds and carries on, so they have to be collected
        // from its log.
        faults.UnionWith(game.Log.Where(static line => line.Contains(": no part ") || GameClient.IsMissingSound(line)));
        Assert.True(faults.Count == 0, string.Join("\n", faults));

        // Each call makes a new PageWalk, but all of them write to the same faults and the same
        // table of what was seen.
        void Take(params string[] pages) =>
            new PageWalk(game.World, Step, fault => faults.Add(fault), pages) { Seen = where => Read(game.World, where) }.Take();

        void Step()
        {
            // The frame is run first and the input moves on afterwards, so a touch that was
            // reported before this step is still new while the frame handles it.
            game.World.Step(Screens.Frame);
            game.World.Input.NextFrame(game.World.RealTime);
            // The server needs some time to answer.
            if (++frame % 10 == 0) Thread.Sleep(1);
        }
    }

    /// <summary>A list that is sorted anew must go back to its start. Choosing an entry must not move it.</summary>
    [Fact]
    public void AListInAnotherOrderBeginsAtItsStart()
    {
        var game = GameClient.StartAsKnownPlayer(server);
        game.WaitForHouse();
        var pages = HomeScene.Instance!.Pages;
        // The page needs a plan to work on, here for the first expedition and with nobody chosen
        // yet.
        pages.Current!.SelectNextPage(PageId.ExplorePrepare, new ExpeditionPlan(ResourceManager.ExploreDatabase.GetExploreData(1)!, 1, []));
        game.WaitUntil(() => pages is { IsIdle: true, Current: ExplorePrepare }, "an expedition");
        var list = pages.Current!.GetInChildren<ScrollView>()!;
        // Scrolls to the end of the list. Vertically, 0 is the end and 1 is the start, so a jump
        // to the start can't be overlooked.
        list.NormalizedPosition = default;
        game.World.Step(2, Screens.Frame);
        var friend = list.GetInChildren<ButtonBase>()!;
        Screens.WaitForClicks(game.World);
        Screens.Press(friend, friend.Node.Name);
        // Proves that the press has arrived. Otherwise the list might have stayed in place only
        // because nothing was chosen.
        Assert.True(friend.Node.FindDeep("Chosen")!.IsActive);
        Assert.Equal(0, list.NormalizedPosition.Y, 0.01);

        pages.Current.OnClicked(HomeScene.ButtonId.SortButton);
        // Pressing the button must change the window's key, which shows that the new order was
        // accepted before the window is closed.
        game.Press<SortWindow>(nameof(UnitSortId.Power), static window => window.Key == UnitSortId.Power);
        GameClient.FindWindow<SortWindow>()!.Close();
        game.WaitUntil(static () => GameClient.FindWindow<SortWindow>() is null, "the new order");
        // Gives the list two frames to lay out its entries before its position is read.
        game.World.Step(2, Screens.Frame);
        Assert.Equal(1, list.NormalizedPosition.Y, 0.01);
    }

    private void Read(World world, string where)
    {
        // A help window may cover the page.
        if (Expected.TryGetValue(where, out var way) && world.FindAll<EngineBehaviour>().Exists(part => part.GetType().Name == way))
            seen[where] = way!;
        // Nodes are looked up by their path. Several labels can share one path, such as those in
        // the rows of a list.
        var labels = world.FindAll<Label>().ToLookup(static label => label.Node.ToString());
        // Keys are only the end of a path, and the slash before them makes sure that a whole name
        // matches: "Card/Name" doesn't fit "BigCard/Name". Different texts at the same place are
        // joined by spaces and equal ones count once, so two rows numbered 1 and 2 give "1 2".
        foreach (var part in Expected.Keys.Where(part => !seen.ContainsKey(part)))
            if (labels.Where(place => place.Key.EndsWith("/" + part, StringComparison.Ordinal)).SelectMany(static place => place).ToArray()
                is { Length: > 0 } texts)
                seen[part] = string.Join(' ', texts.Select(static label => label.Text).Distinct());
        // A text with "webview/" in it is the address of a page that was shown where its title
        // belongs.
        faults.UnionWith(labels.SelectMany(static place => place).Where(static label => label.Text.Contains("webview/", StringComparison.Ordinal))
            .Select(label => $"{where}: {label.Text} in place of a title"));
        // No list may be empty, except for decks without characters.
        faults.UnionWith(labels.Where(static place => place.Key.Contains("/Empty") && place.First().GetInParents<DeckCard>() is null)
            .Select(static place => $"{place.Key} shows"));
    }
}
