/*
 * Drives pages and windows of the game against a test server, without drawing them. The
 * constructor starts a client and registers a new player; the tests then set up player data, open
 * a page or scene, and advance the world by frames until the result can be read. Much of the state
 * is static, such as AppClient.Player and ResourceManager, and belongs to the client started last.
 * So the client must exist before a test touches it, and data must be changed before or after a
 * page opens exactly as shown. Tests with story cards also add the folder of stories first.
 */
using System.Numerics;
using Rokkaku.Game.Battle;
using Rokkaku.Game.Battle.Pages;
using Rokkaku.Game.Characters;
using Rokkaku.Game.Characters.Raising;
using Rokkaku.Game.Client;
using Rokkaku.Game.Decks;
using Rokkaku.Game.Developers;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Game.Stickers;
using Rokkaku.Game.StoryCards;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Ui;
using Rokkaku.Platform.Windowing;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Collection;

namespace Rokkaku.Walk.Tests;

/// <summary>Pages and windows, with a real server.</summary>
public sealed class CharacterPagesTests : IDisposable
{
    /// <summary>
    /// The server gives this sticker to each new player, and the sticker tests put it on decks.
    /// </summary>
    private const long Sticker = 1000001;

    /// <summary>
    /// The first test counts from these 20 books and 1500 coins, so changing them changes its
    /// expected numbers.
    /// </summary>
    private readonly TestServer server = new(isRealGame: true)
    {
        PrepareNewPlayer = static (rows, _) =>
        {
            (rows.Player.level_ticket, rows.Player.coin) = (20, 1500);
            rows.Stickers.Add(new U_Sticker { sticker_id = Sticker });
        },
    };

    /// <summary>
    /// Set in the constructor because Start needs the server.
    /// </summary>
    private readonly GameClient game;

    public CharacterPagesTests()
    {
        // Start only brings the client up. Here a new player is registered, while the test of the
        // next start enters with the existing one.
        game = Start();
        game.Register("ろく");
        InputManager.IsEnabled = true;
    }

    public void Dispose() => server.Dispose();

    [Fact]
    public void BooksLeadToTheCapAndCoinsBeyondIt()
    {
        var unit = ResourceManager.CharacterDatabase.GetUnitData(AppClient.Player.LeaderCharaID)!;
        Assert.Equal(1, Spend<LevelTicketWindow>(unit, static window =>
        {
            // 4500 points are missing, and each book gives 500.
            for (var i = 0; i < 12 && window.Picker!.Node.FindDeep("More") is { IsActive: true } more; i++)
            {
                // A press and a release without a frame between them are one tap. The loop ends
                // when the button becomes inactive at the cap, and the limit of 12 keeps a button
                // that never does from hanging the test.
                more.Get<ButtonEx>()!.OnPointerDown(new PointerEvent());
                more.Get<ButtonEx>()!.OnPointerUp(new PointerEvent());
            }
        }));
        // 4500 / 500 = 9 books are used, so 11 of the 20 are left and the unit stands exactly at
        // level 10.
        Assert.Equal((10, 4500ul, 11), (unit.variant.Level, unit.variant.Exp, ResourceManager.PlayerData.LevelTicket));
        // Raising the cap from 10 to 20 costs 1000 of the 1500 coins.
        Assert.Equal(1, Spend<UnlockWindow>(unit));
        Assert.Equal((20, 500), (unit.variant.MaxLevel, ResourceManager.PlayerData.Coins));
        // The next cap costs more coins than are left.
        Assert.Equal(0, Spend<UnlockWindow>(unit));
        // The answer 0 means that nothing was bought, and cap and coins must be untouched.
        Assert.Equal((20, 500), (unit.variant.MaxLevel, ResourceManager.PlayerData.Coins));
    }

