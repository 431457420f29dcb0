/*
 * Holds the charge of the two skill slots, 0 for the main and 1 for the sub character, and keeps
 * gauge, full effect and button in step with it. Gains from pieces and skills are scaled, pass
 * through Gain and end in SetSkillGauge, which clamps and stores them; Gain then reports the
 * change. Bans live in a separate array, so a banned slot can keep its charge, and ShowBan works
 * out from that charge what to show when the ban is lifted. Display parts are read with
 * ElementAtOrDefault, so a slot without them still works.
 */
using Rokkaku.Game.Battle.Skills;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.MasterData;
using Rokkaku.Platform.Objects;

namespace Rokkaku.Game.Battle.Board;

/// <summary>The gauges of the leader's and the partner's skill, their bans and how often they may be used.</summary>
public sealed partial class PuzzleStage
{
    private const int Slots = (int)ECharaRank.Num;

    private readonly float[] skillCounter = new float[Slots];
    private readonly bool[] skillBan = new bool[Slots];
    private Node?[] skillMaxEffect = [], skillLoopEffect = [];

    /// <summary>Of every gain.</summary>
    public float SkillAddRate => Loans.SkillAddRate.Value;

    public bool BlockSkillCharge => Loans.SkillChargeBlocked.Value;

    /// <summary>
    /// The live array: writing to it would bypass clamping, effects and button.
    /// </summary>
    public float[] SkillCount => skillCounter;

    public bool IsSkillBanned(int index) => skillBan[index];

    /// <summary>
    /// Looks at the charge alone; a ban has to be checked separately, as ShowBan does.
    /// </summary>
    public bool IsSkillReady(PuzzleChara chara) =>
        SlotOf(chara) is var slot and >= 0 && chara.Skill is { } skill && skillCounter[slot] >= skill.SkillActivateCount;

    /// <summary>
    /// Takes the new charge, not a gain. In rush time nothing changes, not even by a reset to 0,
    /// while BlockSkillCharge lets 0 through so that a gauge can still be emptied.
    /// </summary>
    public void SetSkillGauge(ECharaRank type, float count)
    {
        if (IsRushTime || (count > 0 && BlockSkillCharge)) return;
        var slot = (int)type;
        var cost = GetPlayerSkill(slot)?.SkillActivateCount ?? 0;
        // The old charge is compared as well, so sound and effect start only on reaching full:
        // with a cost of 100, going from 90 to 105 plays them and stores 100, and a further gain
        // is silent. A slot without a skill costs 0 and is never ready.
        var isReady = GetPlayerSkill(slot) is not null && count >= cost && !skillBan[slot];
        if (!isReady) ShowFullGauge(slot, false);
        else if (skillCounter[slot] < cost) ShowFullGauge(slot, true);
        skillCounter[slot] = Math.Clamp(count, 0, cost);
        SkillGauge.ElementAtOrDefault(slot)?.SetGaugeRate(cost == 0 ? 0 : skillCounter[slot] / cost);
        SetInteractable(slot, isReady && cost > 0);
    }

    /// <param name="fromSkill">Also while the skill of that gauge runs.</param>
    public void AddSkillGauge(ECharaRank type, float count, bool fromSkill) => AddSkillGaugeRaw(type, count * RuleSkillGaugeRate, fromSkill);

    /// <summary>Whatever the enemy's rules say.</summary>
    public void AddSkillGaugeRaw(ECharaRank type, float count, bool fromSkill)
    {
        if (Tutorial is { NoSkills: true } || (!fromSkill && IsSkillActive((int)type))) return;
        Gain(type, SkillAddRate * count);
    }

