/*
 * Checks the stage's parts on a simulated board: opening, spawning, hints, touch, help windows,
 * pause, skill rules and the mission label. A test usually builds a BoardWorld from a seed, calls
 * Start to get a board that is ready for play, and lays out pieces with Put or Fill. It then moves
 * time on with Tick, or with RunUntil, which gives up after a number of steps. Tests that need
 * real pictures or windows read the game's tables or add its asset folders first, since the small
 * test data are enough only for the rules.
 */
using System.Numerics;
using Rokkaku.Game.Battle;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Ui;
using Rokkaku.Rules.Battle;
using SkiaSharp;

namespace Rokkaku.Game.Tests.Battle.Board;

/// <summary>
/// Fill takes the rows from the top, and the letter a stands for Charas[0]. The last string is
/// therefore row 5, the lowest one.
/// </summary>
public class StageTests
{
    [Theory]
    [InlineData(2)]
    [InlineData(1)]
    public void RulesThatAllowNoQuietOpeningDontHoldTheBattleUp(int blockCount)
    {
        var board = new BoardWorld(3, BoardTestData.Make());
        // The rules change before the first step, and Start is left out because readiness itself
        // is tested. With a count of 1 a single piece is already a group, so no arrangement can be
        // quiet, yet the stage must get ready.
        board.Stage.Rules = board.Stage.Rules with { RuleMinBlockCount = blockCount };
        Assert.True(board.RunUntil(600, board.Stage.IsGameReady));
    }

    [Fact]
    public void NoOpeningHoldsAMatch()
    {
        // Openings are random, so one seed would prove little.
        for (var seed = 0; seed < 40; seed++)
        {
            var board = new BoardWorld(seed, BoardTestData.Make()).Start();
            // Four joined pieces are a match, so three is the most a clump may have. Looking at
            // the first clump is enough only as long as GetMatchClumps puts the largest first.
            Assert.True(board.Stage.Matcher.GetMatchClumps()[0].list.Count < 4, $"seed {seed}");
        }
    }

    // In power-saving mode the game has half the frames, but pieces fall as fast.
    [Theory]
    [InlineData(60)]
    [InlineData(30)]
    [InlineData(20)]
    public void ABoardFillsAsSoonWithFewerFrames(int frames)
    {
        var board = new BoardWorld(1, BoardTestData.Make()) { FrameSeconds = 1f / frames }.Start();
        foreach (var space in board.Stage.Board.HexList) board.Put(space, null, null);
        board.Stage.Spawner.StartSpawnMode();
        // This is 0.6 seconds at any rate: 36, 18 or 12 frames. The two frames further down give
        // the spawner time to notice that the board is full.
        board.Tick(36 * frames / 60);
        Assert.All(board.Stage.Board.HexList, static space => Assert.NotNull(space.AssignedPiece));
        board.Tick(2);
        Assert.Equal(ESpawnState.Wait, board.Stage.Spawner.SpawnState);
    }

    [Theory]
    [InlineData(60)]
    [InlineData(20)]
    public void APieceSpringsBackAsFastWithFewerFrames(int frames)
    {
        var board = new BoardWorld(1, BoardTestData.Make()) { FrameSeconds = 1f / frames }.Start();
        var (home, blocked) = (board.At(0, 3), board.At(5, 3));
        // The blocker can't change places with the held piece, so the piece has to go back home
        // after the release.
        board.Put(blocked, null, ResourceManager.CharacterDatabase.Enemies.GetPiece(BoardTestData.Blocker));
        board.Hold(home);
        board.Release(blocked, 1);
        // The integer divisions come out even for both rates: 3 or 1 frames are 0.05 seconds, and
        // 6 or 2 more make 0.15 seconds in all. The piece must arrive between these two moments,
        // neither at once nor late.
        board.Tick(frames / 20);
        Assert.False(home.HasPieceReached);
        board.Tick(frames / 10);
        Assert.True(home.HasPieceReached);
    }

