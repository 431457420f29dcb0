/*
 * Tests the fever, in which groups stay on the board, grow and merge, and are paid together at its
 * end. StartFever gives most tests a board whose fever has already begun with 10 s. They lay out
 * letters and either call RegisterFollowUpPieces to form the groups at once or let ticks do it.
 * Combos in the pool that aren't done are the living groups. Further tests cover how the gauge
 * starts a fever, how skills or bombs act within one, and what the clock, the covers and the held
 * piece do meanwhile.
 */
using Rokkaku.Content;
using Rokkaku.Game.Battle;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Battle.Skills;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Drawing;
using Rokkaku.Rules.Battle;
using SkiaSharp;

namespace Rokkaku.Game.Tests.Battle.Board;

public class FeverTests
{
    /// <summary>
    /// The a pieces form a square of nine with a tail of two below its left column, so the combo
    /// has 11 blocks. The lone a in the second row touches none of them and stays out.
    /// </summary>
    [Fact]
    public void SquaresGrowTogetherInAFeverAndPayBySize()
    {
        var board = StartFever();
        board.Fill("aaabcd", "aaadab", "aaabcd", "adcdef", "adefab", "efabcd");
        board.Stage.ComboChain.AddComboCount(2, default);
        // The buff is the difference to PowerOfSix, so both together make 1229 whatever that
        // constant is.
        board.Stage.Damage.SetAllBuffDamage(1229 - ScoreTests.PowerOfSix);
        board.Stage.FeverMatcher.RegisterFollowUpPieces(false);
        var combo = Assert.Single(board.Stage.Combos.ComboPool, c => !c.IsDone);
        Assert.Equal((11, 3f), (combo.BlockList.Count, combo.LargePieceMaker.MaxTotemSize));
        Assert.Equal(3, board.At(0, 0).AssignedPiece!.PictureLayout.CurrentSize);
        // The upper left piece is drawn at size 3 for the whole square. The other eight are
        // hidden, but remain in the combo.
        Assert.Equal(8, combo.BlockList.Count(s => !s.AssignedPiece!.IsVisible));
        Assert.Equal(6.2f, combo.DamageCalculator.GetShapeBonus(), 0.0001f);
        Assert.Equal(16_763UL, combo.DamageCalculator.CalculateScore());
    }

    [Fact]
    public void WhatTouchesAFeverComboJoinsItAndLengthensTheFever()
    {
        var board = StartFever();
        board.Stage.Rules = board.Stage.Rules with { FollowUpMatchAddTime = 2 };
        board.Fill("abcdef", "cdefab", "efabcd", "abcdef", "cdefab", "aaaacd");
        board.Stage.FeverMatcher.RegisterFollowUpPieces(false);
        // Both times are set after the first group was registered, so only the pieces that join
        // later can change them.
        board.Stage.Fever.SetFollowUpTime(5);
        board.Stage.Clock.SetBattleTime(30);
        foreach (var (x, y) in new[] { (0, 4), (0, 3), (1, 4) }) board.Put(board.At(x, y), board.Charas[0], null);
        board.Stage.FeverMatcher.RegisterFollowUpPieces(false);
        Assert.Equal(7, Assert.Single(board.Stage.Combos.ComboPool, c => !c.IsDone).BlockList.Count);
        // Three pieces join the four. Each adds 2 s to the clock, from 30 to 36, and half a second
        // to the fever, from 5 to 6.5. The first group and its extension count as one combo step
        // each.
        Assert.Equal((6.5f, 36f, 2), (board.Stage.Fever.FollowUpTimer, board.Stage.Clock.RemainingTime, board.Stage.ComboChain.ComboCount));
        // Registering the same group again changes nothing.
        board.Stage.FeverMatcher.RegisterFollowUpPieces(false);
        Assert.Equal((6.5f, 2), (board.Stage.Fever.FollowUpTimer, board.Stage.ComboChain.ComboCount));
    }

    /// <summary>
    /// The upper group has five pieces, because the a in the third row touches it from above. With
    /// the four of the lowest row and the new piece between them, the merged combo has 10.
    /// </summary>
    [Fact]
    public void AGroupBetweenTwoFeverCombosMakesThemOne()
    {
        var board = StartFever();
        board.Fill("abcdef", "cdefab", "efabcd", "aaaaef", "cdefab", "aaaacd");
        board.Stage.FeverMatcher.RegisterFollowUpPieces(false);
        Assert.Equal(2, board.Stage.Combos.ComboPool.Count(c => !c.IsDone));
        board.Put(board.At(1, 4), board.Charas[0], null);
        board.Stage.FeverMatcher.RegisterFollowUpPieces(false);
        Assert.Equal(10, Assert.Single(board.Stage.Combos.ComboPool, c => !c.IsDone).BlockList.Count);
        Assert.Empty(BoardConsistency.FindFaults(board.Stage));
    }

