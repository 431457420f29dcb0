using System.Globalization;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board.Pieces;

/// <summary>What a special piece does when its group is found, and when it is about to pop.</summary>
internal sealed class MatchAbility(PieceType type) : PieceAbility(type)
{
    private const float DelayPerPiece = 0.12f;

    /// <summary>Rises whenever the piece is about to pop, but only for types that can survive that.</summary>
    private int survivedPopCount;

    /// <summary>Starts the piece's ability. Called when its combo begins to pop, and when a skill or a bomb is about to pop the piece.</summary>
    public void ProcMatchEff(ComboData? combo)
    {
        switch (PieceData?.MatchEffectId)
        {
            case EPieceEffectType.ScoreBoost: ProcScoreBoost(combo, PieceType.MatchParamB); break;
            case EPieceEffectType.ScoreBoostSplit: ProcScoreBoost(combo, PieceType.MatchParamA); break;
            case EPieceEffectType.ChangeNormalPiece: ChangeToPlainPiece(); break;
            case EPieceEffectType.DurableOnMatch: ProcDurableOnMatch(combo); break;
        }
    }

    /// <summary>Starts the piece's ability before a skill or a bomb pops the piece. Returns whether it survives without changing its type.</summary>
    public bool ProcOnSkillEffect()
    {
        if (PieceData is null) return false;
        if (PieceType.HasTransfrom)
        {
            PieceType.ConstantAbility.BreakBlock();
            return false;
        }
        var endures = PieceData.MatchEffectId == EPieceEffectType.DurableOnMatch;
        ProcMatchEff(ParentPiece.AssignedSpace is { } space ? Stage.Combos.GetAssignedCombo(space) : null);
        return endures && PieceType.MatchParamA > survivedPopCount;
    }

    /// <summary>Starts the piece's ability if it is one that acts before the combo pops.</summary>
    /// <param name="index">The piece's number in the combo. Pieces with <c>ChangeOnPreMatch</c> change one after the other, in this order.</param>
    public void ProcPreMatchEff(ComboData combo, int index)
    {
        if (PieceData?.PreMatchEffectId == EPieceEffectType.ChangeOnPreMatch) PieceType.StartRoutine(ProcChangeOnPreMatch(combo, index));
        else if (PieceData?.PreMatchEffectId == EPieceEffectType.ChangeKeepOnPreMatch) PieceType.StartRoutine(ProcChangeKeepOnPreMatch(combo));
    }

    private void ProcScoreBoost(ComboData? combo, float bonus)
    {
        if (!Stage.Rules.RuleDisablePowerUp)
        {
            combo?.DamageCalculator.AddBonusScoreCount((int)bonus);
            Stage.Gauges.AddAllSkillGauge(LastValidChara, PieceType.MatchParamB);
        }
        ChangeToPlainPiece();
    }

    private void ChangeToPlainPiece()
    {
        Stage.Events.ConditionCheckPieceErase(ParentPiece, PieceData);
        ChangePiece(null);
    }

    private void ProcDurableOnMatch(ComboData? combo)
    {
        survivedPopCount++;
        var left = PieceType.MatchParamA - survivedPopCount;
        if (left <= 0) return;
        ParentPiece.Pop.Cancel();
        ParentPiece.Pop.SetSkillEraseTemplate(null);
        View.PlayPieceProcEffect(true);
        combo?.RemovePieceFromCombo(ParentPiece);
        View.VisualModel?.PlayAnim("State" + left.ToString(CultureInfo.InvariantCulture));
    }

    private IEnumerator<Wait?> ProcChangeOnPreMatch(ComboData combo, int index)
    {
        IsPlayingEffect = true;
        Stage.Events.ConditionCheckPieceErase(ParentPiece, PieceData);
        Stage.Damage.AddPopCount(1, PieceType.Chara, PieceData);
        combo.RemovePieceFromCombo(ParentPiece);
        yield return Wait.Seconds(index * DelayPerPiece);
        View.PlayPieceProcEffect(true);
        ChangePiece(FindPieceType(PieceData!.PreMatchParamA));
        IsPlayingEffect = false;
    }

    private IEnumerator<Wait?> ProcChangeKeepOnPreMatch(ComboData combo)
    {
        IsPlayingEffect = true;
        Stage.Events.ConditionCheckPieceErase(ParentPiece, PieceData);
        Stage.Damage.AddPopCount(1, null, PieceData);
        View.PlayPieceProcEffect(true);
        ChangePiece(FindPieceType(PieceData!.PreMatchParamA));
        if (combo.IsFollowUpCombo) ParentPiece.SetToFollowUpCombo(true);
        IsPlayingEffect = false;
        yield return null;
    }
}