    [Fact]
    public void BansAreCountedAndIgnoredIfAllAreBanned()
    {
        var board = new BoardWorld(1, BoardTestData.Make()).Start();
        var stage = board.Stage;
        // Two bans and one release leave one ban, so the character must still be missing from the
        // list.
        stage.SpawnChooser.BanCharaSpawn(board.Charas[0]);
        stage.SpawnChooser.BanCharaSpawn(board.Charas[0]);
        stage.SpawnChooser.UnBanCharaSpawn(board.Charas[0]);
        Assert.DoesNotContain(stage.SpawnChooser.SpawnCharaList, s => s.chara == board.Charas[0]);
        foreach (var chara in board.Charas) stage.SpawnChooser.BanCharaSpawn(chara);
        Assert.Contains(stage.SpawnChooser.GetSpawnChara().chara, board.Charas);
        // Extra pieces fall among the usual ones, and each can be removed again.
        var bomb = ResourceManager.CharacterDatabase.Enemies.GetPiece(BoardTestData.Bomb);
        stage.SpawnChooser.ClearBanList();
        foreach (var type in new[] { null, bomb }) stage.SpawnChooser.AddExtraSpawn(board.Charas[0], type);
        // With the bans cleared, six usual entries and two extra ones share the draws. The bomb
        // has one chance in eight, about 100 of 800, and the range leaves room for luck.
        Assert.InRange(Enumerable.Range(0, 800).Count(_ => stage.SpawnChooser.GetSpawnChara().type == bomb), 70, 130);
        // Both extra entries have the same character, so the removal must go by the type too. The
        // plain one, whose type is null, stays.
        stage.SpawnChooser.RemoveExtraSpawn(board.Charas[0], bomb);
        Assert.Null(Assert.Single(stage.SpawnChooser.ExtraSpawnList).type);
    }

    [Fact]
    public void LanesGoRoundTheBoard()
    {
        // Lanes depend on the places alone, so the board needs no Start.
        var board = new BoardWorld(1, BoardTestData.Make());
        // The list begins at the given place, runs to the edge and goes on from the other side: 4,
        // 5, then 0. Only lanes wrap like this; the last check shows that places on opposite edges
        // aren't neighbours.
        Assert.Equal([4, 5, 0, 1, 2, 3], board.Stage.Board.GetRowList(board.At(4, 2), new Vector2(1, 0)).Select(s => s.X));
        Assert.Equal([5, 4, 3, 2, 1, 0], board.Stage.Board.GetRowList(board.At(3, 5), new Vector2(0, -1)).Select(s => s.Y));
        Assert.False(board.At(0, 2).IsNextTo(board.At(5, 2)));
    }

    [Fact]
    public void TheHintIsAGroupThatLacksOnePieceAndThatPiece()
    {
        var board = new BoardWorld(1, BoardTestData.Make()).Start();
        // The lowest row holds three of the first character at columns 0 to 2, one short of a
        // match. The hint must find a fourth elsewhere and a place that touches the three.
        board.Fill("abcdef", "cdefab", "efabcd", "abcdef", "cdefab", "aaabcd");
        var group = board.Stage.Hint.GetAutoMatchSuggestion(out var from, out var to);
        Assert.Equal([(0, 5), (1, 5), (2, 5)], group.Select(s => (s.X, s.Y)));
        Assert.Equal(board.Charas[0], from!.AssignedPiece!.CharaInfo);
        Assert.DoesNotContain(from, group);
        Assert.Contains(group, s => s.IsNextTo(to!));
        // A piece that is stuck can neither complete a group nor be moved out of the way.
        var (first, place) = (from, to!);
        // This type still falls and matches, so what rules it out for the hint is that it can't be
        // moved.
        var stuck = new PieceTypeData { PieceCategory = EPieceCategory.DeBuff, HasColor = true, HasGravity = true, CanMatchNormal = true };
        board.Put(place, place.AssignedPiece!.CharaInfo, stuck);
        board.Stage.Hint.GetAutoMatchSuggestion(out _, out to);
        Assert.True(to is not null && to != place);
        // Now the piece that was to be moved is stuck instead, so another one must be suggested.
        board.Put(first, board.Charas[0], stuck);
        board.Stage.Hint.GetAutoMatchSuggestion(out from, out _);
        Assert.NotEqual(first, from);
        // Another character in the middle splits the three, and no group is left that lacks just
        // one piece.
        board.Put(board.At(1, 5), board.Charas[4], null);
        Assert.Empty(board.Stage.Hint.GetAutoMatchSuggestion(out from, out _));
        Assert.Null(from);
    }