    [Fact]
    public void AFolderShowsAllCostumesAndALongPressOpensDetails()
    {
        // Costumes are separate units with the same CharacterId, so this finds all costumes of the
        // leader.
        var units = ResourceManager.CharacterDatabase.GetUnitData()
            .Where(unit => CharacterId.Of(unit.UnitId) == CharacterId.Of(AppClient.Player.LeaderCharaID)).ToArray();
        var chosen = new List<UnitInfo>();
        var folder = Game.Framework.Ui.Windows.Open<CharacterFolder>(window => (window.Units, window.CostumeChosen) = (units, chosen.Add)).Window!;
        game.World.Step(30, Screens.Frame);
        // The folder has other buttons too; only those with a CharacterTile are costumes.
        var rows = folder.Node.GetAllInChildren<ButtonBase>().FindAll(static button => button.Get<CharacterTile>() is not null);
        Assert.Equal(units.Length, rows.Count);
        // A short tap chooses the costume and leaves the folder open.
        rows[1].OnPointerDown(new PointerEvent());
        rows[1].OnPointerUp(new PointerEvent());
        Assert.Equal([units[1]], chosen);
        Assert.False(folder.IsClosing);
        // The finger stays down from here on. After 29 frames the press is still too short, and
        // after 32 it has opened the details.
        rows[0].OnPointerDown(new PointerEvent());
        game.World.Step(29, Screens.Frame);
        Assert.Null(folder.UnitForDetailPage);
        game.World.Step(3, Screens.Frame);
        Assert.Equal(units[0], folder.UnitForDetailPage);
    }

    [Fact]
    public void ACharacterFightsOnceInAChain()
    {
        var chain = Array.Find(ResourceManager.StoryCardDatabase.GetCardAll(), static card => card.IsChainBattle)!;
        var (leader, sub) = (
            ResourceManager.CharacterDatabase.GetUnitData(AppClient.Player.LeaderCharaID)!,
            ResourceManager.CharacterDatabase.GetUnitData(AppClient.Player.SubCharaID)!);
        // The pair saved for this chain is what PairDraft proposes as long as nobody in it has
        // fought.
        AppClient.Player.ChainUnitSet.Setup(
            [new U_ChainUnitSet { chain_card_id = chain.Id, leader_unit_id = leader.UnitId, sub_unit_id = sub.UnitId }]);
        Assert.Equal((leader.UnitId, sub.UnitId), PairOf());
        // The leader has now cleared the first battle of the chain. The draft must empty that
        // place, with 0 as its unit, and keep the partner.
        AppClient.Player.ChainCardClear.Setup(
            [new U_ChainCardClear { chain_card_id = chain.Id, chain_count = 1, leader_unit_id = leader.UnitId }], true);
        Assert.Equal((0ul, sub.UnitId), PairOf());
        Assert.False(new PairDraft(new DeckContext(PageId.StoryCard, chain)).CanJoin(leader));
        // The leader can fight outside this chain.
        Assert.True(new PairDraft(new DeckContext()).CanJoin(leader));

        (ulong, ulong) PairOf() => new PairDraft(new DeckContext(PageId.StoryCard, chain)).Pair is var pair ? (pair.Leader, pair.Sub) : default;
    }

    [Fact]
    public void NobodyClimbsATowerWithTwoDecks()
    {
        // The two leaders are in different tower decks, and the draft below is opened for deck 1.
        const ulong here = 10050000, elsewhere = 10060000;
        var tower = Array.Find(ResourceManager.StoryCardDatabase.GetCardAll(), static card => card.IsTowerCard)!;
        AppClient.Player.UnitSetTower.Setup(
        [
            new U_UnitSet { deck_id = 1, leader_unit_id = here, sub_unit_id = 10020000 },
            new U_UnitSet { deck_id = 2, leader_unit_id = elsewhere, sub_unit_id = 10030000 },
        ], false);
        // The first unit is in the open deck and can be moved. The second is taken by deck 2, so
        // it can't join this one.
        Assert.Equal((true, false), (CanJoin(here, tower), CanJoin(elsewhere, tower)));
        // Decks outside towers can share their characters.
        Assert.True(CanJoin(elsewhere, null));

        static bool CanJoin(ulong unit, StoryCardInfo? card) => new PairDraft(new DeckContext(PageId.StoryCard, card) { OpenDeckNumber = 1 })
            .CanBeDragged(ResourceManager.CharacterDatabase.GetUnitData(unit)!);
    }

