using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Pieces;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>Callbacks by which a skill reacts to what happens in the battle. A skill sets only those that it needs.</summary>
public sealed class SkillHooks
{
    /// <summary>
    /// Called for new combos, as after a match or when a bomb erases pieces, but not for most combos that skills erase. During a fever, also
    /// called when a combo grows and, with the state <c>Full</c>, each time the search for groups finds a combo unchanged.
    /// </summary>
    public Action<ComboData, EMatchState>? OnMatch;

    /// <summary>Called when a group begins to pop, but not for most groups that skills erase.</summary>
    public Action<ComboData>? OnComboPopStart;

    /// <summary>Called when any skill starts, whether the player's or the enemy's.</summary>
    public Action<PuzzleSkillBase>? OnAnySkillStart;

    /// <summary>Called whenever the character and type of a piece are set: when it appears, changes or becomes empty.</summary>
    public Action<PieceBase>? OnPieceChanged;

    /// <summary>
    /// Called when the player picks up a piece, and repeatedly while the player touches one that can't be moved. The second value tells whether the
    /// piece can be moved.
    /// </summary>
    public Action<PieceBase, bool>? OnTouch;

    /// <summary>Called after the victory, shortly before a rush. Unlike the other callbacks, it stays set when a use of the skill ends.</summary>
    public Action? OnRush;

    internal void ClearExceptOnRush()
    {
        OnMatch = null;
        OnComboPopStart = null;
        OnAnySkillStart = null;
        OnPieceChanged = null;
        OnTouch = null;
    }
}
