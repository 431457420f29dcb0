using Rokkaku.Game.Battle.Board;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>
/// One use of a skill. Each family of kinds derives from it and names the routine of every kind: most are a frame around a row of steps,
/// which run one after the other. What a use has borrowed of the battle is given back when its routine ends, or is ended.
/// </summary>
internal abstract class SkillUse(PuzzleSkillBase skill) : SkillRow(skill.Owner)
{
    /// <summary>Longer than any skill works.</summary>
    protected const float HoldTime = 100;

    /// <summary>How long a skill stays active when its work is done.</summary>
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

    /// <summary>Whose skill it is. Enemies and most stickers have nobody.</summary>
    protected PuzzleChara? Me => Skill.Owner.CharaInfo;

    protected SkillAim Aim => field ??= new SkillAim(Skill, this);

    /// <summary>All that was started beside the row of steps has landed: effects, changes, payouts.</summary>
    protected Wait Settled => Wait.Until(() => besides < 1 && Effects.Waiting < 1);

    protected Wait LockOn => Wait.Seconds(Effects.LockOnInterval);

    protected Wait ClearLock => Wait.Seconds(Effects.ClearLockInterval);

    /// <summary>Null for numbers that are no kind.</summary>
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

    /// <summary>Gives everything back, wherever the routine stands.</summary>
    public void End()
    {
        foreach (var loan in borrowed) loan.Dispose();
        borrowed.Clear();
        Skill.Hooks.Clear();
        Skill.IsSkillInputing = Skill.ControlDisableState = Skill.DisableTapPiece = false;
        Skill.IsInactive = true;
    }

    /// <summary>What the kind does, or null when it belongs to another family.</summary>
    protected abstract IEnumerator<Wait?>? Find(ESkillType kind);

    /// <summary>Runs a step to its end.</summary>
    protected Routine Do(IEnumerator<Wait?> step) => Skill.StartRoutine(step);

    /// <summary>Runs beside the steps; the skill isn't over before.</summary>
    protected void Beside(IEnumerator<Wait?> work) => Skill.StartRoutine(Count(work));

    protected static IEnumerator<Wait?> Now(Action action)
    {
        action();
        yield break;
    }

    // Frames: what the board does meanwhile, and how long the skill lasts when its steps are done.

    /// <summary>Nothing falls in until all is over.</summary>
    protected IEnumerator<Wait?> Erases(params IEnumerator<Wait?>[] steps) => Act(steps, true, LongEnd, Stage.Skills.PostSkillSpawnPause + LongEnd);

    /// <summary>New pieces may fall in between.</summary>
    protected IEnumerator<Wait?> ErasesOpenly(params IEnumerator<Wait?>[] steps) =>
        Act(steps, false, ShortEnd, Stage.Skills.PostSkillSpawnPause + ShortEnd);

    protected IEnumerator<Wait?> Changes(params IEnumerator<Wait?>[] steps) => Act(steps, false, ShortEnd, null);

    protected IEnumerator<Wait?> Moves(params IEnumerator<Wait?>[] steps) => Act(steps, false, LongEnd, null);

    /// <summary>When it has erased, the board fills up and the player goes on for so long; until then what was borrowed stays changed.</summary>
    protected IEnumerator<Wait?> ErasesFor(float seconds, bool stopsSpawn, params IEnumerator<Wait?>[] steps) =>
        Act([.. steps, Settle(() => LetSpawn(Stage.Skills.PostSkillSpawnPause)), PlayOn(seconds)], stopsSpawn, ShortEnd, null);

    /// <param name="pause">Until the board may fill up, when it has to wait.</param>
    protected IEnumerator<Wait?> Act(IEnumerator<Wait?>[] steps, bool stopsSpawn, float end, float? pause)
    {
        Skill.SetEffectTime(HoldTime);
        if (stopsSpawn) StopSpawn();
        foreach (var step in steps) yield return Do(step);
        yield return Settled;
        Skill.SetEffectTime(end);
        if (pause is { } seconds) LetSpawn(seconds);
    }

    /// <summary>Something that has to wait until the last step has landed.</summary>
    protected IEnumerator<Wait?> Settle(Action? then = null)
    {
        yield return Settled;
        then?.Invoke();
    }

    /// <summary>The player goes on for so long.</summary>
    protected IEnumerator<Wait?> PlayOn(float seconds, bool waitsForSteps = true)
    {
        if (waitsForSteps) yield return Settled;
        // An enemy has done his part; what he changed stays for a while.
        if (Skill.Owner.IsPlayerSkill) Skill.LetPlay(seconds + ShortEnd);
        else Skill.SetEffectTime(ShortEnd);
        Stage.View.SetIdleCharaAction(Me);
        yield return Do(Stage.Clock.WaitForGameTime(seconds, Skill, true));
        Skill.AllowNormalInput = Skill.Owner.IsPassiveSkill;
        if (Skill.IsRunning) Skill.SetEffectTime(HoldTime);
    }

    protected IDisposable Borrow(IDisposable loan)
    {
        borrowed.Add(loan);
        return loan;
    }

    protected IDisposable Borrow(Action undo) => Borrow(new Undo(undo));

    protected void StopSpawn() => spawnStop = Borrow(Stage.Loans.SpawnStopped.Borrow(true));

    protected void LetSpawn(float seconds)
    {
        spawnStop?.Dispose();
        Stage.Spawner.SetStopSpawnTimer(seconds);
    }

    /// <summary>Battle time stands, no other skill starts and nothing matches until it is disposed.</summary>
    protected IDisposable StandStill(bool blocksMatching = true)
    {
        Stage.View.StopTimeEffect(true, Me);
        List<IDisposable> loans =
        [
            Stage.Loans.ClockStands.Borrow(true), Stage.Loans.SkillsBlocked.Borrow(true),
            new Undo(() => Stage.View.StopTimeEffect(false, Me)),
        ];
        if (blocksMatching) loans.Add(Stage.Loans.MatchingBlocked.Borrow(true));
        return Borrow(() => loans.ForEach(static loan => loan.Dispose()));
    }

    /// <summary>The character does not fall for as long as the skill works.</summary>
    protected IEnumerator<Wait?> Ban(PuzzleChara? chara) => Now(() =>
    {
        Stage.Queue.BanCharaSpawn(chara);
        Borrow(() => Stage.Queue.UnBanCharaSpawn(chara));
    });

    /// <summary>Such a piece falls more often for as long as the skill works.</summary>
    protected IEnumerator<Wait?> Favour(Look look, float count) => Now(() =>
    {
        for (var i = 0; i < (int)count; i++)
        {
            Stage.Queue.AddExtraSpawn(look.Chara, look.Type);
            Borrow(() => Stage.Queue.RemoveExtraSpawn(look.Chara, look.Type));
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