    [Fact]
    public void AStickerThatWasSavedComesOffAgain()
    {
        // The sticker is first saved through the server, so the page opens with it already on the
        // card.
        var row = new StickerList();
        row.Set(Sticker, 0, 0, 0, 100, 0);
        Assert.Equal(WebApiStatus.OK, game.Send(WebApiManager.Post(ApiStickerSet.CreateRequest(1, [row]))).StatusCode);
        var page = Screens.Make<StickerSelect>(game.World, nameof(StickerSelect));
        game.World.Step(Screens.Frame);
        // A click selects the sticker, "Remove" takes it off the board, and the button StickerSet
        // saves the board. In another order there would be nothing to remove or the old state
        // would be saved.
        page.DecoratedDeckCard!.StickerBoard!.Find(Sticker)!.OnPointerClick(new PointerEvent());
        Screens.Press(page, "Remove");
        page.OnClicked(HomeScene.ButtonId.StickerSet);
        // The page leaves for the decks by itself after saving, so this waits for the server's
        // reply too.
        game.WaitUntil(() => page.Selected == PageId.DeckSelect, "the way back");
        Assert.Empty(AppClient.Player.StickerSets(false).FindAll(1));
    }

    /// <summary>The sticker lies on the card of a deck, on that of a tower deck, and on the party's board.</summary>
    [Fact]
    public void AStickerThatWasSavedLiesThereAlsoAfterTheNextStart()
    {
        // Deck 2 is used both as an ordinary deck and within tower 301, so a mix-up of the two
        // tables would show.
        const int Deck = 2, Tower = 301;
        // Position, scale and angle all differ from their defaults, so a value lost on the way to
        // the server and back can't go unnoticed.
        var icon = StickerBoard.MakeIcon(new Node("Table"), Sticker, null);
        (icon.Node.LocalPosition, icon.Node.LocalScale, icon.Node.LocalAngles) = (new(12, -34, 0), new(1.5f, 1.5f, 1), new(0, 0, 270));
        var (node, row) = (icon.Node, icon.ToRow());
        ApiCall[] calls =
        [
            WebApiManager.Post(ApiStickerSet.CreateRequest(Deck, [new StickerList(row)])),
            WebApiManager.Post(ApiStickerTowerSet.CreateRequest(Deck, Tower, 1, [new StickerList(row)])),
            WebApiManager.Post(new ApiPartyStickerSet { sticker_list = [new U_PartySticker(row)] }),
        ];
        Assert.All(calls, call => Assert.Equal(WebApiStatus.OK, game.Send(call).StatusCode));

        // A second client on the same server replaces the static player data. What is read below
        // has thus come from the server and not from the memory of the first client.
        Start().EnterGame();
        var (player, items, settings) = (AppClient.Player, ResourceManager.ItemDatabase, ResourceManager.GlobalDatabase.GetGlobalSettings());
        // The argument of StickerSets chooses between ordinary decks (false) and tower decks
        // (true). The party's board has a table of its own.
        StickerLayout[] layouts =
        [
            StickerLayout.OfCard(items, settings, player.StickerSets(false).FindAll(Deck)),
            StickerLayout.OfCard(items, settings, player.StickerSets(true).FindAll(Deck)),
            StickerLayout.OfParty(items, settings, player.PartySticker.FindAll()),
        ];
        foreach (var layout in layouts)
        {
            var board = new Node("Board").Add<StickerBoard>();
            board.Show(layout);
            var seen = board.Find(Sticker)!.Node;
            // The values are compared exactly, so the rows may not round them in a way that
            // changes these numbers.
            Assert.Equal((node.LocalPosition, node.LocalScale, node.LocalAngles), (seen.LocalPosition, seen.LocalScale, seen.LocalAngles));
        }
    }