    /// <summary>A piece pays into both gauges, more into that of its own character.</summary>
    public void AddAllSkillGauge(PuzzleChara? chara, float count)
    {
        if (Tutorial is { NoSkills: true }) return;
        var settings = ResourceManager.GlobalDatabase.GetGlobalSettings();
        // With these defaults and both rates at 1, a count of 2 gives 6 to the piece's own
        // character and 2 to the other. A piece that belongs to neither pays 2 into both.
        var main = settings.SkillChargeMain == 0 ? 3 : settings.fSkillChargeMain;
        var other = settings.SkillChargeOther == 0 ? 1 : settings.fSkillChargeOther;
        for (var i = 0; i < Slots; i++)
            if (GetPlayerSkill(i) is { IsRunning: false })
                Gain((ECharaRank)i, (chara == CharaList[i] ? main : other) * count * SkillAddRate * RuleSkillGaugeRate);
    }

    /// <param name="temporary">It keeps its gauge, and nobody is told.</param>
    public void BanSkill(PuzzleChara chara, bool set, bool temporary)
    {
        if (SlotOf(chara) is var slot and >= 0)
        {
            skillBan[slot] = set;
            if (set && !temporary) SetSkillGauge((ECharaRank)slot, 0);
            ShowBan(slot, set);
        }
        if (!temporary) ConditionCheckSkillBan();
    }

    public void SetCharactetSkillLimit(int charaIndex, int count)
    {
        if (SkillCounterList.ElementAtOrDefault(charaIndex) is not { } counter) return;
        counter.SetVisible(count >= 0);
        // A negative count stands for a lasting ban, which also empties the gauge.
        if (count < 0)
        {
            BanSkill(CharaList[charaIndex], true, false);
            return;
        }
        var isSingle = GetPlayerSkill(charaIndex) is { IsSingleUse: true };
        counter.SetCount(isSingle ? 1 : count, !isSingle || count == 1);
    }

    /// <summary>After a skill: what is left of it, or its ban.</summary>
    public void CheckSkillUseRuleBan(PuzzleSkillBase skill)
    {
        // A limit of 0 or less means unlimited use. With a limit of 3, the first use leaves 2 on
        // the counter and the third brings the ban.
        if (skill.CharaInfo is not { } chara || SlotOf(chara) is not (var slot and >= 0) || LimitOf(slot) is not (var limit and > 0)) return;
        if (SkillCounterList.ElementAtOrDefault(slot) is { } counter)
        {
            counter.SetVisible(!skillBan[slot]);
            counter.SetCount((skill.IsSingleUse ? 1 : limit) - skill.SkillUseCount, true);
        }
        if (skill.SkillUseCount >= limit) BanSkill(chara, true, false);
    }

    private int SlotOf(PuzzleChara chara) => IsMainChara(chara) ? 0 : IsSubChara(chara) ? 1 : -1;

    private int LimitOf(int slot) => slot == 0 ? RuleSkillUseLimitMain : RuleSkillUseLimitSub;

    private void Gain(ECharaRank type, float amount)
    {
        var before = skillCounter[(int)type];
        SetSkillGauge(type, before + amount);
        // The stored value is reported, not the sum: 95 plus 10 at a cost of 100 is told as 95 to
        // 100.
        if (CharaList.Length > (int)type) ConditionCheckSkillGaugeChange(CharaList[(int)type], before, skillCounter[(int)type]);
    }

    private void ShowBan(int slot, bool set)
    {
        SkillGaugeAnim.ElementAtOrDefault(slot)?.Play(set ? "OFF" : "ON");
        var isReady = !set && IsSkillReady(CharaList[slot]);
        ShowFullGauge(slot, isReady);
        SetInteractable(slot, isReady);
        if (LimitOf(slot) > 0) SkillCounterList.ElementAtOrDefault(slot)?.SetVisible(!set);
    }

    private void ShowFullGauge(int slot, bool set)
    {
        if (set)
        {
            PlaySound(SoundId.SE_0930_SkillOK);
            // It will be used soon.
            foreach (var picture in CharaList[slot].CutInSprites) picture?.Prepare();
        }
        skillMaxEffect.ElementAtOrDefault(slot)?.SetActive(set);
        skillLoopEffect.ElementAtOrDefault(slot)?.SetActive(set);
    }

    private void SetInteractable(int slot, bool set)
    {
        if (SkillButton.ElementAtOrDefault(slot) is { } button) button.Interactable = set;
    }
}
