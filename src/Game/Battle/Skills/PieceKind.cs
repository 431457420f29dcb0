using Rokkaku.Game.Battle.Board;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>A kind of piece: a character, a piece type, or both. A piece that changes into a kind with neither becomes a random new one.</summary>
/// <param name="First">The kind that a piece gets for a moment before it changes into this one.</param>
internal sealed record PieceKind(PuzzleChara? Chara, PieceTypeData? Type, PieceKind? First = null);
