using Rokkaku.Game.Battle.Skills;

namespace Rokkaku.Game.Battle.Board;

/// <summary>The skill gauges of the leader and the partner, which of their skills are banned, and how often each may be used.</summary>
public sealed class SkillGauges(PuzzleStage stage)
{
    private readonly float[] skillCounter = new float[SkillManager.SlotCount];
    private readonly bool[] skillBan = new bool[SkillManager.SlotCount];

    /// <summary>Factor by which the skill gauges fill faster or slower.</summary>
    public float SkillAddRate => stage.Modifiers.SkillAddRate.Value;

    public bool BlockSkillCharge => stage.Modifiers.SkillChargeBlocked.Value;

    public float[] SkillCount => skillCounter;

    public bool IsSkillBanned(int index) => skillBan[index];

    /// <summary>Returns whether the skill of the leader (0) or the partner (1) is charged and not banned.</summary>
    public bool CanUseSkill(int index) => IsSkillReady(stage.CharaList[index]) && !IsSkillBanned(index);

    public bool IsSkillReady(PuzzleChara chara) =>
        SlotOf(chara) is var slot and >= 0 && chara.Skill is { } skill && skillCounter[slot] >= skill.SkillActivateCount;

    public void SetSkillGauge(ECharaRank type, float count)
    {
        if (stage.Rush.IsRushTime || (count > 0 && BlockSkillCharge)) return;
        var slot = (int)type;
        var cost = stage.Skills.GetPlayerSkill(slot)?.SkillActivateCount ?? 0;
        var isReady = stage.Skills.GetPlayerSkill(slot) is not null && count >= cost && !skillBan[slot];
        var hasFilled = isReady && skillCounter[slot] < cost;
        skillCounter[slot] = Math.Clamp(count, 0, cost);
        stage.View.SkillView.UpdateGauge(slot, cost == 0 ? 0 : skillCounter[slot] / cost, isReady && cost > 0);
        if (hasFilled) stage.View.SkillView.AnnounceFullGauge(slot);
    }

    /// <param name="fromSkill">If set, the gauge also fills while its own skill is running.</param>
    public void AddSkillGauge(ECharaRank type, float count, bool fromSkill) =>
        AddSkillGaugeRaw(type, count * stage.Rules.RuleSkillGaugeRate, fromSkill);

    /// <summary>Adds to a gauge, without the factor that the enemy's rules set. Does nothing for helpers, who have no gauge.</summary>
    public void AddSkillGaugeRaw(ECharaRank type, float count, bool fromSkill)
    {
        if (type >= ECharaRank.Num || stage.Tutorial is { NoSkills: true } || (!fromSkill && stage.Skills.IsSkillActive((int)type))) return;
        AddToGauge(type, SkillAddRate * count);
    }

    /// <summary>
    /// Adds to the gauges of the skills that aren't running, for example when a piece pops. The gauge of the given character gains more.
    /// </summary>
    public void AddAllSkillGauge(PuzzleChara? chara, float count)
    {
        if (stage.Tutorial is { NoSkills: true }) return;
        var settings = ResourceManager.GlobalDatabase.GetGlobalSettings();
        var main = settings.SkillChargeMain == 0 ? 3 : settings.fSkillChargeMain;
        var other = settings.SkillChargeOther == 0 ? 1 : settings.fSkillChargeOther;
        for (var i = 0; i < SkillManager.SlotCount; i++)
            if (stage.Skills.GetPlayerSkill(i) is { IsRunning: false })
                AddToGauge((ECharaRank)i, (chara == stage.CharaList[i] ? main : other) * count * SkillAddRate * stage.Rules.RuleSkillGaugeRate);
    }

    /// <param name="temporary">If true, the gauge keeps its charge, and attack conditions don't react to the ban.</param>
    public void BanSkill(PuzzleChara chara, bool set, bool temporary)
    {
        if (SlotOf(chara) is var slot and >= 0)
        {
            skillBan[slot] = set;
            if (set && !temporary) SetSkillGauge((ECharaRank)slot, 0);
            stage.View.SkillView.ShowBan(slot, set, !set && IsSkillReady(chara), GetUseLimit(slot) > 0);
        }
        if (!temporary) stage.Events.ConditionCheckSkillBan();
    }

    /// <summary>Bans a skill that was used as often as the enemy's rules allow, or else shows the uses left. Does nothing without a limit.</summary>
    public void CheckSkillUseRuleBan(PuzzleSkillBase skill)
    {
        if (skill.Info.CharaInfo is not { } chara || SlotOf(chara) is not (var slot and >= 0) || GetUseLimit(slot) is not (var limit and not 0))
            return;
        if (skill.SkillUseCount >= limit) BanSkill(chara, true, false);
        else stage.View.SkillView.ShowUsesLeft(slot, (skill.Info.IsSingleUse ? 1 : limit) - skill.SkillUseCount);
    }

    private int SlotOf(PuzzleChara chara) => stage.IsMainChara(chara) ? 0 : stage.IsSubChara(chara) ? 1 : -1;

    private int GetUseLimit(int slot) => slot == 0 ? stage.Rules.RuleSkillUseLimitMain : stage.Rules.RuleSkillUseLimitSub;

    private void AddToGauge(ECharaRank type, float amount)
    {
        var before = skillCounter[(int)type];
        SetSkillGauge(type, before + amount);
        if (stage.CharaList.Length > (int)type)
            stage.Events.ConditionCheckSkillGaugeChange(stage.CharaList[(int)type], before, skillCounter[(int)type]);
    }
}
