using System.Globalization;
using Rokkaku.Rules.Collection;

namespace Rokkaku.Game.Characters;

/// <summary>The order of one list of characters, which the player chooses and the game remembers.</summary>
/// <param name="place">The index of this order in the options.</param>
public sealed class CharacterListOrder(int place)
{
    public UnitSorter Sorter { get; } = new(AppClient.AppSettings,
        UnitSorter.FindBonusUnits(ResourceManager.StoryCardDatabase, AppClient.CurrentDateTime));

    public UnitSortId SortId => (UnitSortId)AppClient.AppOptions.UnitSort![place];

    /// <summary>The name of the order, for the button that changes it.</summary>
    public string DisplayName => SortWindow.NameOf(SortId);

    /// <summary>Returns the text below a character: the skill level or attack power if the list is sorted by that, or else the level.</summary>
    public string PlateTextFor(UnitInfo unit) => SortId switch
    {
        UnitSortId.SkillLevel => AppText.Common("charalist_iconskilllevel", unit.CurrentSkillLevel),
        UnitSortId.Power when !Sorter.IsOwned(unit) => "0",
        UnitSortId.Power => unit.AttackPower.ToString("N0", CultureInfo.InvariantCulture),
        _ => GetLevelText(unit),
    };

    /// <summary>Returns a unit's level as text, in another colour if it is the highest level that the unit can reach at its rank.</summary>
    public static string GetLevelText(UnitInfo unit) =>
        AppText.Common(
            unit.variant is { MaxLevel: > 0 } grown && grown.Level >= unit.FinalMaxLevel ? "LevelPrefixColor" : "LevelPrefix",
            unit.variant.Level);

    /// <summary>Whether the catalogue is sorted again after a character's level, skill or rank was raised.</summary>
    public bool IsAffectedBy(UnitSortId raised) => raised == SortId || (raised, SortId) is (UnitSortId.Level, UnitSortId.Power);

    /// <summary>Asks the player for an order. If it isn't the present one, stores it and calls back.</summary>
    public IEnumerator<Wait?> CoChooseOrder(Action changed)
    {
        var ask = Windows.Open<SortWindow>(window => window.Key = SortId);
        yield return ask;
        if (ask.Window is not { } asked || asked.Key == SortId) yield break;
        AppClient.AppOptions.UnitSort![place] = (int)asked.Key;
        AppClient.AppOptions.Save();
        changed();
    }
}
