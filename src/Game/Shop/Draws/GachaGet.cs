using Rokkaku.Game.Home;

namespace Rokkaku.Game.Shop.Draws;

/// <summary>
/// The card of a unit that has just come out of a parcel: its name and skill, and what it brings if the player had it already.
/// </summary>
public sealed class GachaGet : EngineBehaviour
{
    /// <summary>Seconds in which the gauge fills by one skill level, and seconds before a reward or orbs appear.</summary>
    private const float SecondsPerSkillLevel = 0.5f, WaitBeforeOrb = 0.5f;

    private static readonly SoundId[] Fanfares =
        [SoundId.SE_0260_CharaGet, SoundId.SE_0261_CharaGetSilver, SoundId.SE_0262_CharaGetGold, SoundId.SE_0263_CharaGetPlatinum];

    public CommonGauge? SkillGauge;

    private UnitInfo unit = new();
    private UnitGetInfo drawResult = new();

    /// <summary>Whether the whole card has been shown, so that the player may go on.</summary>
    public bool IsDone { get; private set; }

    /// <summary>Whether the player has tapped to skip the animation: the gauge fills at once, reward and orbs appear without a pause.</summary>
    public bool IsHurried { get; set; }

    private int MaxSkillLevel => CharacterDatabase.Skills.GetSkillMaxLevel(unit.SkillLevelId);

    private static CharacterDatabase CharacterDatabase => ResourceManager.CharacterDatabase;

    /// <summary>Returns the reward for another copy of a unit whose skill can't be raised any more; null if there is none.</summary>
    public static RewardInfo? GetDuplicateGift(UnitInfo unit) =>
        ResourceManager.RewardDatabase.GetReward(
            ResourceManager.Master.GlobalSettings.GashaSkillMaxRewardIds?.ElementAtOrDefault((int)unit.Rarity) ?? 0);

    public void Open(UnitInfo shown, UnitGetInfo gain)
    {
        (unit, drawResult, IsDone, IsHurried) = (shown, gain, false, false);
        Node.FindDeep("Name")?.Get<RubyText>()?.SetText(unit.CharacterRubyName);
        Node.SetText("Title", unit.Name);
        Node.FindDeep("Skill")?.Get<RubyText>()?.SetText(unit.SkillRubyName);
        Node.SetPicture("Sign", "window_sign_" + unit.UnitPanelColorType.ToString().ToLowerInvariant());
        Node.SetPicture("Rank", $"ui_rank_{(int)unit.Rarity}");
        Node.SetPicture("Washi", $"ui_washi_{(int)unit.Rarity}");
        Node.ShowPart("New", drawResult.is_first_time);
        Node.ShowPart("Orbs", false);
        Node.ShowPart("Gift", false);
        ShowSkill(drawResult.is_first_time ? drawResult.after_skill_exp : drawResult.before_skill_exp);
        StartRoutine(drawResult.is_first_time ? CoPlayFanfare() : CoFillSkillGauge());
    }

    private IEnumerator<Wait?> CoPlayFanfare()
    {
        var fanfare = Fanfares.ElementAtOrDefault(unit.Rarity - UnitRarityId.BR);
        if (unit.Rarity >= UnitRarityId.GR) AudioManager.Instance.PlayJingle(fanfare);
        else PlaySound(fanfare);
        yield return null;
        IsDone = true;
    }

    /// <summary>Fills the skill gauge from the old to the new experience, then shows the reward and the orbs, if there are any.</summary>
    private IEnumerator<Wait?> CoFillSkillGauge()
    {
        PlaySound(SoundId.SE_0250_GashaSkillLvUp);
        float exp = drawResult.before_skill_exp;
        var level = ShowSkill(drawResult.before_skill_exp);
        using (PlayLoopingSound(SoundId.SE_0130_GainExp))
            while (exp < drawResult.after_skill_exp && level < MaxSkillLevel)
            {
                exp = IsHurried
                    ? drawResult.after_skill_exp
                    : Math.Min(
                        exp + World.DeltaTime / SecondsPerSkillLevel
                            * Math.Max(1, CharacterDatabase.Skills.GetSkillExpRange(unit.SkillLevelId, level)),
                        drawResult.after_skill_exp);
                var reached = ShowSkill((int)exp);
                if (reached > level) CelebrateSkillLevel();
                level = reached;
                yield return null;
            }
        if (drawResult.is_level_max && GetDuplicateGift(unit) is { } gift) yield return StartRoutine(CoShowGift(gift));
        if (drawResult.orb_count > 0) yield return StartRoutine(CoShowOrbs());
        IsDone = true;
    }

    private void CelebrateSkillLevel()
    {
        PlaySound(SoundId.SE_0280_SkillLvUp);
        Node.FindDeep("Level")?.Pulse();
    }

    private IEnumerator<Wait?> CoPause()
    {
        for (float time = 0; time < WaitBeforeOrb && !IsHurried; time += World.DeltaTime) yield return null;
    }

    private IEnumerator<Wait?> CoShowGift(RewardInfo gift)
    {
        yield return StartRoutine(CoPause());
        Node.SetRewardIcon("Gift/Thing", gift);
        Node.SetText("Gift", $"{gift.Name} ×{gift.Num:N0}");
        Node.ShowPart("Gift");
        PlaySound(SoundId.SE_0080_Swap);
    }

    private IEnumerator<Wait?> CoShowOrbs()
    {
        yield return StartRoutine(CoPause());
        Node.SetPicture("Orbs/Marble", CharacterDatabase.GetUnitName(unit.UnitId) + "_marble");
        Node.SetText("Orbs", AppText.Common("GashaOrbCount", drawResult.orb_count));
        Node.ShowPart("Orbs");
        PlaySound(SoundId.SE_1310_GiftCharaHappy);
    }

    private int ShowSkill(int exp)
    {
        var level = Math.Max(1, CharacterDatabase.Skills.GetSkillLevel(unit.SkillLevelId, exp));
        var isMax = level >= MaxSkillLevel;
        Node.SetText("Level", isMax ? AppText.Common("GachaSkillMax") : AppText.Common("GachaSkillUp", $"{level}/{MaxSkillLevel}"));
        SkillGauge?.SetGaugeRate(CharacterDatabase.Skills.GetSkillExpBarRate(unit.SkillLevelId, exp));
        Node.SetText("SkillWords", unit.SkillDesc);
        return level;
    }
}
