using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board.Spawning;

/// <summary>The character and type of a new piece. Without a type, it is the character's plain piece.</summary>
public sealed class SpawnChara(PuzzleChara? chara, PieceTypeData? type = null)
{
    public readonly PuzzleChara? chara = chara;
    public readonly PieceTypeData? type = type;
}
