using Rokkaku.Game.Battle.Board.Pieces;

namespace Rokkaku.Game.Battle.Board;

/// <summary>The pieces of the row or column that the player has flicked, and the direction.</summary>
public sealed record FlickData(List<PieceBase> List, EDirection Direciton);

public enum EDirection { Down, Left, Right, Up }

/// <summary>The axis to which a flick is limited.</summary>
public enum EDragDir { None, Horizontal, Vertical }
