using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Home;

/// <summary>Where the event of these days hangs up its sign, "EventHomeUI" and the number of its card. One at a time.</summary>
public sealed class CampaignPlace : EngineBehaviour
{
    private static readonly StoryCardType[] Order =
        [StoryCardType.Campaign, StoryCardType.CampaignEnemy, StoryCardType.Event, StoryCardType.EventEnemy];

    private readonly IntervalTimer timer = new();
    private StoryCardInfo? shown;

    /// <summary>What is on at this time, told in seconds: campaigns first, and only what has a sign.</summary>
    internal static StoryCardInfo? Find(StoryCardInfo[] cards, long now, Predicate<StoryCardInfo> hasSign) =>
        Order.SelectMany(kind => cards.Where(card => card.CardType == kind)).FirstOrDefault(card => card.IsOffered(now) && hasSign(card));

    /// <summary>When one event ends the next may begin.</summary>
    protected override void Update()
    {
        if (!timer.IsDue()) return;
        var card = Find(
            ResourceManager.StoryCardDatabase.GetCardAll(), UnixTime.SecondsOf(AppClient.Now),
            static card => World.Current.Assets.Has(SignOf(card)));
        if (card == shown) return;
        shown = card;
        foreach (var old in Node.Children.ToArray()) old.DestroyNow();
        if (card is null) return;
        InstantiateTemplate(ResourceManager.LoadAsset<Template>(SignOf(card)), Node)?.Get<UICampaign>()?.Card = card;
    }

    private static string SignOf(StoryCardInfo card) => $"EventHomeUI{card.Id}";
}
