using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board.Pieces;

/// <summary>What a special piece does while it lies on the board.</summary>
internal sealed class ConstantAbility(PieceType type) : PieceAbility(type)
{
    private const float RemovalPause = 0.2f, RefillDelay = 0.1f;

    private readonly List<PuzzleChara> workCharaList = [];
    private readonly List<HexSpace> adjacentSpaces = [], countedSpaces = [];

    /// <summary>For a solid block: how many pops beside it have been counted. BreakBlock sets this to the number at which the block breaks.</summary>
    private int neighbourPopCount;

    /// <summary>The space from which a fall is measured. Only set for types that change when they fall.</summary>
    public HexSpace? InitialSpace { get; private set; }

    public void StartConstantEffRoutine()
    {
        switch (PieceData?.ConstantEffectId)
        {
            case EPieceEffectType.Durable: PieceType.StartRoutine(TickDurableEff()); break;
            case EPieceEffectType.DeleteTimer: PieceType.StartRoutine(TickDeleteTimerEff()); break;
            case EPieceEffectType.ChangeTimer: PieceType.StartRoutine(TickChangeTimerEff()); break;
            case EPieceEffectType.MatchNum: PieceType.StartRoutine(TickMatchNumEff()); break;
            case EPieceEffectType.TimeChange: PieceType.StartRoutine(TickTimeChangeEff()); break;
            case EPieceEffectType.FallAndTimeChange: PieceType.StartRoutine(TickFallAndTimeChangeEff()); break;
            case EPieceEffectType.ChargeWithColor: PieceType.StartRoutine(TickChargeWithColorEff()); break;
        }
    }

    /// <summary>Turns the piece into another one when it moves to a lower space, if its type has this ability.</summary>
    public void TickConstantEff()
    {
        if (PieceData is not { ConstantEffectId: EPieceEffectType.FallAndTimeChange }) return;
        var space = ParentPiece.AssignedSpace;
        if (InitialSpace is null && space is { HasPieceReached: true }) InitialSpace = space;
        if (InitialSpace is null || space is null || space == InitialSpace
            || Stage.Skills.IsAnySkillActive || Stage.Combos.IsInComboList(space))
            return;
        if (space.Y > InitialSpace.Y)
        {
            PlayActivationEffect(false);
            ChangePiece(FindPieceType(PieceData.ConstantParamB));
        }
        else InitialSpace = space;
    }

    public void PlayMatchNumEff()
    {
        // Several pieces of a group may call this for the same piece, but its ability runs only once.
        if (!IsPlayingEffect) PieceType.StartRoutine(PlayMatchNum());
    }

    /// <summary>Absorbs a piece that was dropped onto this one. Returns false if this one can't absorb pieces.</summary>
    public bool ProcOnOverridePieceEffect(PieceBase dropped)
    {
        if (PieceData is not { ConstantEffectId: EPieceEffectType.ChargeWithColor }) return false;
        if (dropped.CharaInfo is { } chara && !workCharaList.Contains(chara)) workCharaList.Add(chara);
        PieceType.AreaBombAbility.CurrentCharge = workCharaList.Count * PieceType.ConstantParamA - PieceType.ConstantParamB;
        dropped.AssignedSpace?.SetPiece(null);
        dropped.SetPanel(null, null, true);
        dropped.StartHide();
        return true;
    }

    private Routine WaitBattleTime(float seconds) => PieceType.StartRoutine(Stage.Clock.WaitForGameTime(seconds, null, false));

    /// <summary>Lets a solid block break without waiting for more pops beside it. Called when a skill or a bomb hits the block.</summary>
    public void BreakBlock() => neighbourPopCount = (int)PieceType.ConstantParamA;

    private void RemovePieceFromBoard()
    {
        ParentPiece.SetPanel(null, null, false);
        if (!Stage.Spawner.IsQueuedSpawnDelay) Stage.Spawner.SetSpawnDelay(RefillDelay, false);
    }

    private IEnumerator<Wait?> TickTimeChangeEff()
    {
        yield return WaitBattleTime(PieceType.ConstantParamA);
        IsPlayingEffect = true;
        PlayActivationEffect(true);
        yield return Wait.Seconds(PauseAfterEffect);
        IsPlayingEffect = false;
        ChangePiece(FindPieceType(PieceData!.ConstantParamB));
    }

    private IEnumerator<Wait?> TickChangeTimerEff()
    {
        yield return WaitBattleTime(PieceType.ConstantParamA);
        IsPlayingEffect = true;
        ParentPiece.View.PlayChangeEffect(1);
        yield return Wait.Seconds(PauseAfterEffect);
        IsPlayingEffect = false;
        ChangePiece(null);
    }

