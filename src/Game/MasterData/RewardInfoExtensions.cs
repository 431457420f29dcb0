namespace Rokkaku.Game.MasterData;

/// <summary>Extends rewards by the name that players see.</summary>
public static class RewardInfoExtensions
{
    extension(RewardInfo reward)
    {
        public string Name => ResourceManager.RewardDatabase.GetRewardName(reward);
    }
}