    [Fact]
    public void TheFirstRowIsSeenWhileItBeginsToFall()
    {
        var state = GameFiles.ReadTables();
        var enemy = state.Master.CharacterDatabase.Enemies.DebugGetEnemyList()[0];
        var board = new BoardWorld(1, state, new BattlePlan { Enemy = enemy, EnemyLevel = 1, UnitIds = BoardWorld.Friends }).Start();
        var piece = board.At(2, 0).AssignedPiece!;
        // The hole under the piece makes it fall as soon as spawning starts.
        board.Put(board.At(2, 1), null, null);
        board.Stage.Spawner.StartSpawnMode();
        // The shadow's tint stands for the visibility of the piece, and it may not be fully clear
        // at any step of the fall.
        Assert.False(board.RunUntil(20, () => piece.View.PieceVisual!.Shadow!.Tint.A == 0));
        // Shows that the piece did move down a row, without which the check above would prove
        // nothing.
        Assert.Equal(board.At(2, 1), piece.AssignedSpace);
    }

    [Fact]
    public void ACrystalHidesTheFaceOfItsOwner()
    {
        var state = GameFiles.ReadTables();
        var enemies = state.Master.CharacterDatabase.Enemies;
        var board = new BoardWorld(
            1, state, new BattlePlan { Enemy = enemies.DebugGetEnemyList()[0], EnemyLevel = 1, UnitIds = BoardWorld.Friends }).Start();
        // One pixel will do, as the test asks only whether a sprite is set.
        board.Charas[0].CharaSprite = new Sprite("face", 1, 1, static () => new SKBitmap(1, 1));
        Assert.True(ShowsFace(null));
        Assert.False(ShowsFace(enemies.GetPiece(15)));
        // The plain piece comes back after the crystal to show that the face is restored and not
        // lost for good.
        Assert.True(ShowsFace(null));

        bool ShowsFace(PieceTypeData? type)
        {
            board.Put(board.At(2, 2), board.Charas[0], type);
            board.Tick(30);
            return board.At(2, 2).AssignedPiece!.View.PieceVisual!.CharaMesh[0]!.Sprite is not null;
        }
    }

    [Fact]
    public void APieceCanBeTakenWhileTheBoardFills()
    {
        var board = new BoardWorld(3, BoardTestData.Make()).Start();
        board.Tick(60);
        // Emptying column 0 keeps the spawner busy while column 4 stays full, so the piece there
        // is at rest and can be taken.
        for (var row = 0; row < 6; row++) board.Put(board.At(0, row), null, null);
        board.Stage.Spawner.StartSpawnMode();
        var piece = board.At(4, 3).AssignedPiece;
        board.Hold(board.At(4, 3));
        // Both values are compared together, because the touch proves something only if the board
        // is still filling at that moment.
        Assert.Equal((true, piece), (board.Stage.Spawner.IsSpawning, board.Stage.BoardInput.TouchPiece));
    }

    [Fact]
    public void APieceIsDroppedEvenIfTheNextTouchBeginsInTheNextFrame()
    {
        var board = new BoardWorld(1, BoardTestData.Make()).Start();
        board.Fill("abcdef", "cdefab", "efabcd", "abcdef", "cdefab", "efabcd");
        board.Hold(board.At(2, 1));
        var held = board.Stage.BoardInput.TouchPiece!;
        // The release is given a single step before the next touch. The first piece must land at
        // its target and the second must be in the hand, with neither touch swallowing the other.
        board.Release(board.At(4, 3), 1);
        board.Hold(board.At(0, 0));
        Assert.Equal((board.At(4, 3), board.At(0, 0).AssignedPiece), (held.AssignedSpace, board.Stage.BoardInput.TouchPiece));
    }

