/*
 * Checks that the row of previews follows the list of ordered extra pieces: it fills in order,
 * moves up when the first order is withdrawn, and empties when the orders are cleared.
 */
using Rokkaku.Game.Battle.Board.Spawning;
using Rokkaku.Platform.Assets;

namespace Rokkaku.Game.Tests.Battle.Board;

public class PieceUIListTests
{
    [Fact]
    public void TheRowShowsWhatSkillsHaveOrderedAndMovesUp()
    {
        var board = new BoardWorld(1, BoardTestData.Make()).Start();
        board.World.Assets.AddSource(AssetSource.FromFolder(Path.Combine(GameFiles.Content, "bundles", "battle", "previews")));
        var slots = new[] { new Node("First"), new Node("Second"), new Node("Third") };
        board.Stage.View.PieceUIList = new Node("Row").Add(new PieceUIList { PieceList = slots });
        var unknown = ResourceManager.CharacterDatabase.Enemies.GetPiece(BoardTestData.Blocker)!;
        unknown.VisualTemplate = "Nothing";
        foreach (var chara in board.Charas.Take(2)) board.Stage.SpawnChooser.AddExtraSpawn(chara, null);
        board.Stage.SpawnChooser.AddExtraSpawn(null, unknown);
        foreach (var chara in board.Charas.Skip(2)) board.Stage.SpawnChooser.AddExtraSpawn(chara, null);
        // The third order is the type with the unknown template, and Single demands that its slot
        // isn't left empty either.
        var shown = slots.Select(s => s.Children.Single()).ToArray();
        board.Stage.SpawnChooser.RemoveExtraSpawn(board.Charas[0], null);
        board.Tick();
        // The same nodes move up one slot, and the third slot gets a new node for the next order.
        Assert.Equal([shown[1], shown[2]], slots.Take(2).Select(s => s.Children.Single()));
        Assert.DoesNotContain(slots[2].Children.Single(), shown);
        board.Stage.SpawnChooser.ClearExtraSpwan();
        board.Tick();
        Assert.All(slots, s => Assert.Empty(s.Children));
    }
}
