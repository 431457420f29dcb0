namespace Rokkaku.Game.MasterData;

/// <summary>Adds members to master data: the draws and products that are available now, and the challenges of events.</summary>
public static class MasterDataExtensions
{
    extension(GachaDatabase draws)
    {
        public GachaInfo[] GetActiveGachaAll() => draws.GetActiveGachaAll(AppClient.CurrentDateTime);
    }

    extension(ProductDatabase products)
    {
        public M_Product[] GetActiveProductAll() => products.GetActiveProductAll(AppClient.CurrentDateTime);
    }

    extension(ChallengeDatabase challenges)
    {
        /// <param name="today">Whether to return only those that are open now.</param>
        public ChallengeInfo[] GetEventChallenges(bool today) =>
            today ? challenges.GetEventChallenges(AppClient.CurrentDateTime) : challenges.GetEventChallenges();
    }
}
