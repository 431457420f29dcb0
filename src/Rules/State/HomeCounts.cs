using Rokkaku.Rules.Wire;

namespace Rokkaku.Rules.State;

/// <summary>What waits for the player, as the badges and banners of the home show it.</summary>
public class HomeCounts
{
    public int PresentBoxCount;

    /// <summary>Another one whenever something comes into the present box or is taken out, but not when its time runs out.</summary>
    public string PresentBoxHash = "";
    public int ChallengeClearCount;
    public int GoodsCampaignRewardCount;
    public ChallengeCountInfo? DailyChallengeInfo, WeeklyChallengeInfo, EventChallengeInfo;
}
