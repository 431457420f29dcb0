using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Battle.Skills;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Villain;

/// <summary>Lets the enemy attack: at the start of the battle, when a condition is met, or in a rhythm, as its master data say.</summary>
public sealed class BossAttacks(PuzzleBoss boss)
{
    private const float BoardRefillDelaySeconds = 0.3f;

    private readonly List<EnemyAttackProjectile> attackList = [];
    private int attackIndex, attackCounter;
    private bool usedStartAttack;
    private float attackCountdownSeconds;
    private PuzzleStage? stage;
    private StageInfo stageInfo = new(new BattlePlan());

    public PuzzleSkillBase?[]? bossSkills;

    /// <summary>Seconds of battle time that count towards the next regular attack. Skills and fevers reduce it to delay this attack.</summary>
    public float attackTimer;

    /// <summary>Counts down the first frames after a fever. Until it reaches 0, the enemy uses no skill.</summary>
    public int specialFrame;

    /// <summary>The conditions that start special attacks of the enemy.</summary>
    public List<AttackCondition> SpecialAttackConditions { get; } = [];

    public bool IsPlayingSkill => Array.Exists(bossSkills ?? [], static s => s is { IsRunning: true, AllowNormalInput: false });

    public bool IsSkillIntroPLaying => Array.Exists(bossSkills ?? [], static s => s is { IsRunning: true, IsIntroPlaying: true });

    /// <summary>Whether the enemy is throwing projectiles at the board.</summary>
    public bool IsNormalBossAttack { get; private set; }

    /// <summary>The attack whose countdown ends next, and the seconds until then. 0 seconds if no countdown is running.</summary>
    public (float Seconds, EEnemyAttackType Attack) NextAttack => boss.Life == 0 ? default : FindNextAttack();

    /// <summary>The villain who makes the <see cref="NextAttack"/>.</summary>
    public ModelControl? NextAttacker => NextAttack.Attack switch
    {
        EEnemyAttackType.Standard2 => boss.Model2 ?? boss.Model1,
        var attack when ToSkillIndex(attack) is { } slot && SkillAt(slot) is { } skill => GetAttackingModel(skill),
        _ => boss.Model1,
    };

    public void TickBossAction(float gameTick)
    {
        if (boss.Life == 0 || stage is null) return;
        stage.Events.ConditionCheckBossTick(gameTick);
        if (!usedStartAttack) usedStartAttack = PlayAttackType(stageInfo.EnemyData.InitialEnemyAttackType);
        else
        {
            if (specialFrame > 0) specialFrame--;
            if (!AttackByCondition()) TickAttackPattern(gameTick);
        }
    }

    public void DelayAttack(float seconds) => attackTimer -= seconds;

    public PuzzleSkillBase? SkillAt(int index) => index < bossSkills?.Length ? bossSkills[index] : null;

    /// <summary>Passes a battle event to the conditions that can still start a special attack. Each can do so a limited number of times.</summary>
    public void NotifyConditions<T>(T news, Action<AttackCondition, T> check)
    {
        for (var i = 0; i < SpecialAttackConditions.Count; i++)
            if (!SpecialAttackConditions[i].IsLimitReached) check(SpecialAttackConditions[i], news);
    }

    /// <summary>After a villain's skill, puts the villain back into the waiting pose. Starts to fill the board, if new pieces may fall.</summary>
    public void HandleEndedSkills()
    {
        foreach (var skill in bossSkills ?? [])
        {
            if (skill is not { IsRunning: false, WasActive: true }) continue;
            skill.WasActive = false;
            GetAttackingModel(skill)?.SetCurrentAction(ModelControl.EMotion.Base, ModelControl.EMotion.None, false);
            stage!.Spawner.StartSpawnMode();
        }
    }

    public void Setup(PuzzleStage battle, StageInfo about)
    {
        (stage, stageInfo) = (battle, about);
        bossSkills = [.. stageInfo.EnemyData.SkillData.Select(MakeSkill)];
        ResetAttacks();
    }

    /// <summary>Resets all attacks for another round of a practice.</summary>
    public void Restart()
    {
        foreach (var skill in bossSkills!) skill?.ResetSkill();
        ResetAttacks();
    }

    private void ResetAttacks()
    {
        (attackIndex, attackCounter, attackTimer, attackCountdownSeconds, specialFrame, usedStartAttack) = (0, 0, 0, 0, 0, false);
        SpecialAttackConditions.Clear();
        foreach (var row in stageInfo.EnemyData.AttackConditions)
        {
            var condition = new AttackCondition();
            condition.SetCondition(row, stage!);
            SpecialAttackConditions.Add(condition);
        }
    }

    private PuzzleSkillBase? MakeSkill(EnemySkillData data, int slot)
    {
        string?[] names =
        [
            ResourceManager.CharacterDatabase.Skills.GetSkill(data.EnemySkillSetId)?.SkillTemplateName,
            .. stageInfo.EnemyData.GetSkillTemplateCandidates(slot),
        ];
        var skill = stage!.Skills.InstantiateSkill(PuzzleSkillBase.FindFirstExistingTemplate(names));
        skill?.SetPuzzleStage(stage, stageInfo.EnemyData, data);
        return skill;
    }

    private ModelControl? GetAttackingModel(PuzzleSkillBase skill) =>
        skill.Info.EnemySkillInfo is { VisualUser: 2 } ? boss.Model2 ?? boss.Model1 : boss.Model1;

