using System.Numerics;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.MasterData;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Ui;
using Rokkaku.Rules.Battle;
using Xunit;
using static Rokkaku.Game.Battle.Board.PuzzleStage.EClearState;

namespace Rokkaku.Game.Tests.Battle.Board;

public class StageTests
{
    private const ulong PowerOfSix = 1171;

    // Wider numbers would give 2,444,442 and 221,481,481.
    [Theory]
    [InlineData(1229, 120, 110, 2433)]
    [InlineData(1_234_567, 120, 110, 2_444_443)]
    [InlineData(98_765_432, 130, 115, 221_481_456)]
    public void ScoresAreComputedInSingleSteps(ulong power, int pieceFactor, int chainFactor, ulong score)
    {
        var board = new BoardWorld(1, BoardMaster.Make()).Start();
        var config = ResourceManager.BattleDatabase.GetScoreConfig();
        config.MatchPieceNumMultiplier[5] = pieceFactor;
        config.ComboBonusTable = [new(), new ComboBonusData { ComboScoreBonus = chainFactor, ComboEndTime = 500 }];
        board.Stage.SetAllBuffDamage(power - PowerOfSix);
        Assert.Equal(score, MakeCombo(board, 5).CalculateScore());
    }

    [Theory]
    [InlineData(0.01f, 0u, 0u, 17)]
    [InlineData(0.0001f, 0u, 0u, 1)]
    [InlineData(0, 1757u, 0u, 0)]
    [InlineData(0, 1756u, 0u, 1756)]
    [InlineData(0, 0u, 1u, 1)]
    public void TheEnemysRulesBendTheDamage(float factor, uint least, uint forced, ulong dealt)
    {
        var board = new BoardWorld(1, BoardMaster.Make()).Start();
        (board.Stage.RuleNormalDamageMult, board.Stage.RuleMinDamage, board.Stage.RuleForceDamage) = (factor, least, forced);
        Assert.Equal(dealt, board.Stage.CheckDamageRules(MakeCombo(board, 4).CalculateScore(), false, false));
    }

    [Fact]
    public void SquaresGrowTogetherInAFeverAndPayBySize()
    {
        var board = StartFever();
        Fill(board, "aaabcd", "aaadab", "aaabcd", "adcdef", "adefab", "efabcd");
        board.Stage.AddComboCount(2, default);
        board.Stage.SetAllBuffDamage(1229 - PowerOfSix);
        board.Stage.RegisterFollowUpPieces(false);
        var combo = Assert.Single(board.Stage.ComboList, c => !c.IsDone);
        Assert.Equal((11, 3f), (combo.BlockList.Count, combo.MaxTotemSize));
        Assert.Equal(3, board.At(0, 0).AssignedPiece!.CurrentSize);
        Assert.Equal(8, combo.BlockList.Count(s => !s.AssignedPiece!.IsVisible));
        Assert.Equal(6.2f, combo.GetShapeBonus(), 0.0001f);
        Assert.Equal(16_763UL, combo.CalculateScore());
    }

    [Fact]
    public void WhatTouchesAFeverComboJoinsItAndLengthensTheFever()
    {
        var board = StartFever();
        board.Stage.FollowUpMatchAddTime = 2;
        Fill(board, "abcdef", "cdefab", "efabcd", "abcdef", "cdefab", "aaaacd");
        board.Stage.RegisterFollowUpPieces(false);
        board.Stage.SetFollowUpTime(5);
        board.Stage.SetBattleTime(30);
        foreach (var (x, y) in new[] { (0, 4), (0, 3), (1, 4) }) board.Put(board.At(x, y), board.Charas[0], null);
        board.Stage.RegisterFollowUpPieces(false);
        Assert.Equal(7, Assert.Single(board.Stage.ComboList, c => !c.IsDone).BlockList.Count);
        Assert.Equal((6.5f, 36f, 2), (board.Stage.FollowUpTimer, board.Stage.RemainingTime, board.Stage.ComboCount));
        // The same group again changes nothing.
        board.Stage.RegisterFollowUpPieces(false);
        Assert.Equal((6.5f, 2), (board.Stage.FollowUpTimer, board.Stage.ComboCount));
    }