    /// <summary>A fever goes on while the player could still move a piece to make or extend a group, or while a skill gauge is full.</summary>
    [Theory]
    [InlineData("aaaaaa", "bcdefb", "bcdefc", 11, true)]
    [InlineData("aaaaaa", "bcdefb", "bcdefc", 12, false)]
    [InlineData("aaaaaa", "bcdefb", "bcdefa", 0, false)]
    [InlineData("abaaba", "aabaab", "cdefcd", 0, true)]
    [InlineData("aaaaaa", "aacaab", "bbcbde", 0, false)]
    public void AFeverEndsOnceNothingIsLeftThatCouldJoin(string inside, string row, string lowest, float gauge, bool ends)
    {
        // The first three rows and the fourth form one large group. In the first case the other
        // letters have at most three pieces each, too few for a group, and in the fourth case two
        // of the four b are walled in. The third case has a loose a that can be moved to the
        // group, and the fifth has four b outside it that can be brought together. The second case
        // differs from the first only in the gauge, which is full at 12.
        var board = StartFever();
        board.Stage.Gauges.SetSkillGauge(ECharaRank.Main, gauge);
        board.Fill("aaaaaa", "aaaaaa", inside, "aaaaaa", row, lowest);
        // 180 ticks are 3 s, far less than the fever's 10 s. A timer at zero therefore means that
        // the fever was ended early.
        board.Tick(180);
        Assert.Equal(ends, board.Stage.Fever.FollowUpTimer <= 0);
    }

    /// <summary>
    /// 300 ticks are 5 s, yet the 0.3 s on the clock remain and the group hasn't been paid. At the
    /// end the whole score comes from a single hit, so the sum equals the maximum.
    /// </summary>
    [Fact]
    public void AFeverStopsTheClockAndEndsInOneBlow()
    {
        var board = StartFever();
        board.Fill("abcdef", "cdefab", "efabcd", "abcdef", "cdefab", "aaaacd");
        board.Stage.Clock.SetBattleTime(0.3f);
        board.Tick(300);
        Assert.Equal(0.3f, board.Stage.Clock.RemainingTime);
        Assert.Equal(0UL, board.Stage.BattleResult.Score);
        Assert.True(board.RunUntil(1200, () => board.Stage.BattleResult.FeverSumDamage > 0));
        Assert.Equal(board.Stage.BattleResult.Score, board.Stage.BattleResult.FeverMaxDamage);
    }

    // The fever adds 5 s to the battle's time, and its end takes a second.
    [Theory]
    [InlineData(false, 34)]
    [InlineData(true, 32)]
    public void AFeverTakesTimeWhenItIsOver(bool timePasses, float left)
    {
        var board = new BoardWorld(1, BoardTestData.Make()).Start();
        BoardCase.Fill(board, "abcdef cdefab efabcd abcdef cdefab efabcd");
        board.Stage.Rules = board.Stage.Rules with { FollowUpTimePasses = timePasses, FollowUpStartAddTime = 5 };
        board.Stage.Clock.SetBattleTime(30);
        board.Stage.Fever.CountFollowUpGauge(30, null, default, 1, false, false);
        board.Stage.Fever.TryStartFollowUp(false);
        board.Stage.Fever.SetFollowUpTime(2);
        Assert.True(board.RunUntil(600, () => !board.Stage.FeverEnd.IsWaitFollowUpEnd));
        // The 30 s become 35 with the bonus, and the end takes 1, which leaves 34. If time passes
        // during the fever, its 2 s are lost too, which leaves 32.
        Assert.Equal(left, board.Stage.Clock.RemainingTime, 0.05f);
    }

