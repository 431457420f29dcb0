using Rokkaku.Game.Battle.Board;
using Rokkaku.Rules.Battle;
using static Rokkaku.Rules.Battle.ESkillType;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>Skills that start a fever and set its length, or change a running one. Most last until the fever ends.</summary>
internal sealed class FeverSkills(PuzzleSkillBase skill) : SkillSteps(skill)
{
    private const float ShortPopDelay = 0.5f, MinPopDelay = 0.01f, MarkDepth = -1000;

    /// <summary>
    /// How often the skill has raised its damage factor. Depending on its kind, it does so for each group that forms a large enough square or a
    /// certain shape, or each time the player has filled the marked area.
    /// </summary>
    private int damageBonusLevel;
    private bool isAreaInCombo;
    private List<HexSpace> spacesPlayerMustFill = [];

    protected override IEnumerator<Wait?>? CreateRoutine(ESkillType kind) => kind switch
    {
        Enter_Fever => EnterFever(ParamA, MultiplyDamage),
        Enter_Fever_Change => EnterFever(ParamA, MultiplyDamage, ConvertAreas(1, ShapeDataA, TwiceChangedPieceKind)),
        Enter_Fever_Change_2Area =>
            EnterFever(ParamA, MultiplyDamage, ConvertAreas(1, ShapeDataA, ChangedPieceKind), ConvertAreas(1, ShapeDataB, SecondPieceKind)),
        Enter_Fever_Change_2Area_2Dmg =>
            EnterFever(
                ParamA, MultiplyDamageByCharacter, ConvertAreas(1, ShapeDataA, ChangedPieceKind), ConvertAreas(1, ShapeDataB, SecondPieceKind)),
        Enter_Fever_EraseSizeImmediate =>
            EnterFever(ParamE, PopIfLargePieceFormed, ConvertAreas(1, ShapeDataA, ChangedPieceKind), ConvertAreas(1, ShapeDataB, SecondPieceKind)),
        Enter_Fever_EraseShapeImmediate =>
            EnterFever(ParamE, PopIfShapeFormed, ConvertAreas(1, ShapeDataA, ChangedPieceKind), ConvertAreas(1, ShapeDataB, SecondPieceKind)),
        Enter_Fever_Area_Encore => EnterFever(ParamE, NoteIfAreaFilled, ConvertAreas(1, ShapeDataA, ChangedPieceKind)),
        Enter_Fever_Enemy => StartFeverAndChangeLength(),

        Fever_Encore_Base => RunShortFevers(3, 0.3f, 0.3f, null),
        Fever_Encore => RunShortFevers((int)ParamC, ParamA, ParamD, MultiplyDamage),
        Fever_Erase_Size_Immediate => PopLargeGroupsEarly(),
        _ => null,
    };

    private bool IsFeverRunning => Stage.Fever.IsFollowUpTime || Stage.FeverEnd.IsWaitFollowUpEnd;

    /// <param name="share">The length of this fever, as a share of the usual one.</param>
    private IEnumerator<Wait?> EnterFever(float share, Action<ComboData> onMatch, params IEnumerator<Wait?>[] changes)
    {
        yield return StartStep(StartFever(() => DisposeAtEnd(Stage.Modifiers.FeverLengthFactor.Modify(share)), true));
        DisposeAtEnd(Stage.Modifiers.SkillAddRate.Modify(ParamC));
        MarkAreaToFill();
        Skill.BattleHooks.OnMatch = (combo, _) => onMatch(combo);
        yield return Wait.While(() => Stage.View.FeverVisualEffects.IsFeverStartShowing);
        Picker.CollectSkillTargets();
        foreach (var change in changes) yield return StartStep(change);
        yield return UntilBackgroundWorkEnds;
        Skill.AllowMovesFor(Stage.Fever.FollowUpActiveTime + ShortEndDelay);
        yield return StartStep(RestartWhileAreaFilled());
        yield return StartStep(WaitForFeverEnd());
    }

    /// <summary>Starts a fever, and multiplies the length of this one and of later ones by <c>ParamA</c>.</summary>
    private IEnumerator<Wait?> StartFeverAndChangeLength()
    {
        yield return StartStep(StartFever(() => Stage.Modifiers.FeverLengthFactor.BaseValue *= ParamA, false));
        yield return Wait.While(() => Stage.View.FeverVisualEffects.IsFeverStartShowing);
        Skill.SetActiveSeconds(LongEndDelay);
    }

    /// <summary>Replaces the running fever with several short ones. The damage of all is dealt in one blow, after the last of them.</summary>
    private IEnumerator<Wait?> RunShortFevers(int count, float share, float gaugeRate, Action<ComboData>? onMatch)
    {
        if (!IsFeverRunning) yield break;
        DisposeAtEnd(Stage.Modifiers.SkillAddRate.Modify(gaugeRate));
        Skill.SetActiveSeconds(IndefiniteSeconds);
        yield return StartStep(PlayScreenEffect());
        DisposeAtEnd(Stage.Modifiers.FeverLengthFactor.Modify(share));
        if (onMatch is not null) Skill.BattleHooks.OnMatch = (combo, _) => onMatch(combo);
        for (var i = 0; i < count && IsFeverRunning; i++)
        {
            yield return StartStep(RestartFever());
            yield return StartStep(WaitInFeverUntil(() => Stage.FeverEnd.IsFollowUpChargeEnd));
        }
        ReenableFeverTimeCost();
        yield return StartStep(WaitForFeverEnd());
    }