    /// <summary>The card of a distant tab is still far away when the tab is chosen.</summary>
    [Fact]
    public void ATabShowsItsOwnDeckHoweverFarItIs()
    {
        // Deck 4 has the same two characters in swapped places, so the first panel tells which
        // deck is shown.
        var (leader, sub) = (AppClient.Player.LeaderCharaID, AppClient.Player.SubCharaID);
        AppClient.Player.UnitSets(false).Setup(
        [
            new U_UnitSet { deck_id = 1, leader_unit_id = leader, sub_unit_id = sub },
            new U_UnitSet { deck_id = 4, leader_unit_id = sub, sub_unit_id = leader },
        ], false);
        var page = Screens.Make<DeckSelect>(game.World, "CharacterSelectTop");
        game.World.Step(2, Screens.Frame);
        Assert.Equal(NameOf(leader), page.MemberPanels[0].FindByPath("Name")!.Get<Label>()!.Text);
        Screens.Press(page, "Tab4");
        // One frame is far too short for the cards to slide from tab 1 to tab 4, yet the name must
        // already be right.
        game.World.Step(Screens.Frame);
        Assert.Equal(NameOf(sub), page.MemberPanels[0].FindByPath("Name")!.Get<Label>()!.Text);

        static string NameOf(ulong unit) => ResourceManager.CharacterDatabase.GetUnitData(unit)!.CharacterName;
    }

    /// <summary>
    /// The book first shows what the battle has changed, even on a later page of an event. Then it opens at a card that is still on offer.
    /// </summary>
    [Theory]
    [InlineData(70)]
    [InlineData(82)]
    public void ACardThatEndsDuringItsBattleIsToldAndLeavesTheBookUsable(int id)
    {
        // Start adds only the folders of ordinary pages, so tests that show story cards add this
        // one.
        game.World.Assets.AddSource(AssetSource.FromFolder(Path.Combine(GameFiles.Content, "bundles/stories")));
        var card = ResourceManager.StoryCardDatabase.GetCardById(id)!;
        ResourceManager.PlayerData.LastBattleResult = new BattleResultData { IsVictory = true };
        game.World.LoadScene(nameof(StoryCardWindow), BattlePlan.ForCard(card));
        // The cards end only after the scene was asked for, as if their time had run out during
        // the battle. All pages of the group end, not just the one that was fought.
        foreach (var page in ResourceManager.StoryCardDatabase.GetCardAllByGroupId(card.GroupId)) page.EndTime = page.StartTime + 1;
        StoryCardWindow? book = null;
        var isTold = false;
        game.WaitUntil(() =>
        {
            // The result is pending only for a while, so each pass adds what it sees instead of
            // replacing it.
            isTold |= game.World.FindAll<StoryCardCard>().Any(page => page.HasPendingResult && page.Card == card);
            // A modal window would hold up the story until somebody closes it.
            GameClient.FindWindow<ModalWindow>()?.Close();
            // There is no house in this test, which would have faded the scene in.
            UIManager.FadeController?.StartState(FadeController.EState.None, true, 1);
            book = game.World.Find<StoryCardWindow>();
            // The wait ends when no routine blocks the book any more, which is when the player
            // could use it.
            return book is { HasBlockingRoutine: false };
        }, "the end of the story");
        Assert.True(isTold);
        // The book must still show cards although the whole group has ended, and its way back must
        // work.
        Assert.NotEmpty(book!.Node.GetAllInChildren<StoryCardCard>());
        book.OnClicked(HomeScene.ButtonId.Back);
        Assert.Equal(PageId.Mansion, book.Selected);
    }

