using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board;

/// <summary>What a new piece may show. Without a character it takes any candidate's, without a type it is a plain piece.</summary>
public sealed class SpawnChara(PuzzleChara? chara, PieceTypeData? type = null)
{
    public readonly PuzzleChara? chara = chara;
    public readonly PieceTypeData? type = type;
}
