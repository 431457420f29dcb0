/*
 * Polls the reward counts on each update and rewrites a part of the banner only when its numbers
 * have changed, while a tap opens the challenge window at the tab with the part's name.
 */
using Rokkaku.Game.StoryCards;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Home;

/// <summary>Shows how many missions of the day, of an event and of the week the player has completed. A tap opens them.</summary>
public sealed class ChallengeBanner : EngineBehaviour
{
    private readonly Dictionary<Part, (int, int)> shown = [];

    private UnlockCelebration? eventCelebration;

    /// <summary>
    /// Each name is also that of a child node and of a ChallengeWindow.Tab. Enum.Parse throws on a
    /// tap if no tab has it.
    /// </summary>
    private enum Part { Daily, Event, Weekly }

    protected override void Created()
    {
        eventCelebration = new UnlockCelebration(Node.Find(nameof(Part.Event)));
        Bind<Part>(Node, part => HomeScene.Instance?.Buttons.OpenChallenge(Enum.Parse<ChallengeWindow.Tab>(part.ToString())));
    }

    protected override void Update()
    {
        var counts = AppClient.AppSettings.WaitingRewards;
        Show(Part.Daily, counts.DailyChallengeInfo);
        Show(Part.Event, counts.EventChallengeInfo);
        Show(Part.Weekly, counts.WeeklyChallengeInfo);
        eventCelebration!.CelebrateIfNew(counts.EventChallengeInfo is { total_count: > 0 });
    }

    private void Show(Part part, ChallengeCountInfo? info)
    {
        // Without the feature or the info both counts become 0, and a total of 0 hides the part
        // below.
        var (clear, total) = Features.IsEnableChallengeHeader && info is not null ? (info.clear_count, info.total_count) : (0, 0);
        if (shown.TryGetValue(part, out var old) && old == (clear, total)) return;
        shown[part] = (clear, total);
        var name = part.ToString();
        Node.Show(name, total > 0);
        Node.Find(name)?.SetText("Count", AppText.Common("ChallengeBannerText", clear, total));
    }
}
