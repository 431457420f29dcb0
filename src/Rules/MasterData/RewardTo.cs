namespace Rokkaku.Rules.MasterData;

/// <summary>Where a reward goes. Direct ones also go to the present box if the player can't hold them.</summary>
public enum RewardTo
{
    Direct = 0,
    PresentBox = 1,
}
