using Rokkaku.Rules.Wire;

namespace Rokkaku.Rules.State;

/// <summary>What waits for the player, as the badges and banners of the home show it.</summary>
public class HomeCounts
{
    public int PresentBoxCount;

    /// <summary>Another one whenever something else lies in the present box.</summary>
    public string PresentBoxHash = "";
    public int ChallengeClearCount;
    public int GoodsCampaignRewardCount;
    public int ExploreCount;
    public ChallengeCountInfo? DailyChallengeInfo, WeeklyChallengeInfo, EventChallengeInfo;
}
