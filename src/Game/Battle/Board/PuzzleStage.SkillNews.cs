using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Game.Battle.Skills;

namespace Rokkaku.Game.Battle.Board;

/// <summary>What skills hear of the board while they have asked for it: first the leader's and the partner's, then the passive ones, then the enemy's.</summary>
public sealed partial class PuzzleStage
{
    public void CheckMatchPoolData(ComboData combo, EMatchState state)
    {
        TellSkills((combo, state), static s => s.PoolMatchData, static (s, match) => s.ProcessMatchData(match.combo, match.state));
        BossPortrait.CheckMatchPoolData(combo, state);
    }

    /// <summary>A combo pops.</summary>
    public void CheckComboPoolData(ComboData combo)
    {
        TellSkills(combo, static s => s.PoolComboData, static (s, popping) => s.ProcessComboData(popping));
        BossPortrait.CheckComboPoolData(combo);
    }

    public void CheckTouchPiecePoolData(PieceBase piece, bool isMovablePiece)
    {
        TellSkills((piece, isMovablePiece), static s => s.PoolTouchPieceData, static (s, touch) => s.ProcessTouchPieceData(touch.piece, touch.isMovablePiece));
        BossPortrait.CheckTouchPiecePoolData(piece, isMovablePiece);
    }

    public void CheckNewPiecePoolData(PieceBase piece)
    {
        TellSkills(piece, static s => s.PoolNewPieceData, static (s, made) => s.ProcessNewPieceData(made));
        BossPortrait.CheckNewPiecePoolData(piece);
    }

    public void CheckSkillPoolData(PuzzleSkillBase activated)
    {
        TellSkills(activated, static s => s.PoolSkillActivation, static (s, other) => s.ProcessSkillData(other));
        BossPortrait.CheckSkillPoolData(activated);
    }

    public void ProcOnRushSkills()
    {
        TellSkills(0, static s => s.ProcOnEnterRush, static (s, _) => s.ProcessOnEnterRush());
        BossPortrait.CheckOnEnterRushSkill();
    }

    private void TellSkills<T>(T news, Func<PuzzleSkillBase, bool> wants, Action<PuzzleSkillBase, T> tell)
    {
        for (var i = 0; i < Slots; i++)
            if (GetPlayerSkill(i) is { } skill && wants(skill)) tell(skill, news);
        for (var i = 0; i < PassiveSkillList.Count; i++)
            if (wants(PassiveSkillList[i])) tell(PassiveSkillList[i], news);
    }
}