    /// <summary>The list also leads from one card of a story to another one.</summary>
    [Fact]
    public void TheListOpensTheCardThatItShows()
    {
        game.World.Assets.AddSource(AssetSource.FromFolder(Path.Combine(GameFiles.Content, "bundles/stories")));
        // The book opens at the current card, so this makes it start at the second one.
        AppClient.AppSettings.SetCurrentStoryCard(ResourceManager.StoryCardDatabase.GetCardById(2)!);
        game.World.LoadScene(nameof(StoryCardWindow));
        game.WaitUntil(() => ShownCard()?.Id == 2, "the second card");
        game.World.Find<StoryCardWindow>()!.OnClicked(HomeScene.ButtonId.StoryCard);
        game.WaitUntil(() =>
        {
            // The list may not be open yet, or may be gone after the tap, so everything here
            // allows null. The last button is the row of card 1, and it is tapped again on each
            // pass until that card is shown.
            var row = game.World.Find<StoryCardList>()?.Node.GetAllInChildren<ButtonBase>()[^1];
            row?.OnPointerDown(new PointerEvent());
            row?.OnPointerUp(new PointerEvent());
            return ShownCard()?.Id == 1;
        }, "the first card");

        // Neighbouring cards exist as well, so the shown one is the card whose centre is less than
        // 1 from the middle of the screen.
        StoryCardInfo? ShownCard() => game.World.FindAll<StoryCardCard>().FirstOrDefault(static page => Math.Abs(page.Node.WorldPosition.X) < 1)?.Card;
    }

    [Fact]
    public void TheListHasAHeadingForTheRecommendedStories()
    {
        game.World.Assets.AddSource(AssetSource.FromFolder(Path.Combine(GameFiles.Content, "bundles/stories")));
        game.World.LoadScene(nameof(StoryCardWindow));
        // The button is pressed only when the book is ready, and the list then needs some frames
        // to appear.
        game.WaitUntil(() => game.World.Find<StoryCardWindow>() is { IsReady: true }, "the book");
        game.World.Find<StoryCardWindow>()!.OnClicked(HomeScene.ButtonId.StoryCard);
        game.WaitUntil(() => game.World.Find<StoryCardList>() is not null, "the list");
        var labels = game.World.Find<StoryCardList>()!.Node.GetAllInChildren<Label>(true);
        Assert.Contains(AppText.Common("StoryCardSeparetorRecommend"), labels.Select(static label => label.Text));
    }

    /// <summary>A card about several villains introduces the one of the chosen step.</summary>
    [Fact]
    public void EachStepOfACardIntroducesItsVillain()
    {
        game.World.Assets.AddSource(AssetSource.FromFolder(Path.Combine(GameFiles.Content, "bundles/stories")));
        var card = ResourceManager.StoryCardDatabase.GetCardById(91)!;
        var page = Screens.Make<StoryCardCard>(game.World, nameof(StoryCardCard));
        page.Show(card, [card]);
        // The steps go backwards, so the first check already needs another villain than that of
        // step 0.
        foreach (var step in (int[])[2, 1, 0])
        {
            page.SetMissionText(step);
            var villain = ResourceManager.CharacterDatabase.Enemies.GetEnemyData(card.MissionIds![step].EnemyId)!;
            // Title and words must both come from the enemy of the chosen mission, not from the
            // card.
            Assert.Equal((villain.StageText, villain.EnemyHintText), (TextOf("Title"), TextOf("Words")));
        }
        string TextOf(string part) => page.Node.FindDeep(part)!.GetInChildren<Label>()!.Text;
    }

    /// <summary>Towers have their own decks, so another leader than at home can climb them.</summary>
    [Fact]
    public void ATowerIsClimbedByTheLeaderOfItsDeck()
    {
        // The home leader isn't changed, so the view can show this unit only if it reads the
        // tower's leader.
        const ulong leader = 10050000;
        game.World.Assets.AddSource(AssetSource.FromFolder(Path.Combine(GameFiles.Content, "bundles/stories")));
        (AppClient.Player.TowerLeaderCharaID, AppClient.Player.TowerSubCharaID) = (leader, 10020000);
        var tower = Array.Find(ResourceManager.StoryCardDatabase.GetCardAll(), static card => card.IsTowerCard)!;
        // Tower cards have a template of their own, which is why its name is asked for and not
        // written here.
        var page = Screens.Make<StoryCardCard>(game.World, StoryCardCard.GetTemplateName(tower));
        page.Show(tower, [tower]);
        Assert.Equal(leader, page.GetInChildren<TowerCardView>()!.Leader!.UnitId);
    }

