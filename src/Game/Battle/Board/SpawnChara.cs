using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board;

/// <summary>The character and type of a new piece. Without a character, one is chosen by chance. Without a type, it is a plain piece.</summary>
public sealed class SpawnChara(PuzzleChara? chara, PieceTypeData? type = null)
{
    public readonly PuzzleChara? chara = chara;
    public readonly PieceTypeData? type = type;
}
