using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Game.Battle.Board.Spawning;
using Rokkaku.Rules.Battle;
using static Rokkaku.Rules.Battle.ESkillType;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>Skills that stop battle time and let the player pop whole groups by tapping them.</summary>
internal sealed class TapToPopSkills(PuzzleSkillBase skill) : TimeStopSkillBase(skill)
{
    private const float PopDelayAfterTap = 0.01f, EarnedAreaEffectInterval = 0.3f;

    private float earnedAreaProgress;

    /// <summary>The number of areas that the skill changes at its end. It grows with <see cref="earnedAreaProgress"/>.</summary>
    private int earnedAreaCount;

    /// <summary>The number of popped pieces that count towards the next special piece.</summary>
    private int popCountSinceSpecial;
    private IDisposable? characterHiding;

    protected override IEnumerator<Wait?>? CreateRoutine(ESkillType kind) => kind switch
    {
        Stop_Time_TapToMatch => RunTimeStop(() => EnableTapToPop(static _ => true, ParamC, ParamC), null, HideMoveHint),
        Stop_Time_TapToMatch_Erase => RunTimeStop(
            () => EnableTapToPop(BelongsToOtherCharacter, ParamC, ParamC, hidesCharacters: true),
            () => RunActionAsStep(() => characterHiding?.Dispose()),
            HideMoveHint, () => PopLargestGroupAtEnd(false)),
        Stop_Time_TapToMatch_Erase_Change => RunTimeStop(
            () => EnableTapToPop(BelongsToOtherCharacter, ParamD, ParamC, EarnAreasToConvert),
            () => ConvertAreas(earnedAreaCount, ShapeDataA, ChangedPieceKind),
            () => MarkTappable(BelongsToOtherCharacter), PopLargestAndRefill),
        Stop_Time_TapToMatch_ExceptPiece => RunTimeStop(
            () => EnableTapToPop(BelongsToTappableCharacter, ParamD, ParamC), null, () => MarkTappable(BelongsToTappableCharacter)),
        Stop_Time_TapToMatch_ExceptPiece_Spawn => RunTimeStop(
            () => EnableTapToPop(BelongsToTappableCharacter, ParamD, ParamC), null, () => MarkTappable(BelongsToTappableCharacter), null,
            BanCharaSpawn(ChangedPieceKind.Chara), BoostSpawn(SecondPieceKind with { Chara = ChangedPieceKind.Chara }, 1)),
        Stop_Time_TapToMatch_ExceptPiece_SpawnOnErase => RunTimeStop(
            () => EnableTapToPop(BelongsToTappableCharacter, ParamD, ParamC, QueueSpecialSpawns), null,
            () => MarkTappable(BelongsToTappableCharacter), null, BanCharaSpawn(ChangedPieceKind.Chara)),
        _ => null,
    };

    /// <summary>Hides the hint that shows which piece to move, because the player only has to tap.</summary>
    private void HideMoveHint() => Stage.Hint.HideHint(true);

    private bool BelongsToOtherCharacter(PieceBase piece) => piece.CharaInfo != OwnerChara;

    private bool BelongsToTappableCharacter(PieceBase piece) => piece.CharaInfo != ChangedPieceKind.Chara;

    /// <summary>Lets the player tap a piece to pop its whole group, however small the group is. No pieces can be moved meanwhile.</summary>
    /// <param name="popped">Is called with the number of pieces in each popped group.</param>
    /// <param name="hidesCharacters">Whether to hide the characters' faces on the pieces.</param>
    private void EnableTapToPop(Predicate<PieceBase> isMeant, float skillRate, float feverRate, Action<int>? popped = null,
        bool hidesCharacters = false)
    {
        SetGaugeChargeFactors(skillRate, feverRate);
        BlockMatching();
        Stage.Combos.ResetAllFollowUpCombos();
        Skill.BattleHooks.OnMatch = (combo, state) =>
        {
            if (combo.IsSpecialUse) popped?.Invoke(combo.BlockList.Count);
            FinishComboIfSpecial(combo, state);
        };
        Skill.BattleHooks.OnTouch = (piece, isMovable) =>
        {
            Stage.BoardInput.CancelDrag();
            if (isMovable && InputManager.WasPressedThisFrame && isMeant(piece)) PopTappedGroup(piece, popped);
        };
        if (hidesCharacters) HidePieceCharacters();
    }

