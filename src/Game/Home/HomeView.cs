using System.Globalization;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Home;

/// <summary>What a page shows of header and footer.</summary>
/// <param name="Parts">The names of the visible objects in HeaderFooter.xml, below Header and Footer.</param>
/// <param name="Ways">The six-sided buttons of the footer, from the left.</param>
/// <param name="Main">The text of the orange button at the right, which does what the page is for. Empty for no button.</param>
public sealed record HomeView(string[] Parts, HomeWay[] Ways, string Main = "")
{
    /// <summary>The price on a tag at the orange button.</summary>
    public HomePrice? Price { get; init; }

    /// <summary>Whether the orange button is disabled.</summary>
    public bool IsMainOff { get; init; }

    /// <summary>If set, the main button is cream, so that it doesn't urge the player. The text names a picture for its corner, or is empty.</summary>
    public string? CalmIcon { get; init; }

    /// <summary>The help that the question mark opens; null on pages that open their help themselves.</summary>
    public SpotTutorial.Id? Help { get; private init; }

    public static readonly HomeView None = new([], []);

    /// <summary>Header and footer without buttons, while something runs that the player can't leave.</summary>
    public static readonly HomeView Busy = new(["PageHeader", "PageFooter"], []);

    /// <summary>Only the header, for pages that have all their buttons themselves.</summary>
    public static readonly HomeView Bare = new(["PageHeader"], []);

    public static readonly HomeView Home = new(["HomeHeader", "Events", "Doors", "Wishes", "Campaign", "Houses", "Likes", "Guide", "HomeFooter"], []);

    /// <summary>Only the button that leads on.</summary>
    public static readonly HomeView Next = new(["PageHeader", "PageFooter"], [], "つぎへ");

    public HomeView WithoutHeader => this with { Parts = Array.FindAll(Parts, static part => !part.EndsWith("Header", StringComparison.Ordinal)) };

    /// <summary>Whether both views have the same buttons in the footer, whatever these cost.</summary>
    public bool HasButtonsOf(HomeView other) => Main == other.Main && HasWaysOf(other);

    /// <summary>Whether both views have the same six-sided buttons, whatever their texts.</summary>
    public bool HasWaysOf(HomeView other) =>
        Ways.Select(static way => (way.Id, way.Team is null)).SequenceEqual(other.Ways.Select(static way => (way.Id, way.Team is null)));

    private static readonly HomeWay Back = new(HomeScene.ButtonId.Back, "icon_back", "もどる");

    private static readonly HomeWay Question = new(HomeScene.ButtonId.QuestionButton, "icon_help", "ヘルプ");

    /// <summary>Only the back button.</summary>
    public static readonly HomeView Return = new(["PageFooter"], [Back]);

    /// <summary>Creates a view with the slim header, a back button and these buttons. The main button arrives in OnClicked as BattleOk.</summary>
    public static HomeView Page(string main = "", params HomeWay[] ways) => new(["PageHeader", "PageFooter"], [Back, .. ways], main);

    /// <summary>Returns a copy in which one of the six-sided buttons has another text.</summary>
    public HomeView Named(HomeScene.ButtonId way, string label) =>
        this with { Ways = Array.ConvertAll(Ways, other => other.Id == way ? other with { Label = label } : other) };

    /// <summary>Returns a copy with a question mark that opens this help.</summary>
    public HomeView Explained(SpotTutorial.Id help) => this with { Ways = [.. Ways, Question], Help = help };
}

/// <summary>A six-sided button of the footer. The page's OnClicked gets its id.</summary>
/// <param name="Id">The button's id.</param>
/// <param name="Icon">The name of its picture.</param>
/// <param name="Label">The text below it.</param>
/// <param name="IsOff">Whether the button is disabled.</param>
/// <param name="IsPale">Whether the button is pale, and only says why it can't be used yet.</param>
public sealed record HomeWay(HomeScene.ButtonId Id, string Icon, string Label, bool IsOff = false, bool IsPale = false)
{
    /// <summary>The leader and the partner whose faces replace the icon.</summary>
    public ulong[]? Team { get; init; }
}

/// <summary>The price of the page's main action.</summary>
/// <param name="Icon">The picture of what the player pays with.</param>
/// <param name="Words">The amount.</param>
/// <param name="CanPay">Whether the player has enough. If not, the button is cream.</param>
public sealed record HomePrice(string Icon, string Words, bool CanPay = true)
{
    /// <summary>Returns a price in rice balls (stamina), or null for what costs nothing.</summary>
    public static HomePrice? Stamina(int count) => count > 0
        ? new("icon_stamina", AppText.Common("TimesPrefix") + count.ToString(CultureInfo.InvariantCulture))
        : null;
}