    [Fact]
    public void CoveredPiecesStayInTheirGroupsUntilTheFeversEndHasPoppedThem()
    {
        var board = StartFever();
        board.Fill("abcdef", "cdefab", "efabcd", "aaaaef", "cdefab", "aaaacd");
        Assert.True(board.RunUntil(1800, () => board.Stage.FeverEnd.CurrentStep == EFollowUpEnd.WaitCharge));
        // The covers are set when the fever's end has already begun, and they run out before the
        // groups pop. The four pieces must still count: with the five of the upper group that
        // makes 9.
        foreach (var x in (int[])[0, 1, 2, 3]) board.At(x, 5).AssignedPiece!.SetPanelTimer(0.03f);
        Assert.True(board.RunUntil(1200, () => board.Stage.BattleResult.FeverSumDamage > 0));
        Assert.Equal(9, board.Charas[0].PopCount);
    }

    /// <summary>A skill that starts a fever first pops the groups of the running one, one after the other.</summary>
    [Fact]
    public void CoveredPiecesStayInTheirGroupsWhileASkillPopsThem()
    {
        var board = StartFever();
        board.Fill("abcdef", "cdefab", "efabcd", "aaaaef", "cdefab", "aaaacd");
        // Two seconds let the running fever form its groups before the skill is used.
        board.Tick(120);
        var combos = board.Stage.Combos;
        UsePartnerSkill(board, ESkillType.Enter_Fever, "A0.2 B3 C1.5");
        Assert.True(board.RunUntil(600, () => combos.ComboPool.Exists(static c => c is { IsDone: false, Pop.IsPulsing: true })));
        // The covers start once the first group pulses, so they run out while the other group
        // still waits its turn. Pieces of both groups are covered, and all 9 must pop.
        foreach (var piece in board.Stage.Board.PieceList.FindAll(p => combos.GetAssignedFollowUpCombo(p) is not null)) piece.SetPanelTimer(0.03f);
        Assert.True(board.RunUntil(600, () => !combos.IsProcessingAttacks));
        Assert.Equal(9, board.Charas[0].PopCount);
    }

    /// <summary>A skill can pop large squares half a second after they have formed, while the fever goes on.</summary>
    [Fact]
    public void CoveredPiecesStayInASquareThatASkillPopsEarly()
    {
        var board = StartFever();
        board.Fill("abcdef", "cdefab", "efabcd", "abcdef", "cdefab", "efabcd");
        var combos = board.Stage.Combos;
        UsePartnerSkill(board, ESkillType.Enter_Fever_EraseSizeImmediate, "A2 B3 C0.25 D1.5 E1");
        // The letters of the square are laid only once the skill lets the player act, so the
        // square forms during the skill's fever.
        Assert.True(board.RunUntil(600, () => board.Stage.Skills.IsAnySkillAllowingInput));
        board.Fill("aacdef", "aaefbc", "efbbcd", "bbcdef", "cdefab", "efabcd");
        Assert.True(board.RunUntil(60, () => combos.GetAssignedFollowUpCombo(board.At(0, 0)) is not null));
        // The covered piece is the lower right one of the square. If it dropped out, the square
        // would break up and fewer than four would pop.
        board.At(1, 1).AssignedPiece!.SetPanelTimer(0.03f);
        Assert.True(board.RunUntil(120, () => combos.GetAssignedCombo(board.At(0, 0)) is null));
        Assert.Equal(4, board.Charas[0].PopCount);
    }

    /// <summary>The fever gains time if one more piece joins at its very end. The player can then still tap a bomb.</summary>
    [Fact]
    public void AFeverThatGainsTimeAtItsEndWaitsForTheLastBomb()
    {
        var board = StartFever();
        BoardCase.Fill(board, "abcdef cdefab efabcd abcdef cdBfab aaaacd");
        board.Tick();
        // The fever's time runs out in the next tick, while the matcher is still held back for 0.1
        // s. This opens the short gap in which the new piece has to join.
        board.Stage.Fever.SetFollowUpTime(0.01f);
        board.Stage.Matcher.WaitAutoAttack(0.1f);
        board.Tick();
        board.Put(board.At(0, 4), board.Charas[0], null);
        board.Tick(30);
        // The new piece also links the a above it to the group, so two pieces join and bring half
        // a second each. After 30 ticks, about half of this second is left.
        Assert.InRange(board.Stage.Fever.FollowUpTimer, 0.4f, 0.6f);
        board.Tap(board.At(2, 4));
        Assert.True(board.RunUntil(120, () => board.Stage.FeverEnd.CurrentStep == EFollowUpEnd.WaitCharge));
        // The group had six pieces before the tap, and the bomb brings in six more.
        Assert.Equal(12, Assert.Single(board.Stage.Combos.ComboPool, c => !c.IsDone).BlockList.Count);
    }

