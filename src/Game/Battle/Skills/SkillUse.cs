using Rokkaku.Game.Battle.Board;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>
/// One use of a skill. Each family of kinds derives from it and supplies the routine of each kind: mostly a list of steps, which a
/// method like <see cref="Erases"/> runs one after another. Temporary changes that a use has made to the battle are undone when its routine ends or
/// is stopped.
/// </summary>
internal abstract class SkillUse(PuzzleSkillBase skill) : SkillRow(skill.Owner)
{
    /// <summary>More seconds than any skill takes, for skills that end when their work is done.</summary>
    protected const float HoldTime = 100;

    /// <summary>Seconds for which a skill stays active after its work is done.</summary>
    protected const float LongEnd = 0.2f, ShortEnd = 0.1f, AtOnce = 0.01f;

    private static readonly Func<PuzzleSkillBase, SkillUse>[] Families =
    [
        static s => new EraseKinds(s), static s => new TransferKinds(s), static s => new MoveKinds(s), static s => new SupportKinds(s),
        static s => new TimeStopKinds(s), static s => new PoolKinds(s), static s => new TapKinds(s), static s => new FeverKinds(s),
        static s => new StickerKinds(s), static s => new GameKinds(s),
    ];

    private readonly List<IDisposable> borrowed = [];
    private IEnumerator<Wait?>? routine;
    private IDisposable? spawnStop;
    private int besides;

    protected PuzzleSkillBase Skill { get; } = skill;

    protected PuzzleStage Stage => Skill.Stage;

    protected SkillEffects Effects => Skill.Effects;

    /// <summary>The character who owns the skill. Null for enemies and most stickers.</summary>
    protected PuzzleChara? Me => Skill.Owner.CharaInfo;

    protected SkillAim Aim => field ??= new SkillAim(Skill, this);

    /// <summary>Waits until everything that runs beside the steps is finished: effects, changes of pieces, damage.</summary>
    protected Wait Settled => Wait.Until(() => besides < 1 && Effects.Waiting < 1);

    protected Wait LockOn => Wait.Seconds(Effects.LockOnInterval);

    protected Wait ClearLock => Wait.Seconds(Effects.ClearLockInterval);

    /// <summary>Creates a use with the routine for the skill's kind, but doesn't start it yet. Returns null for an unknown kind.</summary>
    public static SkillUse? Begin(PuzzleSkillBase skill)
    {
        foreach (var family in Families)
        {
            var use = family(skill);
            use.routine = use.Find(skill.Owner.SkillSet?.SkillType ?? ESkillType.None);
            if (use.routine is not null) return use;
        }
        return null;
    }

    public void Start() => Skill.StartRoutine(Run());

    /// <summary>Undoes the temporary changes that this use has made to the battle, whether or not its routine has finished.</summary>
    public void End()
    {
        foreach (var loan in borrowed) loan.Dispose();
        borrowed.Clear();
        Skill.Hooks.Clear();
        Skill.IsSkillInputing = Skill.ControlDisableState = Skill.DisableTapPiece = false;
        Skill.IsInactive = true;
    }

    /// <summary>Returns the routine for a kind of skill, or null if the kind belongs to another family.</summary>
    protected abstract IEnumerator<Wait?>? Find(ESkillType kind);

    /// <summary>Starts a step. The caller yields the result to wait for its end.</summary>
    protected Routine Do(IEnumerator<Wait?> step) => Skill.StartRoutine(step);

    /// <summary>Runs work in parallel to the steps. The skill doesn't end before this work has.</summary>
    protected void Beside(IEnumerator<Wait?> work) => Skill.StartRoutine(Count(work));

    protected static IEnumerator<Wait?> Now(Action action)
    {
        action();
        yield break;
    }

    // Methods that run the steps of a skill. They differ in whether new pieces fall meanwhile, and how long the skill lasts afterwards.

    /// <summary>Runs steps that erase pieces. No new pieces fall until all steps are finished.</summary>
    protected IEnumerator<Wait?> Erases(params IEnumerator<Wait?>[] steps) => Act(steps, true, LongEnd, Stage.Skills.PostSkillSpawnPause + LongEnd);

    /// <summary>Runs steps that erase pieces, while new pieces may fall between them.</summary>
    protected IEnumerator<Wait?> ErasesOpenly(params IEnumerator<Wait?>[] steps) =>
        Act(steps, false, ShortEnd, Stage.Skills.PostSkillSpawnPause + ShortEnd);

