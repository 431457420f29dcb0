/*
 * Tests what becomes of pieces that change, are covered or vanish while the board is busy. A test
 * fills a one-player board from six rows of letters, top row first, where a stands for Charas[0]
 * and e for Charas[4]. It then runs the game tick by tick until a state is reached, interferes at
 * that moment and lets the combos finish. RunUntil gives up after the stated number of ticks, so
 * its result must be asserted. The pop counts and the pieces left on the board show the outcome.
 */
using Rokkaku.Game.Tests.Battle.Skills;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Tests.Battle.Board;

/// <summary>Skills and stickers can change pieces at any moment, even while these pop.</summary>
public class ChangedPieceTests
{
    /// <summary>
    /// Four a pieces lie in the lowest row and the fourth changes while it waits for its pulse.
    /// Only three count for Charas[0]. The survivor then pops with three new neighbours, which
    /// gives Charas[4] four.
    /// </summary>
    [Fact]
    public void APieceThatChangesWhileItsComboPopsStaysAndCountsForItsNewOwner()
    {
        var board = new BoardWorld(1, BoardTestData.Make()).Start();
        board.Fill("abcdef", "cdefab", "efabcd", "abcdef", "cdefab", "aaaacd");
        var piece = board.At(3, 5).AssignedPiece!;
        Assert.True(board.RunUntil(200, () => piece.Pop.IsPulseWaiting));
        board.Stage.Board.ReAssignPieceChara(piece, board.Charas[4], null, true);
        Assert.True(board.RunUntil(200, () => !board.Stage.Combos.IsProcessingAttacks));
        // The survivor's row is read from its assigned space, because the board may have moved it
        // since the first three popped.
        foreach (var x in (int[])[0, 1, 2]) board.Put(board.At(x, piece.AssignedSpace!.Y), board.Charas[4], null);
        Assert.True(board.RunUntil(200, () => board.Charas[4].PopCount > 0 && !board.Stage.Combos.IsProcessingAttacks));
        Assert.Equal((3, 4), (board.Charas[0].PopCount, board.Charas[4].PopCount));
    }

    /// <summary>A piece can change just before it becomes the bomb of a large group. The small group that pops it later has earned no bomb.</summary>
    [Fact]
    public void APieceThatChangesBeforeItBecomesABombStaysPlain()
    {
        var board = new BoardWorld(1, BoardTestData.Make()).Start();
        board.Fill("abcdef", "cdefab", "efabcd", "abcdef", "cdefab", "aaaaaa");
        // Six in a row are enough to reserve a bomb. The change must come between this reservation
        // and the moment the piece turns into the bomb.
        Assert.True(board.RunUntil(200, () => board.Stage.Board.PieceList.Exists(static p => p.IsBombReserve)));
        var piece = board.Stage.Board.PieceList.Find(static p => p.IsBombReserve)!;
        board.Stage.Board.ReAssignPieceChara(piece, board.Charas[4], null, true);
        Assert.True(board.RunUntil(200, () => !board.Stage.Combos.IsProcessingAttacks));
        board.Fill("abcdef", "cdefab", "efabcd", "abcdef", "cdefab", "bceeee");
        // The wait ends when the piece has popped or has taken a special type. Either way the
        // reservation has had its chance to take effect, so the last check can't pass too early.
        Assert.True(board.RunUntil(200, () => piece.IsVoid || piece.PieceTypeData is not null));
        Assert.True(board.RunUntil(200, () => !board.Stage.Combos.IsProcessingAttacks));
        Assert.DoesNotContain(board.Stage.Board.PieceList, static p => p.PieceTypeData is not null);
    }

    /// <summary>
    /// The cover runs out after 0.03 s, about two ticks, while the piece already waits to pop. It
    /// still counts, so all four pieces of the row are popped.
    /// </summary>
    [Fact]
    public void ACoveredPieceThatIsMatchedInTimePops()
    {
        var board = new BoardWorld(1, BoardTestData.Make()).Start();
        board.Fill("abcdef", "cdefab", "efabcd", "abcdef", "cdefab", "aaaacd");
        var piece = board.At(3, 5).AssignedPiece!;
        Assert.True(board.RunUntil(200, () => piece.Pop.IsPulseWaiting));
        piece.SetPanelTimer(0.03f);
        Assert.True(board.RunUntil(200, () => !board.Stage.Combos.IsProcessingAttacks));
        Assert.Equal(4, board.Charas[0].PopCount);
    }

    /// <summary>
    /// The end of a cover must neither take the piece out of the hand nor reset its depth. The
    /// depth is read after the piece was picked up, so it is that of a held piece.
    /// </summary>
    [Fact]
    public void ACoveredPieceThatChangesInThePlayersHandStaysInFront()
    {
        var board = new BoardWorld(1, BoardTestData.Make()).Start();
        board.Fill("abcdef", "cdefab", "efabcd", "abcdef", "cdefab", "efabcd");
        var piece = board.At(2, 3).AssignedPiece!;
        piece.SetPanelTimer(0.1f);
        board.Hold(board.At(2, 3));
        var depth = piece.PieceRoot!.LocalPosition.Z;
        Assert.True(board.RunUntil(20, () => piece.PanelDuration <= 0));
        Assert.Equal((true, depth), (board.Stage.BoardInput.Holds(piece), piece.PieceRoot.LocalPosition.Z));
    }

    /// <summary>
    /// The piece is kept in a variable after its space was emptied. Reassigning it must not make it
    /// visible again.
    /// </summary>
    [Fact]
    public void APieceThatHasPoppedDoesntComeBackWithALateChange()
    {
        var board = new BoardWorld(1, BoardTestData.Make()).Start();
        var space = board.At(2, 2);
        var piece = space.AssignedPiece!;
        board.Put(space, null, null);
        board.Stage.Board.ReAssignPieceChara([piece], board.Charas[0], null, false);
        Assert.False(piece.IsVisible);
    }

    [Fact]
    public void TheHolesOfASkillCloseSoonAfterItsEnd()
    {
        var play = new SkillRun(new(ESkillType.Erase, "r2 A1 B1 a75", "")).Finish();
        var board = play.Board;
        Assert.True(board.RunUntil(60, () => !play.Skill.IsRunning));
        // 15 ticks are a quarter of a second. A space counts as filled only if it has a piece and
        // that piece isn't void.
        Assert.True(board.RunUntil(15, () => Array.TrueForAll(board.Stage.Board.HexList, static s => s.AssignedPiece is { IsVoid: false })));
    }
}
