using System.Numerics;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.State;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Rules.Progress;

/// <summary>
/// The profile of a player as screens show it: the player's rows, less what is held back. What the player has is the
/// server's word, so only its replies change amounts; a screen that pays or counts ahead of them holds back.
/// </summary>
public sealed partial class PlayerData(PlayerState state)
{
    private readonly Player player = state.player;
    private readonly List<HeldBack> held = [];

    public string Name { get => player.Name ?? ""; set => player.Name = value; }

    public ulong Exp { get => player.Exp; set => player.Exp = value; }

    public string Greetings { get => player.Greetings ?? ""; set => player.Greetings = value; }

    public int Like { get => player.Like; set => player.Like = value; }

    public int LikeGainCount => Like;

    public ulong BadgeId { get => player.BadgeId; set => player.BadgeId = value; }

    public ulong HighestScore { get => player.HighestScore; set => player.HighestScore = value; }

    public int TutorialProgress { get => player.TutorialProgress; set => player.TutorialProgress = value; }

    public bool TutorialGashadecideFlag { get => player.TutorialGashadecideFlag; set => player.TutorialGashadecideFlag = value; }

    /// <summary>As the server writes it.</summary>
    public string Birthday { get => player.Birthday ?? ""; set => player.Birthday = value; }

    public ulong FavoriteCharaID { get => player.FavoriteCharaID; set => player.FavoriteCharaID = value; }

    /// <summary>Experience of the house.</summary>
    public ulong MansionExp => state.mansionStatus.Exp - Math.Min(state.mansionStatus.Exp, Held(static part => part.MansionExp));

    /// <summary>What the last battle left for the pages of its result.</summary>
    public BattleResultData? LastBattleResult { get; set; }

    public void SetBattleResult(BattleResultData? result) => LastBattleResult = result;

    /// <summary>Keeps a part of what the player has out of sight until it is disposed.</summary>
    public HeldBack HoldBack(int coins = 0, int diamonds = 0, int shoppingPoint = 0, int stamina = 0, int mansionExp = 0) =>
        new(held) { Coins = coins, Diamonds = diamonds, ShoppingPoint = shoppingPoint, Stamina = stamina, MansionExp = (ulong)mansionExp };

    /// <summary>The money among what was won. Presents wait in their box.</summary>
    public HeldBack HoldBack(params RewardInfo?[] won)
    {
        return HoldBack(coins: SumOf(RewardTypeId.Coin), diamonds: SumOf(RewardTypeId.Dia), shoppingPoint: SumOf(RewardTypeId.Point));

        int SumOf(RewardTypeId type) => won.Sum(prize => prize is { SendTo: not RewardTo.PresentBox } && prize.RewardType == type ? prize.Num : 0);
    }

    public HeldBack HoldBack(TreasureBoxGetInfo[] won) => HoldBack(Array.ConvertAll(won, static prize => new RewardInfo
    {
        RewardType = prize.reward_type,
        Num = prize.num,
        SendTo = prize.is_box ? RewardTo.PresentBox : RewardTo.Direct,
    }));

    private T Held<T>(Func<HeldBack, T> amount)
        where T : INumber<T>
    {
        var sum = T.Zero;
        foreach (var part in held)
        {
            sum += amount(part);
        }

        return sum;
    }
}