    /// <summary>Some skills pop groups before the fever is over.</summary>
    [Fact]
    public void APieceThatSurvivesItsGroupCanBeMovedInTheSameFever()
    {
        var board = StartFever();
        // The piece type is changed in the database first, and Fill then puts a piece of this type
        // on the board as S.
        var type = ResourceManager.CharacterDatabase.Enemies.GetPiece(BoardTestData.Special)!;
        (type.MatchEffectId, type.MatchParamA) = (EPieceEffectType.DurableOnMatch, 200);
        BoardCase.Fill(board, "abcdef cdefab efabcd abcdef cdefab aaSacd");
        var survivor = board.At(2, 5).AssignedPiece!;
        board.Stage.FeverMatcher.RegisterFollowUpPieces(false);
        // A piece can't be moved while it belongs to a fever combo. This makes the last check
        // meaningful, where the survivor is free again.
        Assert.False(board.Stage.BoardInput.CanMoveSpace(survivor.AssignedSpace, true));
        board.Stage.Combos.ComboPool[0].Pop.SetPulseTimer(0.01f);
        // Three of the four pieces pop, as the durable one outlives its group.
        Assert.True(board.RunUntil(120, () => board.Stage.BattleResult.TotalPopCount == 3));
        Assert.True(board.Stage.BoardInput.CanMoveSpace(survivor.AssignedSpace, true));
    }

    [Fact]
    public void AGaugeThatNobodyFillsRunsBack()
    {
        var board = new BoardWorld(1, BoardTestData.Make()).Start();
        BoardCase.Fill(board, "abcdef cdefab efabcd abcdef cdefab efabcd");
        board.Stage.Fever.CountFollowUpGauge(2, null, default, 1, false, false);
        // Half a second puts the checks midway between the gauge's steps, so a tick more or less
        // doesn't matter.
        board.Tick(30);
        // FollowUpCounter holds what is missing from a full gauge of 30. After a gain of 2 it is
        // 28, then it rises by one per second and stops at 30, the empty gauge.
        foreach (var missing in (int[])[28, 29, 30, 30])
        {
            Assert.Equal(missing, board.Stage.Fever.FollowUpCounter);
            board.Tick(60);
        }
    }

    [Fact]
    public void APieceThatNeedsASquareJoinsOnlySquares()
    {
        var board = StartFever();
        var type = ResourceManager.CharacterDatabase.Enemies.GetPiece(BoardTestData.Special)!;
        (type.ConstantEffectId, type.ConstantParamA) = (EPieceEffectType.ReqTotemSize, 200);
        // The first S is the lower right corner of a square of four. The second only continues a
        // row of four a, so that group stays at four instead of five.
        BoardCase.Fill(board, "aabcde aSdefb cdefbc defbcd efbcde aaaaSb");
        board.Stage.FeverMatcher.RegisterFollowUpPieces(false);
        Assert.Equal([4, 4], board.Stage.Combos.ComboPool.Where(static c => !c.IsDone).Select(static c => c.BlockList.Count));
        Assert.Equal((true, false), (board.Stage.Combos.IsInComboList(board.At(1, 1)), board.Stage.Combos.IsInComboList(board.At(4, 5))));
    }

    [Fact]
    public void AMergedSquareFoldsAsOnePieceButCountsAsAllOfThem()
    {
        var board = StartFever();
        board.Fill("aaabcd", "aaadab", "aaaecd", "bdcdef", "cdefab", "efabcd");
        board.Stage.FeverMatcher.RegisterFollowUpPieces(false);
        Assert.True(board.RunUntil(1800, () => board.Stage.BattleResult.TotalPopCount >= 9));
        // The square pops as one piece of size 3, and the other eight are counted with size 1.
        // Together they still make nine.
        Assert.Equal([(1, 8), (3, 1)], board.Stage.BattleResult.SizePopCount.Select(s => (s.size, s.count)).Order());
    }

