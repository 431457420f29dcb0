/*
 * Fills a scroll view with one row per story card on offer, puts a heading before each kind, and
 * lets the player pick a card. Enter builds the rows from Order and hands each card to Fill, which
 * binds the row to Choose. Choose records the pick in Chosen and in the settings, then closes the
 * window.
 */
using System.Globalization;
using System.Numerics;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Templates;
using Rokkaku.Platform.Ui;
using Rokkaku.Rules.MasterData;

namespace Rokkaku.Game.StoryCards;

/// <summary>The contents of the book: a strip for each story, those that come recommended first, then what is there only for a while.</summary>
public sealed class StoryCardListWindow : ModalWindow
{
    /// <summary>The end of what stays, in seconds.</summary>
    private const long Never = 7258118399;

    private enum Button { Help }

    /// <summary>None when the player has only looked.</summary>
    public StoryCardInfo? Chosen { get; private set; }

    /// <summary>The cards as the database delivers them become rows from the last to the first; a name parts each kind.</summary>
    internal static IEnumerable<(string? Divider, StoryCardInfo? Card)> Order(IReadOnlyList<StoryCardInfo> cards)
    {
        // Holds the kinds already headed, so a kind gets its heading only before its first card.
        // Given a mission card A, an event card B and a recommended card C, the rows are
        // Recommend, C, Event, B, Mission, A.
        var named = new HashSet<string>();
        foreach (var card in cards.Reverse())
        {
            // Recommendation is tested first, so a recommended permanent card is listed under
            // Recommend, not Mission.
            var kind = card.IsRecommend ? "Recommend" : card.IsPermanent || card.IsBingo || card.IsFreeBattle ? "Mission" : "Event";
            if (named.Add(kind)) yield return ("StoryCardSeparetor" + kind, null);
            yield return (null, card);
        }
    }

    protected override void Enter()
    {
        var view = Node.GetInChildren<ScrollView>(includeInactive: true);
        if (view?.Content is not { } content) return;
        var current = ResourceManager.StoryCardDatabase.GetCurrentCard();
        var (offset, target) = (0f, 0f);
        foreach (var (divider, card) in Order(ResourceManager.StoryCardDatabase.GetCardForSelect(true, false)))
        {
            var row = ResourceManager.LoadAsset<Template>(card is null ? "StoryDivider" : "StoryCardBanner")!.Instantiate(content);
            if (card is null) row.SetText("Label", AppText.Common(divider!));
            else Fill(row, card, card.GroupId == current?.GroupId);
            // If several cards share the current group, the last one sets the target. With no
            // current card it stays 0, which is the top.
            if (card is not null && card.GroupId == current?.GroupId) target = offset;
            offset += row.UseRect().Size.Y;
        }
        // The vertical position runs from 1 at the top to 0 at the bottom: a target of 200 in 500
        // gives 0.6. The check avoids dividing by zero when there are no rows.
        if (offset > 0) view.NormalizedPosition = new Vector2(0, 1 - (target / offset));
        // The handler ignores which button was pressed, which works only while Button has a single
        // member.
        Bind<Button>(Node, _ => AppClient.AppSettings.SpotTutorial.Open(Rules.State.SpotTutorial.Id.MissionSelect));
    }

    private void Fill(Node row, StoryCardInfo card, bool isChosen)
    {
        var group = ResourceManager.StoryCardDatabase.GetCardAllByGroupId(card.GroupId);
        StartRoutine(card.LoadBannerSprite(banner => row.SetPicture("Banner", banner)));
        // With a card level of 0, an enemy level of 5 and a first bingo enemy at 8, this shows 8.
        row.SetText("Level", AppText.Common("StoryCardLevel", LevelOf(card)));
        row.Show("Part", !card.IsFreeBattle);
        row.SetText("Part", AppText.Common("StoryCardProgress", group.Count(static other => other.progress.card_clear), group.Length));
        var (start, end) = card.PeriodAt(UnixTime.SecondsOf(AppClient.CurrentDateTime));
        row.SetText("Time", card.EndTime >= Never ? "" : AppText.Common("StoryCardDateRange", DateOf(start), DateOf(end)));
        // An event counts as read by its own card, other stories by IsClearedAll.
        var isRead = card.IsEvent ? card.IsCleared : card.IsClearedAll;
        row.Show("Completed", card.IsCompleted);
        row.Show("Cleared", isRead && !card.IsCompleted);
        row.Show("Chosen", isChosen);
        Bind(row, () => Choose(card));
    }

    private void Choose(StoryCardInfo card)
    {
        Chosen = card;
        AppClient.AppSettings.SetCurrentStoryCard(card);
        Close(1);
    }

    /// <summary>Some kinds only say it of their enemy.</summary>
    private static int LevelOf(StoryCardInfo card) => card.CardLevel > 0 ? card.CardLevel : Math.Max(card.EnemyLevel, card.BingIds.FirstOrDefault()?.EnemyLevel ?? 0);

    /// <summary>
    /// The date is in UTC, not in the device's time zone.
    /// </summary>
    private static string DateOf(long seconds) =>
        DateTimeOffset.FromUnixTimeSeconds(seconds).DateTime.ToString(AppText.Common("StoryCardDateFormat"), CultureInfo.InvariantCulture);
}