    /// <summary>An event counts as cleared after nine cards. The cards between the ninth and the last one aren't celebrated.</summary>
    [Theory]
    [InlineData(9, "CardClearEventcard")]
    [InlineData(10, null)]
    [InlineData(11, "CardClearCommon")]
    public void ALongEventIsCelebratedAtItsNinthAndLastCard(int clearedCount, string? words)
    {
        game.World.Assets.AddSource(AssetSource.FromFolder(Path.Combine(GameFiles.Content, "bundles/stories")));
        // Eleven permanent cards are turned into one event, which makes the ninth and the last
        // card different ones.
        var group = ResourceManager.StoryCardDatabase.GetCardAllByType(StoryCardType.Permanent)[..11];
        foreach (var member in group) (member.GroupId, member.CardType) = (1000, StoryCardType.Event);
        var page = Screens.Make<StoryCardCard>(game.World, nameof(StoryCardCard));
        // The snapshot must be taken before the progress is changed below, because the celebration
        // shows the difference between the two.
        page.Show(group[0], group, new StoryCardSnapshot(group[0]));
        // With 9, the cards at index 0 to 8 are cleared.
        foreach (var (i, member) in group.Index()) member.progress.card_clear = i < clearedCount;
        var end = page.StartRoutine(page.CoShowBattleChanges(group));
        string? seen = null;
        game.WaitUntil(() =>
        {
            // The words are read before the window is closed. If no such window ever appears, seen
            // stays null, which is what the case of 10 cards expects.
            if (GameClient.FindWindow<StoryCardClear>() is { } window) seen = window.Node.FindDeep("Words")!.GetInChildren<Label>()!.Text;
            GameClient.FindWindow<ModalWindow>()?.Close();
            return end.IsGone;
        }, "the end of the story");
        Assert.Equal(words is null ? null : AppText.Common(words), seen);
    }

    /// <summary>The leader still stands on the stone of the battle, but the player must see what was won there.</summary>
    [Theory]
    [InlineData(false, StoryStepState.Won)]
    [InlineData(true, StoryStepState.Gold)]
    public void AWonStoneIsStampedUnderTheLeader(bool isWishFulfilled, StoryStepState won)
    {
        game.World.Assets.AddSource(AssetSource.FromFolder(Path.Combine(GameFiles.Content, "bundles/stories")));
        var card = ResourceManager.StoryCardDatabase.GetCardById(1)!;
        ResourceManager.PlayerData.LastBattleResult = new BattleResultData { IsVictory = true };
        game.World.LoadScene(nameof(StoryCardWindow), BattlePlan.ForCard(card));
        // The progress changes after the scene was asked for, so the book has to show it as news
        // from the battle. A beaten enemy alone gives Won, and a fulfilled mission as well gives
        // Gold.
        var progress = ResourceManager.StoryCardDatabase.GetMission(card, 0)!.progress;
        (progress.enemy_clear, progress.mission_clear) = (true, isWishFulfilled);
        game.WaitUntil(() =>
        {
            GameClient.FindWindow<ModalWindow>()?.Close();
            UIManager.FadeController?.StartState(FadeController.EState.None, true, 1);
            // The state may pass quickly, so it is enough that one pass sees it on the first
            // stone.
            return game.World.FindAll<StoryCardIcon>().Any(road => road.GetStepState(0) == won);
        }, "the stamp");
    }