    private IEnumerator<Wait?> TickDeleteTimerEff()
    {
        yield return WaitBattleTime(PieceType.ConstantParamA);
        IsPlayingEffect = true;
        View.PieceVisual?.Effects.PlayRemoveEffect();
        yield return Wait.Seconds(RemovalPause);
        IsPlayingEffect = false;
        RemovePieceFromBoard();
    }

    private IEnumerator<Wait?> TickFallAndTimeChangeEff()
    {
        if (ParentPiece.AssignedSpace is { HasPieceReached: true } space) InitialSpace = space;
        yield return WaitBattleTime(PieceType.ConstantParamA);
        IsPlayingEffect = true;
        if (View.HasPieceProcEffect) View.PlayPieceProcEffect(true);
        else View.PieceVisual?.Effects.PlayRemoveEffect();
        yield return Wait.Seconds(RemovalPause);
        IsPlayingEffect = false;
        RemovePieceFromBoard();
    }

    private IEnumerator<Wait?> TickMatchNumEff()
    {
        while (true)
        {
            if (ParentPiece.AssignedSpace is { } own && FindCompleteGroup(own) is { } group)
            {
                foreach (var piece in group) piece.PieceType.ConstantAbility.PlayMatchNumEff();
                yield break;
            }
            yield return null;
        }
    }

    // Returns the connected pieces of the same type, if there are enough of them and all have landed or nearly so.
    private List<PieceBase>? FindCompleteGroup(HexSpace own)
    {
        var spaces = Stage.Board.GetConnectedSameHexList(own, EPieceCategory.None);
        if (spaces.Count < PieceType.ConstantParamA || !spaces.TrueForAll(static s => s.IsPieceNearSpace())) return null;
        return [.. spaces.Select(static s => s.AssignedPiece).OfType<PieceBase>().Distinct()];
    }

    private IEnumerator<Wait?> PlayMatchNum()
    {
        IsPlayingEffect = true;
        View.PieceVisual?.Effects.PlayRemoveEffect();
        Stage.Events.ConditionCheckPieceErase(ParentPiece, PieceData);
        yield return Wait.Seconds(PauseAfterEffect);
        IsPlayingEffect = false;
        PieceType.PlaySound(SoundId.SE_0870_Recovery);
        RemovePieceFromBoard();
    }

    private IEnumerator<Wait?> TickChargeWithColorEff()
    {
        neighbourPopCount = 0;
        PieceType.CheckEndDragOverride = true;
        yield return null;
    }

    // Counts the pops beside this piece, a solid block. Once there are enough, the block breaks and turns into a bomb.
    private IEnumerator<Wait?> TickDurableEff()
    {
        adjacentSpaces.Clear();
        countedSpaces.Clear();
        HexSpace? current = null;
        while (true)
        {
            var space = ParentPiece.AssignedSpace;
            if (space is not null && space.IsPieceNearSpace())
            {
                if (space != current) CollectAdjacentSpaces(current = space);
                UpdateNeighbourPopCount(space);
            }
            if (neighbourPopCount >= PieceType.ConstantParamA) break;
            yield return null;
        }
        IsPlayingEffect = true;
        ParentPiece.View.PlayChangeEffect(1);
        if (View.HasPieceEraseEffect) View.PlayPieceEraseEffect();
        Stage.Events.ConditionCheckPieceErase(ParentPiece, PieceData);
        yield return Wait.Seconds(PauseAfterEffect);
        IsPlayingEffect = false;
        PieceType.PlaySound(SoundId.SE_0870_Recovery);
        ChangePiece(PieceType.StandardBomb);
    }

    private void CollectAdjacentSpaces(HexSpace space)
    {
        adjacentSpaces.Clear();
        foreach (var side in HexSpace.NeighbourOffsets)
            if (Stage.Board.GetSpaceAt(space.Position + side) is { } found) adjacentSpaces.Add(found);
    }

    // Counts the neighbouring spaces that are popping. A space that goes on popping isn't counted again.
    private void UpdateNeighbourPopCount(HexSpace own)
    {
        foreach (var side in adjacentSpaces)
        {
            var isPopping = IsNeighbourPopping(side, own);
            if (isPopping == countedSpaces.Contains(side)) continue;
            if (!isPopping) countedSpaces.Remove(side);
            else
            {
                countedSpaces.Add(side);
                neighbourPopCount++;
            }
        }
    }

    private bool IsNeighbourPopping(HexSpace side, HexSpace own)
    {
        foreach (var combo in Stage.Combos.ComboPool)
            if (combo is { IsDone: false, Pop.IsPulsing: true } && combo.ContainsBlock(side) && !combo.ContainsBlock(own)) return true;
        return false;
    }
}