    [Fact]
    public void AGroupBetweenTwoFeverCombosMakesThemOne()
    {
        var board = StartFever();
        Fill(board, "abcdef", "cdefab", "efabcd", "aaaaef", "cdefab", "aaaacd");
        board.Stage.RegisterFollowUpPieces(false);
        Assert.Equal(2, board.Stage.ComboList.Count(c => !c.IsDone));
        board.Put(board.At(1, 4), board.Charas[0], null);
        board.Stage.RegisterFollowUpPieces(false);
        Assert.Equal(10, Assert.Single(board.Stage.ComboList, c => !c.IsDone).BlockList.Count);
        Assert.Empty(BoardOrder.FindFaults(board.Stage));
    }

    [Fact]
    public void AFeverStopsTheClockAndEndsInOneBlow()
    {
        var board = StartFever();
        Fill(board, "abcdef", "cdefab", "efabcd", "abcdef", "cdefab", "aaaacd");
        board.Stage.SetBattleTime(0.3f);
        board.Tick(300);
        Assert.Equal(0.3f, board.Stage.RemainingTime);
        Assert.Equal(0UL, board.Stage.BattleResult.Score);
        Assert.True(board.Run(1200, () => board.Stage.BattleResult.FeverSumDamage > 0));
        Assert.Equal(board.Stage.BattleResult.Score, board.Stage.BattleResult.FeverMaxDamage);
    }

    // Steps that take no time are not seen.
    [Theory]
    [InlineData(0f, 20f, true, new[] { RushTimeWait, RushTimeStart, Playing, RushTimeEndWait, Clear, ClearWait })]
    [InlineData(0f, 0.5f, true, new[] { ClearPrepare, Clear, ClearWait })]
    [InlineData(-1f, 20f, true, new[] { ClearPrepare, Clear, ClearWait })]
    [InlineData(0f, 0f, false, new[] { LostShow, LostWait })]
    public void ABattleEndsStepByStep(float fixedRush, float timeLeft, bool isBeaten, PuzzleStage.EClearState[] states)
    {
        var board = new BoardWorld(5, BoardMaster.Make()).Start();
        board.Stage.RuleFixedRushTime = fixedRush;
        board.Stage.SetBattleTime(timeLeft);
        if (isBeaten) board.Stage.BossPortrait.SetLife(0);
        var seen = new List<PuzzleStage.EClearState> { Playing };
        board.Run(3000, () =>
        {
            if (board.Stage.ClearState != seen[^1]) seen.Add(board.Stage.ClearState);
            return board.Stage.ClearState is ClearWait or LostWait;
        });
        Assert.Equal(states, seen.Skip(1));
        Assert.Equal(isBeaten, board.Stage.BattleResult.IsVictory);
    }

    [Fact]
    public void TheRushIsAsLongAsTheTimeLeftSays()
    {
        var board = new BoardWorld(5, BoardMaster.Make()).Start();
        board.Stage.BossPortrait.SetLife(0);
        board.Stage.SetBattleTime(10.4f);
        Assert.True(board.Run(600, () => board.Stage.IsRushTime));
        Assert.Equal(6.1f, board.Stage.RemainingTime, 0.02f);
    }

    [Theory]
    [InlineData(2)]
    [InlineData(1)]
    public void RulesThatAllowNoQuietOpeningDontHoldTheBattleUp(int blockCount)
    {
        var board = new BoardWorld(3, BoardMaster.Make());
        board.Stage.RuleMinBlockCount = blockCount;
        Assert.True(board.Run(600, board.Stage.IsGameReady));
    }

    [Fact]
    public void NoOpeningHoldsAMatch()
    {
        for (var seed = 0; seed < 40; seed++)
        {
            var board = new BoardWorld(seed, BoardMaster.Make()).Start();
            Assert.True(board.Stage.GetMatchClumps()[0].list.Count < 4, $"seed {seed}");
        }
    }

    [Fact]
    public void BansCountAndWithoutCandidatesAnybodyComes()
    {
        var board = new BoardWorld(1, BoardMaster.Make()).Start();
        var stage = board.Stage;
        stage.BanCharaSpawn(board.Charas[0]);
        stage.BanCharaSpawn(board.Charas[0]);
        stage.UnBanCharaSpawn(board.Charas[0]);
        Assert.DoesNotContain(stage.SpawnCharaList, s => s.chara == board.Charas[0]);
        foreach (var chara in board.Charas) stage.BanCharaSpawn(chara);
        Assert.Contains(stage.GetSpawnChara().chara, board.Charas);
    }

