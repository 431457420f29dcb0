using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Game.Battle.Skills;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>Each skill hears only what it has asked for; the first empty slot ends the list.</summary>
public sealed partial class PuzzleBoss
{
    public void CheckMatchPoolData(ComboData combo, PuzzleStage.EMatchState state)
    {
        for (var i = 0; SkillAt(i) is { } skill; i++)
            if (skill.PoolMatchData) skill.ProcessMatchData(combo, state);
    }

    public void CheckComboPoolData(ComboData combo)
    {
        for (var i = 0; SkillAt(i) is { } skill; i++)
            if (skill.PoolComboData) skill.ProcessComboData(combo);
    }

    public void CheckTouchPiecePoolData(PieceBase piece, bool isMovablePiece)
    {
        for (var i = 0; SkillAt(i) is { } skill; i++)
            if (skill.PoolTouchPieceData) skill.ProcessTouchPieceData(piece, isMovablePiece);
    }

    public void CheckNewPiecePoolData(PieceBase piece)
    {
        for (var i = 0; SkillAt(i) is { } skill; i++)
            if (skill.PoolNewPieceData) skill.ProcessNewPieceData(piece);
    }

    public void CheckSkillPoolData(PuzzleSkillBase activated)
    {
        for (var i = 0; SkillAt(i) is { } skill; i++)
            if (skill.PoolSkillActivation) skill.ProcessSkillData(activated);
    }

    public void CheckOnEnterRushSkill()
    {
        for (var i = 0; SkillAt(i) is { } skill; i++)
            if (skill.ProcOnEnterRush) skill.ProcessOnEnterRush();
    }

    private PuzzleSkillBase? SkillAt(int index) => index < bossSkills?.Length ? bossSkills[index] : null;
}
