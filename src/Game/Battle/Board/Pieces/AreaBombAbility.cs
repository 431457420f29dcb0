using System.Globalization;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board.Pieces;

/// <summary>Bombs that change or erase the pieces of an area, and charged pieces, which pop alone but count as several.</summary>
internal sealed class AreaBombAbility(PieceType type) : PieceAbility(type)
{
    private const int BombCanvasPriorityOffset = 100;
    private const float BombFuseSeconds = 0.7f, MatchDelay = 0.0001f;

    /// <summary>More seconds than a bomb takes to erase its area. They keep the timer of its combo from running out meanwhile.</summary>
    private const float MaxComboFillSeconds = 100;

    private static readonly PieceTypeData FillerPieceType = new();

    private ComboData? bombCombo;

    /// <summary>The piece's charge. Taps or absorbed pieces raise it. Of the absorbed ones, only the first of each character counts.</summary>
    public float CurrentCharge { get; set; }

    private float ShapeOrderInterval => View.VisualData?.ShapeOrderInterval ?? 0.05f;

    /// <summary>Turns pieces in an area into those of the bomb's character, or into the given type.</summary>
    public IEnumerator<Wait?> ProcShapeBomb(PieceTypeData? newType)
    {
        BeginTapEffect();
        View.VisualModel?.PlayOpen();
        View.PieceVisual?.Motion.PlayBurningFuse();
        Stage.Damage.AddBombPopCount();
        Stage.Events.ConditionCheckPieceErase(ParentPiece, PieceData);
        yield return null;
        ParentPiece.PictureLayout.SetCanvasPriority(ParentPiece.BaseCanvasPriority + BombCanvasPriorityOffset);
        yield return Wait.Seconds(BombFuseSeconds);
        if (ParentPiece.AssignedSpace is { } centre)
        {
            PieceType.PlaySound(SoundId.SE_0890_PieceAppear);
            Stage.View.PlayShakeWeak();
            var owner = LastValidChara;
            var area = Stage.ShapeFinder.GetBestShapeList(centre, PieceType.TapShape, false, true, owner, FillerPieceType);
            area.RemoveAll(s => s.AssignedPiece is { } piece && !CanConvert(piece));
            foreach (var space in area) ConvertPieceInArea(space, owner, newType);
            foreach (var combo in FindFeverCombos(area)) combo.LargePieceMaker.MergeVisualPieces();
            if (!Stage.Skills.IsAnySkillActive) Stage.Matcher.RegisterComboDelay(MatchDelay);
            ConvertPieceInArea(ParentPiece, owner, newType);
        }
        ParentPiece.PictureLayout.SetCanvasPriority(ParentPiece.BaseCanvasPriority);
        IsPlayingEffect = false;
    }

    private bool CanConvert(PieceBase piece)
    {
        if (piece == ParentPiece) return true;
        if (!piece.PieceType.DeletableByBomb || piece.IsPlayingPieceEffect) return false;
        return Stage.Fever.IsFollowUpTime || Stage.Combos.GetAssignedCombo(piece.AssignedSpace!) is null or { IsSpecialChange: true };
    }

    private void ConvertPieceInArea(HexSpace space, PuzzleChara? owner, PieceTypeData? newType)
    {
        if (space.AssignedPiece is null && Stage.Spawner.GetFreePiece() is { } fresh) space.SetPiece(fresh, true, true);
        if (space.AssignedPiece is not { } piece) return;
        // Dissolves the fever's combo on this space. But if a skill is collecting the player's matches in this combo, the pieces that the bomb
        // changes stay in it.
        if (Stage.Combos.GetAssignedFollowUpCombo(space) is { IsDone: false, IsSpecialUse: false } combo) combo.CancelCombo();
        if (piece != ParentPiece) ConvertPieceInArea(piece, owner, newType);
    }

    private static void ConvertPieceInArea(PieceBase piece, PuzzleChara? owner, PieceTypeData? newType)
    {
        piece.SetPanel(owner, newType, false);
        piece.StartShow();
        piece.View.PieceVisual?.Effects.PlayChangeEffect(1);
        piece.SetToBombNullifier(true);
    }