    private void PopTappedGroup(PieceBase piece, Action<int>? popped)
    {
        if (piece.AssignedSpace?.IsPieceNearSpace() != true || Stage.Combos.IsInComboList(piece)) return;
        if (Stage.Matcher.RegisterComboForPiece(piece, 1) is not { BlockList.Count: > 0 } group) return;
        var size = group.BlockList.Count;
        HideMoveHint();
        group.PopScheduler.SetBaseSkillPopTime(PopDelayAfterTap);
        MarkAsSkillCombo(group);
        group.Pop.StartStandardPulse();
        popped?.Invoke(size);
        Skill.StartRoutine(FinishTappedCombo(group));
    }

    private static IEnumerator<Wait?> FinishTappedCombo(ComboData group)
    {
        yield return Wait.Until(() => group.Pop.IsAllPulsingDone);
        group.ClearCombo();
    }

    private void HidePieceCharacters()
    {
        Skill.BattleHooks.OnPieceChanged = static piece => SetCharacterIconHidden(piece, true);
        foreach (var piece in Stage.Board.PieceList) SetCharacterIconHidden(piece, true);
        characterHiding = UndoAtEnd(() =>
        {
            foreach (var piece in Stage.Board.PieceList) SetCharacterIconHidden(piece, false);
        });
    }

    private static void SetCharacterIconHidden(PieceBase piece, bool set)
    {
        if (piece.CantMatch) return;
        piece.View.SetBGTextureToFeverBG(set);
        piece.View.SetCharaIconsVisible(!set);
    }

    /// <summary>Marks the pieces that a tap would pop. Greys out the others, except special ones that can't be moved but react to taps.</summary>
    private void MarkTappable(Predicate<PieceBase> isMeant)
    {
        if (!Skill.ControlDisableState)
            TappablePieceMarks = UndoAtEnd(() =>
            {
                foreach (var piece in Stage.Board.PieceList) piece.View.PlaySpecialPieceEffect(null);
            });
        Skill.ControlDisableState = true;
        HideMoveHint();
        foreach (var piece in Stage.Board.PieceList)
        {
            var canMove = Stage.BoardInput.CanMoveSpace(piece.AssignedSpace, true);
            var isOpen = !piece.IsVoid && isMeant(piece) && !piece.CantMatch && canMove;
            piece.View.SetDisabled(!isOpen && (canMove || !piece.PieceType.HasTapEffect()));
            piece.View.PlaySpecialPieceEffect(isOpen ? Effects.MarkTemplate : null);
        }
    }

    /// <summary>Pops the largest group when the time is up. The other groups pop by themselves, or are cancelled.</summary>
    /// <param name="onlyThat">Whether the other groups are cancelled.</param>
    private IEnumerator<Wait?> PopLargestGroupAtEnd(bool onlyThat)
    {
        AllowMatching();
        PauseSpawning();
        Stage.Matcher.RegisterCombos(onlyThat);
        BlockMatching();
        var groups = Stage.Combos.GetActiveComboList().OrderByDescending(static c => c.BlockList.Count).ToList();
        if (groups.FirstOrDefault() is { } largest)
        {
            var pieces = new List<PieceBase>();
            Stage.Board.HexToPieceList(pieces, largest.BlockList);
            Stage.Combos.ResetFollowUpCombo(largest);
            PopAsCombo(pieces, ParamB, 2, into: largest);
            if (onlyThat) EarnAreasToConvert(pieces.Count);
        }
        if (onlyThat)
            foreach (var group in groups.Skip(1)) group.CancelCombo();
        yield return WaitBetweenRounds;
        yield return UntilBackgroundWorkEnds;
    }

    private IEnumerator<Wait?> PopLargestAndRefill()
    {
        yield return StartStep(PopLargestGroupAtEnd(true));
        yield return StartStep(RefillBoard());
    }

    /// <summary>Counts a popped group towards the areas that the skill changes at its end. A large group counts far more than a small one.</summary>
    private void EarnAreasToConvert(int pieces)
    {
        earnedAreaProgress += (2 * pieces - 1) * (pieces <= 3 ? 0.25f : pieces <= 7 ? 0.5f : 1);
        var areas = RoundUp(ParamE * earnedAreaProgress);
        for (var i = earnedAreaCount; i < areas; i++)
            Effects.PlayOnPlayer(GetTeamMemberWorldPosition(Skill.CharaRank), (i - earnedAreaCount) * EarnedAreaEffectInterval);
        earnedAreaCount = Math.Max(earnedAreaCount, areas);
    }

    /// <summary>Queues one special piece to fall for every few pieces that have popped.</summary>
    private void QueueSpecialSpawns(int pieces)
    {
        if ((int)ParamE < 1) return;
        for (popCountSinceSpecial += pieces; popCountSinceSpecial >= (int)ParamE; popCountSinceSpecial -= (int)ParamE)
            Stage.SpawnChooser.AddToSpawnList(new SpawnChara(ChangedPieceKind.Chara, EffectPieceType));
    }
}
