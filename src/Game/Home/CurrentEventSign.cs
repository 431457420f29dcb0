using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Home;

/// <summary>Shows a current event's sign at home: the template "EventHomeUI" + the id of its card. Of several events, only one is shown.</summary>
public sealed class CurrentEventSign : EngineBehaviour
{
    private static readonly StoryCardType[] TypesByPriority =
        [StoryCardType.Campaign, StoryCardType.CampaignEnemy, StoryCardType.Event, StoryCardType.EventEnemy];

    private readonly IntervalTimer refreshTimer = new();
    private StoryCardInfo? shownEvent;

    /// <summary>Returns the event whose sign is to be shown, or null. Campaigns come first, and events without a sign are left out.</summary>
    /// <param name="cards">All story cards.</param>
    /// <param name="now">The time in Japan, in seconds since the beginning of 1970.</param>
    /// <param name="hasSign">Returns whether there is a sign for a card.</param>
    internal static StoryCardInfo? FindEvent(StoryCardInfo[] cards, long now, Predicate<StoryCardInfo> hasSign) =>
        TypesByPriority.SelectMany(kind => cards.Where(card => card.CardType == kind)).FirstOrDefault(card => card.IsOpenAt(now) && hasSign(card));

    /// <summary>Replaces the sign when events begin or end.</summary>
    protected override void Update()
    {
        if (!refreshTimer.TryStartInterval()) return;
        var card = FindEvent(
            ResourceManager.StoryCardDatabase.GetCardAll(), UnixTime.SecondsOf(AppClient.CurrentDateTime),
            static card => World.Current.Assets.Has(TemplateNameOf(card)));
        if (card == shownEvent) return;
        shownEvent = card;
        foreach (var old in Node.Children.ToArray()) old.DestroyNow();
        if (card is null) return;
        InstantiateTemplate(ResourceManager.LoadAsset<Template>(TemplateNameOf(card)), Node)?.Get<UICampaign>()?.StoryCard = card;
    }

    private static string TemplateNameOf(StoryCardInfo card) => $"EventHomeUI{card.Id}";
}
