/*
 * Passes events of the battle on to the boss's skills, such as matches, combos, touched or new
 * pieces and entering the rush. Each public method gives TellSkills the news, a test that reads
 * one flag of a skill, and the call to make if the flag is set. TellSkills then walks bossSkills
 * from slot 0, so skills in earlier slots react first.
 */
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Game.Battle.Skills;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>Each skill hears only what it has asked for; the first empty slot ends the list.</summary>
public sealed partial class PuzzleBoss
{
    public void CheckMatchPoolData(ComboData combo, PuzzleStage.EMatchState state) =>
        TellSkills((combo, state), static s => s.PoolMatchData, static (s, match) => s.ProcessMatchData(match.combo, match.state));

    public void CheckComboPoolData(ComboData combo) => TellSkills(combo, static s => s.PoolComboData, static (s, popping) => s.ProcessComboData(popping));

    public void CheckTouchPiecePoolData(PieceBase piece, bool isMovablePiece) =>
        TellSkills((piece, isMovablePiece), static s => s.PoolTouchPieceData, static (s, touch) => s.ProcessTouchPieceData(touch.piece, touch.isMovablePiece));

    public void CheckNewPiecePoolData(PieceBase piece) => TellSkills(piece, static s => s.PoolNewPieceData, static (s, made) => s.ProcessNewPieceData(made));

    public void CheckSkillPoolData(PuzzleSkillBase activated) =>
        TellSkills(activated, static s => s.PoolSkillActivation, static (s, other) => s.ProcessSkillData(other));

    public void CheckOnEnterRushSkill() => TellSkills(0, static s => s.ProcOnEnterRush, static (s, _) => s.ProcessOnEnterRush());

    private void TellSkills<T>(T news, Func<PuzzleSkillBase, bool> wants, Action<PuzzleSkillBase, T> tell)
    {
        for (var i = 0; SkillAt(i) is { } skill; i++)
            if (wants(skill)) tell(skill, news);
    }

    /// <summary>
    /// Before bossSkills is set, the comparison with a null length is false, so the result is null
    /// as it is past the end, and TellSkills stops at once.
    /// </summary>
    private PuzzleSkillBase? SkillAt(int index) => index < bossSkills?.Length ? bossSkills[index] : null;
}