    public IEnumerator<Wait?> ProcEraseBomb()
    {
        BeginTapEffect();
        for (var steps = EraseArea(true); steps.MoveNext();) yield return steps.Current;
    }

    /// <summary>Counts a tap. When the piece has been tapped often enough, it erases an area.</summary>
    public IEnumerator<Wait?> ProcChargeTapErase()
    {
        Stage.ComboChain.ResetComboTimer(true);
        PieceType.PlaySound(SoundId.SE_0860_Bomb);
        CurrentCharge++;
        View.VisualModel?.PlayAnim("State" + CurrentCharge.ToString(CultureInfo.InvariantCulture));
        if (CurrentCharge < PieceType.TapParamA) yield break;
        Stage.ComboChain.ResetComboTimer(true);
        IsPlayingEffect = true;
        for (var steps = EraseArea(false); steps.MoveNext();) yield return steps.Current;
    }

    /// <summary>Pops only this piece. For damage and coins it counts as several: as many pieces as its charge, but at least two.</summary>
    public IEnumerator<Wait?> ProcChainBasedOnCharge()
    {
        BeginTapEffect();
        var bonus = Math.Max(1, (int)MathF.Ceiling(CurrentCharge) - 1);
        var combo = ReserveCombo();
        combo.SetSkillCombo(true);
        combo.AddToBlockList(ParentPiece.AssignedSpace);
        combo.DamageCalculator.AddBonusScoreCount(bonus);
        combo.DamageCalculator.AddBonusCoinCount(bonus);
        combo.Pop.SetPulseTimer(MaxComboFillSeconds);
        PopFilledCombo(combo, PieceType.TapParamB);
        IsPlayingEffect = false;
        yield break;
    }

    /// <summary>Makes one combo of pieces in an area, and erases them in waves.</summary>
    private IEnumerator<Wait?> EraseArea(bool cancelsFirst)
    {
        ParentPiece.PictureLayout.SetCanvasPriority(ParentPiece.BaseCanvasPriority + BombCanvasPriorityOffset);
        var combo = ReserveCombo();
        PieceType.PlaySound(SoundId.SE_0890_PieceAppear);
        View.PlayPieceProcEffect(true);
        var area = Stage.ShapeFinder.GetBestShapeList(ParentPiece.AssignedSpace, PieceType.TapShape, true, false, null, null);
        area.RemoveAll(s => s.AssignedPiece is not { } piece || !CanErase(piece));
        area = [.. area.OrderBy(static s => s.AssignedPiece!.ShapeOrder)];
        var grown = FindFeverCombos(area);
        if (cancelsFirst) CancelFeverCombos(grown);
        combo.SetSkillCombo(true);
        combo.AddToBlockList(area);
        combo.Pop.SetPulseTimer(ShapeOrderInterval * area.Count + MaxComboFillSeconds);
        var (effect, interval, wave) = (View.VisualData?.EraseEffect, ShapeOrderInterval, -1);
        foreach (var space in area)
        {
            if (space.AssignedPiece is not { } piece) continue;
            if (wave >= 0 && piece.ShapeOrder != wave) yield return Wait.Seconds(interval);
            wave = piece.ShapeOrder;
            ErasePiece(piece, effect);
        }
        IsPlayingEffect = false;
        if (!cancelsFirst) CancelFeverCombos(grown);
        PopFilledCombo(combo, PieceType.TapParamB);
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

    // Reserves a combo for the pieces that this ability pops. LetComboPop releases it.
    private ComboData ReserveCombo()
    {
        var combo = Stage.Combos.GetAvailableComboData();
        combo.Reset();
        combo.SetSpecialErase(true);
        return bombCombo = combo;
    }

    // Releases the combo, so that it can pop. Also called when the piece gets another type: if the bomb was still erasing its area, the combo then
    // pops without the bomb's multiplier.
    public void LetComboPop()
    {
        bombCombo?.SetSpecialErase(false);
        bombCombo = null;
    }

    private void PopFilledCombo(ComboData combo, float multiplier)
    {
        combo.SetSkillChara(LastValidChara);
        combo.DamageCalculator.SetSkillMultiplier(multiplier);
        Stage.Matcher.RegisterCombo(combo, false);
        LetComboPop();
        Stage.Combos.CheckPulseStart();
    }
}