    /// <summary>The upper left piece of a square isn't covered itself, but is shown in place of two that are.</summary>
    [Fact]
    public void ALargePieceShowsOneCoverForThoseOfItsSquare()
    {
        var board = StartFever();
        board.Fill("aabcde", "aadefb", "bcefcd", "cdfbde", "debcef", "efcdfb");
        // Two of the covered pieces belong to the square in the upper left corner. The third, at
        // (3, 0), stands alone and serves as a comparison.
        foreach (var space in (HexSpace[])[board.At(1, 0), board.At(1, 1), board.At(3, 0)])
        {
            var piece = space.AssignedPiece!;
            piece.SetPanelTimer(1);
            new Node("Cover", piece.Node).Add(new PieceCover { Piece = piece, CoverSprite = new Sprite("cover", 1, 1, static () => new SKBitmap(1, 1)) });
        }
        Assert.Equal([board.At(1, 0), board.At(3, 0), board.At(1, 1)], FindCoveredSpaces());
        board.Stage.FeverMatcher.RegisterFollowUpPieces(false);
        board.Tick();
        // Within a tick after the square has formed, its two covers give way to one at its upper
        // left piece. The cover outside the square is unaffected.
        Assert.Equal([board.At(0, 0), board.At(3, 0)], FindCoveredSpaces());
        // 70 ticks are more than the 1 s of the panel timers, so no cover may be left.
        board.Tick(70);
        Assert.Empty(FindCoveredSpaces());

        // Finds the spaces whose cover is visible, which means that its tint isn't fully
        // transparent. They are sorted by row and then by column, so the expected lists must have
        // this order.
        IEnumerable<HexSpace> FindCoveredSpaces() => board.World.FindAll<PieceCover>()
            .Where(static cover => cover.Get<SpriteView>()!.Tint.A > 0)
            .Select(static cover => cover.GetInParents<PieceBase>()!.AssignedSpace!)
            .OrderBy(static space => space.Y).ThenBy(static space => space.X);
    }

    [Fact]
    public void ThePieceInTheHandWaitsWhileTheFeverIsCalled()
    {
        // The test brings its own call effect, so that it can decide when the call is over: it
        // lasts until the test switches the effect's node off.
        var call = new AssetFile("FeverCall.xml", static () => "<Object active=\"false\"><OneShotEffect /></Object>"u8.ToArray());
        var info = new BattlePlan { Enemy = new EnemyData { RuleSetId = 1, OverrideHp = 100_000 } };
        var board = new BoardWorld(1, BoardTestData.Make(), BoardTestData.Units, info, call).Start();
        board.Fill("abcdef", "cdefab", "efabcd", "abcdef", "cdefab", "efabcd");
        board.Hold(board.At(2, 1));
        var held = board.Stage.BoardInput.TouchPiece!;
        // The column of the held piece has lost two pieces below it.
        board.Put(board.At(2, 4), null, null);
        board.Put(board.At(2, 5), null, null);
        board.Stage.Fever.CountFollowUpGauge(30, null, default, 1, false, false);
        board.Stage.Fever.TryStartFollowUp(false);
        board.Tick(30);
        // The board already assigns the piece to the space two rows further down, but it is still
        // shown near the place where it is held.
        Assert.Equal((true, board.At(2, 3)), (board.Stage.View.FeverVisualEffects.IsFeverStartShowing, held.AssignedSpace));
        Assert.InRange(held.TouchDistance(board.At(2, 1).Node.WorldPosition), 0, 40);
        // A piece that is released during the call lands under the finger afterwards, even if the finger has pressed another piece by then.
        board.Release(board.At(4, 3));
        board.Hold(board.At(0, 0));
        // Switching the effect off ends the call. The release from before is then carried out in
        // the next tick.
        board.Stage.GetInChildren<OneShotEffect>(true)!.Node.SetActive(false);
        board.Tick();
        Assert.Equal(board.At(4, 3), held.AssignedSpace);
    }

    /// <summary>
    /// Gives Charas[1] a skill read from the text and uses it at once. The rank Sub must match this
    /// character, or another skill than the prepared one would be activated.
    /// </summary>
    private static void UsePartnerSkill(BoardWorld board, ESkillType kind, string parameters)
    {
        var partner = board.Charas[1];
        partner.Skill!.SetPuzzleStage(board.Stage, partner, SkillText.Read(kind, parameters));
        Assert.True(board.Stage.Skills.ActivateSkill(ECharaRank.Sub));
    }

    /// <summary>
    /// An active count of 0 lets the fever start without filling the gauge. The rule is replaced
    /// before Start and the fever begun after it. Tests lay out their pieces afterwards, so these
    /// are matched by the rules of a fever.
    /// </summary>
    private static BoardWorld StartFever()
    {
        var board = new BoardWorld(1, BoardTestData.Make());
        board.Stage.Rules = board.Stage.Rules with { FollowUpActiveCount = 0 };
        board.Start();
        board.Stage.Fever.TryStartFollowUp(false);
        Assert.Equal(10, board.Stage.Fever.FollowUpTimer);
        return board;
    }
}
