using System.Globalization;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board.Pieces;

/// <summary>Bombs that change or erase the pieces of an area.</summary>
internal sealed class AreaBombAbility(PieceType type) : PieceAbility(type)
{
    private const int BombCanvasPriority = 100;
    private const float BombFuse = 0.7f, MatchSoon = 0.0001f;

    /// <summary>Seconds that keep a combo from popping while it is being filled. Filling never takes as long.</summary>
    private const float PopDelayWhileFilling = 100;

    private static readonly PieceTypeData PlainPieceType = new();

    private ComboData? reservedCombo;

    /// <summary>How much the piece has absorbed, or how often it was tapped.</summary>
    public float Charge { get; set; }

    private float ShapeOrderInterval => Look.VisualData?.ShapeOrderInterval ?? 0.05f;

    /// <summary>Turns the pieces of an area into those of the bomb's character, or into the given type.</summary>
    public IEnumerator<Wait?> ProcShapeBomb(PieceTypeData? paint)
    {
        BeginTap();
        Look.VisualModel?.PlayOpen();
        Look.PieceVisual?.Motion.PlayFuse();
        Stage.Damage.AddBombPopCount();
        Stage.Events.ConditionCheckPieceErase(ParentPiece, PieceData);
        yield return null;
        ParentPiece.Layout.SetCanvasPriority(ParentPiece.BaseCanvasPriority + BombCanvasPriority);
        yield return Wait.Seconds(BombFuse);
        if (ParentPiece.AssignedSpace is { } centre)
        {
            Type.PlaySound(SoundId.SE_0890_PieceAppear);
            Stage.View.PlayShakeWeak();
            var owner = LastValidChara;
            var area = Stage.Shapes.GetBestShapeList(centre, Type.TapShape, false, true, owner, PlainPieceType);
            area.RemoveAll(s => s.AssignedPiece is { } piece && !CanPaint(piece));
            foreach (var space in area) Paint(space, owner, paint);
            if (!Stage.Skills.IsAnySkillActive) Stage.Matcher.RegisterComboDelay(MatchSoon);
            Paint(ParentPiece, owner, paint);
        }
        ParentPiece.Layout.SetCanvasPriority(ParentPiece.BaseCanvasPriority);
        IsPlayingEffect = false;
    }

    private bool CanPaint(PieceBase piece)
    {
        if (piece == ParentPiece) return true;
        if (!piece.PieceType.DeletableByBomb || piece.IsPlayingPieceEffect) return false;
        return Stage.Fever.IsFollowUpTime || Stage.Combos.GetAssignedCombo(piece.AssignedSpace!) is null or { IsSpecialChange: true };
    }

    private void Paint(HexSpace space, PuzzleChara? owner, PieceTypeData? paint)
    {
        if (space.AssignedPiece is null && Stage.Spawner.GetFreePiece() is { } fresh) space.SetPiece(fresh, true, true);
        if (space.AssignedPiece is not { } piece) return;
        if (Stage.Combos.GetAssignedFollowUpCombo(space) is { IsDone: false, IsSpecialErase: false } combo) combo.CancelCombo();
        if (piece != ParentPiece) Paint(piece, owner, paint);
    }

    private static void Paint(PieceBase piece, PuzzleChara? owner, PieceTypeData? paint)
    {
        piece.SetPanel(owner, paint, false);
        piece.StartShow();
        piece.Look.PieceVisual?.Effects.PlayChangeEffect(1);
        piece.SetToBombNullifier(true);
    }

    public IEnumerator<Wait?> ProcEraseBomb()
    {
        BeginTap();
        for (var steps = EraseArea(true); steps.MoveNext();) yield return steps.Current;
    }

    /// <summary>Counts a tap. When the piece has been tapped often enough, it erases an area.</summary>
    public IEnumerator<Wait?> ProcChargeTapErase()
    {
        Stage.ComboChain.ResetComboTimer(true);
        Type.PlaySound(SoundId.SE_0860_Bomb);
        Charge++;
        Look.VisualModel?.PlayAnim("State" + Charge.ToString(CultureInfo.InvariantCulture));
        if (Charge < Type.TapParamA) yield break;
        Stage.ComboChain.ResetComboTimer(true);
        IsPlayingEffect = true;
        for (var steps = EraseArea(false); steps.MoveNext();) yield return steps.Current;
    }

