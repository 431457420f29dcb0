/*
 * Works out how many coins, diamonds, points and tickets to show, and changes the stored amounts.
 * Coins, diamonds and shopping points are the row's amounts less the sum over the entries in
 * unshownAmounts, while tickets come straight from the row. Adding diamonds of either kind stops
 * at the maximum; the other Add methods can go past it, until a separate call to the matching
 * Clamp method cuts the row back.
 */
namespace Rokkaku.Rules.Progress;

/// <summary>The part with the coins, diamonds, points and tickets of the player.</summary>
public sealed partial class PlayerData
{
    public const int MaxExp = 99999999;
    /// <summary>
    /// SubtractFromShown also measures free space with this: a coin reward larger than MaxCoins -
    /// player.Coins isn't counted there. MaxDiamonds and MaxShoppingPoint serve in the same way.
    /// </summary>
    public const int MaxCoins = 99999999;
    public const int MaxDiamonds = 999999;
    public const int MaxPaidDiamonds = 999999;
    public const int MaxShoppingPoint = 99999999;
    public const int MaxGoldTicket = 999999;
    public const int MaxSilverTicket = 999999;
    public const int MaxSkillTicket = 99999;
    public const int MaxLevelTicket = 99999;
    public const int MaxBondsTicket = 99999;
    /// <summary>
    /// Applies to each of the four boost tickets by itself, not to their sum.
    /// </summary>
    public const int MaxBoostTicket = 99;

    public int Coins => player.Coins - SumUnshownAmounts(static part => part.Coins);

    /// <summary>
    /// Stops at zero, because PaidDiamonds takes over whatever part of the hidden amount the free
    /// diamonds can't cover.
    /// </summary>
    public int Diamonds => Math.Max(0, player.Diamonds - SumUnshownAmounts(static part => part.Diamonds));

    /// <summary>
    /// The second term is zero while the free diamonds cover the hidden amount, and negative beyond
    /// that. With 100 free, 50 paid and 120 hidden, Diamonds is 0 and this is 50 - 20 = 30.
    /// </summary>
    public int PaidDiamonds => player.PaidDiamonds + Math.Min(0, player.Diamonds - SumUnshownAmounts(static part => part.Diamonds));

    /// <summary>
    /// Equals both stored amounts less the hidden one, since the two properties split it without
    /// counting any of it twice.
    /// </summary>
    public int TotalDiamonds => Diamonds + PaidDiamonds;

    public int ShoppingPoint => player.ShoppingPoint - SumUnshownAmounts(static part => part.ShoppingPoint);

    public int GoldTicket => player.GoldTicket;

    public int SilverTicket => player.SilverTicket;

    public int SkillTicket => player.SkillTicket;

    public int LevelTicket => player.LevelTicket;

    public int BondsTicket => player.BondsTicket;

    public int BoostTicket1 => player.BoostTicket1;

    public int BoostTicket2 => player.BoostTicket2;

    public int BoostTicket3 => player.BoostTicket3;

    public int BoostTicket4 => player.BoostTicket4;

    // The Add methods change the amounts in the player's rows. SubtractFromShown changes only what properties such as Coins return.
    public void AddCoins(int value) => player.Coins += value;

    /// <summary>
    /// What doesn't fit is lost: 999990 + 20 gives 999999. A negative value subtracts, with no
    /// floor at zero.
    /// </summary>
    public void AddDiamonds(int value) => player.Diamonds = Math.Min(player.Diamonds + value, MaxDiamonds);

    /// <summary>
    /// Has its own cap, so an excess here doesn't move over to the free diamonds.
    /// </summary>
    public void AddPaidDiamonds(int value) => player.PaidDiamonds = Math.Min(player.PaidDiamonds + value, MaxPaidDiamonds);

    public void AddShoppingPoint(int value) => player.ShoppingPoint += value;

    public void AddGoldTicket(int value) => player.GoldTicket += value;

    public void AddSilverTicket(int value) => player.SilverTicket += value;

    public void AddSkillTicket(int value) => player.SkillTicket += value;

    public void AddLevelTicket(int value) => player.LevelTicket += value;

    public void AddBondsTicket(int value) => player.BondsTicket += value;

    public void AddBoostTicket1(int value) => player.BoostTicket1 += value;

    public void AddBoostTicket2(int value) => player.BoostTicket2 += value;

    public void AddBoostTicket3(int value) => player.BoostTicket3 += value;

    public void AddBoostTicket4(int value) => player.BoostTicket4 += value;

    /// <summary>
    /// Only lowers the stored amount; one at or below the maximum stays as it is.
    /// </summary>
    public void ClampCoins() => player.Coins = Math.Min(player.Coins, MaxCoins);

    public void ClampDiamonds() => player.Diamonds = Math.Min(player.Diamonds, MaxDiamonds);

    public void ClampPaidDiaminds() => player.PaidDiamonds = Math.Min(player.PaidDiamonds, MaxPaidDiamonds);

    public void ClampShoppingPoint() => player.ShoppingPoint = Math.Min(player.ShoppingPoint, MaxShoppingPoint);

    public void ClampGoldTicket() => player.GoldTicket = Math.Min(player.GoldTicket, MaxGoldTicket);

    public void ClampSilverTicket() => player.SilverTicket = Math.Min(player.SilverTicket, MaxSilverTicket);

    public void ClampSkillTicket() => player.SkillTicket = Math.Min(player.SkillTicket, MaxSkillTicket);

    public void ClampLevelTicket() => player.LevelTicket = Math.Min(player.LevelTicket, MaxLevelTicket);

    public void ClampBondsTicket() => player.BondsTicket = Math.Min(player.BondsTicket, MaxBondsTicket);

    public void ClampBoostTicket1() => player.BoostTicket1 = Math.Min(player.BoostTicket1, MaxBoostTicket);

    public void ClampBoostTicket2() => player.BoostTicket2 = Math.Min(player.BoostTicket2, MaxBoostTicket);

    public void ClampBoostTicket3() => player.BoostTicket3 = Math.Min(player.BoostTicket3, MaxBoostTicket);

    public void ClampBoostTicket4() => player.BoostTicket4 = Math.Min(player.BoostTicket4, MaxBoostTicket);
}
