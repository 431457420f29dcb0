namespace Rokkaku.Rules.State;

/// <summary>
/// The numbers of presents and rewards that wait for the player. Also how many daily, weekly and event challenges there are, and how many of
/// them are completed.
/// </summary>
public class UnclaimedRewardCounts
{
    public int PresentBoxCount;

    /// <summary>A text that changes whenever presents are put into the present box or taken out.</summary>
    public string PresentBoxHash = "";

    /// <summary>The number of completed challenges whose reward the player can take now.</summary>
    public int ChallengeClearCount;
    public int GoodsCampaignRewardCount;
    public ChallengeCountInfo? DailyChallengeInfo, WeeklyChallengeInfo, EventChallengeInfo;
}
