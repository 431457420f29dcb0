namespace Rokkaku.Rules.Progress;

/// <summary>
/// Amounts that the player has according to the server, but that the screen leaves out: a gain that the player hasn't seen yet, or the price of
/// something that is only chosen so far. They can be lowered step by step; disposing the object shows them all.
/// </summary>
public sealed class UnshownAmounts : IDisposable
{
    private readonly List<UnshownAmounts> containingList;

    internal UnshownAmounts(List<UnshownAmounts> containingList) => (this.containingList = containingList).Add(this);

    public int Coins { get; set; }

    /// <summary>The number of diamonds that the screen leaves out. They are subtracted from the free ones first, then from the bought ones.</summary>
    public int Diamonds { get; set; }

    public int ShoppingPoint { get; set; }

    public int Stamina { get; set; }

    public ulong MansionExp { get; set; }

    /// <summary>Lets the screen show the coins, diamonds or points of a reward. Call it when the player sees the reward.</summary>
    public void ShowReward(RewardInfo reward)
    {
        if (reward.RewardType == RewardTypeId.Coin) Coins = Math.Max(0, Coins - reward.Num);
        else if (reward.RewardType == RewardTypeId.Dia) Diamonds = Math.Max(0, Diamonds - reward.Num);
        else if (reward.RewardType == RewardTypeId.Point) ShoppingPoint = Math.Max(0, ShoppingPoint - reward.Num);
    }

    public void Dispose() => containingList.Remove(this);
}