    /// <summary>A cleared card goes on with its first unfulfilled mission, but the leader doesn't walk back there during the celebration.</summary>
    [Fact]
    public void TheLeaderStaysWhereTheLastVillainIsBeaten()
    {
        game.World.Assets.AddSource(AssetSource.FromFolder(Path.Combine(GameFiles.Content, "bundles/stories")));
        var card = ResourceManager.StoryCardDatabase.GetCardById(1)!;
        // The leader starts at the last step with all steps unlocked, and the snapshot below keeps
        // that position.
        var last = card.GetMissionCount() - 1;
        (card.progress.mission_idx, card.progress.mission_unlock_count) = (last, last + 1);
        var page = Screens.Make<StoryCardCard>(game.World, nameof(StoryCardCard));
        page.Show(card, [card], new StoryCardSnapshot(card));
        // Each villain is beaten, but no mission is marked as fulfilled. The card is thus cleared
        // and still has missions to do.
        foreach (var step in card.MissionIds!)
            AppClient.AppSettings.missionProgressTable.SetData(new() { CardId = card.Id, MissionId = step.MissionId, EnemyClear = true });
        AppClient.AppSettings.CurrentStorycard = [2, 201];
        ResourceManager.UnitAndStoryProgress.Cards.SetupMissions();
        // The recalculated progress now points at the first step. This confirms the situation that
        // could draw the leader back.
        Assert.Equal(0, card.progress.mission_idx);
        var end = page.StartRoutine(page.CoShowBattleChanges([card]));
        game.WaitUntil(() =>
        {
            GameClient.FindWindow<ModalWindow>()?.Close();
            return end.IsGone;
        }, "the end of the card");
        // Step 0 is where the progress points, yet it must look won at the end and not like a
        // place where the leader stands.
        Assert.Equal(StoryStepState.Won, page.GetInChildren<StoryCardIcon>()!.GetStepState(0));
    }

    /// <summary>A character who lives here already learns instead of coming again, and one who has learnt everything brings a present.</summary>
    [Theory]
    [InlineData(false, false, "RewardFriend")]
    [InlineData(true, false, "RewardFriendAgain")]
    [InlineData(true, true, null)]
    public void AWonCharacterShowsWhatWasReallyGiven(bool livesHere, bool hasLearntAll, string? words)
    {
        game.World.Assets.AddSource(AssetSource.FromFolder(Path.Combine(GameFiles.Content, "bundles/stories")));
        // The leader of the new player lives here for certain; unit 50010000 stands for one who
        // doesn't.
        var unit = ResourceManager.CharacterDatabase.GetUnitData(livesHere ? AppClient.Player.LeaderCharaID : 50010000)!;
        // At the highest skill level, there is nothing more to learn.
        if (hasLearntAll) unit.variant.SkillLevel = unit.variant.SkillMaxLevel;
        game.World.LoadScene("Nowhere", BattlePlan.ForCard(ResourceManager.StoryCardDatabase.GetCardById(1)!));
        game.World.Step(Screens.Frame);
        StoryCardRewardWindow.Show(
            [new BattlePrize(new RewardInfo { RewardType = RewardTypeId.Unit, MiscId = unit.UnitId, Num = 1 })],
            RewardOccasion.ItemGet);
        game.World.Step(3, Screens.Frame);
        var shown = GameClient.FindWindow<StoryCardRewardWindow>()!.Node.FindDeep("Things")!.FindDeep("Count")!.GetInChildren<Label>()!.Text;
        // A present is shown by its number, so the text begins with the prefix for counts and has
        // no words about a friend.
        if (words is null) Assert.StartsWith(AppText.Common("TimesPrefix"), shown, StringComparison.Ordinal);
        else Assert.Equal(AppText.Common(words), shown);
    }

    /// <summary>The player goes home after the battle, and presents arrive or are taken there. Only then the book shows the battle's reward.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("プレゼントばこも 見てください。")]
    public void ARewardIsInThePresentBoxOnlyIfTheBattleHasPutItThere(string note)
    {
        game.World.Assets.AddSource(AssetSource.FromFolder(Path.Combine(GameFiles.Content, "bundles/stories")));
        game.World.LoadScene("Nowhere", BattlePlan.ForCard(ResourceManager.StoryCardDatabase.GetCardById(1)!));
        game.World.Step(Screens.Frame);
        ResourceManager.PlayerData.LastBattleResult = new BattleResultData { PresentBoxNote = note };
        // The contents of the present box have changed for another reason. That alone must not
        // make the window speak of the box: only the note of the battle counts, and an empty note
        // gives an empty text.
        AppClient.AppSettings.UnclaimedRewardCounts.PresentBoxHash = "other presents";
        StoryCardRewardWindow.Show([new BattlePrize(new RewardInfo { RewardType = RewardTypeId.Coin, Num = 1 })], RewardOccasion.MissionClear);
        Assert.Equal(note, GameClient.FindWindow<StoryCardRewardWindow>()!.Node.FindDeep("InBox")!.GetInChildren<Label>()!.Text);
    }

