using Rokkaku.Game.Battle.Board;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>
/// One use of a skill. Each family of kinds derives from it and supplies the routine of each kind: mostly a list of steps, which a
/// method like <see cref="RunErase"/> runs one after another. Temporary changes that a use has made to the battle are undone when its routine ends or
/// is stopped.
/// </summary>
internal abstract class SkillUse(PuzzleSkillBase skill) : SkillParameters(skill.Owner)
{
    /// <summary>More seconds than any skill takes, for skills that end when their work is done.</summary>
    protected const float LongestSkillTime = 100;

    /// <summary>Seconds for which a skill stays active after its work is done.</summary>
    protected const float LongEnd = 0.2f, ShortEnd = 0.1f, AtOnce = 0.01f;

    private static readonly Func<PuzzleSkillBase, SkillUse>[] Families =
    [
        static s => new EraseSkills(s), static s => new ConvertSkills(s), static s => new MoveSkills(s), static s => new MiscellaneousSkills(s),
        static s => new TimeStopSkills(s), static s => new MatchPoolSkills(s), static s => new TapSkills(s), static s => new FeverSkills(s),
        static s => new PassiveAndStickerSkills(s), static s => new MiniGameSkills(s),
    ];

    private readonly List<IDisposable> undoActions = [];
    private IEnumerator<Wait?>? routine;
    private IDisposable? spawnStop;
    private int parallelCount;

    protected PuzzleSkillBase Skill { get; } = skill;

    protected PuzzleStage Stage => Skill.Stage;

    protected SkillEffects Effects => Skill.Effects;

    /// <summary>The character who owns the skill. Null for enemies and most stickers.</summary>
    protected PuzzleChara? OwnerChara => Skill.Owner.CharaInfo;

    protected TargetPicker Picker => field ??= new TargetPicker(Skill, this);

    /// <summary>Waits until everything that runs beside the steps is finished: effects, changes of pieces, damage.</summary>
    protected Wait AllFinished => Wait.Until(() => parallelCount < 1 && Effects.PendingCount < 1);

    protected Wait LockOnPause => Wait.Seconds(Effects.LockOnInterval);

    protected Wait ClearLockPause => Wait.Seconds(Effects.ClearLockInterval);

    /// <summary>Creates a use with the routine for the skill's kind, but doesn't start it yet. Returns null for an unknown kind.</summary>
    public static SkillUse? Create(PuzzleSkillBase skill)
    {
        foreach (var family in Families)
        {
            var use = family(skill);
            use.routine = use.CreateRoutine(skill.Owner.SkillSet?.SkillType ?? ESkillType.None);
            if (use.routine is not null) return use;
        }
        return null;
    }

    public void Start() => Skill.StartRoutine(Run());

    /// <summary>Undoes the temporary changes that this use has made to the battle, whether or not its routine has finished.</summary>
    public void End()
    {
        foreach (var loan in undoActions) loan.Dispose();
        undoActions.Clear();
        Skill.Hooks.Clear();
        Skill.IsSkillInputing = Skill.ControlDisableState = Skill.DisableTapPiece = false;
        Skill.IsInactive = true;
    }

    /// <summary>Returns the routine for a kind of skill, or null if the kind belongs to another family.</summary>
    protected abstract IEnumerator<Wait?>? CreateRoutine(ESkillType kind);

    /// <summary>Starts a step. The caller yields the result to wait for its end.</summary>
    protected Routine RunStep(IEnumerator<Wait?> step) => Skill.StartRoutine(step);

    /// <summary>Runs work in parallel to the steps. The skill doesn't end before this work has.</summary>
    protected void RunParallel(IEnumerator<Wait?> work) => Skill.StartRoutine(RunCounted(work));

    protected static IEnumerator<Wait?> Step(Action action)
    {
        action();
        yield break;
    }

    // Methods that run the steps of a skill. They differ in whether new pieces fall meanwhile, and how long the skill lasts afterwards.

    /// <summary>Runs steps that erase pieces. No new pieces fall until all steps are finished.</summary>
    protected IEnumerator<Wait?> RunErase(params IEnumerator<Wait?>[] steps) =>
        RunSteps(steps, true, LongEnd, Stage.Skills.PostSkillSpawnPause + LongEnd);

    /// <summary>Runs steps that erase pieces, while new pieces may fall between them.</summary>
    protected IEnumerator<Wait?> RunEraseWithSpawn(params IEnumerator<Wait?>[] steps) =>
        RunSteps(steps, false, ShortEnd, Stage.Skills.PostSkillSpawnPause + ShortEnd);

    protected IEnumerator<Wait?> RunChange(params IEnumerator<Wait?>[] steps) => RunSteps(steps, false, ShortEnd, null);

