using System.Globalization;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Home;

/// <summary>What of header and footer a view shows. Parts are the children of Header and Footer in HeaderFooter.xml.</summary>
/// <param name="Ways">The six-sided buttons of the footer, from the left.</param>
/// <param name="Main">What the page is for, on the orange button at the right.</param>
public sealed record HomeView(string[] Parts, HomeWay[] Ways, string Main = "")
{
    /// <summary>A tag at the orange button.</summary>
    public HomePrice? Price { get; init; }

    /// <summary>The orange button sleeps for now.</summary>
    public bool IsMainOff { get; init; }

    /// <summary>Nobody is pushed: the button is cream, and this picture lies on its corner; "" for none.</summary>
    public string? CalmIcon { get; init; }

    /// <summary>What the question mark explains; pages that have several answers open them themselves.</summary>
    public SpotTutorial.Id? Help { get; private init; }

    public static readonly HomeView None = new([], []);

    /// <summary>Something is going on that nobody can leave.</summary>
    public static readonly HomeView Busy = new(["PageHeader", "PageFooter"], []);

    /// <summary>There is nothing to press but on the page itself.</summary>
    public static readonly HomeView Bare = new(["PageHeader"], []);

    public static readonly HomeView Home = new(["HomeHeader", "Events", "Doors", "Wishes", "Campaign", "Houses", "Likes", "Guide", "HomeFooter"], []);

    /// <summary>The only way is on.</summary>
    public static readonly HomeView Next = new(["PageHeader", "PageFooter"], [], "つぎへ");

    public HomeView WithoutHeader => this with { Parts = Array.FindAll(Parts, static part => !part.EndsWith("Header", StringComparison.Ordinal)) };

    /// <summary>The same buttons lie in the footer, whatever they cost now.</summary>
    public bool HasButtonsOf(HomeView other) => Main == other.Main && HasWaysOf(other);

    /// <summary>The same six-sided ones, whatever they say now.</summary>
    public bool HasWaysOf(HomeView other) =>
        Ways.Select(static way => (way.Id, way.Team is null)).SequenceEqual(other.Ways.Select(static way => (way.Id, way.Team is null)));

    private static readonly HomeWay Back = new(HomeScene.ButtonId.Back, "icon_back", "もどる");

    private static readonly HomeWay Question = new(HomeScene.ButtonId.QuestionButton, "icon_help", "ヘルプ");

    /// <summary>The only way is back.</summary>
    public static readonly HomeView Return = new(["PageFooter"], [Back]);

    /// <summary>The slim header, the way back, and what else the page offers. Main answers as BattleOk.</summary>
    public static HomeView Page(string main = "", params HomeWay[] ways) => new(["PageHeader", "PageFooter"], [Back, .. ways], main);

    /// <summary>The same with another word below one of its ways.</summary>
    public HomeView Named(HomeScene.ButtonId way, string label) =>
        this with { Ways = Array.ConvertAll(Ways, other => other.Id == way ? other with { Label = label } : other) };

    /// <summary>The same with a question mark.</summary>
    public HomeView Explained(SpotTutorial.Id help) => this with { Ways = [.. Ways, Question], Help = help };
}

/// <param name="Icon">A picture; the button answers to the page's OnClicked.</param>
/// <param name="IsOff">It sleeps for now.</param>
/// <param name="IsPale">It only says why it can't be used yet.</param>
public sealed record HomeWay(HomeScene.ButtonId Id, string Icon, string Label, bool IsOff = false, bool IsPale = false)
{
    /// <summary>A leader and a sub who look out of the button in place of the icon.</summary>
    public ulong[]? Team { get; init; }
}

/// <summary>What the page's main action costs.</summary>
/// <param name="CanPay">Otherwise the button is cream.</param>
public sealed record HomePrice(string Icon, string Words, bool CanPay = true)
{
    /// <summary>Rice balls; none for what costs nothing.</summary>
    public static HomePrice? Stamina(int count) => count > 0
        ? new("icon_stamina", AppText.Common("TimesPrefix") + count.ToString(CultureInfo.InvariantCulture))
        : null;
}