    private IEnumerator<Wait?> PopLargeGroupsEarly()
    {
        if (!IsFeverRunning) yield break;
        DisposeAtEnd(Stage.Modifiers.SkillAddRate.Modify(ParamD));
        Skill.SetActiveSeconds(IndefiniteSeconds);
        yield return StartStep(PlayScreenEffect());
        Stage.FeverEnd.SetFollowUpDelayTime(0);
        Skill.BattleHooks.OnMatch = (combo, _) =>
        {
            if (combo.IsSpecialErase) return;
            combo.LargePieceMaker.MergeVisualPieces();
            combo.DamageCalculator.SetSkillMultiplier(ParamB);
            if (combo.LargePieceMaker.MaxTotemSize >= ParamA) combo.Pop.SetPulseTimer(MinPopDelay);
        };
        yield return StartStep(WaitForFeverEnd());
    }

    private IEnumerator<Wait?> PlayScreenEffect()
    {
        Effects.PlayOnScreen();
        yield return null;
        yield return Wait.While(() => Effects.IsScreenEffectPlaying);
    }

    private IEnumerator<Wait?> StartFever(Action setLength, bool isSpecial)
    {
        Skill.SetActiveSeconds(IndefiniteSeconds);
        yield return StartStep(PlayScreenEffect());
        if (Stage.Fever.IsFollowUpTime) yield return StartStep(PopRunningFever());
        else
        {
            Stage.Fever.CountFollowUpGauge(Stage.Rules.FollowUpActiveCount, null, default, 1, false, false);
            Stage.Fever.TryStartFollowUp(isSpecial);
        }
        setLength();
        Stage.Fever.SetFollowUpTime(Stage.Fever.FollowUpActiveTime);
        Stage.Spawner.StartSpawnMode();
        yield return Wait.Until(Stage.Board.AllPiecesStable);
    }

    // Pops the groups of the running fever. They are updated here, because nothing else does that while the skill interrupts play.
    private IEnumerator<Wait?> PopRunningFever()
    {
        yield return Wait.While(() => Stage.Board.IsProcessingPieceEffects);
        yield return Wait.Seconds(ShortEndDelay);
        Stage.Matcher.RegisterCombos(false);
        Stage.Combos.AttackAllFollowUp();
        Stage.Combos.FinishCurrentCombos();
        for (var combos = Stage.Combos.GetActiveComboList(); combos.Count > 0; combos = Stage.Combos.GetActiveComboList())
        {
            foreach (var combo in combos.FindAll(static c => c.IsFollowUpCombo)) combo.TickData();
            yield return null;
        }
    }

    /// <summary>Starts the running fever over. The damage that it has collected is kept for the last blow.</summary>
    private IEnumerator<Wait?> RestartFever()
    {
        Stage.FeverEnd.ResetFollowUpState();
        Stage.FeverEnd.SetFollowUpDelayTime(0);
        Stage.Fever.SetFollowUpTime(Stage.Fever.FollowUpActiveTime);
        Stage.Spawner.StartSpawnMode();
        Skill.AllowMovesFor(Stage.Fever.FollowUpActiveTime + ShortEndDelay);
        yield return Wait.Until(Stage.Board.AllPiecesStable);
    }

    private IEnumerator<Wait?> WaitForFeverEnd()
    {
        Skill.AllowNormalInput = true;
        yield return StartStep(WaitInFeverUntil(static () => false));
        Skill.AllowNormalInput = false;
        Skill.SetActiveSeconds(IndefiniteSeconds);
        yield return StartStep(ShowEnding());
        Skill.SetActiveSeconds(LongEndDelay);
        yield return Wait.Seconds(LongEndDelay);
    }

    // While both the leader and the partner have a skill running, this skill hides its animation: two would be too much to look at.
    private IEnumerator<Wait?> WaitInFeverUntil(Func<bool> isOver)
    {
        while (IsFeverRunning && !isOver())
        {
            Skill.SetTimeLeft(Math.Max(Stage.Fever.FollowUpTimer, ShortEndDelay));
            if (Skill.OtherPairMemberSkill is { IsRunning: true }) Skill.MainAnimation.Hide();
            else Skill.MainAnimation.Show();
            yield return null;
        }
    }

    // Callbacks that set how much damage matched groups do.

    private void MultiplyDamage(ComboData combo)
    {
        if (!combo.IsSpecialErase) combo.DamageCalculator.SetSkillMultiplier(ParamB);
    }

