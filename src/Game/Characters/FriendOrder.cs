using System.Globalization;
using Rokkaku.Rules.Collection;

namespace Rokkaku.Game.Characters;

/// <summary>The order of one list of characters, which the player chooses and the game remembers.</summary>
/// <param name="place">The list's own place in the options.</param>
public sealed class FriendOrder(int place)
{
    public UnitSort Sort { get; } = new(AppClient.AppSettings, UnitSort.FindBonusUnits(ResourceManager.StoryCardDatabase, AppClient.Now));

    public UnitSortId Key => (UnitSortId)AppClient.AppOptions.UnitSort![place];

    /// <summary>As it stands on the button that changes it.</summary>
    public string Name => SortWindow.NameOf(Key);

    /// <summary>What the list is about stands on everybody's plate.</summary>
    public string WordsFor(UnitInfo unit) => Key switch
    {
        UnitSortId.SkillLevel => AppText.Common("charalist_iconskilllevel", unit.CurrentSkillLevel),
        UnitSortId.Power when !Sort.IsOwned(unit) => "0",
        UnitSortId.Power => unit.AttackPower.ToString("N0", CultureInfo.InvariantCulture),
        _ => LevelOf(unit),
    };

    /// <summary>Whoever can't rise any more has another colour.</summary>
    public static string LevelOf(UnitInfo unit) =>
        AppText.Common(
            unit.variant is { MaxLevel: > 0 } grown && grown.Level >= unit.FinalMaxLevel ? "LevelPrefixColor" : "LevelPrefix",
            unit.variant.Level);

    /// <summary>Whether the list may stand wrong after somebody was raised.</summary>
    public bool FollowsFrom(UnitSortId raised) => raised == Key || (raised, Key) is (UnitSortId.Level, UnitSortId.Power);

    /// <summary>Asks for another order; ends with whether there is one.</summary>
    public IEnumerator<Wait?> CoAsk(Action changed)
    {
        var ask = Windows.Ask<SortWindow>(window => window.Key = Key);
        yield return ask;
        if (ask.Window is not { } asked || asked.Key == Key) yield break;
        AppClient.AppOptions.UnitSort![place] = (int)asked.Key;
        AppClient.AppOptions.Save();
        changed();
    }
}
