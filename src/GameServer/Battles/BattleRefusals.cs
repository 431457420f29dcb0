using System.Globalization;
using Rokkaku.Rules.Battle;

namespace Rokkaku.GameServer.Battles;

/// <summary>The reasons why a battle can't begin or doesn't count.</summary>
internal static class BattleRefusals
{
    private const int ImpossibleResultCode = 2;
    private const int BattleOverCode = 3;
    private const int NoStaminaCode = 6;

    /// <summary>Returns the refusal for a player who has too little stamina.</summary>
    /// <param name="wait">The time until there is enough.</param>
    public static RefusalException TooLittleStamina(TimeSpan wait) =>
        new(WebApiStatus.PlayerException, NoStaminaCode, string.Create(
            CultureInfo.InvariantCulture, $"おにぎりが たりません。\nたまるまで あと {(int)wait.TotalMinutes}:{wait.Seconds:00}"));

    /// <summary>Returns the refusal for a card, a step, an enemy or a line-up that the player can't choose now.</summary>
    public static RefusalException CardNotPlayable(BattleMode mode) =>
        new(GetStatusForMode(mode), 1, "この おはなしは、いまは あそべません。\nもくじから べつの おはなしを えらんでください。");

    /// <summary>
    /// Returns the refusal for a pair that can't fight in a tower: it isn't the pair of the chosen deck, or this deck has beaten a floor since the
    /// player began or restarted the climb.
    /// </summary>
    public static RefusalException TowerPairNotAllowed() => new(GetStatusForMode(BattleMode.Tower), 1, "この デッキは もう 勝ちました。\nほかの デッキで のぼってください。");

    public static RefusalException BoostTooExpensive() => new(WebApiStatus.ItemException, 1, "「もと」を つかう コインか ダイヤが たりません。");

    public static RefusalException TooFewEventPoints(string name) => new(WebApiStatus.ItemException, 2, $"{name}が たりません。");

    /// <summary>Returns the refusal for an impossible result. The client then treats the battle as one that the player has left.</summary>
    public static RefusalException ImpossibleResult() => new(WebApiStatus.PuzzleException, ImpossibleResultCode, "バトルの けっかを のこせませんでした。");

    public static RefusalException BattleAlreadyOver() => new(WebApiStatus.PuzzleException, BattleOverCode, "この バトルは もう おわっています。");

    private static WebApiStatus GetStatusForMode(BattleMode mode) => mode switch
    {
        BattleMode.ScoreAttack => WebApiStatus.ScoreAttackException,
        BattleMode.Bingo => WebApiStatus.BingCardException,
        BattleMode.Chain or BattleMode.EventChain => WebApiStatus.ChainException,
        BattleMode.Tower => WebApiStatus.TowerException,
        _ => WebApiStatus.StoryCardException,
    };
}
