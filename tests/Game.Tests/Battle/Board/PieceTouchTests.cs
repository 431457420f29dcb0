/*
 * Puts a simulated finger on many points of a piece and checks that a drag or a tap has the same
 * result from each of them. FindFailures walks over the points and returns those where the check
 * fails, so a failed test lists them. Calm goes before every attempt, because the attempt before
 * it has changed the board. The last two tests tap a bomb that has just been made and one that is
 * still falling.
 */
using System.Numerics;
using Rokkaku.Game.Battle.Board;

namespace Rokkaku.Game.Tests.Battle.Board;

/// <summary>A piece must behave in the same way wherever on it the finger comes down.</summary>
public class PieceTouchTests
{
    /// <summary>
    /// The distance between neighbouring places at size 1. Drags and grips are multiplied by the
    /// size, because the whole stage is scaled.
    /// </summary>
    private const int Pitch = 100;

    // The board shrinks in short and wide windows.
    [Theory]
    [InlineData(1)]
    [InlineData(0.75f)]
    public void APieceArrivesOnePlaceFurther(float size)
    {
        var board = MakeBoard(size);
        foreach (var way in HexSpace.NeighbourOffsets)
        {
            // Offsets count upwards and rows downwards, so the vertical part is subtracted: the
            // way (0, 1) leads from row 3 to row 2.
            var (from, to) = (board.At(2, 3), board.At(2 + (int)way.X, 3 - (int)way.Y));
            Assert.Empty(FindFailures(size, grip =>
            {
                Calm(board);
                // Must be read after Calm, which lays out the board anew.
                var piece = from.AssignedPiece;
                board.Drag(from, grip, Pitch * size * way, 6);
                return to.AssignedPiece == piece;
            }));
        }
    }

    // Children press for long, and their fingers may slip.
    [Theory]
    [InlineData(1, 15, 0, 0)]
    [InlineData(0.75f, 15, 0, 0)]
    [InlineData(1, 6, 20, 0)]
    [InlineData(1, 6, 0, -20)]
    [InlineData(0.75f, 15, -15, 0)]
    [InlineData(0.75f, 15, 0, 15)]
    public void ATappedBombGoesOffWhereItLies(float size, int frames, int right, int up)
    {
        var board = MakeBoard(size);
        var place = board.At(2, 3);
        Assert.Empty(FindFailures(size, grip =>
        {
            Calm(board);
            board.Put(place, board.Charas[0], ResourceManager.CharacterDatabase.Enemies.GetPiece(BoardTestData.Bomb));
            board.Drag(place, grip, new Vector2(right, up), frames);
            return place.AssignedPiece is { IsPlayingPieceEffect: true };
        }));
    }

    [Fact]
    public void ABombReactsToTheFirstTap()
    {
        var board = MakeBoard(1);
        // The a from 0,3 takes the place of the d at 3,5 and makes the bottom row six a's, a group
        // large enough to leave a bomb there.
        board.Fill("abcdef", "cdefab", "efabcd", "abcdef", "cdefcb", "aaadaa");
        board.Drag(board.At(0, 3), board.At(3, 5));
        Assert.True(board.RunUntil(200, () => board.At(3, 5).AssignedPiece?.PieceTypeData?.PieceTypeId == BoardTestData.Bomb));
        board.Tap(board.At(3, 5));
        Assert.True(board.At(3, 5).AssignedPiece!.IsPlayingPieceEffect);
    }

    [Fact]
    public void ABombThatIsTappedWhileItFallsGoesOffAndDisplacesNobody()
    {
        var board = MakeBoard(1);
        Calm(board);
        board.Put(board.At(2, 0), board.Charas[0], ResourceManager.CharacterDatabase.Enemies.GetPiece(BoardTestData.Bomb));
        var (bomb, faces) = (board.At(2, 0).AssignedPiece!, board.Stage.Board.HexList.Select(static space => space.AssignedPiece).ToArray());
        // Empties the places below, so that the bomb's column has to fall.
        for (var row = 3; row < 6; row++) board.Put(board.At(2, row), null, null);
        board.Stage.Spawner.StartSpawnMode();
        Assert.True(board.RunUntil(60, () => bomb.Node.WorldPosition.Y < board.At(2, 1).Node.WorldPosition.Y));
        // The finger must meet the bomb where it is drawn now, below its old place, so the way it
        // has fallen becomes the grip.
        var way = bomb.Node.WorldPosition - board.At(2, 0).Node.WorldPosition;
        board.Drag(board.At(2, 0), new Vector2(way.X, way.Y), default, 2);
        Assert.True(bomb.IsPlayingPieceEffect);
        // A piece that was pushed out would have no place any more.
        Assert.All(faces[..3], face => Assert.NotNull(face!.AssignedSpace));
    }

    private static BoardWorld MakeBoard(float size)
    {
        var board = new BoardWorld(1, BoardTestData.Make()).Start();
        board.Stage.Node.LocalScale = new Vector3(size);
        return board;
    }

    /// <summary>Waits until nothing falls, and fills the board so that no two neighbours are alike.</summary>
    private static void Calm(BoardWorld board)
    {
        board.RunUntil(200, () => board.Stage.Spawner.SpawnState == ESpawnState.Wait && !board.Stage.Combos.IsProcessingAttacks);
        board.Fill("abcdef", "cdefab", "efabcd", "abcdef", "cdefab", "efabcd");
    }

    /// <summary>
    /// Tries 81 points, from -40 to 40 in steps of 10 both ways, which stays within half the pitch
    /// of 50. The query is lazy, so the attempts run one by one while Assert.Empty reads it.
    /// </summary>
    private static IEnumerable<Vector2> FindFailures(float size, Func<Vector2, bool> works) =>
        from x in Enumerable.Range(-4, 9) from y in Enumerable.Range(-4, 9) let grip = 10 * size * new Vector2(x, y) where !works(grip) select grip;
}
