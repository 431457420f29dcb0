/*
 * Puts special pieces from the game's own tables into a battle and checks what becomes of them.
 * Each test takes a quiet board from MakeBoard, sets the piece at column 2, row 4, and then taps,
 * drags, matches or waits. RunUntil steps the battle until a condition holds and returns false if
 * the given number of steps runs out first, so most results are time limits too. DoesWhatItIsFor
 * hands the type to Try, which picks the trigger by the type's effect and leaves types without a
 * known one to Match.
 */
using Rokkaku.Game.Battle;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Rules.Battle;
using static Rokkaku.Rules.Battle.EPieceEffectType;

namespace Rokkaku.Game.Tests.Battle.Board;

/// <summary>Uses every special piece of the game's data in a battle.</summary>
public class SpecialPieceTests
{
    /// <summary>
    /// Only ids are handed to the test, which looks its type up again once its own board exists. A
    /// special type added to the tables gets a case of its own with no change here.
    /// </summary>
    public static TheoryData<int> Pieces =>
        [.. GameFiles.ReadTables().Master.CharacterDatabase.Enemies.GetAllPieceTypes().Where(p => !p.IsNormalPiece).Select(p => p.PieceTypeId)];

    [Theory]
    [MemberData(nameof(Pieces))]
    public void DoesWhatItIsFor(int id)
    {
        // The board comes first, then the lookup, so that the type belongs to the tables this
        // battle was built from.
        var board = MakeBoard();
        var type = ResourceManager.CharacterDatabase.Enemies.GetPiece(id)!;
        board.Put(board.At(2, 4), board.Charas[0], type);
        Assert.True(Try(board, type));
        Assert.Empty(BoardConsistency.FindFaults(board.Stage));
    }

    // A group that stays open would keep the battle from ending.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ARocketThatIsLostOnItsWayLeavesNothingOpen(bool popsItself)
    {
        var board = MakeBoard();
        var (space, rocket) = (board.At(2, 4), ResourceManager.CharacterDatabase.Enemies.GetPiece(11)!);
        board.Put(space, board.Charas[0], rocket);
        var piece = space.AssignedPiece!;
        if (popsItself)
        {
            // Columns 0, 1 and 3 join the rocket in column 2 to a row of four, which is a match.
            // The tap below then hits a rocket that is already folding away.
            foreach (var x in (int[])[0, 1, 3]) board.Put(board.At(x, 4), board.Charas[0], null);
            Assert.True(board.RunUntil(200, () => piece.Pop.IsFolding));
            board.Tick(2);
        }
        board.Tap(space);
        // In the other case the rocket is tapped first and loses its owner while it is on its way.
        if (!popsItself) board.Stage.Board.ReAssignPieceChara(piece, null, null, true);
        Assert.True(board.RunUntil(300, () => !board.Stage.Combos.IsProcessingAttacks));
    }

    [Fact]
    public void ASurvivorCountsLaterForWhomItBelongsToThen()
    {
        var board = MakeBoard();
        board.Put(board.At(2, 4), board.Charas[0], ResourceManager.CharacterDatabase.Enemies.GetPiece(15)!);
        var crystal = board.At(2, 4).AssignedPiece!;
        foreach (var x in (int[])[0, 1, 3]) board.Put(board.At(x, 4), board.Charas[0], null);
        Assert.True(board.RunUntil(200, () => board.Charas[0].PopCount > 0));
        Assert.True(board.RunUntil(200, () => !board.Stage.Combos.IsProcessingAttacks));
        crystal.SetPanel(board.Charas[1], null, true);
        // The count is read after the first match has been fully dealt with, so that late pops of
        // that match can't blur the comparison.
        var before = board.Charas[0].PopCount;
        foreach (var x in (int[])[0, 1, 3]) board.Put(board.At(x, crystal.AssignedSpace!.Y), board.Charas[1], null);
        Assert.True(board.RunUntil(200, () => crystal.IsVoid));
        Assert.Equal(before, board.Charas[0].PopCount);
    }

    // The parcel's help promises this. With enough time left, the rush follows.
    [Theory]
    [InlineData(20f)]
    [InlineData(0.5f)]
    public void AParcelThatIsLeftOpensAtTheEnd(float timeLeft)
    {
        // Nobody taps the parcel here. Setting the boss's life to 0 is what ends the fight, and
        // four neighbours must then belong to the parcel's owner.
        var board = MakeBoard();
        board.Put(board.At(2, 4), board.Charas[0], ResourceManager.CharacterDatabase.Enemies.GetPiece(12)!);
        board.Stage.Clock.SetBattleTime(timeLeft);
        board.Stage.BossPortrait.SetLife(0);
        Assert.True(board.RunUntil(60, () => CountAround(board, board.Charas[0]) == 4));
    }

