using Rokkaku.Game.Battle;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Skills;
using Rokkaku.Game.MasterData;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Content;

/// <summary>A skill that a developer wants to look at, given by the name that players see, or by its kind and its row.</summary>
internal sealed class TriedSkill(string name, string row)
{
    /// <summary>The kind of the skill, or None if it is given by name.</summary>
    private readonly ESkillType kind = Enum.TryParse<ESkillType>(name, out var found) && Enum.IsDefined(found) ? found : ESkillType.None;

    private PuzzleSkillBase? skill;

    private bool IsSticker =>
        kind >= ESkillType.All_PowerBuff && kind is not (ESkillType.Override_Player_Janken or ESkillType.Override_Player_Batting);

    /// <summary>Changes the battle so that the owner of the skill takes part: a character, a villain or a sticker.</summary>
    public BattlePlan AddOwner(BattlePlan plan)
    {
        if (kind != ESkillType.None) return plan;
        var characters = ResourceManager.CharacterDatabase;
        if (characters.GetUnitData().FirstOrDefault(unit => IsMeant(unit.SkillName)) is { } leader) return WithLeader(plan, leader.UnitId);
        if (characters.Enemies.DebugGetEnemyList().LastOrDefault(enemy => enemy.SkillData.Any(s => IsMeant(s.SkillName))) is { } villain)
            return plan with { Enemy = villain, EnemyLevel = villain.LevelMax };
        if (ResourceManager.ItemDatabase.GetStickerAll().FirstOrDefault(sticker => IsMeant(sticker.Name)) is { } own)
            return (own.TargetUnitId == 0 ? plan : WithLeader(plan, (ulong)own.TargetUnitId)) with { Stickers = [own] };
        throw new ArgumentException($"No skill is called {name}.");
    }

    public void Begin(PuzzleStage stage)
    {
        if (kind != ESkillType.None) Bind(stage);
        else if (stage.StageInfo.EnemyData.SkillData.ToList().FindIndex(s => IsMeant(s.SkillName)) is >= 0 and var slot)
            stage.BossPortrait.Attacks.SkillAt(slot)!.StartCutIn();
        else skill = stage.PassiveSkillList.Find(s => IsMeant(s.Info.Sticker?.Name)) ?? stage.Skills.GetPlayerSkill(0);
        Use(stage);
    }

    /// <summary>Fills the leader's gauge again as soon as the skill is over.</summary>
    public void Refill(PuzzleStage stage)
    {
        if (skill is { Info.IsPassiveSkill: false } && !stage.Skills.IsAnySkillRunning) stage.Gauges.SetSkillGauge(ECharaRank.Main, float.MaxValue);
    }

    public static BattlePlan WithLeader(BattlePlan plan, ulong leader) =>
        plan.WithTeam([leader, .. plan.UnitIds.Where(unit => unit / 10000 != leader / 10000).Take(plan.UnitIds.Length - 1)]);

    private bool IsMeant(string? other) => other?.Replace(" ", "") == name.Replace(" ", "");

    private void Bind(PuzzleStage stage)
    {
        var (leader, set) = (stage.CharaList[0], SkillText.Read(kind, row));
        set.PassiveSkillSetId = IsSticker ? 1 : 0;
        skill = IsSticker ? new Node("Skill", stage.Node).Add<PuzzleSkillBase>() : leader.Skill!;
        skill.SetPuzzleStage(stage, leader, set);
        if (IsSticker) stage.PassiveSkillList.Add(skill);
    }

    private void Use(PuzzleStage stage)
    {
        if (skill is { Info.IsPassiveSkill: true }) stage.Skills.ActivatePassiveSkill(skill);
        else if (skill is not null) stage.Skills.ActivateSkill(ECharaRank.Main);
    }
}
