using Rokkaku.Game.Battle.Board.Pieces;

namespace Rokkaku.Game.Battle.Board;

/// <summary>The pieces of a lane over which the finger flicked, and which way.</summary>
public sealed record FlickData(List<PieceBase> List, EDirection Direciton);

public enum EDirection { Down, Left, Right, Up }

/// <summary>Holds a flick to one axis.</summary>
public enum EDragDir { None, Horizontal, Vertical }
