namespace Rokkaku.Rules.MasterData;

/// <summary>Where a reward goes.</summary>
public enum RewardTo
{
    Direct = 0,
    PresentBox = 1,
}