    /// <summary>
    /// A step sideways changes the index by 1 and a step down by 2, so touching places differ by 1,
    /// 2 or 3 and never by 6. Place (2, 4), for example, gets (2 + 8) % 6 = 4. The enemy's huge
    /// life keeps ordinary matches from winning the battle.
    /// </summary>
    private static BoardWorld MakeBoard()
    {
        var board = new BoardWorld(3, GameFiles.ReadTables(), BoardWorld.Friends,
            new BattlePlan { Enemy = new EnemyData { RuleSetId = 1, OverrideHp = 1_000_000_000 } }).Start();
        // No two neighbours are alike, so nothing matches by itself.
        foreach (var space in board.Stage.Board.HexList) board.Put(space, board.Charas[(space.X + 2 * space.Y) % 6], null);
        return board;
    }

    /// <summary>
    /// The order of the cases matters: the named effects come before the general constant effect,
    /// which would otherwise catch Durable and MatchNum as well. The result tells whether the
    /// expected change was seen in time.
    /// </summary>
    private static bool Try(BoardWorld board, PieceTypeData type)
    {
        var piece = board.At(2, 4).AssignedPiece!;
        var result = board.Stage.BattleResult;
        switch (type)
        {
            case { ConstantEffectId: ChargeWithColor }:
                // The piece takes in the pieces that are dropped on it. Then a tap pops it, and it scores.
                foreach (var x in (int[])[0, 1, 4, 5])
                {
                    board.Drag(board.At(x, 1), board.At(2, 4));
                    board.Tick(30);
                }
                // The tap goes to the place the piece has now, which need not be (2, 4) after the
                // drags.
                board.Tap(piece.AssignedSpace!);
                return board.RunUntil(120, () => result.Score > 0);
            case { TapEffectId: ShapeBomb }:
                board.Tap(board.At(2, 4));
                return board.RunUntil(60, () => CountAround(board, board.Charas[0]) == 4);
            case { TapEffectId: EraseBomb }:
                board.Tap(board.At(2, 4));
                return board.RunUntil(120, () => result is { Score: > 0, TotalPopCount: >= 4 });
            case { TapEffectId: BubbleBomb }:
                board.Tap(board.At(2, 4));
                return board.RunUntil(60, () => piece is { PieceTypeData: null, IsStandardType: true });
            case { ConstantEffectId: Durable }:
                // Only groups beside the piece count for it.
                PopBeside(board, 3, 5);
                // Two groups have popped, but column 5 doesn't touch column 2, so one has counted.
                // Two more beside the piece must then turn it into type 10.
                if (piece.PieceTypeData != type) return false;
                PopBeside(board, 3);
                PopBeside(board, 3);
                return board.RunUntil(60, () => piece.PieceTypeData?.PieceTypeId == 10);
            // Three in a row are laid for this effect, at columns 1, 2 and 3, and not four as for
            // a usual match.
            case { ConstantEffectId: MatchNum }:
                board.Put(board.At(1, 4), null, type);
                board.Put(board.At(3, 4), null, type);
                return board.RunUntil(60, () => piece.PieceTypeData is null);
            // Other constant effects work without a touch, so the test just waits, for 21 seconds
            // at 60 steps a second.
            case { ConstantEffectId: not None }:
                return board.RunUntil(60 * 21, () => piece.PieceTypeData != type);
            default:
                return Match(board, type);
        }
    }

    // Matches a piece. Some pieces survive one match or more, and pop in the end.
    private static bool Match(BoardWorld board, PieceTypeData type)
    {
        var piece = board.At(2, 4).AssignedPiece!;
        for (var i = 0; i < 3 && piece.PieceTypeData == type; i++)
        {
            // The row is read anew in each round because the piece may have fallen. A type that
            // can't match normal pieces gets three of its own type beside it.
            foreach (var x in (int[])[0, 1, 3]) board.Put(board.At(x, piece.AssignedSpace!.Y), board.Charas[0], type.CanMatchNormal ? null : type);
            // Waiting for a group to open comes first. Without it, the next wait could end at
            // once, before the match has begun.
            board.RunUntil(200, () => board.Stage.Combos.ComboPool.Any(c => !c.IsDone));
            if (!board.RunUntil(200, () => !board.Stage.Combos.IsProcessingAttacks)) return false;
            board.Tick(60);
        }
        return piece.PieceTypeData != type && board.Stage.BattleResult.TotalPopCount >= 4;
    }

    /// <summary>
    /// Lays four pieces of the second character in rows 2 to 5 of each column, an upright group
    /// that passes row 4, and returns when the groups are dealt with.
    /// </summary>
    private static void PopBeside(BoardWorld board, params int[] columns)
    {
        foreach (var x in columns)
            for (var y = 2; y < 6; y++) board.Put(board.At(x, y), board.Charas[1], null);
        board.RunUntil(200, () => board.Stage.Combos.ComboPool.Any(c => !c.IsDone));
        board.RunUntil(200, () => !board.Stage.Combos.IsProcessingAttacks);
    }

    private static int CountAround(BoardWorld board, PuzzleChara chara) =>
        board.Stage.Board.HexList.Count(s => s.IsNextTo(board.At(2, 4)) && s.AssignedPiece?.CharaInfo == chara);
}
