using Rokkaku.Game.Battle.Board;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>What a piece turns into: a piece of a character, of a type, or both. With neither, it becomes a random new piece.</summary>
/// <param name="First">What the piece turns into for a moment before that.</param>
internal sealed record PieceKind(PuzzleChara? Chara, PieceTypeData? Type, PieceKind? First = null);