    [Fact]
    public void LanesGoRoundTheBoard()
    {
        var board = new BoardWorld(1, BoardMaster.Make());
        Assert.Equal([4, 5, 0, 1, 2, 3], board.Stage.GetRowList(board.At(4, 2), new Vector2(1, 0)).Select(s => s.X));
        Assert.Equal([5, 4, 3, 2, 1, 0], board.Stage.GetRowList(board.At(3, 5), new Vector2(0, -1)).Select(s => s.Y));
        Assert.False(board.At(0, 2).IsNextTo(board.At(5, 2)));
    }

    [Fact]
    public void ACombosDamageComesAfterItsLastPieceHasFolded()
    {
        var board = new BoardWorld(1, BoardMaster.Make()).Start();
        Fill(board, "abcdef", "cdefab", "efabcd", "abcdef", "cdefab", "aaabcd");
        board.Drag(board.At(0, 3), board.At(3, 5));
        Assert.True(board.Run(5, () => board.Stage.ComboList.Any(c => c.IsPulsing)));
        // Whoever gets stronger now is too late.
        board.Stage.SetAllBuffDamage(1_000_000);
        var pops = new List<int>();
        for (var frame = 1; board.Stage.BattleResult.Score == 0 && frame < 200; frame++)
        {
            board.Tick();
            while (pops.Count < board.Stage.BattleResult.TotalPopCount) pops.Add(frame);
        }
        Assert.Equal(1756UL, board.Stage.BattleResult.Score);
        // The first three roll over for 0.2 s after 0.1, 0.35 and 0.6 s.
        Assert.Equal([18, 33, 48, 60], pops.Select(f => f / 3 * 3));
    }

    [Fact]
    public void TheHintIsAGroupThatLacksOnePieceAndThatPiece()
    {
        var board = new BoardWorld(1, BoardMaster.Make()).Start();
        Fill(board, "abcdef", "cdefab", "efabcd", "abcdef", "cdefab", "aaabcd");
        var group = board.Stage.GetAutoMatchSuggestion(out var from, out var to);
        Assert.Equal([(0, 5), (1, 5), (2, 5)], group.Select(s => (s.X, s.Y)));
        Assert.Equal(board.Charas[0], from!.AssignedPiece!.CharaInfo);
        Assert.DoesNotContain(from, group);
        Assert.Contains(group, s => s.IsNextTo(to!));
        board.Put(board.At(1, 5), board.Charas[4], null);
        Assert.Empty(board.Stage.GetAutoMatchSuggestion(out from, out _));
        Assert.Null(from);
    }

    [Fact]
    public void AFlickTakesTheLaneInItsDirection()
    {
        var board = new BoardWorld(1, BoardMaster.Make()).Start();
        GestureManager.CreateInstance();
        board.Drag(board.At(2, 3), board.At(2, 1));
        var flick = board.Stage.FindFlickList([.. board.Stage.PieceList], EDragDir.None)!;
        Assert.Equal(EDirection.Up, flick.Direciton);
        Assert.All(flick.List, p => Assert.Equal(2, p.AssignedSpace!.X));
        GestureManager.ResetSwipe();
        Assert.Null(board.Stage.FindFlickList([.. board.Stage.PieceList], EDragDir.None));
    }

    [Fact]
    public void HelpWindowsWaitForOneAnotherWhileTheBoardStandsStill()
    {
        var board = new BoardWorld(1, BoardMaster.Make()).Start();
        var (world, stage) = (board.World, board.Stage);
        foreach (var folder in (string[])["framework", "widgets"]) world.Assets.Add(AssetSource.FromFolder(Path.Combine(GameFiles.Content, "builtin", folder)));
        var types = new[] { BoardMaster.Bomb, BoardMaster.Blocker }.Select(id => ResourceManager.CharacterDatabase.GetPiece(id)!).ToArray();
        foreach (var type in types) type.HelpTextKey = "Help" + type.PieceTypeId;
        foreach (var type in types) stage.ShowPopupTutorial(type);
        foreach (var type in types)
        {
            Assert.True(board.Run(200, () => world.Find<TutorialPopup>() is { } shown && shown.Text!.Text == type.HelpTextKey));
            var time = stage.RemainingTime;
            board.Tick(60);
            Assert.Equal((0, time, true), (world.TimeScale, stage.RemainingTime, stage.BlockPause));
            var popup = world.Find<TutorialPopup>()!;
            popup.ButtonClicked(popup.BackButton!);
            Assert.True(board.Run(60, () => !popup.IsShowing));
        }
        Assert.True(board.Run(60, () => !stage.BlockPause));
        Assert.Equal(1, world.TimeScale);
        Assert.Equal(1, world.Preferences.GetInt(types[0].HelpTextKey));
    }

