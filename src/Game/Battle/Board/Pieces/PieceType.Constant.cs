/*
 * Runs the lasting effects of special pieces: timers that change or remove a piece, a change after
 * a fall, groups that vanish when large enough, and a piece that collects characters.
 * StartConstantEffRoutine picks a routine by ConstantEffectId; a FallAndTimeChange piece also
 * needs TickConstantEff every frame. The timed routines hold IsPlayingEffect while the effect
 * shows, which makes CanMatchWith false, and then finish through Become or Vanish, which both go
 * to ParentPiece.SetPanel. ConstantParamA is the stored number divided by 100, whereas
 * PieceData.ConstantParamB is the stored number itself and serves as a piece id.
 */
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.MasterData;
using Rokkaku.Platform.Objects;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board.Pieces;

/// <summary>What a special piece does all the time that it lies on the board.</summary>
public sealed partial class PieceType
{
    private const float ChangePause = 0.1f, VanishPause = 0.2f, RefillDelay = 0.1f;

    /// <summary>Where a piece that changes by falling came to rest first.</summary>
    public HexSpace? InitialSpace { get; private set; }

    /// <summary>What large groups leave.</summary>
    internal static int StandardBombId => ResourceManager.GlobalDatabase.GetGlobalSettings().StandardBombPieceId;
    internal static PieceTypeData? StandardBomb => GetPiece(StandardBombId);

    /// <summary>
    /// A plain piece has null PieceData and matches no case. ReqTotemSize has no routine either,
    /// because CheckReqTotemSizeEffect answers for it on request.
    /// </summary>
    public void StartConstantEffRoutine()
    {
        switch (PieceData?.ConstantEffectId)
        {
            case EPieceEffectType.Durable: StartRoutine(TickDurableEff()); break;
            case EPieceEffectType.DeleteTimer: StartRoutine(TickDeleteTimerEff()); break;
            case EPieceEffectType.ChangeTimer: StartRoutine(TickChangeTimerEff()); break;
            case EPieceEffectType.MatchNum: StartRoutine(TickMatchNumEff()); break;
            case EPieceEffectType.TimeChange: StartRoutine(TickTimeChangeEff()); break;
            case EPieceEffectType.FallAndTimeChange: StartRoutine(TickFallAndTimeChangeEff()); break;
            case EPieceEffectType.ChargeWithColor: StartRoutine(TickChargeWithColorEff()); break;
        }
    }

    /// <summary>Every frame: a piece that changes by falling looks whether it has.</summary>
    public void TickConstantEff()
    {
        if (PieceData is not { ConstantEffectId: EPieceEffectType.FallAndTimeChange }) return;
        var space = ParentPiece.AssignedSpace;
        if (InitialSpace is null && space is { HasPieceReached: true }) InitialSpace = space;
        // While a skill runs or the space is in a combo, InitialSpace stays as it is, so a fall
        // during that time is still noticed afterwards.
        if (InitialSpace is null || space is null || space == InitialSpace || Stage.Skills.IsAnySkillActive || Stage.Combos.IsInComboList(space)) return;
        // Y grows downwards: from Y 3 to Y 5 is a fall and changes the piece. A move sideways or
        // up only makes the new space the starting point.
        if (space.Y > InitialSpace.Y)
        {
            PlayProcEffectOrChange(false);
            Become(GetPiece(PieceData.ConstantParamB));
        }
        else InitialSpace = space;
    }

    public void PlayMatchNumEff()
    {
        // Every piece of the group may find it.
        if (!IsPlayingEffect) StartRoutine(PlayMatchNum());
    }

    /// <summary>A charge piece takes in what is dropped on it.</summary>
    public bool ProcOnOverridePieceEffect(PieceBase dropped)
    {
        if (PieceData is not { ConstantEffectId: EPieceEffectType.ChargeWithColor }) return false;
        if (dropped.CharaInfo is { } chara && !workCharaList.Contains(chara)) workCharaList.Add(chara);
        // With stored values of 100 and 200, three different characters give 3 * 1 - 2 = 1. A
        // character that is already in the list adds nothing, but its piece is still used up.
        chargeCount = workCharaList.Count * ConstantParamA - ConstantParamB;
        dropped.AssignedSpace?.SetPiece(null);
        dropped.SetPanel(null, null, true);
        dropped.StartHide();
        return true;
    }

    /// <summary>1: the square is there. -1: it is not, and the piece's space was taken out of the list. 0: not asked.</summary>
    public int CheckReqTotemSizeEffect(List<HexSpace> spaces, ComboData combo)
    {
        if (!IsReqTotemSize || ParentPiece.AssignedSpace is not { } own || !spaces.Contains(own)) return 0;
        var size = GetReqTotemSize;
        reqTotemSizeSqr = size * size;
        // A stored 300 means size 3, so fewer than 9 spaces fail without a search for the square.
        if (spaces.Count >= reqTotemSizeSqr && combo.GetMaxSizeFromList(spaces, size) >= size) return 1;
        // This changes the caller's own list, so the caller must not be enumerating it.
        spaces.Remove(own);
        return -1;
    }

