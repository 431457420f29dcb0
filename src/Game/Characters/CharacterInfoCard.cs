/*
 * Fills the texts, gauges and pictures of a character's card from a UnitInfo. Show fills
 * everything; ShowLevelsAndPower fills just the levels, the power and the skill's numbers, and can
 * be called by itself. The card doesn't keep the unit, so it has to be filled again when the
 * unit's data has changed.
 */
using System.Globalization;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Characters;

/// <summary>Shows a character's level, skill and story on a card.</summary>
public sealed class CharacterInfoCard : EngineBehaviour
{
    public CharacterSkillIcon? SkillRangeIcon;

    /// <summary>The row for the level of the character, and that for the level of the skill. Both use the template RaiseRow.</summary>
    public Node? LevelRow, SkillRow;

    private static CharacterDatabase CharacterDatabase => ResourceManager.CharacterDatabase;

    public void Show(UnitInfo unit)
    {
        ShowLevelsAndPower(unit);
        ShowSkill(unit);
        SetRubyText("FullName", unit.CharacterFullName, unit);
        Node.SetText("Story", unit.CharacterDesc);
    }

    public void ShowLevelsAndPower(UnitInfo unit)
    {
        var grown = unit.variant;
        var isStopped = grown.Level >= grown.MaxLevel;
        var canOpen = unit.CanRaiseLevelCap;
        // At the cap the rate is 1 whatever the experience is, as at level 40 of 40. Below the cap
        // it is worked out from Exp.
        FillLevelRow(LevelRow, grown.Level, grown.MaxLevel, isStopped ? 1 : CharacterDatabase.Levels.GetCharacterExpRate(grown.Exp));
        // There is no note below the cap. At the cap, the note depends on whether the cap can
        // still be raised.
        LevelRow?.SetText("Note", !isStopped ? "" : AppText.Common(canOpen ? "ExpUseCoin" : "ExpLevelMac"));
        LevelRow?.SetPicture("Sign", canOpen ? "ui_lock" : "ui_plus");
        FillLevelRow(SkillRow, grown.SkillLevel, grown.SkillMaxLevel, CharacterDatabase.Skills.GetSkillExpBarRate(unit.SkillLevelId, grown.SkillExp));
        Node.SetText("Power", $"{unit.AttackPower:N0}");
        ShowSkillParameter("First", unit.SkillParamText1, unit.SkillParamType1, unit.GetSkillDisplayParam1(0));
        ShowSkillParameter("Second", unit.SkillParamText2, unit.SkillParamType2, unit.GetSkillDisplayParam2(0));
    }

    private void ShowSkill(UnitInfo unit)
    {
        SetRubyText("SkillName", unit.SkillRubyName, unit);
        Node.SetText("SkillWords", unit.SkillDesc);
        Node.SetText("LeaderWords", unit.LeaderSkillDesc);
        Node.SetText("Style", AppText.Common(unit.SkillSet?.SkillStyleId == ESkillStyleType.Boost ? "Boostskill" : "Normalskill"));
        PairMemberView.ShowSkillType(Node, unit);
        SkillRangeIcon?.Show(unit);
    }

    private void ShowSkillParameter(string part, string words, ESkillParamType type, float value)
    {
        // A parameter of type 0 hides its part.
        Node.ShowPart(part, type != 0);
        // The invariant culture keeps the decimal point the same in every language: 12.5 stays
        // 12.5, 3 has no decimals, and 0.256 becomes 0.26.
        Node.SetText(part, $"{words}  <size=130%><color=#4E342B>{value.ToString("0.##", CultureInfo.InvariantCulture)}</color></size>");
    }

    private void SetRubyText(string part, string words, UnitInfo unit)
    {
        // A card that lacks this part is skipped.
        if (Node.FindDeep(part) is not { } node) return;
        node.Get<RubyText>()?.SetText(words);
        node.Get<Label>()?.Colour = PanelColours.GetTextOutlineColour(unit.UnitPanelColorType);
    }

    private static void FillLevelRow(Node? row, int level, int cap, float rate)
    {
        row?.SetText("Number", $"{level}");
        row?.SetText("Cap", $"/{cap}");
        row?.GetInChildren<CommonGauge>()?.SetGaugeRate(rate);
    }
}