    private void MultiplyDamageByCharacter(ComboData combo)
    {
        var partner = Stage.IsMainChara(OwnerChara) ? Stage.SubCharaInfo : Stage.MainCharaInfo;
        if (!combo.IsSpecialErase) combo.DamageCalculator.SetSkillMultiplier(combo.GetPrimaryComboCharacter() == partner ? ParamD : ParamB);
    }

    /// <summary>Pops a group soon after it forms a large enough square. Each such group gets a higher damage factor than the last.</summary>
    private void PopIfLargePieceFormed(ComboData combo)
    {
        if (combo.IsSpecialUse || combo.Pop.IsFixedPulseTimer) return;
        // While another skill collects all groups, each search finds them again. This must not raise the damage factor each time.
        if (Stage.Combos.ComboPool.Exists(static c => c is { IsDone: false, IsCheckMatching: true })) return;
        combo.LargePieceMaker.MergeVisualPieces();
        combo.DamageCalculator.SetSkillMultiplier(ParamB);
        if (combo.LargePieceMaker.MaxTotemSize < ParamA) return;
        combo.DamageCalculator.SetSkillMultiplier(ParamB + ParamD * ++damageBonusLevel);
        combo.Pop.SetPulseTimer(ShortPopDelay);
        combo.Pop.SetFixedPulseTimer(true);
    }

    private void PopIfShapeFormed(ComboData combo)
    {
        if (combo.IsSpecialErase || Skill.OtherPairMemberSkill is { IsRunning: true }) return;
        combo.LargePieceMaker.MergeVisualPieces();
        combo.DamageCalculator.SetSkillMultiplier(ParamB);
        if (!Array.Exists([ShapeDataC, ShapeDataD, ShapeDataE],
            s => Stage.ShapeFinder.FitsComboShape(s, combo.BlockList, false, false)
                || Stage.ShapeFinder.FitsComboShape(s, combo.BlockList, true, false)))
            return;
        combo.DamageCalculator.SetSkillMultiplier(ParamB + ParamD * ++damageBonusLevel);
        combo.Pop.SetPulseTimer(MinPopDelay);
    }

    // Methods for a skill that marks an area. If the player fills the area with one group, the fever can start over instead of ending.

    private void NoteIfAreaFilled(ComboData combo)
    {
        if (combo.IsSpecialUse) return;
        combo.LargePieceMaker.MergeVisualPieces();
        combo.DamageCalculator.SetSkillMultiplier(ParamA + ParamB * damageBonusLevel);
        if (isAreaInCombo || spacesPlayerMustFill.Count == 0 || !spacesPlayerMustFill.TrueForAll(combo.ContainsBlock)) return;
        isAreaInCombo = true;
        Effects.PlayOnPlayer(GetTeamMemberWorldPosition(Skill.CharaRank));
        foreach (var space in spacesPlayerMustFill) space.GetEffectObject()?.GetInChildren<RootSwapper>(true)?.SetRoot(1);
    }

    private IEnumerator<Wait?> RestartWhileAreaFilled()
    {
        if (Skill.Info.SkillSet!.SkillType != Enter_Fever_Area_Encore) yield break;
        Stage.FeverEnd.SetFollowUpDelayTime(0);
        yield return StartStep(WaitInFeverUntil(() => Stage.FeverEnd.IsFollowUpChargeEnd));
        while (isAreaInCombo && IsFeverRunning && ++damageBonusLevel < (int)ParamD && Stage.BossPortrait.Life > 0)
        {
            isAreaInCombo = false;
            Stage.View.Hud?.Announce("夢の つづき！");
            Effects.PlayOnScreen();
            MarkAreaToFill();
            yield return StartStep(RestartFever());
            yield return StartStep(WaitInFeverUntil(() => Stage.FeverEnd.IsFollowUpChargeEnd));
        }
        ReenableFeverTimeCost();
        UnmarkAreaToFill();
    }

    /// <summary>
    /// Makes the end of the fever cost the player battle time again. It costs none as long as the skill may still restart the fever.
    /// </summary>
    private void ReenableFeverTimeCost()
    {
        if (IsFeverRunning) Stage.FeverEnd.SetFollowUpDelayTime(Stage.Rules.FollowUpDelayTime);
    }

    private void MarkAreaToFill()
    {
        if (Skill.Info.SkillSet!.SkillType != Enter_Fever_Area_Encore) return;
        UnmarkAreaToFill();
        var shape = damageBonusLevel switch { 0 => ShapeDataB, 1 => ShapeDataC, 2 => ShapeDataD, 3 => ShapeDataE, _ => null };
        spacesPlayerMustFill = Stage.ShapeFinder.GetBestShapeList(Stage.Board.GetSpaceAt(default, true), shape, false, false);
        foreach (var space in spacesPlayerMustFill) space.ShowHexEffect(Effects.MarkTemplate, MarkDepth);
        UndoAtEnd(UnmarkAreaToFill);
    }

    private void UnmarkAreaToFill()
    {
        foreach (var space in spacesPlayerMustFill) space.ShowHexEffect(null, MarkDepth);
        spacesPlayerMustFill = [];
    }
}