    /// <summary>Pops this piece alone, but lets it count as several pieces, depending on its charge.</summary>
    public IEnumerator<Wait?> ProcChainBasedOnCharge()
    {
        BeginTap();
        var bonus = Math.Max(1, (int)MathF.Ceiling(Charge) - 1);
        var combo = ReserveCombo();
        combo.SetSkillCombo(true);
        combo.AddToBlockList(ParentPiece.AssignedSpace);
        combo.Score.AddBonusScoreCount(bonus);
        combo.Score.AddBonusCoinCount(bonus);
        combo.Pop.SetPulseTimer(PopDelayWhileFilling);
        RegisterFilledCombo(combo, Type.TapParamB);
        IsPlayingEffect = false;
        yield break;
    }

    /// <summary>Makes one combo of the pieces in an area, and erases them in waves.</summary>
    private IEnumerator<Wait?> EraseArea(bool cancelsFirst)
    {
        ParentPiece.Layout.SetCanvasPriority(ParentPiece.BaseCanvasPriority + BombCanvasPriority);
        var combo = ReserveCombo();
        Type.PlaySound(SoundId.SE_0890_PieceAppear);
        Look.PlayPieceProcEffect(true);
        var area = Stage.Shapes.GetBestShapeList(ParentPiece.AssignedSpace, Type.TapShape, true, false, null, null);
        area.RemoveAll(s => s.AssignedPiece is not { } piece || !CanErase(piece));
        area = [.. area.OrderBy(static s => s.AssignedPiece!.ShapeOrder)];
        var grown = FindFeverCombos(area);
        if (cancelsFirst) CancelFeverCombos(grown);
        combo.SetSkillCombo(true);
        combo.AddToBlockList(area);
        combo.Pop.SetPulseTimer(ShapeOrderInterval * area.Count + PopDelayWhileFilling);
        var (effect, interval, wave) = (Look.VisualData?.EraseEffect, ShapeOrderInterval, -1);
        foreach (var space in area)
        {
            if (space.AssignedPiece is not { } piece) continue;
            if (wave >= 0 && piece.ShapeOrder != wave) yield return Wait.Seconds(interval);
            wave = piece.ShapeOrder;
            ErasePiece(piece, effect);
        }
        IsPlayingEffect = false;
        if (!cancelsFirst) CancelFeverCombos(grown);
        RegisterFilledCombo(combo, Type.TapParamB);
    }

    private bool CanErase(PieceBase piece)
    {
        if (piece == ParentPiece) return true;
        if (!piece.PieceType.DeletableByBomb || piece.IsPlayingPieceEffect) return false;
        return Stage.Combos.GetAssignedCombo(piece.AssignedSpace!) is not { } combo || (Stage.Fever.IsFollowUpTime && !combo.IsSpecialUse);
    }

    private static void ErasePiece(PieceBase piece, Platform.Templates.Template? effect)
    {
        piece.Pop.SetSkillEraseTemplate(effect);
        piece.Pop.PlaySkillEraseEffect();
        piece.SetToBombNullifier(true);
        piece.Pop.SetIgnoreEraseEffect(true);
        piece.StartHide();
    }

    private List<ComboData> FindFeverCombos(List<HexSpace> area) =>
        [.. area.Select(Stage.Combos.GetAssignedFollowUpCombo).OfType<ComboData>().Where(static c => !c.IsDone).Distinct()];

    private static void CancelFeverCombos(List<ComboData> combos)
    {
        foreach (var combo in combos)
            if (combo is { IsSpecialUse: false, IsDone: false, IsFollowUpCombo: true }) combo.CancelCombo();
    }

    // Reserves a combo record, so that nothing else uses it while it is being filled.
    private ComboData ReserveCombo()
    {
        var combo = Stage.Combos.GetAvailableComboData();
        combo.Reset();
        combo.SetSpecialErase(true);
        return reservedCombo = combo;
    }

    // Releases the combo, so that it can pop. If the bomb becomes another piece too early, the combo pops with what it has.
    public void ReleaseCombo()
    {
        reservedCombo?.SetSpecialErase(false);
        reservedCombo = null;
    }

    private void RegisterFilledCombo(ComboData combo, float multiplier)
    {
        combo.SetSkillChara(LastValidChara);
        combo.Score.SetSkillMultiplier(multiplier);
        Stage.Matcher.RegisterCombo(combo, false);
        ReleaseCombo();
        Stage.Combos.CheckPulseStart();
    }
}
