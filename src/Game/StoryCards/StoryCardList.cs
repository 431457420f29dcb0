using System.Globalization;
using Rokkaku.Game.Home;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.StoryCards;

/// <summary>The table of contents, which covers the picture book: a strip for each story, the recommended ones first.</summary>
public sealed class StoryCardList : PageBase
{
    /// <summary>Seconds from the opening of the list until its explanation may open.</summary>
    private const float ExplainDelay = 0.5f;

    private static readonly HeaderFooterContent HeaderAndFooter = HeaderFooterContent.CreateWithBackButton("",
        new FooterButtonContent(HomeScene.ButtonId.QuestionButton, "icon_help", "ヘルプ")) with
    {
        Parts = ["PageHeader", "PageFooter", "BookListener"],
    };

    private static readonly Dictionary<string, string> TabColourNames = new() { ["Recommend"] = "yellow", ["Event"] = "red", ["Mission"] = "blue" };

    private readonly IntervalTimer refreshTimer = new();
    private List<StoryCardInfo> shownCards = [];
    private PageBase host = null!;
    private Action<StoryCardInfo> onChosen = static _ => { };
    private Action? onCancelled;
    private StoryCardInfo? cardToOpen;

    /// <summary>Opens the list of the stories that are on offer, on top of another page.</summary>
    /// <param name="host">The page below.</param>
    /// <param name="onChosen">Called with the story that the player chooses.</param>
    /// <param name="onCancelled">Called when the player goes back without a choice.</param>
    public static void Open(PageBase host, Action<StoryCardInfo> onChosen, Action? onCancelled = null)
    {
        if (host.OpenCoveringPage<StoryCardList>("StoryCardListWindow") is not { } page) return;
        (page.host, page.onChosen, page.onCancelled) = (host, onChosen, onCancelled);
        page.ShowAllCards();
    }

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (id == HomeScene.ButtonId.Back)
        {
            PlaySound(SoundId.SE_0030_Cancel);
            Leave();
            onCancelled?.Invoke();
        }
        else if (id == HomeScene.ButtonId.QuestionButton) AppClient.AppSettings.SpotTutorial.Open(Rules.State.SpotTutorial.Id.MissionCardSellect);
    }

    public override void Leave()
    {
        RestorePreviousHeaderFooter();
        host.CoveringPage = null;
        Node.Destroy();
    }

    /// <summary>Returns the rows for the given cards, from the last card to the first, with a heading before each kind.</summary>
    internal static IEnumerable<(string? Heading, StoryCardInfo? Card)> BuildRows(IReadOnlyList<StoryCardInfo> cards)
    {
        var named = new HashSet<string>();
        foreach (var card in cards.Reverse())
        {
            var kind = card.IsRecommend ? "Recommend" : card.IsPermanent || card.IsBingo || card.IsFreeBattle ? "Mission" : "Event";
            if (named.Add(kind)) yield return ("StoryCardSeparetor" + kind, null);
            yield return (null, card);
        }
    }

    private void ShowAllCards()
    {
        HomeScene.Instance?.HeaderFooter?.Show(HeaderAndFooter);
        PlaySound(SoundId.SE_0050_Open);
        var rows = ShowRows(ResourceManager.StoryCardDatabase.GetCardForSelect(true));
        ScrollTo(Array.FindIndex(rows, row => row.Card is not null && IsCardToOpen(row.Card)));
        StartRoutine(CoExplain());
    }

    /// <summary>Updates the list when stories with a time limit begin or end.</summary>
    protected override void Update()
    {
        if (!refreshTimer.TryStartInterval()) return;
        var cards = ResourceManager.StoryCardDatabase.GetCardForSelect(true);
        if (!cards.SequenceEqual(shownCards)) ShowRows(cards);
    }

    private (string? Heading, StoryCardInfo? Card)[] ShowRows(List<StoryCardInfo> cards)
    {
        // The rows are built first, because FindCardToOpen clears the marks of the recommended cards.
        var rows = BuildRows(cards).ToArray();
        (shownCards, cardToOpen) = (cards, StoryCardWindow.FindCardToOpen());
        new MasonryList<(string? Heading, StoryCardInfo? Card)>(
            Node, static (row, _) => row.Card is null ? "StoryDivider" : "StoryCardBanner", FillRow).Show(rows);
        return rows;
    }

    private static IEnumerator<Wait?> CoExplain()
    {
        yield return Wait.Seconds(ExplainDelay);
        AppClient.AppSettings.SpotTutorial.OpenOnce(Rules.State.SpotTutorial.Id.MissionCardSellect);
    }

    /// <summary>Scrolls to the story that is being read, or comes next. Those just above it stay in sight.</summary>
    private void ScrollTo(int row)
    {
        if (row < 0 || Node.GetInChildren<ScrollView>() is not { Content: { } content } view) return;
        var (room, all) = (view.Node.GetOrAddRect().Size.Y, content.GetOrAddRect().Size.Y);
        var place = -content.Children[row].GetOrAddRect().AnchoredPosition.Y - 0.4f * room;
        if (all > room) view.NormalizedPosition = new Vector2(0, Math.Clamp(1 - place / (all - room), 0, 1));
    }

    private bool IsCardToOpen(StoryCardInfo card) => card.GroupId == cardToOpen?.GroupId;

    private void FillRow(Node row, (string? Heading, StoryCardInfo? Card) shown)
    {
        if (shown.Card is { } card) FillRow(row, card);
        else FillHeadingRow(row, shown.Heading!);
    }

    private static void FillHeadingRow(Node row, string text)
    {
        row.SetText("Label", AppText.Common(text));
        row.SetPicture("Paper", "book_tab_" + TabColourNames.First(tab => text.EndsWith(tab.Key, StringComparison.Ordinal)).Value);
    }

    private void FillRow(Node row, StoryCardInfo card)
    {
        var group = ResourceManager.StoryCardDatabase.GetCardAllByGroupId(card.GroupId);
        foreach (var banner in (string[])[card.DefaultBannerName, card.BannerName])
            if (ResourceManager.LoadAsset<Sprite>(banner + "_strip") is not null) row.SetPicture("Banner", banner + "_strip");
        row.SetText("Title", card.Text);
        row.SetText("Level", AppText.Common("StoryCardLevel", card.CardLevel));
        row.ShowPart("Part", !card.IsFreeBattle && group.Length > 1);
        row.SetText("Part", AppText.Common("StoryCardRead",
            group.Count(static other => other.IsChainCard ? other.IsCleared : other.progress.card_clear), group.Length));
        var (start, end) = card.PeriodAt(UnixTime.SecondsOf(AppClient.CurrentDateTime));
        row.SetText("Time", card.EndTime >= UnixTime.NoEnd ? "" : AppText.Common("StoryCardDateRange", FormatDate(start), FormatDate(end)));
        var isRead = card.IsEvent ? card.IsCleared : card.IsClearedAll;
        row.ShowPart("Completed", card.IsCompleted);
        row.ShowPart("Cleared", isRead && !card.IsCompleted);
        row.ShowPart("Chosen", IsCardToOpen(card));
        row.ShowPart("Light", IsCardToOpen(card));
        BindButton(row, () => ChooseAndLeave(card));
    }

    private void ChooseAndLeave(StoryCardInfo card)
    {
        AppClient.AppSettings.SetCurrentStoryCard(card);
        Leave();
        onChosen(card);
    }

    private static string FormatDate(long seconds) =>
        DateTimeOffset.FromUnixTimeSeconds(seconds).DateTime.ToString(AppText.Common("StoryCardDateFormat"), CultureInfo.InvariantCulture);
}
