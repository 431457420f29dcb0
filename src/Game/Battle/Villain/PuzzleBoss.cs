using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Characters;
using Rokkaku.Platform;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Battle.Villain;

/// <summary>The enemy in a battle: one or two villains with a common life.</summary>
public sealed class PuzzleBoss : EngineBehaviour
{
    /// <summary>Places for numbers and effects on the enemy, used in turn. They are relative to <see cref="TorsoOffset"/>.</summary>
    private static readonly Vector3[] PopupOffsets =
    [
        new(-130, -60, -100), new(-70, 100, -100), new(-70, -30, -100), new(-130, 70, -100),
        new(0, -60, -100), new(50, 70, -100), new(50, -30, -100), new(0, 100, -100),
    ];

    private static readonly Vector3 TorsoOffset = new(40, 45, 0);

    public ModelControl? ModelSingle, ModelDouble1, ModelDouble2;
    public Animator? Animator;
    public Sprite? BossIcon1, BossIcon2;

    private PuzzleStage? stage;
    private StageInfo stageInfo = new(new BattlePlan());
    private int popupOffsetIndex;

    public PuzzleBoss() => Attacks = new BossAttacks(this);

    public BossAttacks Attacks { get; }

    public ulong Life { get; private set; }

    public ulong MaxLife { get; private set; }

    /// <summary>Whether the enemy is a boss, who has special music.</summary>
    public bool IsBoss => stageInfo.BattlePlan.IsBoss;

    public int EnemyCount => stageInfo.EnemyData.VisualId2 != 0 ? 2 : 1;

    public ModelControl? Model1 => EnemyCount == 1 ? ModelSingle : ModelDouble1;

    public ModelControl? Model2 => EnemyCount == 1 ? null : ModelDouble2;

    /// <summary>A point in front of the enemy's middle.</summary>
    public Vector3 EffectPosition => Node.ToWorld(new Vector3(0, 90, -100));

    private IEnumerable<ModelControl> Models => new[] { Model1, Model2 }.OfType<ModelControl>();

    public bool IsAttackAnimDone => Model1 is not { CurrentAction: ModelControl.EMotion.Action } model || model.TotemPrioActionDone;

    public bool IsDefeatAnimDone => Animator is null || !Animator.IsInState("Die") || Animator.GetNormalizedTime() >= 1;

    public void SetupBoss(PuzzleStage stage, StageInfo info)
    {
        (this.stage, this.stageInfo) = (stage, info);
        var enemy = info.EnemyData;
        Life = MaxLife = info.BossHP;
        ModelSingle?.Body?.Node.SetActive(EnemyCount == 1);
        ModelDouble1?.SetVisible(EnemyCount == 2);
        ModelDouble2?.SetVisible(EnemyCount == 2);
        Model1?.SetFigure(enemy.VisualId1);
        Model2?.SetFigure(enemy.VisualId2);
        foreach (var model in Models) model.IsBoss = IsBoss;
        (BossIcon1, BossIcon2) = (IconOf(enemy.VisualId1), IconOf(enemy.VisualId2));
        Attacks.Setup(stage, info);
    }

    /// <summary>Sets the enemy's life. An enemy that can't be beaten always keeps all of it.</summary>
    public void SetLife(ulong life) => Life = stageInfo.IsEnemyUnbeatable ? MaxLife : Math.Min(life, MaxLife);

    public void AddDamage(ulong damage, bool isTotem)
    {
        var falls = damage >= Life && Life > 0 && !stageInfo.IsEnemyUnbeatable;
        if (falls) PlayFinalBlow();
        SetLife(damage >= Life ? 0 : Life - damage);
        ShowHit(isTotem);
        if (isTotem || falls) VillainVoice.Complain(stageInfo.EnemyData.VisualId1);
        stage?.Events.ConditionCheckEnemyHp();
    }

    public Vector3 GetDisplayPos()
    {
        popupOffsetIndex = (popupOffsetIndex + 1) % PopupOffsets.Length;
        return Node.ToWorld(TorsoOffset + PopupOffsets[popupOffsetIndex]);
    }

    public void SetVisible(bool set) => Node.SetActive(set);

    /// <param name="villain">The villain who grumbles. By default, it is the first.</param>
    public void Grumble(ModelControl? villain = null) => VillainVoice.Grumble(villain?.Body?.UnitId ?? stageInfo.EnemyData.VisualId1);

    public void PlayDead() => Animator?.Play("Die");

    public void ShowBossAura()
    {
        foreach (var model in Models)
            if (model.IsBoss) model.ShowAura();
    }

    /// <summary>Hides the second villain of a pair when the rush begins, as there is only room for one under the leader's mallet.</summary>
    public void HideSecondVillain()
    {
        if (Model2 is not { } other || Model1 is not { } first) return;
        other.SetVisible(false);
        first.Node.LocalPosition = first.Node.LocalPosition with { X = 0 };
    }

    public void HideAuras()
    {
        foreach (var model in Models) model.HideAura(true);
    }

    public void ChangeModelAction(ModelControl.EMotion action, ModelControl.EMotion next, bool force)
    {
        Model1?.SetCurrentAction(action, next, force);
        Model2?.SetCurrentAction(action, next, force);
    }

    protected override void Update() => Attacks.HandleEndedSkills();

    private static Sprite? IconOf(ulong villain) =>
        villain == 0 ? null : ResourceManager.LoadAsset<Sprite>("piece_villain_" + ResourceManager.CharacterDatabase.GetUnitName(villain));

    private void PlayFinalBlow()
    {
        PlaySound(SoundId.SE_0550_BeatDown);
        if (stage is not null) Get<FinalBlowEffect>()?.Play(stage, [.. Models]);
    }

    private void ShowHit(bool isTotem)
    {
        // Ordinary hits flash only weakly, so that the player can see how the villain flinches.
        var colour = isTotem ? new Colour(0.9f, 0.2f, 0.1f, 0.4f) : new Colour(1, 1, 1, 0.16f);
        if (isTotem) stage?.View.PlayShakeStrong();
        else stage?.View.PlayShakeWeak();
        Model1?.PlayHit(colour);
        Model2?.PlayHit(colour);
    }
}
