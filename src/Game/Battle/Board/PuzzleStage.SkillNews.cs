using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Game.Battle.Skills;

namespace Rokkaku.Game.Battle.Board;

/// <summary>What skills hear of the board while they want to: first the leader's and the partner's, then the passive ones, then the enemy's.</summary>
public sealed partial class PuzzleStage
{
    /// <summary>What skills have changed for a while.</summary>
    public StageLoans Loans { get; } = new();

    public void CheckMatchPoolData(ComboData combo, EMatchState state) => TellSkills((combo, state), static (hears, match) => hears.Match?.Invoke(match.combo, match.state));

    /// <summary>A combo pops.</summary>
    public void CheckComboPoolData(ComboData combo) => TellSkills(combo, static (hears, popping) => hears.Combo?.Invoke(popping));

    public void CheckTouchPiecePoolData(PieceBase piece, bool isMovablePiece) =>
        TellSkills((piece, isMovablePiece), static (hears, touch) => hears.Touch?.Invoke(touch.piece, touch.isMovablePiece));

    public void CheckNewPiecePoolData(PieceBase piece) => TellSkills(piece, static (hears, made) => hears.NewPiece?.Invoke(made));

    public void CheckSkillPoolData(PuzzleSkillBase activated) => TellSkills(activated, static (hears, other) => hears.Skill?.Invoke(other));

    public void ProcOnRushSkills() => TellSkills(0, static (hears, _) => hears.Rush?.Invoke());

    private void TellSkills<T>(T news, Action<SkillHooks, T> tell)
    {
        for (var i = 0; i < Slots; i++)
            if (GetPlayerSkill(i) is { } skill) tell(skill.Hooks, news);
        for (var i = 0; i < PassiveSkillList.Count; i++) tell(PassiveSkillList[i].Hooks, news);
        for (var i = 0; BossPortrait.SkillAt(i) is { } skill; i++) tell(skill.Hooks, news);
    }
}
