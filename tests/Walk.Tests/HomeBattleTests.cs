using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Pages;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Client;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Game.StoryCards;
using Rokkaku.GameServer.Players;

namespace Rokkaku.Walk.Tests;

/// <summary>Plays the real game from its home page through a battle and back.</summary>
public sealed class HomeBattleTests : IDisposable
{
    private readonly TestServer server;

    private Action<PlayerRows, MasterDatabase>? equip;
    private int coins, diamonds, stamina;

    public HomeBattleTests() => server = new(isRealGame: true)
    {
        PrepareNewPlayer = (rows, master) =>
        {
            TestServer.SkipLessons(rows, master);
            equip?.Invoke(rows, master);
        },
    };

    public void Dispose() => server.Dispose();

    private static bool LooksAt(PageId page)
    {
        GameClient.FindWindow<ModalWindow>()?.Close();
        return HomeScene.Instance?.Pages.CurrentId == page;
    }

    private GameClient EnterBattle()
    {
        var game = GameClient.StartAsKnownPlayer(server);
        game.WaitUntil(() => game.World.Find<UIHeader>()?.PlayerNameLabel is { Text: not "" }, "the door of the house");
        (coins, diamonds, stamina) = (ResourceManager.PlayerData.Coins, ResourceManager.PlayerData.TotalDiamonds, ResourceManager.PlayerData.Stamina);

        game.Press<HeaderFooter>("Battle", _ =>
        {
            // Windows with news may open first.
            GameClient.FindWindow<ModalWindow>()?.Close();
            return HomeScene.Instance?.Pages.CurrentId == PageId.StoryCard;
        });
        game.Press<HeaderFooter>("BattleOk", _ =>
        {
            // The pages on the way may open help windows.
            GameClient.FindWindow<ModalWindow>()?.Close();
            return WebApiManager.Session.IsInPuzzle;
        });
        game.WaitUntil(() => game.World.Find<PuzzleStage>() is not null, "the stage");
        game.WaitUntil(() => game.World.Find<PuzzleStage>() is { End.ClearState: EClearState.Playing }, "the beginning");
        return game;
    }

    /// <summary>Beats the villain a minute later by the server's clock, as the server refuses a victory that comes too early.</summary>
    private void BeatVillain(GameClient game)
    {
        server.Clock.Time += TimeSpan.FromSeconds(60);
        var stage = game.World.Find<PuzzleStage>()!;
        stage.Damage.AddTotalDamageFixed(stage.BossPortrait.Life, false);
    }

    // The server refuses a result in which the villain is beaten at once.
    [Fact]
    public void AResultThatIsRefusedLeadsHomeAndPaysNothing()
    {
        var game = EnterBattle();
        var stage = game.World.Find<PuzzleStage>()!;
        stage.Damage.AddTotalDamageFixed(stage.BossPortrait.Life, false);
        game.WaitUntil(() => GameClient.FindWindow<CommonDialog>() is not null, "the server's no");
        game.Answer(0);
        game.WaitUntil(() => HomeScene.Instance?.Pages.CurrentId == PageId.Mansion, "the way home");
        var record = ResourceManager.PlayerData.LastBattleResult!;
        Assert.Equal((true, 0, 0, coins), (record.IsRetire, record.CoinGain, record.PointGain, ResourceManager.PlayerData.Coins));
        Assert.Equal(101, ResourceManager.StoryCardDatabase.GetCurrentMission()?.MissionId);
    }

    // The server refuses the battle, because its villain doesn't belong to the current step of the story.
    [Fact]
    public void ABattleThatTheServerHasNotOpenedPaysNothing()
    {
        var game = EnterBattle();
        AppClient.AppOptions.EnemyOverrideID = 30380000;
        game.World.LoadScene(nameof(PuzzleScene));
        game.WaitUntil(() => GameClient.FindWindow<CommonDialog>() is not null, "the server's no");
        game.Answer(0);
        game.WaitUntil(() => game.World.Find<PuzzleStage>() is { End.ClearState: EClearState.Playing }, "the beginning");
        var stage = game.World.Find<PuzzleStage>()!;
        stage.Damage.AddTotalDamageFixed(stage.BossPortrait.Life, false);
        game.WaitUntil(() => game.World.Find<BattleEndWindow>() is { IsDone: true }, "the bow");
        Assert.Equal(
            (true, 0, 0, coins),
            (stage.BattleResult.IsVictory, stage.BattleResult.CoinGain, stage.BattleResult.PointGain, ResourceManager.PlayerData.Coins));
    }

