using System.Numerics;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.State;

namespace Rokkaku.Rules.Progress;

/// <summary>
/// The player's profile, money, tickets and stamina, as the screen shows them: without the amounts that are hidden for now.
/// <c>SubtractFromShown</c> lets a screen show a payment before it is made, or count up a gain that the player has already received.
/// </summary>
public sealed partial class PlayerData(PlayerState state)
{
    private readonly Player player = state.player;
    private readonly List<UnshownAmounts> unshownAmounts = [];

    public string Name { get => player.Name ?? ""; set => player.Name = value; }

    public ulong Exp { get => player.Exp; set => player.Exp = value; }

    public string Greetings { get => player.Greetings ?? ""; set => player.Greetings = value; }

    public int Like { get => player.Like; set => player.Like = value; }

    public int LikeGainCount => Like;

    public ulong BadgeId { get => player.BadgeId; set => player.BadgeId = value; }

    public ulong HighestScore { get => player.HighestScore; set => player.HighestScore = value; }

    public int TutorialProgress { get => player.TutorialProgress; set => player.TutorialProgress = value; }

    public bool TutorialGashadecideFlag { get => player.TutorialGashadecideFlag; set => player.TutorialGashadecideFlag = value; }

    /// <summary>The birthday as eight digits (yyyyMMdd); empty if the player hasn't entered it.</summary>
    public string Birthday { get => player.Birthday ?? ""; set => player.Birthday = value; }

    public ulong FavoriteCharaID { get => player.FavoriteCharaID; set => player.FavoriteCharaID = value; }

    public ulong MansionExp => state.mansionStatus.Exp - Math.Min(state.mansionStatus.Exp, SumUnshownAmounts(static part => part.MansionExp));

    /// <summary>The record of the last battle; null if there is none, for example during a battle.</summary>
    public BattleResultData? LastBattleResult { get; set; }

    public void SetBattleResult(BattleResultData? result) => LastBattleResult = result;

    /// <summary>Leaves some amounts out of what the screen shows, until the returned object is disposed.</summary>
    public UnshownAmounts SubtractFromShown(int coins = 0, int diamonds = 0, int shoppingPoint = 0, int stamina = 0, int mansionExp = 0) =>
        new(unshownAmounts) { Coins = coins, Diamonds = diamonds, ShoppingPoint = shoppingPoint, Stamina = stamina, MansionExp = (ulong)mansionExp };

    /// <summary>
    /// Subtracts the coins, diamonds and shopping points of these rewards from the amounts on the screen, until the returned object is disposed.
    /// Ignores rewards that may be in the present box. Call this after the server has given the rewards.
    /// </summary>
    public UnshownAmounts SubtractFromShown(params RewardInfo?[] won)
    {
        return SubtractFromShown(
            coins: SumOf(RewardTypeId.Coin, MaxCoins - player.Coins),
            diamonds: SumOf(RewardTypeId.Dia, MaxDiamonds - player.Diamonds),
            shoppingPoint: SumOf(RewardTypeId.Point, MaxShoppingPoint - player.ShoppingPoint));

        // A reward for which there is no space now may be in the present box, so it isn't counted.
        int SumOf(RewardTypeId type, int space) => won.Sum(
            prize => prize is { SendTo: not RewardTo.PresentBox } && prize.RewardType == type && prize.Num <= space ? prize.Num : 0);
    }

    public UnshownAmounts SubtractFromShown(TreasureBoxGetInfo[] won) => SubtractFromShown(Array.ConvertAll(won, static prize => new RewardInfo
    {
        RewardType = prize.reward_type,
        Num = prize.num,
        SendTo = prize.is_box ? RewardTo.PresentBox : RewardTo.Direct,
    }));

    private T SumUnshownAmounts<T>(Func<UnshownAmounts, T> amount)
        where T : INumber<T>
    {
        var sum = T.Zero;
        foreach (var part in unshownAmounts) sum += amount(part);

        return sum;
    }
}
