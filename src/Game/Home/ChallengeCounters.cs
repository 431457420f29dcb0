/*
 * Reads the unclaimed reward counts on each update and passes them kind by kind to Show, which
 * skips unchanged numbers, while the buttons open the challenge window at the tab named like their
 * kind.
 */
using Rokkaku.Game.StoryCards;

namespace Rokkaku.Game.Home;

/// <summary>Shows how many daily, weekly and event challenges the player has completed. A tap opens them.</summary>
public sealed class ChallengeCounters : EngineBehaviour
{
    /// <summary>
    /// The last (clear, total) of each kind. It starts empty, so the first call for a kind sets up
    /// its node even if the counts are (0, 0).
    /// </summary>
    private readonly Dictionary<ChallengeKind, (int, int)> shownCounts = [];

    private UnlockCelebration? eventUnlockCelebration;

    private enum ChallengeKind { Daily, Event, Weekly }

    protected override void OnCreated()
    {
        eventUnlockCelebration = new UnlockCelebration(Node.FindByPath(nameof(ChallengeKind.Event)));
        BindButtons<ChallengeKind>(Node, part => HomeScene.Instance?.Buttons.OpenChallenge(Enum.Parse<ChallengeWindow.Tab>(part.ToString())));
    }

    protected override void Update()
    {
        var counts = AppClient.AppSettings.UnclaimedRewardCounts;
        Show(ChallengeKind.Daily, counts.DailyChallengeInfo);
        Show(ChallengeKind.Event, counts.EventChallengeInfo);
        Show(ChallengeKind.Weekly, counts.WeeklyChallengeInfo);
        eventUnlockCelebration!.CelebrateIfNew(counts.EventChallengeInfo is { total_count: > 0 });
    }

    private void Show(ChallengeKind part, ChallengeCountInfo? info)
    {
        var (clear, total) = Features.IsEnableChallengeHeader && info is not null ? (info.clear_count, info.total_count) : (0, 0);
        if (shownCounts.TryGetValue(part, out var old) && old == (clear, total)) return;
        shownCounts[part] = (clear, total);
        var name = part.ToString();
        // Depends on the total alone: 0 of 3 is shown, 0 of 0 is hidden.
        Node.ShowPart(name, total > 0);
        Node.FindByPath(name)?.SetText("Count", AppText.Common("ChallengeBannerText", clear, total));
    }
}
