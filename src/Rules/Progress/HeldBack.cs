using Rokkaku.Rules.MasterData;

namespace Rokkaku.Rules.Progress;

/// <summary>
/// What the player has by the server's word, but isn't shown: a gain that is still being counted, or the price of something that is only
/// chosen yet. It may shrink to 0 meanwhile, and all of it is seen again once it is disposed.
/// </summary>
public sealed class HeldBack : IDisposable
{
    private readonly List<HeldBack> all;

    internal HeldBack(List<HeldBack> all) => (this.all = all).Add(this);

    public int Coins { get; set; }

    /// <summary>Free ones first, as they are spent.</summary>
    public int Diamonds { get; set; }

    public int ShoppingPoint { get; set; }

    public int Stamina { get; set; }

    public ulong MansionExp { get; set; }

    /// <summary>This much has been handed over.</summary>
    public void Release(RewardInfo reward)
    {
        if (reward.RewardType == RewardTypeId.Coin) Coins = Math.Max(0, Coins - reward.Num);
        else if (reward.RewardType == RewardTypeId.Dia) Diamonds = Math.Max(0, Diamonds - reward.Num);
        else if (reward.RewardType == RewardTypeId.Point) ShoppingPoint = Math.Max(0, ShoppingPoint - reward.Num);
    }

    public void Dispose() => all.Remove(this);
}