    [Fact]
    public void TheMissionIsShownAsFarAsThisBattleHasCome()
    {
        var board = new BoardWorld(1, BoardMaster.Make()).Start();
        var label = board.Stage.MissionProgress = new Node("Mission").Add<Label>();
        Fill(board, "abcdef", "cdefab", "efabcd", "abcdef", "cdefab", "aaaacd");
        Assert.True(board.Run(200, () => board.Stage.BattleResult.TotalPopCount == 4));
        board.Tick();
        Assert.Equal("4/10", label.Text);
        Assert.Equal(0, ResourceManager.StoryCardDatabase.GetMission(5)!.progress.param[0]);
        board.Stage.AddPopCount(6, board.Charas[0], null);
        board.Tick();
        Assert.Equal("MissionProgressCleared", label.Text);
    }

    [Fact]
    public void PracticeStartsAgainUntilItsRoundsAreOver()
    {
        var rounds = new AssetFile("FreeBattleUI.xml", () => "<Object><FreeBattleUI RecordLimit=\"2\" /></Object>"u8.ToArray());
        var info = new StageInfo { EnemyData = new EnemyData { RuleSetId = 1, OverrideHp = 100, TimeLimit = 1000 }, IsFreeBattle = true };
        var board = new BoardWorld(2, BoardMaster.Make(), BoardMaster.Units, info, rounds).Start();
        var stage = board.Stage;
        foreach (var round in (int[])[1, 2])
        {
            Fill(board, "abcdef", "cdefab", "efabcd", "abcdef", "cdefab", "aaaacd");
            Assert.True(board.Run(1200, () => stage.FreeBattleUI!.RecordCount == round));
            Assert.InRange(stage.FreeBattleUI!.Records[^1].Score, 1756UL, 10_000UL);
            Assert.Equal(round == 1, board.Run(120, () => stage.RemainingTime > 9));
        }
        Assert.Equal((Playing, true, 100UL), (stage.ClearState, stage.BlockMatching, stage.BossPortrait.Life));
    }

    [Fact]
    public void AFullGaugeIsNotLostWhenTimeIsOver()
    {
        var board = new BoardWorld(1, BoardMaster.Make()).Start();
        Fill(board, "abcdef", "cdefab", "efabcd", "abcdef", "cdefab", "aaaacd");
        Assert.True(board.Run(200, () => board.Stage.BattleResult.Score > 0));
        Assert.Equal([12f, 4f], board.Stage.SkillCount);
        Fill(board, "abcdef", "cdefab", "efabcd", "abcdef", "cdefab", "efabcd");
        board.Stage.SetBattleTime(0);
        Assert.True(board.Run(60, () => board.Stage.SkillCount[0] == 0));
        var last = Assert.Single(board.Stage.ComboList, c => !c.IsDone);
        Assert.Equal((6, board.Charas[0]), (last.BlockList.Count, last.GetPrimaryComboCharacter()));
        Assert.True(board.Run(300, () => board.Stage.BattleResult.TotalPopCount >= 10));
    }

    private static BoardWorld StartFever()
    {
        var board = new BoardWorld(1, BoardMaster.Make());
        board.Stage.FollowUpActiveCount = 0;
        board.Start();
        board.Stage.TryStartFollowUp(false);
        Assert.Equal(10, board.Stage.FollowUpTimer);
        return board;
    }

    private static void Fill(BoardWorld board, params string[] rows)
    {
        foreach (var space in board.Stage.HexList) board.Put(space, board.Charas[rows[space.Y][space.X] - 'a'], null);
    }

    private static ComboData MakeCombo(BoardWorld board, int pieces)
    {
        Fill(board, "abcdef", "cdefab", "efabcd", "abcdef", "cdefab", "efabcd");
        var combo = board.Stage.GetAvailableComboData();
        combo.Reset();
        for (var i = 0; i < pieces; i++) combo.AddToBlockList(board.At(i, 0));
        board.Stage.RegisterCombo(combo, false);
        return combo;
    }
}
