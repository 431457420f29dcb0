namespace Rokkaku.Rules.State;

/// <summary>The numbers of presents and rewards that wait for the player, and of completed challenges.</summary>
public class WaitingRewardCounts
{
    public int PresentBoxCount;

    /// <summary>A text that changes whenever presents are put into the present box or taken out.</summary>
    public string PresentBoxHash = "";
    public int ChallengeClearCount;
    public int GoodsCampaignRewardCount;
    public ChallengeCountInfo? DailyChallengeInfo, WeeklyChallengeInfo, EventChallengeInfo;
}
