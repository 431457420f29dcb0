using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.MiniGames;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>
/// One use of a skill. Each family of skills has a derived class, which supplies a routine for each kind of skill in the family. Most
/// routines are lists of steps, which a method like <see cref="RunEraseSteps"/> runs one after another. Changes to the battle that should only
/// last as long as the use are undone when the routine ends or is stopped.
/// </summary>
internal abstract class SkillUse(PuzzleSkillBase skill) : SkillParameters(skill.Info)
{
    /// <summary>Seconds for timers that shouldn't run out before the skill's work is done. The work usually takes less time.</summary>
    protected const float IndefiniteSeconds = 100;

    /// <summary>Most skills stay active for one of these times, in seconds, after their work is done.</summary>
    protected const float LongEndDelay = 0.2f, ShortEndDelay = 0.1f, MinEndDelay = 0.01f;

    private static readonly Func<PuzzleSkillBase, SkillUse>[] FamilyFactories =
    [
        static s => new EraseSkills(s), static s => new ConvertSkills(s), static s => new MoveSkills(s), static s => new MiscellaneousSkills(s),
        static s => new TimeStopSkills(s), static s => new MatchCollectingSkills(s), static s => new TapToPopSkills(s),
        static s => new FeverSkills(s), static s => new PassiveAndStickerSkills(s), static s => new MiniGameSkills(s),
    ];

    private readonly List<IDisposable> undoActions = [];
    private IEnumerator<Wait?>? routine;
    private IDisposable? spawnStop;
    private int backgroundRoutineCount;

    protected PuzzleSkillBase Skill { get; } = skill;

    protected PuzzleStage Stage => Skill.Stage;

    protected SkillVisualEffects Effects => Skill.Effects;

    /// <summary>The character who owns the skill. Null for enemies and most stickers.</summary>
    protected PuzzleChara? OwnerChara => Skill.Info.CharaInfo;

    protected TargetPicker Picker => field ??= new TargetPicker(Skill, this);

    /// <summary>Waits until all background work, such as changes of pieces, is finished and all delayed effects have started.</summary>
    protected Wait UntilBackgroundWorkEnds => Wait.Until(() => backgroundRoutineCount < 1 && Effects.DelayedEffectCount < 1);

    protected Wait WaitBetweenRounds => Wait.Seconds(Effects.LockOnInterval);

    protected Wait WaitBetweenSteps => Wait.Seconds(Effects.ClearLockInterval);

    /// <summary>Creates a use with the routine for the skill's kind, but doesn't start it yet. Returns null for an unknown kind.</summary>
    public static SkillUse? Create(PuzzleSkillBase skill)
    {
        foreach (var factory in FamilyFactories)
        {
            var use = factory(skill);
            use.routine = use.CreateRoutine(skill.Info.SkillSet?.SkillType ?? ESkillType.None);
            if (use.routine is not null) return use;
        }
        return null;
    }

    public void Start() => Skill.StartRoutine(RunAndCleanUp());

    /// <summary>Undoes the changes to the battle that should only last as long as this use, even if its routine hasn't finished.</summary>
    public void CleanUp()
    {
        foreach (var loan in undoActions) loan.Dispose();
        undoActions.Clear();
        Skill.BattleHooks.ClearExceptOnRush();
        Skill.IsSkillInputing = Skill.ControlDisableState = Skill.DisableTapPiece = false;
        Skill.IsInactive = true;
    }

    /// <summary>Returns the routine for a kind of skill, or null if the kind doesn't belong to this family.</summary>
    protected abstract IEnumerator<Wait?>? CreateRoutine(ESkillType kind);

    /// <summary>Starts a step. The caller yields the result to wait for its end.</summary>
    protected Routine StartStep(IEnumerator<Wait?> step) => Skill.StartRoutine(step);

    /// <summary>Runs work in parallel to the steps. Most skills wait for it before they end.</summary>
    protected void RunInBackground(IEnumerator<Wait?> work) => Skill.StartRoutine(RunCountedRoutine(work));

    protected static IEnumerator<Wait?> RunActionAsStep(Action action)
    {
        action();
        yield break;
    }

    // Methods that run the steps of a skill. They differ in when new pieces may fall, and how long the skill lasts afterwards.

    /// <summary>Runs steps. No new pieces fall until all are finished, unless a step fills up the board.</summary>
    protected IEnumerator<Wait?> RunEraseSteps(params IEnumerator<Wait?>[] steps) =>
        RunSteps(steps, true, LongEndDelay, Stage.Skills.PostSkillSpawnPause + LongEndDelay);

    /// <summary>Like <see cref="RunEraseSteps"/>, but new pieces can fall while a step lets the player keep playing.</summary>
    protected IEnumerator<Wait?> RunEraseWhileSpawning(params IEnumerator<Wait?>[] steps) =>
        RunSteps(steps, false, ShortEndDelay, Stage.Skills.PostSkillSpawnPause + ShortEndDelay);

    protected IEnumerator<Wait?> RunChangeSteps(params IEnumerator<Wait?>[] steps) => RunSteps(steps, false, ShortEndDelay, null);

    protected IEnumerator<Wait?> RunMoveSteps(params IEnumerator<Wait?>[] steps) => RunSteps(steps, false, LongEndDelay, null);