    protected IEnumerator<Wait?> Changes(params IEnumerator<Wait?>[] steps) => Act(steps, false, ShortEnd, null);

    protected IEnumerator<Wait?> Moves(params IEnumerator<Wait?>[] steps) => Act(steps, false, LongEnd, null);

    /// <summary>
    /// Runs steps that erase pieces, then lets the board fill up and the player keep playing for some seconds. Only after that the skill
    /// ends and restores what it has changed of the battle.
    /// </summary>
    protected IEnumerator<Wait?> ErasesFor(float seconds, bool stopsSpawn, params IEnumerator<Wait?>[] steps) =>
        Act([.. steps, Settle(() => LetSpawn(Stage.Skills.PostSkillSpawnPause)), PlayOn(seconds)], stopsSpawn, ShortEnd, null);

    /// <param name="pause">Seconds after the steps until new pieces may fall. Null changes nothing about that.</param>
    protected IEnumerator<Wait?> Act(IEnumerator<Wait?>[] steps, bool stopsSpawn, float end, float? pause)
    {
        Skill.SetEffectTime(HoldTime);
        if (stopsSpawn) StopSpawn();
        foreach (var step in steps) yield return Do(step);
        yield return Settled;
        Skill.SetEffectTime(end);
        if (pause is { } seconds) LetSpawn(seconds);
    }

    /// <summary>Waits until all earlier steps are finished, and then runs the action.</summary>
    protected IEnumerator<Wait?> Settle(Action? then = null)
    {
        yield return Settled;
        then?.Invoke();
    }

    /// <summary>Keeps the skill active for some seconds of battle time, in which the player keeps playing.</summary>
    protected IEnumerator<Wait?> PlayOn(float seconds, bool waitsForSteps = true)
    {
        if (waitsForSteps) yield return Settled;
        // An enemy's skill counts as finished now. Only what it has changed stays until the time is up.
        if (Skill.Owner.IsPlayerSkill) Skill.LetPlay(seconds + ShortEnd);
        else Skill.SetEffectTime(ShortEnd);
        Stage.View.SetIdleCharaAction(Me);
        yield return Do(Stage.Clock.WaitForGameTime(seconds, Skill, true));
        Skill.AllowNormalInput = Skill.Owner.IsPassiveSkill;
        if (Skill.IsRunning) Skill.SetEffectTime(HoldTime);
    }

    protected IDisposable UntilEnd(IDisposable loan)
    {
        borrowed.Add(loan);
        return loan;
    }

    protected IDisposable AtEnd(Action undo) => UntilEnd(new Undo(undo));

    protected void StopSpawn() => spawnStop = UntilEnd(Stage.Loans.SpawnStopped.Borrow(true));

    protected void LetSpawn(float seconds)
    {
        spawnStop?.Dispose();
        Stage.Spawner.SetStopSpawnTimer(seconds);
    }

    /// <summary>Stops battle time, other skills and, if wanted, matching until the result is disposed.</summary>
    protected IDisposable StandStill(bool blocksMatching = true)
    {
        Stage.View.StopTimeEffect(true, Me);
        List<IDisposable> loans =
        [
            Stage.Loans.ClockStands.Borrow(true), Stage.Loans.SkillsBlocked.Borrow(true),
            new Undo(() => Stage.View.StopTimeEffect(false, Me)),
        ];
        if (blocksMatching) loans.Add(Stage.Loans.MatchingBlocked.Borrow(true));
        return AtEnd(() => loans.ForEach(static loan => loan.Dispose()));
    }

    /// <summary>Keeps pieces of a character from falling until the skill ends.</summary>
    protected IEnumerator<Wait?> Ban(PuzzleChara? chara) => Now(() =>
    {
        Stage.Queue.BanCharaSpawn(chara);
        AtEnd(() => Stage.Queue.UnBanCharaSpawn(chara));
    });

    /// <summary>Makes pieces with this look fall more often until the skill ends.</summary>
    protected IEnumerator<Wait?> Favour(Look look, float count) => Now(() =>
    {
        for (var i = 0; i < (int)count; i++)
        {
            Stage.Queue.AddExtraSpawn(look.Chara, look.Type);
            AtEnd(() => Stage.Queue.RemoveExtraSpawn(look.Chara, look.Type));
        }
    });

    private IEnumerator<Wait?> Run()
    {
        Aim.Renew();
        yield return Do(routine!);
        End();
    }

    private IEnumerator<Wait?> Count(IEnumerator<Wait?> work)
    {
        besides++;
        yield return Do(work);
        besides--;
    }
}
