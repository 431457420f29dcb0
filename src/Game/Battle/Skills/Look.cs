using Rokkaku.Game.Battle.Board;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>What a piece turns into: a character's, of a type, or both. With neither it is dealt anew.</summary>
/// <param name="First">Shown for a moment before.</param>
internal sealed record Look(PuzzleChara? Chara, PieceTypeData? Type, Look? First = null);
