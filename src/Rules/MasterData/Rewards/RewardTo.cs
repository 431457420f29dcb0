namespace Rokkaku.Rules.MasterData.Rewards;

/// <summary>Where a reward goes. Direct ones can also end up in the present box, for example if the player can't hold them.</summary>
public enum RewardTo
{
    Direct = 0,
    PresentBox = 1,
}
