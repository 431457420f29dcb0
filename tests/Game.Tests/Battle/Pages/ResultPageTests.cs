/*
 * Opens the result pages with made-up battle records and reads back what a player would see on
 * them. Open stores the record, loads a scene with the page and lets it run for some frames, and
 * Read turns the visible parts into one string to compare. The tests cover the texts and sums, the
 * figures that take a bow, and the experience of the units. The number of frames matters: most
 * tests let the page run for 900 frames, while some look early or interrupt it.
 */
using System.Numerics;
using Rokkaku.Game.Battle;
using Rokkaku.Game.Battle.Pages;
using Rokkaku.Game.Client;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Framework.Ui.PictureDigits;
using Rokkaku.Game.Home;
using Rokkaku.Game.Tests.Battle.Board;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Ui;
using Rokkaku.Platform.Windowing;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Progress;

namespace Rokkaku.Game.Tests.Battle.Pages;

/// <summary>The pages that players read after a battle.</summary>
public class ResultPageTests
{
    /// <summary>
    /// The order here is the order of the words in the expected strings. Parts that are hidden
    /// leave no gap there, so a missing word means a hidden part.
    /// </summary>
    private static readonly string[] Parts =
    [
        "Ribbon/Label", "Record/Label", "ScoreBonus", "Rush/Value", "House/Value", "Boost/Value", "Party/Value", "Victory/Value",
        "Wish/Number", "Wish/Progress", "Flower",
    ];

    private readonly World world = Screens.Open();

    public ResultPageTests()
    {
        // The page templates need the battle bundle, so it is added before a test opens a page.
        world.Assets.AddSource(AssetSource.FromFolder(Path.Combine(GameFiles.Content, "bundles/battle")));
        GameFiles.Teach(AppClient.AppSettings);
        ResourceManager.SetPlayerState(AppClient.AppSettings);
        ResourceManager.TextDatabase.SetupCommon(File.ReadAllText(Path.Combine(GameFiles.Content, "master", "TextCommonJPN.json")));
    }

    /// <summary>
    /// The bonus, the rush coins and the multipliers appear after a victory only. Only the contest
    /// compares the score of 1234 with the high score of 1000 and announces a record.
    /// </summary>
    [Theory]
    [InlineData(StoryCardType.Permanent, true, "しょうり！|しょうりボーナス +60|7|3%|×1.5|×1.2|×2|おねがい 2|できた！|Flower")]
    [InlineData(StoryCardType.Permanent, false, "ざんねん…|おねがい 2|できた！|Flower")]
    [InlineData(StoryCardType.ScoreAttack, true, "しんきろく！|しんきろく|しょうりボーナス +60|7|3%|×1.5|×1.2|×2|おねがい 1|1,234|Flower")]
    [InlineData(StoryCardType.Bingo, true, "そこまで！|しょうりボーナス +60|7|3%|×1.5|×1.2|×2|Flower")]
    public void TellsHowItWentAndWhatHasHelped(StoryCardType kind, bool isWon, string words)
    {
        var card = Array.Find(ResourceManager.StoryCardDatabase.GetCardAll(), card => card.CardType == kind)!;
        var plan = new BattlePlan
        {
            Card = card,
            CardStep = card.MissionIds!.Take(2).Last(),
            BoostPaymentMethods = [0, 1, 0, 0],
            HouseLevel = 3,
            HighScore = 1000,
            Enemy = new() { BonusScore = 60 },
        };
        var record = new BattleResultData
        {
            IsVictory = isWon,
            Score = 1234,
            CoinGain = 100,
            RushCoin = 7,
            PointGain = 20,
            WasParty = true,
            IsMissionCleared = true,
        };
        var page = Open<BattleResult>("Result", plan, record);
        Assert.Equal(words, Read(page.Node, Parts));
        // The leaves run from the lowest digit to the highest, so 1234 reads as 4321. Unused
        // leaves are inactive and are skipped.
        Assert.Equal("4321", string.Concat(page.Score!.Leaves.Where(static leaf => leaf!.IsActive).Select(static leaf => leaf!.GetInChildren<Label>()!.Text)));
        Assert.Equal([100, 20], new[] { "Coins", "Points" }.Select(panel => page.Node.FindDeep(panel)!.GetInChildren<ImageFontValueRoot>()!.GetValue()));
        // After a defeat, a help window can give advice.
        Assert.Equal(!isWon, world.Find<TutorialPopup>() is not null);
    }

    [Fact]
    public void HoldsBackOnlyWhatThePlayerHasReceived()
    {
        var (coins, points) = (PlayerData.MaxCoins, PlayerData.MaxShoppingPoint);
        AppClient.AppSettings.Load(new PlayerSnapshot { u_player = new() { coin = coins, shopping_point = points } });
        // The player was 10 coins below the maximum and gained 100, so only 10 have arrived, and
        // just those may be held back. The points were at the maximum already, so nothing is held
        // back there. Three frames are few enough to see the amounts from before the gains are
        // counted up.
        Open<BattleResult>("Result", new(), new() { CoinPrev = coins - 10, CoinGain = 100, PointPrev = points, PointGain = 20 }, frames: 3);
        Assert.Equal((coins - 10, points), (ResourceManager.PlayerData.Coins, ResourceManager.PlayerData.ShoppingPoint));
    }

