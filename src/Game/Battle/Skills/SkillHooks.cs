using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Pieces;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>What a skill answers. Its kind sets a function while it wants to hear of something.</summary>
public sealed class SkillHooks
{
    /// <summary>A group was found, or joined one that waits for the end of the fever.</summary>
    public Action<ComboData, EMatchState>? Match;

    /// <summary>A combo begins to pop.</summary>
    public Action<ComboData>? Combo;

    /// <summary>A skill of anybody starts.</summary>
    public Action<PuzzleSkillBase>? Skill;

    /// <summary>A piece got a new look.</summary>
    public Action<PieceBase>? NewPiece;

    /// <summary>A piece was touched, which may be moved or not.</summary>
    public Action<PieceBase, bool>? Touch;

    /// <summary>The rush begins. Unlike the others it stays when the skill is over.</summary>
    public Action? Rush;

    internal void Clear()
    {
        Match = null;
        Combo = null;
        Skill = null;
        NewPiece = null;
        Touch = null;
    }
}