    [Fact]
    public void DevelopersChooseTheNextVillain()
    {
        var page = Screens.Make<EnemySelect>(game.World, nameof(EnemySelect));
        game.World.Step(Screens.Frame);
        Screens.Press(page, "EnemyHard");
        Assert.Equal(PageId.BattlePrepare, page.Selected);
        var card = ResourceManager.StoryCardDatabase.GetCurrentCard()!;
        // The choice is kept for the current card, so the next battle on that card gets this
        // enemy.
        Assert.Equal(30350002ul, NextVillainData.ForCard(card, null).Enemy.EnemyId);
        // Forgetting removes the entry from the table, and the choice no longer affects the card.
        NextVillainData.ForgetRandomEnemies();
        Assert.Null(AppClient.AppSettings.storycardEnemyTable.FindData(card.Id));
    }

    /// <summary>
    /// A stamina of 2 rises to 5, but one of 12 stays, because a refill may not take anything away.
    /// </summary>
    [Theory]
    [InlineData(2, 5)]
    [InlineData(12, 12)]
    public void ANewLevelOfTheHouseRefillsStamina(int before, int after)
    {
        ResourceManager.PlayerData.SetStamina(before);
        // Opening the window is enough; no button has to be pressed for the refill.
        Game.Framework.Ui.Windows.Open<LevelUpWindow>();
        Assert.Equal(after, ResourceManager.PlayerData.Stamina);
    }

    /// <summary>
    /// Makes a client on the shared server without choosing a player: the caller goes on with
    /// Register or EnterGame. The folders are added before the start, so that pages can be found
    /// from then on.
    /// </summary>
    private GameClient Start()
    {
        var client = new GameClient(server);
        foreach (var part in (string[])["builtin", "bundles/pages", "bundles/battle/pages"])
            client.World.Assets.AddSource(AssetSource.FromFolder(Path.Combine(GameFiles.Content, part)));
        client.Start();
        return client;
    }

    /// <summary>Opens a window, agrees to all its questions, and taps its celebrations away.</summary>
    private int Spend<T>(UnitInfo unit, Action<T>? choose = null) where T : RaiseWindowBase
    {
        var asked = Game.Framework.Ui.Windows.Open<T>(window => window.Unit = unit);
        // The unit is set while the window opens. Only when it takes clicks can choose work on it,
        // for example to add books.
        Screens.WaitForClicks(game.World);
        choose?.Invoke(asked.Window!);
        var frame = 0;
        game.WaitUntil(() =>
        {
            // The input has to begin a new frame on each pass, or the touches of several passes
            // would fall together.
            game.World.Input.NextFrame(game.World.RealTime);
            // Four passes make one cycle: finger down, finger up, and two without a touch. As
            // frame is raised here, a remainder of 1 after the loop means that the last pass put
            // the finger down. If the window goes at frame 4, for example, step is 0 and frame is
            // 5.
            var step = frame++ % 4;
            if (step < 2) game.World.Input.ReportTouch(0, step == 0 ? TouchPhase.Began : TouchPhase.Ended, Vector2.One);
            // A question comes before the button, since it lies over the window. Closing it with 1
            // agrees.
            if (GameClient.FindWindow<Game.Framework.Ui.CommonDialog>() is { } question) question.Close(1);
            else if (!asked.Window!.IsGone) Screens.Press(asked.Window, "Spend");
            return asked.Window!.IsGone;
        }, typeof(T).Name);
        // Lift the finger if it is still down.
        if (frame % 4 == 1) game.World.Input.ReportTouch(0, TouchPhase.Ended, Vector2.One);
        // In the first test, this is 1 after a purchase and 0 when the coins aren't enough.
        return asked.Answer;
    }
}