    /// <summary>
    /// A second visual of 0 means a single villain. With any other number, the pair appears in the
    /// villain's place.
    /// </summary>
    [Theory]
    [InlineData(true, 0, "win happy win", "Villain")]
    [InlineData(false, 30370000, "lose lose lose", "Pair Pair")]
    public void EverybodyTakesABow(bool isWon, ulong second, string company, string villains)
    {
        var plan = new BattlePlan { UnitIds = [.. BoardWorld.Friends.Take(3)], Enemy = new() { VisualId1 = 30360000, VisualId2 = second } };
        var bow = Open<BattleResult>("Result", plan, new() { IsVictory = isWon }).CurtainCall!;
        Assert.Equal(company, string.Join(' ', bow.Team.Take(3).Select(static figure => figure!.MovementName)));
        // Lists the figures that are active, so it also fails if the single villain and the pair
        // stand there together.
        Assert.Equal(villains, string.Join(' ', new[] { (bow.Villain, "Villain"), (bow.VillainPair[0], "Pair"), (bow.VillainPair[1], "Pair") }
            .Where(static one => one.Item1!.Node.IsActive).Select(static one => one.Item2)));
    }

    // Level 3 begins at 300 points of experience.
    [Fact]
    public void MeasuresWhoHasLearntAndThanksWhoHasHelped()
    {
        // The first unit is in the player's collection and has 350 points, which is past 300 and
        // so level 3. The second is not in the collection and has gained nothing, and its row
        // thanks it for helping.
        AppClient.AppSettings.Load(new PlayerSnapshot { u_unit = [new() { unit_id = BoardWorld.Friends[0], unit_exp = 350, max_release_level = 20 }] });
        var record = new BattleResultData { CharaIds = [.. BoardWorld.Friends.Take(2)], CharaPopList = [12, 7], CharaExpPrev = [0, 0], CharaExpGain = [350, 0] };
        var page = Open<BattleResultUnit>("ResultUnitLevelUP", new BattlePlan().WithTeam(record.CharaIds), record);
        // The third row has no unit and must be hidden, which gives the empty string.
        Assert.Equal(
            ["×12|レベル 3/20|+350", "×7|てつだいに 来てくれました", ""],
            page.Rows.Take(3).Select(static row => row!.Node.IsActive ? Read(row.Node, "Pieces", "Level", "Experience", "Note", "Unlock") : ""));
    }

    // Level 50, which begins at 122,500 points of experience, is the highest for this unit. It keeps no experience beyond that.
    [Fact]
    public void AtTheHighestLevelTheBarIsEmpty()
    {
        AppClient.AppSettings.Load(new PlayerSnapshot { u_unit = [new() { unit_id = BoardWorld.Friends[0], unit_exp = 122_500, max_release_level = 50 }] });
        // The gain of 2790 goes far beyond the 100 points that were missing to level 50. The gauge
        // must end at 0 rather than show the rest.
        var record = new BattleResultData { CharaIds = [BoardWorld.Friends[0]], CharaPopList = [12], CharaExpPrev = [122_400], CharaExpGain = [2790] };
        var row = Open<BattleResultUnit>("ResultUnitLevelUP", new BattlePlan().WithTeam(record.CharaIds), record).Rows[0]!;
        Assert.Equal(("レベル MAX/50", 0, true), (Read(row.Node, "Level"), row.Node.FindByPath("Gauge")!.GetInChildren<CommonGauge>()!.CurrentRate, row.IsDone));
    }

    // Level 4 begins at 600 points of experience. The player hurries when the first of the signs appears.
    [Fact]
    public void AHurriedPlayerSeesTheWholeRiseOnTheSign()
    {
        AppClient.AppSettings.Load(new PlayerSnapshot { u_unit = [new() { unit_id = BoardWorld.Friends[0], unit_exp = 650, max_release_level = 20 }] });
        var record = new BattleResultData { CharaIds = [BoardWorld.Friends[0]], CharaPopList = [12], CharaExpPrev = [0], CharaExpGain = [650] };
        // One frame only builds the page, so the first sign is still to come.
        var page = Open<BattleResultUnit>("ResultUnitLevelUP", new BattlePlan().WithTeam(record.CharaIds), record, frames: 1);
        while (Read(page.Node, "Flap/Before") == "") world.Step(Screens.Frame);
        world.Input.ReportTouch(1, TouchPhase.Began, Vector2.One);
        world.Step(60, Screens.Frame);
        // From 0 to 650 points the unit rises from level 1 to level 4. The one sign must show both
        // ends, without the levels between.
        Assert.Equal(("1", 4), (Read(page.Node, "Flap/Before"), page.Node.FindDeep("Flap/Now")!.GetInChildren<ImageFontValueRoot>()!.GetValue()));
    }

    private T Open<T>(string template, BattlePlan plan, BattleResultData record, int frames = 900) where T : Component
    {
        // The record has to be in place before the scene is built, because the page isn't handed
        // it directly.
        ResourceManager.PlayerData.LastBattleResult = record;
        T page = null!;
        // The page is assigned when the world builds the scene, so it is null until then.
        world.BuildScene = _ => page = Screens.Make<T>(world, template);
        world.LoadScene(nameof(HomeScene), plan);
        world.Step(frames, Screens.Frame);
        return page;
    }

    /// <summary>
    /// A part without a label, such as the flower, is given by its name. Parts that are missing or
    /// inactive are left out.
    /// </summary>
    private static string Read(Node page, params string[] parts) => string.Join('|', parts
        .Select(page.FindDeepIfPresent).Where(static part => part is { IsActive: true }).Select(static part => part!.GetInChildren<Label>()?.Text ?? part.Name));
}