    /// <summary>The reward of the mission is diamonds, of which the player can't hold more.</summary>
    [Fact]
    public void ABattleTellsThatItsRewardIsInThePresentBox()
    {
        equip = static (rows, _) => rows.Player.free_dia = Rules.Progress.PlayerData.MaxDiamonds;
        var game = EnterBattle();
        BeatVillain(game);
        game.WaitUntil(() => HomeScene.Instance?.Pages.CurrentId == PageId.BattleResult, "the way home");
        Assert.NotEqual("", ResourceManager.PlayerData.LastBattleResult!.PresentBoxNote);
    }

    // The last battle of this card brings furniture. It raises the house to level 2, which pays 700 coins and a higher bonus for later battles.
    // The player can open the story book afterwards, or go to the house at once.
    [Theory]
    [InlineData("BattleOk")]
    [InlineData("BattleReturn")]
    public void ABattleThatRaisesTheHousePaysWhatItsPageSaysAndTellsTheNewLevel(string wayOn)
    {
        equip = static (rows, master) =>
        {
            var steps = master.StoryCardDatabase.GetCardAll().Where(static card => card.Id is 11 or 12)
                .SelectMany(static card => card.MissionIds!.Select(step => (card.Id, step.MissionId))).ToArray();
            foreach (var (card, mission) in steps)
                rows.StoryCards.Add(new() { story_card_id = card, mission_id = mission, clear_flag = mission != 1205, mission_clear_flag = true });
            (rows.StoryCardSelection.story_card_id, rows.StoryCardSelection.mission_id) = (12, 1205);
        };
        var game = EnterBattle();
        BeatVillain(game);
        game.WaitUntil(() => HomeScene.Instance?.Pages.CurrentId == PageId.BattleResult, "the way home");
        var record = ResourceManager.PlayerData.LastBattleResult!;
        var drops = record.Prizes.Where(static prize => prize.Reward.RewardType == RewardTypeId.Coin).Sum(static prize => prize.Reward.Num);
        Assert.Equal(700 + drops, record.UnshownPrizeMoney!.Coins);
        game.Press<HeaderFooter>("BattleOk", _ => HomeScene.Instance?.Pages.CurrentId == PageId.BattleResultUnit);
        game.Press<HeaderFooter>(wayOn, _ =>
        {
            if (GameClient.FindWindow<CommonDialog>() is not null) return true;
            GameClient.FindWindow<ModalWindow>()?.Close();
            return false;
        });
        Assert.Equal(AppText.Common("MansionLevelUp", 2), GameClient.FindWindow<CommonDialog>()!.Info.GetDescText());
    }