    [Fact]
    public void AFlickTakesTheLaneInItsDirection()
    {
        var board = new BoardWorld(1, BoardTestData.Make()).Start();
        // The swipe is kept by the gesture manager, so it must exist before the drag. Going from
        // row 3 to row 1 is a move up, which picks column 2.
        GestureManager.CreateInstance();
        board.Drag(board.At(2, 3), board.At(2, 1));
        var flick = board.Stage.BoardInput.FindFlickList([.. board.Stage.Board.PieceList], EDragDir.None)!;
        Assert.Equal(EDirection.Up, flick.Direciton);
        Assert.All(flick.List, p => Assert.Equal(2, p.AssignedSpace!.X));
        // Once the swipe is forgotten, the same call must find no lane, or one flick could count
        // twice.
        GestureManager.ResetSwipe();
        Assert.Null(board.Stage.BoardInput.FindFlickList([.. board.Stage.Board.PieceList], EDragDir.None));
    }

    [Fact]
    public void HelpWindowsWaitForOneAnotherWhileTheBoardStandsStill()
    {
        var board = new BoardWorld(1, BoardTestData.Make()).Start();
        var (world, stage) = (board.World, board.Stage);
        // The help window is built from the game's own widgets, so their folders must be known
        // before it opens.
        foreach (var folder in (string[])["framework", "widgets"])
            world.Assets.AddSource(AssetSource.FromFolder(Path.Combine(GameFiles.Content, "builtin", folder)));
        var types = new[] { BoardTestData.Bomb, BoardTestData.Blocker }.Select(id => ResourceManager.CharacterDatabase.Enemies.GetPiece(id)!)
            .ToArray();
        foreach (var type in types) type.HelpTextKey = "Help" + type.PieceTypeId;
        // Both windows are asked for before either is shown, which makes the second one wait its
        // turn.
        foreach (var type in types) stage.SpecialPieceTutorial.ShowPopupTutorial(type);
        foreach (var type in types)
        {
            Assert.True(board.RunUntil(200, () => world.Find<TutorialPopup>() is { } shown && shown.Text!.Text == type.HelpTextKey));
            var time = stage.Clock.RemainingTime;
            board.Tick(60);
            // A second's worth of steps passes with the window open, and neither the world's time
            // nor the battle clock may move.
            Assert.Equal((0, time, true), (world.TimeScale, stage.Clock.RemainingTime, stage.SpecialPieceTutorial.BlockPause));
            var popup = world.Find<TutorialPopup>()!;
            popup.Close();
            // The window must be gone before the next is looked for, or Find could still return
            // the old one.
            Assert.True(board.RunUntil(60, () => popup.IsGone));
        }
        Assert.True(board.RunUntil(60, () => !stage.SpecialPieceTutorial.BlockPause));
        Assert.Equal(1, world.TimeScale);
        // The help key also names the preference that records that this help has been shown.
        Assert.Equal(1, world.Preferences.GetInt(types[0].HelpTextKey));
    }

    [Fact]
    public void NoHelpTakesAPieceOutOfTheHand()
    {
        var board = new BoardWorld(1, BoardTestData.Make()).Start();
        foreach (var folder in (string[])["framework", "widgets"])
            board.World.Assets.AddSource(AssetSource.FromFolder(Path.Combine(GameFiles.Content, "builtin", folder)));
        board.Hold(board.At(0, 0));
        board.Stage.SpecialPieceTutorial.ShowPopupTutorial(ResourceManager.CharacterDatabase.Enemies.GetPiece(BoardTestData.Bomb)!);
        // The wait is as long as the one after the release, so it can't pass merely by being too
        // short.
        Assert.False(board.RunUntil(200, () => board.World.Find<TutorialPopup>() is not null));
        board.Release(board.At(0, 0));
        Assert.True(board.RunUntil(200, () => board.World.Find<TutorialPopup>() is not null));
    }

