using System.Globalization;
using Rokkaku.Game.Battle;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Client;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Tests.Battle.Board;
using Rokkaku.GameServer.Players;

namespace Rokkaku.Walk.Tests;

/// <summary>
/// Plays battles of every mode from the first request to the last, on the game's own scene and with the real server. After each battle the client
/// must know what the server knows. `WALK_BATTLES=1000` plays more battles, `WALK_FIRST=500` others.
/// </summary>
public sealed class ServerBattlesTests : IDisposable
{
    private const int UsualBattles = 7;
    private const int FramesASecond = 60;

    /// <summary>The most frames that a battle may take, and those after which the test leaves a practice.</summary>
    private const int LongestBattle = 1000 * FramesASecond, Round = 100 * FramesASecond;

    private readonly TestServer server = new(isRealGame: true) { PrepareNewPlayer = Give };

    public void Dispose() => server.Dispose();

    [Fact]
    public void AfterBattlesOfAllModesTheGameKnowsWhatTheServerKnows()
    {
        var (first, battles) = (Asked("WALK_FIRST", 0), Asked("WALK_BATTLES", UsualBattles));
        var game = Open();
        using var client = server.Connect(AppClient.AppOptions.Uuid!);
        client.Cookie = WebApiManager.Session.Cookie;
        var mirror = new ClientMirror(client, server.Clock);
        var modes = ResourceManager.StoryCardDatabase.GetCardAll()
            .GroupBy(card => (card.BattleMode, card.IsFreeBattle)).Select(mode => mode.ToArray()).ToArray();
        Assert.Equal(7, modes.Length);
        for (var n = first; battles > 0; n++)
        {
            server.Clock.Time += TimeSpan.FromMinutes(30);
            game.EnterGame();
            var now = UnixTime.SecondsOf(AppClient.CurrentDateTime);
            // Some events pause for a few hours.
            if (Array.FindAll(modes[n % modes.Length], card => card.IsOpenAt(now)) is not [var usual, ..] cards) continue;
            battles--;
            // The cards of the story open one after the other.
            var card = Array.Find(cards, static card => !card.IsCleared) ?? usual;
            // A character can fight for only one link of a chain.
            if (card.IsChainBattle) game.Send(WebApiManager.Post(new ApiChainReset { chain_card_id = card.Id }));
            AppClient.AppSettings.SetCurrentStoryCard(card);
            var plan = MakePlan(card, new Random(n));
            Play(game, plan, n);
            client.Cookie = WebApiManager.Session.Cookie;
            mirror.AssertEqualsSnapshot(AppClient.AppSettings);
        }
        Assert.Empty(server.Log);
    }

    private static int Asked(string name, int usual) =>
        Environment.GetEnvironmentVariable(name) is { } number ? int.Parse(number, CultureInfo.InvariantCulture) : usual;

    private static void Give(PlayerRows rows, MasterDatabase master)
    {
        TestServer.SkipLessons(rows, master);
        foreach (var unit in master.CharacterDatabase.GetUnitData().Where(static unit => unit.Rarity > 0))
            rows.Units.FindToChange(row => row.unit_id == unit.UnitId,
                () => new() { unit_id = unit.UnitId, max_release_level = 20, skill_level = 1 });
    }

    private GameClient Open()
    {
        var game = new GameClient(server, hasScreens: true);
        game.Start();
        game.Register("ろく");
        var build = game.World.BuildScene!;
        // This test doesn't need the scenes after the battle.
        game.World.BuildScene = name => { if (name == nameof(PuzzleScene)) build(name); };
        return game;
    }

    private static BattlePlan MakePlan(StoryCardInfo card, Random random)
    {
        var plan = BattlePlan.ForCard(card);
        if (plan.Enemy.EnemyId != 0) return plan;
        var enemies = ResourceManager.CharacterDatabase.Enemies.GetEnemyList(card.CardMode);
        return BattlePlan.ForCard(card, enemy: enemies[random.Next(enemies.Length)]);
    }

    private void Play(GameClient game, BattlePlan plan, int seed)
    {
        var (world, what) = (game.World, $"battle {seed} on card {plan.Card?.Id}");
        var start = WebApiManager.Post(plan.MakeStartRequest());
        game.WaitUntil(() => start.IsDone, "the start of " + what);
        Assert.Equal(WebApiStatus.OK, start.StatusCode);
        world.LoadScene(nameof(PuzzleScene), plan);
        game.WaitUntil(() => world.Find<PuzzleStage>() is { End.ClearState: EClearState.Playing, IsSettingUpGame: false },
            "the beginning of " + what);
        var board = new BoardWorld(world.Find<PuzzleStage>()!) { FrameDone = () => server.Clock.Time += TimeSpan.FromSeconds(BoardWorld.Step) };
        var (player, isPractice) = (new HintPlayer(board, seed) { UsesSkills = true }, plan.Card is { IsFreeBattle: true });
        Assert.True(player.Play(isPractice ? Round : LongestBattle) != isPractice, "the end of " + what);
        if (isPractice) GiveUp(game, board.Stage);
        game.WaitUntil(() => world.SceneName != nameof(PuzzleScene), "the way out of " + what);
        // The house does this after a battle. Before that, the client doesn't ask for a new day.
        WebApiManager.Session.IsInPuzzle = false;
        game.WaitUntil(() => AppClient.ServerPoller.ReqWebApiInterval == 0, "whoever is at the door");
        // The server has accepted the result, unless the battle was a practice.
        Assert.Equal(isPractice, ResourceManager.PlayerData.LastBattleResult!.IsRetire);
    }

    private static void GiveUp(GameClient game, PuzzleStage stage)
    {
        game.WaitUntil(() => { stage.PauseGame(false); return stage.IsPaused; }, "the pause");
        game.Press<PauseWindow>("GiveUp", _ => GameClient.FindWindow<CommonDialog>() is not null);
        game.Answer(0);
    }
}