    private static PieceTypeData? GetPiece(int id) => ResourceManager.CharacterDatabase.GetPiece(id);

    /// <summary>
    /// Uses LastValidChara because Chara is null while a type without colour is set. A null type
    /// leaves a plain piece of that character.
    /// </summary>
    private void Become(PieceTypeData? type) => ParentPiece.SetPanel(LastValidChara, type, false);

    private Routine WaitBattleTime(float seconds) => StartRoutine(Stage.Clock.WaitForGameTime(seconds, null, false));

    private void PlayProcEffectOrChange(bool lockPos)
    {
        if (HasPieceProcEffect) PlayPieceProcEffect(lockPos);
        else ParentPiece.PlayChangeEffect(1);
    }

    private void Vanish()
    {
        ParentPiece.SetPanel(null, null, false);
        // A delay that is already queued is kept, not replaced by this short one.
        if (!Stage.Spawner.IsQueuedSpawnDelay) Stage.Spawner.SetSpawnDelay(RefillDelay, false);
    }

    private IEnumerator<Wait?> TickTimeChangeEff()
    {
        yield return WaitBattleTime(ConstantParamA);
        IsPlayingEffect = true;
        PlayProcEffectOrChange(true);
        yield return Wait.Seconds(ChangePause);
        IsPlayingEffect = false;
        // Become comes last because setting a type runs ReplaceType, which stops the old type's
        // routines.
        Become(GetPiece(PieceData!.ConstantParamB));
    }

    private IEnumerator<Wait?> TickChangeTimerEff()
    {
        yield return WaitBattleTime(ConstantParamA);
        IsPlayingEffect = true;
        ParentPiece.PlayChangeEffect(1);
        yield return Wait.Seconds(ChangePause);
        IsPlayingEffect = false;
        Become(null);
    }

    private IEnumerator<Wait?> TickDeleteTimerEff()
    {
        yield return WaitBattleTime(ConstantParamA);
        IsPlayingEffect = true;
        PieceVisual?.PlayRemoveEffect();
        yield return Wait.Seconds(VanishPause);
        IsPlayingEffect = false;
        Vanish();
    }

    private IEnumerator<Wait?> TickFallAndTimeChangeEff()
    {
        // A piece that already rests gets its starting point at once; TickConstantEff compares
        // later spaces with it. If the piece falls before the time is up it changes, otherwise it
        // vanishes here.
        if (ParentPiece.AssignedSpace is { HasPieceReached: true } space) InitialSpace = space;
        yield return WaitBattleTime(ConstantParamA);
        IsPlayingEffect = true;
        if (HasPieceProcEffect) PlayPieceProcEffect(true);
        else PieceVisual?.PlayRemoveEffect();
        yield return Wait.Seconds(VanishPause);
        IsPlayingEffect = false;
        Vanish();
    }

    private IEnumerator<Wait?> TickMatchNumEff()
    {
        while (true)
        {
            if (ParentPiece.AssignedSpace is { } own && FindFullGroup(own) is { } group)
            {
                // The group includes this piece, so its own effect starts here too and the search
                // can end.
                foreach (var piece in group) piece.PieceType.PlayMatchNumEff();
                yield break;
            }
            yield return null;
        }
    }

    // All of it must have landed.
    private List<PieceBase>? FindFullGroup(HexSpace own)
    {
        var spaces = Stage.Board.GetConnectedSameHexList(own, EPieceCategory.None);
        // A stored 400 asks for 4 connected spaces; with 3, or with one piece still on its way,
        // the search goes on next frame.
        if (spaces.Count < ConstantParamA || !spaces.TrueForAll(static s => s.IsPieceNearSpace())) return null;
        // Distinct keeps a piece that fills several spaces from being listed more than once.
        return [.. spaces.Select(static s => s.AssignedPiece).OfType<PieceBase>().Distinct()];
    }

    private IEnumerator<Wait?> PlayMatchNum()
    {
        IsPlayingEffect = true;
        PieceVisual?.PlayRemoveEffect();
        // Reported before Vanish, while PieceData still holds the type that is being erased.
        Stage.News.ConditionCheckPieceErase(ParentPiece, PieceData);
        yield return Wait.Seconds(ChangePause);
        IsPlayingEffect = false;
        PlaySound(SoundId.SE_0870_Recovery);
        Vanish();
    }

    private IEnumerator<Wait?> TickChargeWithColorEff()
    {
        // Only prepares the piece. The charging itself happens in ProcOnOverridePieceEffect, and
        // ReplaceType clears the flag again.
        workParamA = 0;
        CheckEndDragOverride = true;
        yield return null;
    }
}
