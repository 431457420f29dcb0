namespace Rokkaku.Rules.Battle;

/// <summary>Calculates coins, points and experience for a battle, in the same way for client and server.</summary>
public static class BattleRewardCalculator
{
    private const int LeaderSlot = 0;
    private const int SubSlot = 1;

    /// <summary>Returns a percentage of some coins, rounded up.</summary>
    public static int BonusRoundCoinUp(int basecoin, int rate) => (int)Math.Min(int.MaxValue, (((long)basecoin * rate) + 99) / 100);

    public static int ShoppingPointsOf(GlobalSettings settings, bool isVictory) =>
        isVictory ? (int)((long)settings.PointBonus * settings.BasePoints / 100) : settings.BasePoints;

    /// <summary>Returns the coins for winning a battle.</summary>
    public static int CoinsOf(MasterDatabase master, int enemyCoin, int mansionLevel, int rushCoin, bool isBoosted, bool wasParty)
    {
        var settings = master.GlobalSettings;
        var mansion = master.MansionDatabase.GetMansionExpDataByLevel(mansionLevel)?.Coin ?? 0;
        var coins = enemyCoin + BonusRoundCoinUp(enemyCoin, mansion) + rushCoin;
        coins = isBoosted ? BonusRoundCoinUp(coins, settings.CoinBoost) : coins;
        return wasParty ? BonusRoundCoinUp(coins, settings.PartyAddCoin) : coins;
    }

    /// <summary>Returns the experience for the character in a slot of the team.</summary>
    /// <param name="settings">The settings with the factors.</param>
    /// <param name="enemyExp">The experience that the enemy is worth.</param>
    /// <param name="slot">0 for the leader, 1 for the partner, 2 to 5 for the others.</param>
    /// <param name="lostShare">After a defeat the share of the enemy's life that was taken, from 0 to 1; after a victory null.</param>
    /// <param name="wasParty">Whether the battle began during a party.</param>
    public static ulong ExpOfSlot(GlobalSettings settings, int enemyExp, int slot, float? lostShare, bool wasParty)
    {
        var exp = ExpMultiplierOfSlot(settings, slot) / 100f * enemyExp;
        exp = lostShare is { } share ? exp * share * settings.LoseExpCoefficient / 100f : exp;
        return (ulong)MathF.Ceiling(wasParty ? exp * settings.PartyAddExp / 100f : exp);
    }

    /// <summary>Calculates the coins of a rush from its groups and shapes, so that the server needn't rely on a sum from the client.</summary>
    public static int RushCoinsOf(ScoreConfig config, IEnumerable<ChainInfo> chains, IEnumerable<ShapeBonusInfo> shapes)
    {
        var coins = chains.Sum(chain => (long)chain.count * config.ChainCoin.ElementAtOrDefault(chain.num))
            + shapes.Sum(shape => (long)shape.count * config.ShapeCoinBonus.Where(row => row.ShapeId == shape.shape_Id).Sum(row => row.Bonus));
        return (int)Math.Min(int.MaxValue, coins);
    }

    private static int ExpMultiplierOfSlot(GlobalSettings settings, int slot) => slot switch
    {
        LeaderSlot => settings.LeaderCharaExpMultiplier,
        SubSlot => settings.SubCharaExpMultiplier,
        _ => settings.OtherCharaExpMultiplier,
    };
}