    protected IEnumerator<Wait?> RunMove(params IEnumerator<Wait?>[] steps) => RunSteps(steps, false, LongEnd, null);

    /// <summary>
    /// Runs steps that erase pieces, then lets the board fill up and the player keep playing for some seconds. Only after that the skill
    /// ends and restores what it has changed of the battle.
    /// </summary>
    protected IEnumerator<Wait?> RunEraseThenPlay(float seconds, bool stopsSpawn, params IEnumerator<Wait?>[] steps) =>
        RunSteps([.. steps, WhenFinished(() => ResumeSpawn(Stage.Skills.PostSkillSpawnPause)), KeepPlaying(seconds)], stopsSpawn, ShortEnd, null);

    /// <param name="pause">Seconds after the steps until new pieces may fall. Null changes nothing about that.</param>
    protected IEnumerator<Wait?> RunSteps(IEnumerator<Wait?>[] steps, bool stopsSpawn, float end, float? pause)
    {
        Skill.SetEffectTime(LongestSkillTime);
        if (stopsSpawn) StopSpawn();
        foreach (var step in steps) yield return RunStep(step);
        yield return AllFinished;
        Skill.SetEffectTime(end);
        if (pause is { } seconds) ResumeSpawn(seconds);
    }

    /// <summary>Waits until all earlier steps are finished, and then runs the action.</summary>
    protected IEnumerator<Wait?> WhenFinished(Action? then = null)
    {
        yield return AllFinished;
        then?.Invoke();
    }

    /// <summary>Keeps the skill active for some seconds of battle time, in which the player keeps playing.</summary>
    protected IEnumerator<Wait?> KeepPlaying(float seconds, bool waitsForSteps = true)
    {
        if (waitsForSteps) yield return AllFinished;
        // An enemy's skill counts as finished now. Only what it has changed stays until the time is up.
        if (Skill.Owner.IsPlayerSkill) Skill.AllowPlayFor(seconds + ShortEnd);
        else Skill.SetEffectTime(ShortEnd);
        Stage.View.SetIdleCharaAction(OwnerChara);
        yield return RunStep(Stage.Clock.WaitForGameTime(seconds, Skill, true));
        Skill.AllowNormalInput = Skill.Owner.IsPassiveSkill;
        if (Skill.IsRunning) Skill.SetEffectTime(LongestSkillTime);
    }

    protected IDisposable DisposeAtEnd(IDisposable loan)
    {
        undoActions.Add(loan);
        return loan;
    }

    protected IDisposable UndoAtEnd(Action undo) => DisposeAtEnd(new DisposableAction(undo));

    protected void StopSpawn() => spawnStop = DisposeAtEnd(Stage.Modifiers.SpawnStopped.Modify(true));

    protected void ResumeSpawn(float seconds)
    {
        spawnStop?.Dispose();
        Stage.Spawner.SetStopSpawnTimer(seconds);
    }

    /// <summary>Stops battle time, other skills and, if wanted, matching until the result is disposed.</summary>
    protected IDisposable StopBattleTime(bool blocksMatching = true)
    {
        Stage.View.StopTimeEffect(true, OwnerChara);
        List<IDisposable> loans =
        [
            Stage.Modifiers.ClockStopped.Modify(true), Stage.Modifiers.SkillsBlocked.Modify(true),
            new DisposableAction(() => Stage.View.StopTimeEffect(false, OwnerChara)),
        ];
        if (blocksMatching) loans.Add(Stage.Modifiers.MatchingBlocked.Modify(true));
        return UndoAtEnd(() => loans.ForEach(static loan => loan.Dispose()));
    }

    /// <summary>Keeps pieces of a character from falling until the skill ends.</summary>
    protected IEnumerator<Wait?> BanSpawn(PuzzleChara? chara) => Step(() =>
    {
        Stage.SpawnQueue.BanCharaSpawn(chara);
        UndoAtEnd(() => Stage.SpawnQueue.UnBanCharaSpawn(chara));
    });

    /// <summary>Makes pieces with this look fall more often until the skill ends.</summary>
    protected IEnumerator<Wait?> SpawnMore(NewPieceLook look, float count) => Step(() =>
    {
        for (var i = 0; i < (int)count; i++)
        {
            Stage.SpawnQueue.AddExtraSpawn(look.Chara, look.Type);
            UndoAtEnd(() => Stage.SpawnQueue.RemoveExtraSpawn(look.Chara, look.Type));
        }
    });

    private IEnumerator<Wait?> Run()
    {
        Picker.FindOwnTargets();
        yield return RunStep(routine!);
        End();
    }

    private IEnumerator<Wait?> RunCounted(IEnumerator<Wait?> work)
    {
        parallelCount++;
        yield return RunStep(work);
        parallelCount--;
    }
}