    [Fact]
    public void WhatHoldsPiecesUpIsExplainedOverTheHoleBelowIt()
    {
        var board = new BoardWorld(1, BoardTestData.Make()).Start();
        foreach (var folder in (string[])["framework", "widgets"])
            board.World.Assets.AddSource(AssetSource.FromFolder(Path.Combine(GameFiles.Content, "builtin", folder)));
        var blocker = ResourceManager.CharacterDatabase.Enemies.GetPiece(BoardTestData.Blocker)!;
        board.Put(board.At(2, 3), null, blocker);
        // With the blocker in row 3, nothing can fall straight down into these two places.
        foreach (var row in (int[])[4, 5]) board.Put(board.At(2, row), null, null);
        board.Stage.Spawner.StartSpawnMode();
        board.Stage.SpecialPieceTutorial.ShowPopupTutorial(blocker);
        Assert.True(board.RunUntil(200, () => board.World.Find<TutorialPopup>() is not null));
        // The window must open while the hole is still there, as the hole shows what the blocker
        // does.
        Assert.Null(board.At(2, 5).AssignedPiece);
    }

    [Fact]
    public void ThePauseOutlastsTheTouchThatEndsIt()
    {
        var board = new BoardWorld(1, BoardTestData.Make()).Start();
        foreach (var folder in (string[])["builtin/framework", "builtin/widgets", "bundles/battle/signs"])
            board.World.Assets.AddSource(AssetSource.FromFolder(Path.Combine(GameFiles.Content, folder)));
        var pause = board.Stage.Node.Add<BattlePause>();
        pause.Show(board.Stage, false);
        board.World.Find<PauseWindow>()!.Close();
        board.World.Step(BoardWorld.Step);
        // One step after the window closes, controls stay blocked and time stands still, so the
        // touch that closed it can't also move a piece.
        Assert.Equal((true, 0), (pause.BlocksControls, board.World.TimeScale));
        Assert.True(board.RunUntil(60, () => !pause.BlocksControls));
        Assert.Equal(1, board.World.TimeScale);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(2, false)]
    [InlineData(-1, true)]
    public void AnEnemyMayForbidASkill(int limit, bool isBanned)
    {
        var board = new BoardWorld(1, BoardTestData.Make()).Start();
        board.Stage.Rules = board.Stage.Rules with { RuleSkillUseLimitMain = limit };
        // Start has already run with the old rules, so the changed limit must be applied again.
        board.Stage.Skills.ApplyRules();
        Assert.Equal(isBanned, board.Stage.Gauges.IsSkillBanned(0));
    }

    [Fact]
    public void TheMissionIsShownAsFarAsThisBattleHasCome()
    {
        var board = new BoardWorld(1, BoardTestData.Make()).Start();
        // The label is made by hand and handed to the view, so that its text can be read here.
        var label = board.Stage.View.Mission.MissionProgress = new Node("Mission").Add<Label>();
        board.Fill("abcdef", "cdefab", "efabcd", "abcdef", "cdefab", "aaaacd");
        Assert.True(board.RunUntil(200, () => board.Stage.BattleResult.TotalPopCount == 4));
        board.Tick(15);
        Assert.Equal("4/10", label.Text);
        // The label counts this battle's four pops, while the stored progress of the mission stays
        // untouched.
        Assert.Equal(0, ResourceManager.StoryCardDatabase.GetMission(5)!.progress.param[0]);
        // Six more pops make ten, which meets the goal, so the label changes from a count to the
        // cleared text.
        board.Stage.Damage.AddPopCount(6, board.Charas[0], null);
        board.Tick(15);
        Assert.Equal("MissionProgressCleared", label.Text);
    }
}