    /// <summary>
    /// Runs steps, then lets the board fill up and the player keep playing for some seconds. During this time, the skill still influences which
    /// pieces fall.
    /// </summary>
    protected IEnumerator<Wait?> EraseThenKeepActive(float seconds, bool stopsSpawn, params IEnumerator<Wait?>[] steps) =>
        RunSteps(
            [.. steps, RunWhenStepsEnd(() => ResumeSpawningAfter(Stage.Skills.PostSkillSpawnPause)), KeepActiveFor(seconds)],
            stopsSpawn, ShortEndDelay, null);

    /// <param name="pause">Seconds from the end of the steps until new pieces may fall. Null sets no such pause.</param>
    protected IEnumerator<Wait?> RunSteps(IEnumerator<Wait?>[] steps, bool stopsSpawn, float end, float? pause)
    {
        Skill.SetActiveSeconds(IndefiniteSeconds);
        if (stopsSpawn) PauseSpawning();
        foreach (var step in steps) yield return StartStep(step);
        yield return UntilBackgroundWorkEnds;
        Skill.SetActiveSeconds(end);
        if (pause is { } seconds) ResumeSpawningAfter(seconds);
    }

    /// <summary>Waits until all earlier steps are finished, and then runs the action.</summary>
    protected IEnumerator<Wait?> RunWhenStepsEnd(Action? then = null)
    {
        yield return UntilBackgroundWorkEnds;
        then?.Invoke();
    }

    /// <summary>Lets the player keep playing for some seconds, while the skill's temporary changes to the battle stay.</summary>
    protected IEnumerator<Wait?> KeepActiveFor(float seconds, bool waitsForSteps = true)
    {
        if (waitsForSteps) yield return UntilBackgroundWorkEnds;
        // A player's skill stays active for these seconds. An enemy's skill ends almost at once: only its changes last that long.
        if (Skill.Info.IsPlayerSkill) Skill.AllowMovesFor(seconds + ShortEndDelay);
        else Skill.SetActiveSeconds(ShortEndDelay);
        Stage.View.SetIdleCharaAction(OwnerChara);
        yield return StartStep(Stage.Clock.WaitForGameTime(seconds, Skill, true));
        Skill.AllowNormalInput = Skill.Info.IsPassiveSkill;
        if (Skill.IsRunning) Skill.SetActiveSeconds(IndefiniteSeconds);
    }

    protected IDisposable DisposeAtEnd(IDisposable loan)
    {
        undoActions.Add(loan);
        return loan;
    }

    protected IDisposable UndoAtEnd(Action undo) => DisposeAtEnd(new DisposableAction(undo));

    protected void PauseSpawning() => spawnStop = DisposeAtEnd(Stage.Modifiers.SpawnStopped.Modify(true));

    protected void ResumeSpawningAfter(float seconds)
    {
        spawnStop?.Dispose();
        Stage.Spawner.SetStopSpawnTimer(seconds);
    }

    /// <summary>
    /// Stops battle time, and keeps other skills from starting and, if wanted, pieces from matching. This lasts until the result is disposed or this
    /// use of the skill ends.
    /// </summary>
    protected IDisposable StopBattleTime(bool blocksMatching = true)
    {
        Skill.HasStoppedTime = true;
        Stage.View.StopTimeEffect(true, OwnerChara);
        List<IDisposable> loans =
        [
            Stage.Modifiers.ClockStopped.Modify(true), Stage.Modifiers.SkillsBlocked.Modify(true),
            new DisposableAction(() => Stage.View.StopTimeEffect(false, OwnerChara)),
        ];
        if (blocksMatching) loans.Add(Stage.Modifiers.MatchingBlocked.Modify(true));
        return UndoAtEnd(() =>
        {
            Skill.HasStoppedTime = false;
            loans.ForEach(static loan => loan.Dispose());
        });
    }

    /// <summary>Takes a character out of the draw for new pieces until this use ends. Pieces that skills have added to the draw stay in it.</summary>
    protected IEnumerator<Wait?> BanCharaSpawn(PuzzleChara? chara) => RunActionAsStep(() =>
    {
        Stage.SpawnChooser.BanCharaSpawn(chara);
        UndoAtEnd(() => Stage.SpawnChooser.UnBanCharaSpawn(chara));
    });

    /// <summary>Makes new pieces of this kind more frequent until this use of the skill ends.</summary>
    protected IEnumerator<Wait?> BoostSpawn(PieceKind kind, float count) => RunActionAsStep(() =>
    {
        for (var i = 0; i < (int)count; i++)
        {
            Stage.SpawnChooser.AddExtraSpawn(kind.Chara, kind.Type);
            UndoAtEnd(() => Stage.SpawnChooser.RemoveExtraSpawn(kind.Chara, kind.Type));
        }
    });

    private IEnumerator<Wait?> RunAndCleanUp()
    {
        Picker.CollectSkillTargets();
        yield return StartStep(routine!);
        CleanUp();
    }

    private IEnumerator<Wait?> RunCountedRoutine(IEnumerator<Wait?> work)
    {
        backgroundRoutineCount++;
        yield return StartStep(work);
        backgroundRoutineCount--;
    }
}