    [Fact]
    public void AWonBattleIsPaidAndLeadsOnInTheStory()
    {
        var game = EnterBattle();
        Assert.Null(game.World.Find<Mansion>(includeInactive: true));
        Assert.Contains(AudioManager.Instance.GetLoadedCueSheets(), sheet => sheet.Name == "Battle");
        Screens.PressBack(game.World);
        Assert.True(game.World.Find<PuzzleStage>()!.IsPaused);
        // A lost connection is reported during the pause, too, although the game's time stands still.
        Game.Framework.Ui.Windows.ShowNotice("…");
        game.Answer(0);
        game.Press<PauseWindow>("GiveUp", _ => GameClient.FindWindow<CommonDialog>() is not null);
        game.Answer(1);
        Screens.WaitForClicks(game.World);
        Screens.PressBack(game.World);
        // Closing the window also asks the player, but only once at a time.
        game.WaitUntil(() => !game.World.Find<PuzzleStage>()!.IsPaused, "the end of the pause");
        Assert.True(game.World.WindowCloseHandler!());
        Assert.True(game.World.Find<PuzzleStage>()!.IsPaused);
        // A request so soon after the last one may come from a held key, so the window stays open. A later one closes it.
        game.World.Step(61, 1 / 60f);
        Assert.True(game.World.WindowCloseHandler());
        game.World.Step(91, 1 / 60f);
        Assert.False(game.World.WindowCloseHandler());
        game.Answer(1);
        Screens.WaitForClicks(game.World);
        Assert.False(game.World.IsQuitRequested);
        Screens.WaitForClicks(game.World);
        Screens.PressBack(game.World);
        game.WaitUntil(() => !game.World.Find<PuzzleStage>()!.IsPaused, "the end of the pause");
        ResourceManager.PlayerData.StaminaTimer = DateTime.UtcNow.AddHours(-1);
        game.World.Step(1 / 60f);
        Assert.Equal(stamina - 1, ResourceManager.PlayerData.Stamina);
        BeatVillain(game);
        // A victory must not get lost because the server's disk is full for a while.
        server.SetDiskFull(true);
        game.WaitUntil(() => GameClient.FindWindow<CommonDialog>() is not null, "a word about the lost result");
        server.SetDiskFull(false);
        game.Answer(0);
        game.WaitUntil(() => HomeScene.Instance?.Pages.CurrentId == PageId.BattleResult, "the way home");
        game.Press<HeaderFooter>("BattleOk", _ => HomeScene.Instance?.Pages.CurrentId == PageId.BattleResultUnit);
        Assert.True(ResourceManager.PlayerData.Coins > coins);
        Assert.Equal(stamina - 1, ResourceManager.PlayerData.Stamina);
        Assert.Equal(102, ResourceManager.StoryCardDatabase.GetCurrentMission()?.MissionId);
        Assert.Equal(diamonds, ResourceManager.PlayerData.TotalDiamonds);
        // The book first shows what has changed, and only then leads on.
        game.Press<HeaderFooter>("BattleOk", _ => HomeScene.Instance?.Pages.CurrentId == PageId.StoryCard);
        game.WaitUntil(() => GameClient.FindWindow<StoryCardRewardWindow>() is not null, "the reward of the wish");
        game.WaitUntil(() => ResourceManager.PlayerData.TotalDiamonds > diamonds, "its diamonds in the purse");
        game.Press<HeaderFooter>("BattleOk", _ =>
        {
            GameClient.FindWindow<ModalWindow>()?.Close();
            return HomeScene.Instance?.Pages.CurrentId == PageId.BattlePrepare;
        });
        // Players who ask for tips see the pair that has won.
        var card = ResourceManager.StoryCardDatabase.GetCurrentCard()!;
        Game.Framework.Ui.Windows.Open<BattleTipsWindow>(window => window.Plan = new() { Card = card, CardStep = card.MissionIds![0] });
        game.WaitUntil(() => GameClient.FindWindow<BattleTipsWindow>() is { FirstPairRowNode.IsActive: true }, "the pair that has won");
        Assert.False(GameClient.FindWindow<BattleTipsWindow>()!.Node.FindDeep("Empty")!.IsActive);
        GameClient.FindWindow<BattleTipsWindow>()!.Close();
        // The way back from the last page before the battle leads through the book, where help windows may open.
        game.Press<HeaderFooter>("Back", _ => LooksAt(PageId.StoryCard));
        game.Press<HeaderFooter>("Back", _ => LooksAt(PageId.Mansion));
        foreach (var header in (string[])["HomeHeader", "PageHeader"])
            Assert.Equal(["HeartPlus", "Plus"], game.World.Find<HeaderFooter>()!.Node.FindDeep(header)!
                .GetAllInChildren<ButtonBase>(true).Select(static button => button.Node.Name).Order());
        game.Press<ChallengeCounters>("Weekly", _ =>
        {
            // The day's login bonus may open first.
            GameClient.FindWindow<LoginBonusWindow>()?.Close();
            return GameClient.FindWindow<ChallengeWindow>() is { ShownTab: ChallengeWindow.Tab.Weekly };
        });
    }
}
