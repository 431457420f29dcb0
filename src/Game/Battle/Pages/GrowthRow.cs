using System.Globalization;
using Rokkaku.Platform;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Growth;

namespace Rokkaku.Game.Battle.Pages;

/// <summary>Shows the experience that one character has gained in a battle. At the level cap, the bar stops.</summary>
public sealed class GrowthRow : EngineBehaviour
{
    private const float OutlineWidth = 2.4f;

    private ExpBarAnimation? barAnimation;
    private string panelColourName = "", who = "";

    public UnitInfo? Unit { get; private set; }

    /// <summary>The character's level before the battle.</summary>
    public int FirstLevel { get; private set; }

    public int ShownLevel => barAnimation?.Level ?? 0;

    /// <summary>Whether the bar has stopped. Also true without a bar, as for a unit that the player didn't own at the start of the battle.</summary>
    public bool IsDone => barAnimation is null or { IsDone: true };

    /// <summary>Whether the bar has reached a level cap that can still be raised.</summary>
    public bool IsAtRaisableCap =>
        barAnimation is { IsAtCap: true } && Unit is { } unit
        && ShownLevel >= unit.variant.MaxLevel && unit.variant.MaxLevel < unit.FinalMaxLevel;

    public void Show(BattlePlan plan, BattleResultData record, int place)
    {
        Unit = ResourceManager.CharacterDatabase.GetUnitData(record.CharaIds?.ElementAtOrDefault(place) ?? 0);
        Node.SetActive(Unit is not null);
        if (Unit is null) return;
        who = ResourceManager.CharacterDatabase.GetUnitName(Unit.UnitId) ?? "";
        panelColourName = Unit.UnitPanelColorType.ToString().ToLowerInvariant();
        Node.SetPicture("Paper", "growth_row_" + panelColourName);
        Node.SetPicture("Face", who + "_medal");
        Node.SetText("Name", Unit.CharacterName);
        Node.SetText("Pieces", AppText.Common("TimesPrefix") + (record.CharaPopList?.ElementAtOrDefault(place) ?? 0));
        var isOwned = plan.WasOwnedAtStart(Unit.UnitId);
        foreach (var part in (string[])["Level", "Gauge", "Experience", "Power"]) Node.ShowPart(part, isOwned);
        Node.ShowPart("Note", !isOwned);
        Node.ShowPart("Unlock", false);
        Node.SetText("Note", AppText.Common("ResultUnownedChara"));
        if (isOwned) StartBar(record.CharaExpPrev?[place] ?? 0, record.CharaExpGain?[place] ?? 0);
    }

    /// <summary>Advances the bar's animation by some seconds, or to the end if the player hurries. Returns true if it reaches a new level.</summary>
    public bool AdvanceBar(float seconds, bool isHurried)
    {
        if (barAnimation is null || IsDone) return false;
        var rises = isHurried ? barAnimation.Finish() : barAnimation.Advance(seconds);
        ShowLevel();
        return rises;
    }

    public void ShowLevelUp()
    {
        Node.SetPicture("Paper", $"growth_row_{panelColourName}_lit");
        Node.SetAsLastSibling();
        foreach (var part in (string[])["Name", "Level", "Power", "Power/Word", "Experience", "Experience/Word"])
            if (Node.FindByPath(part)?.Get<Label>() is { } label)
                (label.Colour, label.OutlineColour, label.OutlineWidth) =
                    (Colour.White, Characters.PanelColours.GetTextOutlineColour(Unit!.UnitPanelColorType), OutlineWidth);
    }

    /// <summary>Updates the shown level cap, and the button that offers to raise it.</summary>
    public void RefreshLevelCap()
    {
        Node.ShowPart("Unlock", IsAtRaisableCap);
        if (barAnimation is not null) ShowLevel();
    }

    public ulong GetAttackPower(int level) => Unit!.GetAttackPower(level, Unit!.CurrentSecondRank);

    private void StartBar(ulong before, ulong gained)
    {
        barAnimation = new ExpBarAnimation(
            LevelCurve.OfCharacters(ResourceManager.CharacterDatabase), before, before + (double)gained, Unit!.variant.MaxLevel);
        FirstLevel = ShownLevel;
        Node.SetText("Experience", "+" + gained.ToString("N0", CultureInfo.InvariantCulture));
        ShowLevel();
    }

    private void ShowLevel()
    {
        var cap = Unit!.variant.MaxLevel;
        Node.SetText("Level", AppText.Common("LevelOfCap", ShownLevel >= cap ? "MAX" : ShownLevel.ToString(CultureInfo.InvariantCulture), cap));
        Node.SetText("Power", GetAttackPower(ShownLevel).ToString("N0", CultureInfo.InvariantCulture));
        Node.FindByPath("Gauge")?.GetInChildren<CommonGauge>()?.SetGaugeRate(barAnimation!.FilledShare);
    }
}
