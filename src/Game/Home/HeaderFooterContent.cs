using System.Globalization;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Home;

/// <summary>What is shown of header and footer.</summary>
/// <param name="Parts">The names of the visible parts, which are children of Header and Footer in HeaderFooter.xml.</param>
/// <param name="Buttons">The small buttons of PageFooter, from the left. HomeFooter has fixed buttons.</param>
/// <param name="MainButtonText">The text of PageFooter's main button, the large one at the right. If it is empty, the button is hidden.</param>
public sealed record HeaderFooterContent(string[] Parts, FooterButtonContent[] Buttons, string MainButtonText = "")
{
    /// <summary>The price or number on a tag at the main button; null for no tag.</summary>
    public MainButtonTagContent? MainButtonTag { get; init; }

    public bool IsMainButtonDisabled { get; init; }

    /// <summary>If not null, the main button is cream instead of orange, with this picture in its corner. An empty name means no picture.</summary>
    public string? IconOfCreamMainButton { get; init; }

    /// <summary>The help that the question mark opens; null on pages that have none or open it themselves.</summary>
    public SpotTutorial.Id? HelpId { get; private init; }

    public static readonly HeaderFooterContent None = new([], []);

    /// <summary>The slim header (without the player's name) and a footer without buttons, while something runs that the player can't leave.</summary>
    public static readonly HeaderFooterContent NoButtons = new(["PageHeader", "PageFooter"], []);

    /// <summary>Only the slim header, for pages and windows that need no footer.</summary>
    public static readonly HeaderFooterContent HeaderOnly = new(["PageHeader"], []);

    public static readonly HeaderFooterContent ForHomePage =
        new(["HomeHeader", "Events", "Doors", "Wishes", "Campaign", "Houses", "Likes", "Guide", "HomeFooter"], []);

    /// <summary>The slim header and a footer with only the button that leads on.</summary>
    public static readonly HeaderFooterContent NextOnly = new(["PageHeader", "PageFooter"], [], "つぎへ");

    public HeaderFooterContent WithoutHeader =>
        this with { Parts = Array.FindAll(Parts, static part => !part.EndsWith("Header", StringComparison.Ordinal)) };

    /// <summary>Whether the main buttons have the same text, and <see cref="HasSameButtons"/> is true.</summary>
    public bool HasSameFooter(HeaderFooterContent other) => MainButtonText == other.MainButtonText && HasSameButtons(other);

    /// <summary>Compares only the ids and the order of the small buttons, and whether each shows characters' faces or an icon.</summary>
    public bool HasSameButtons(HeaderFooterContent other) =>
        Buttons.Select(static way => (way.Id, way.TeamUnitIds is null))
            .SequenceEqual(other.Buttons.Select(static way => (way.Id, way.TeamUnitIds is null)));

    private static readonly FooterButtonContent BackButton = new(HomeScene.ButtonId.Back, "icon_back", "もどる");

    private static readonly FooterButtonContent HelpButton = new(HomeScene.ButtonId.QuestionButton, "icon_help", "ヘルプ");

    /// <summary>No header, and a footer with only the back button.</summary>
    public static readonly HeaderFooterContent BackOnly = new(["PageFooter"], [BackButton]);

    /// <summary>Returns the slim header with a footer that has a back button and these buttons. The id of the main button is BattleOk.</summary>
    public static HeaderFooterContent CreateWithBackButton(string main = "", params FooterButtonContent[] ways) =>
        new(["PageHeader", "PageFooter"], [BackButton, .. ways], main);

    /// <summary>Returns a copy in which one of the small buttons has another text.</summary>
    public HeaderFooterContent WithSmallButtonLabel(HomeScene.ButtonId way, string label) =>
        this with { Buttons = Array.ConvertAll(Buttons, other => other.Id == way ? other with { Label = label } : other) };

    /// <summary>Returns a copy with a question mark that opens this help.</summary>
    public HeaderFooterContent WithHelp(SpotTutorial.Id help) => this with { Buttons = [.. Buttons, HelpButton], HelpId = help };
}

/// <summary>A small button of the footer. The page's OnClicked gets its id.</summary>
/// <param name="Id">The button's id.</param>
/// <param name="Icon">The name of its picture.</param>
/// <param name="Label">The text below it.</param>
/// <param name="IsDisabled">Whether the button is disabled.</param>
/// <param name="IsUnavailable">Whether the button is pale, as it can't be used yet. The page still gets its presses, so that it can say why.</param>
public sealed record FooterButtonContent(HomeScene.ButtonId Id, string Icon, string Label, bool IsDisabled = false, bool IsUnavailable = false)
{
    /// <summary>The leader and the partner whose faces replace the icon.</summary>
    public ulong[]? TeamUnitIds { get; init; }
}

/// <summary>What the tag at the main button shows: a price, or another number, such as the hours that an expedition takes.</summary>
/// <param name="Icon">The name of the picture before the number.</param>
/// <param name="AmountText">The number as it is shown, such as "×5" or "2 / 3".</param>
/// <param name="CanPay">False makes the main button cream, for example if the player can't pay the price.</param>
public sealed record MainButtonTagContent(string Icon, string AmountText, bool CanPay = true)
{
    /// <summary>Returns a price in rice balls (stamina), or null for what costs nothing.</summary>
    public static MainButtonTagContent? CreateStaminaPrice(int count) => count > 0
        ? new("icon_stamina", AppText.Common("TimesPrefix") + count.ToString(CultureInfo.InvariantCulture))
        : null;
}