    // Starts the first attack whose condition is met and whose countdown is over. If it can't start yet, those after it have to wait, too.
    private bool AttackByCondition()
    {
        foreach (var condition in SpecialAttackConditions)
        {
            condition.TickCondition();
            if (!condition.CanProcessCondition()) continue;
            if (!PlayAttackType(condition.Condition!.ActionId)) return false;
            condition.Reset();
            condition.ActionCount++;
            return true;
        }
        return false;
    }

    private void TickAttackPattern(float gameTick)
    {
        if (stageInfo.EnemyData.AttackPatterns is not { Length: > 0 } patterns) return;
        attackTimer += gameTick;
        var attack = patterns[attackIndex];
        var left = attack.fDelay + attack.fCountDown - attackTimer;
        attackCountdownSeconds = attackTimer < attack.fDelay ? 0 : Math.Max(left, 0);
        if (left > 0 || !PlayAttackType(attack.EnemyAttackType)) return;
        attackTimer -= attack.fDelay + attack.fCountDown;
        if (++attackCounter < attack.RepeatCount) return;
        attackIndex = (attackIndex + 1) % patterns.Length;
        attackCounter = 0;
    }

    /// <summary>Starts an attack. Returns false if that isn't possible now and has to be tried again.</summary>
    private bool PlayAttackType(EEnemyAttackType type)
    {
        var enemy = stageInfo.EnemyData;
        return type switch
        {
            EEnemyAttackType.Standard => ThrowPieces(enemy.AttackPieceType, enemy.AttackPower, boss.Model1),
            EEnemyAttackType.Standard2 => ThrowPieces(enemy.AttackPieceType2, enemy.AttackPower2, boss.Model2 ?? boss.Model1),
            _ => ToSkillIndex(type) is not { } slot || PlaySkill(slot),
        };
    }

    private static int? ToSkillIndex(EEnemyAttackType type) => type switch
    {
        >= EEnemyAttackType.Skill1 and <= EEnemyAttackType.Skill3 => type - EEnemyAttackType.Skill1,
        >= EEnemyAttackType.Skill4 => type - EEnemyAttackType.Skill4 + 3,
        _ => null,
    };

    private (float Seconds, EEnemyAttackType Attack) FindNextAttack()
    {
        var soonest = (
            Seconds: attackCountdownSeconds,
            Attack: stageInfo.EnemyData.AttackPatterns?.ElementAtOrDefault(attackIndex)?.EnemyAttackType ?? EEnemyAttackType.None);
        foreach (var condition in SpecialAttackConditions)
            if (condition is { IsConditionReady: true, IsLimitReached: false, Delay: <= 0, CountDown: > 0 }
                && (soonest.Seconds <= 0 || condition.CountDown < soonest.Seconds))
                soonest = (condition.CountDown, condition.Condition!.ActionId);
        return soonest;
    }

    private bool IsHeldBack => stage!.Skills.IsAnySkillActive || stage.Fever.IsFollowUpTime || stage.FeverEnd.IsWaitFollowUpEnd;

    private bool ThrowPieces(int type, int count, ModelControl? model)
    {
        if (IsHeldBack || IsNormalBossAttack) return false;
        IsNormalBossAttack = true;
        boss.StartRoutine(CoThrow(ResourceManager.CharacterDatabase.Enemies.GetPiece(type), count, model));
        return true;
    }

    private IEnumerator<Wait?> CoThrow(PieceTypeData? type, int count, ModelControl? model)
    {
        boss.Grumble(model);
        model?.SetCurrentAction(ModelControl.EMotion.Action, ModelControl.EMotion.None, false);
        yield return null;
        yield return Wait.Until(() => model is not { TotemPrioActionDone: false });
        model?.SetNextAction(ModelControl.EMotion.Base);
        var chara = stage!.SpawnChooser.GetCharaPieceType(null, type);
        var targets = stage.Board.PieceList.Where(CanPieceBeHit).ToList();
        attackList.Clear();
        for (; count > 0 && targets.Count > 0; count--)
        {
            var target = targets[boss.World.Random.Next(targets.Count)];
            targets.Remove(target);
            var thrown = stage.View.GetEnemyAttackProjectile();
            thrown.StartAttack(boss.Node.WorldPosition, target.AssignedSpace!, chara, type);
            attackList.Add(thrown);
        }
        yield return Wait.Until(() => attackList.TrueForAll(static p => p.IsDone));
        IsNormalBossAttack = false;
        stage.Spawner.StartSpawnMode();
    }

    private bool CanPieceBeHit(PieceBase piece) =>
        piece is { IsStandardType: true, IsVoid: false } && piece != stage!.BoardInput.TouchPiece && !stage.Combos.IsInComboList(piece);

    private bool PlaySkill(int slot)
    {
        if (IsHeldBack || specialFrame > 0) return false;
        if (SkillAt(slot) is not { } skill) return true;
        // Changes made by the skill's last use may still be in effect.
        if (!skill.IsInactive) return false;
        boss.PlaySound(SoundId.SE_0910_Jamming2);
        stage!.Board.SetAllDisabled(true);
        GetAttackingModel(skill)?.SetCurrentAction(ModelControl.EMotion.Charge, ModelControl.EMotion.None, false);
        stage.Combos.FinishCurrentCombos();
        stage.Spawner.SetStopSpawnTimer(0);
        stage.Spawner.SetSpawnDelay(BoardRefillDelaySeconds, true);
        skill.StartCutIn();
        stage.Events.CheckSkillPoolData(skill);
        return true;
    }
}
