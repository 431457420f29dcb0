using Rokkaku.Game.Battle.Scene;

namespace Rokkaku.Game.Characters;

/// <summary>A character at a house window, for lists of characters. Those who are away or not owned can be shown as shadows behind paper.</summary>
public sealed class CharacterTile : EngineBehaviour
{
    public Image? Ground, Person, Rank, ColourSign;
    public Label? PlateLabel;

    /// <param name="unit">The character.</param>
    /// <param name="words">The text on the plate, such as the level or the name.</param>
    /// <param name="isHere">False to show a shadow, as for characters that the player doesn't own, or that are on an expedition.</param>
    /// <param name="isGlad">Whether the character looks happy.</param>
    public void Show(UnitInfo unit, string words, bool isHere = true, bool isGlad = false)
    {
        var (who, panel) = (ResourceManager.CharacterDatabase.GetUnitName(unit.UnitId), unit.UnitPanelColorType.ToString().ToLowerInvariant());
        Ground?.Node.SetActive(isHere);
        Ground?.ShowPictureIfFound($"window_{panel}_{(int)unit.Rarity}");
        Person?.ShowPictureIfFound(who + (!isHere ? "_behind_paper" : isGlad ? "_at_window_joy" : "_at_window"));
        Rank?.ShowPictureIfFound($"ui_rank_{(int)unit.Rarity}");
        ColourSign?.ShowPictureIfFound("window_sign_" + panel);
        PlateLabel?.Text = words;
    }

    /// <summary>
    /// Shows signs of the character's growth: an orb if the player can raise the rank now, or else a spark for each rank that the character can
    /// reach. A lock shows that the level cap can be raised.
    /// </summary>
    public void ShowGrowthSigns(UnitInfo unit, bool canRankUp)
    {
        var hasRanks = ResourceManager.CharacterDatabase.Levels.GetSecondrankOpenTable(unit.UnitId) is not null;
        Node.ShowPart("Sparks", Features.IsEnableRarityBreak && hasRanks && !canRankUp);
        if (hasRanks) Node.FindDeep("Sparks")?.Get<RankBreakMarks>()?.Show(unit, unit.CurrentSecondRank);
        Node.ShowPart("Idea", Features.IsEnableRarityBreak && canRankUp);
        Node.SetPicture("Idea", ResourceManager.CharacterDatabase.GetUnitName(unit.UnitId) + "_marble");
        Node.ShowPart("Cap", unit.CanRaiseLevelCap);
    }
}
