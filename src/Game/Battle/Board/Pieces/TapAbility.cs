/*
 * Runs what a special piece does when tapped, as coroutines started on its PieceType. ProcTapEff
 * picks one routine by the piece's TapEffectId; the area effects come from AreaBombAbility, the
 * rest are here. The bubble and AllChangeBomb routines collect the pieces concerned and start a
 * second, delayed routine on the TapAbility of each, one PieceEffectInterval apart. That second
 * routine keeps IsPlayingEffect set while it waits, reports the erase and ends in ChangePiece.
 */
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board.Pieces;

/// <summary>What a special piece does when it is tapped.</summary>
internal sealed class TapAbility(PieceType type) : PieceAbility(type)
{
    private const float PieceEffectInterval = 0.075f, ReturnPause = 0.8f;

    /// <summary>For bubbles and <c>AllChangeBomb</c>: seconds from the effect on a piece until the piece changes.</summary>
    private const float bubbleChangeDelay = 0.3f;

    /// <summary>
    /// Creating the routine runs none of its body, so when an effect is already playing it is
    /// dropped without a trace. The hint is hidden in that case too, but not when the piece has no
    /// tap effect.
    /// </summary>
    public void ProcTapEff()
    {
        if (CreateTapRoutine() is not { } routine) return;
        if (!IsPlayingEffect) PieceType.StartRoutine(routine);
        Stage.Hint.HideHint(true);
    }

    /// <summary>
    /// Decides by this piece's own effect id, not by that of the tapped piece: in a mixed cluster
    /// one bubble may change to its TapParamA type while its neighbour passes null to ChangePiece.
    /// </summary>
    public void PlayBubbleBombEffect(float delay)
    {
        if (PieceData?.TapEffectId == EPieceEffectType.BubbleBomb) PieceType.StartRoutine(BurstBubble(delay, false));
        else if (PieceData?.TapEffectId == EPieceEffectType.BubbleChangeBomb) PieceType.StartRoutine(BurstBubble(delay, true));
    }

    public void PlayAllChangeBombEffect(float delay) => PieceType.StartRoutine(PlayAllChangeBomb(delay));

    private IEnumerator<Wait?>? CreateTapRoutine() => PieceData?.TapEffectId switch
    {
        EPieceEffectType.ShapeBomb => PieceType.AreaBombAbility.ProcShapeBomb(null),
        EPieceEffectType.PieceReturn => ProcPieceReturn(),
        EPieceEffectType.BubbleBomb or EPieceEffectType.BubbleChangeBomb => ProcBubbleBomb(),
        EPieceEffectType.EraseBomb => PieceType.AreaBombAbility.ProcEraseBomb(),
        EPieceEffectType.AllChangeBomb => ProcAllChangeBomb(),
        EPieceEffectType.ChainBasedOnCharge => PieceType.AreaBombAbility.ProcChainBasedOnCharge(),
        EPieceEffectType.ShapeBombChange => PieceType.AreaBombAbility.ProcShapeBomb(FindPieceType((int)PieceType.TapParamA)),
        EPieceEffectType.ChargeTapErase => PieceType.AreaBombAbility.ProcChargeTapErase(),
        _ => null,
    };

    /// <summary>
    /// The erase is reported before the pause, while the piece still has its old type; ChangePiece
    /// follows 0.8 seconds later, after the flag is cleared.
    /// </summary>
    private IEnumerator<Wait?> ProcPieceReturn()
    {
        IsPlayingEffect = true;
        PlayActivationEffect(true);
        Stage.Events.ConditionCheckPieceErase(ParentPiece, PieceData);
        yield return Wait.Seconds(ReturnPause);
        IsPlayingEffect = false;
        ChangePiece(null);
    }

    // Bursts the tapped bubble, then one after the other the bubbles of the same character that are connected to it.
    private IEnumerator<Wait?> ProcBubbleBomb()
    {
        if (ParentPiece.AssignedSpace is not { } own) yield break;
        BeginTapEffect();
        var cluster = Stage.Board.GetConnectedSameHexList(own, EPieceCategory.Shabon);
        for (var i = 0; i < cluster.Count; i++) cluster[i].AssignedPiece?.PieceType.TapAbility.PlayBubbleBombEffect(i * PieceEffectInterval);
        // Holds automatic matching back until the last bubble has changed. With 4 bubbles the last
        // starts at 0.225 s and changes at 0.525 s, and the wait is 0.6 s.
        Stage.Matcher.WaitAutoAttack(cluster.Count * PieceEffectInterval + bubbleChangeDelay);
    }

    private IEnumerator<Wait?> BurstBubble(float delay, bool changes)
    {
        // Set before the delay, so that a tap on a bubble still waiting for its turn starts no
        // second routine.
        IsPlayingEffect = true;
        yield return Wait.Seconds(delay);
        Stage.ComboChain.ResetComboTimer(true);
        if (View.HasPieceProcEffect) View.PlayPieceProcEffect(true);
        else View.PieceVisual?.Effects.PlayChangeEffect(1);
        Stage.Events.ConditionCheckPieceErase(ParentPiece, PieceData);
        yield return Wait.Seconds(bubbleChangeDelay);
        IsPlayingEffect = false;
        ChangePiece(changes ? FindPieceType(PieceData!.TapParamA) : null);
    }

    private IEnumerator<Wait?> ProcAllChangeBomb()
    {
        if (ParentPiece.AssignedSpace is not { } own) yield break;
        BeginTapEffect();
        var pieces = new List<PieceBase>();
        Stage.Board.GetPieceList(pieces);
        // Takes the placed pieces that share this piece's data, nearest to the tapped one first,
        // so the change spreads outward from it.
        pieces = [.. pieces.Where(p => p.AssignedSpace is not null && p.PieceTypeData == PieceData)
            .OrderBy(p => Vector2.Distance(p.AssignedSpace!.Position, own.Position))];
        for (var i = 0; i < pieces.Count; i++) pieces[i].PieceType.TapAbility.PlayAllChangeBombEffect(i * PieceEffectInterval);
        Stage.Matcher.WaitAutoAttack(pieces.Count * PieceEffectInterval + bubbleChangeDelay);
    }

    /// <summary>
    /// Differs from BurstBubble in that it plays both effects and has a target type in every case.
    /// </summary>
    private IEnumerator<Wait?> PlayAllChangeBomb(float delay)
    {
        IsPlayingEffect = true;
        yield return Wait.Seconds(delay);
        Stage.ComboChain.ResetComboTimer(true);
        View.PieceVisual?.Effects.PlayChangeEffect(1);
        View.PlayPieceProcEffect(true);
        Stage.Events.ConditionCheckPieceErase(ParentPiece, PieceData);
        yield return Wait.Seconds(bubbleChangeDelay);
        IsPlayingEffect = false;
        ChangePiece(FindPieceType(PieceData!.TapParamA));
    }
}
