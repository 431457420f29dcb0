using System.Globalization;
using Rokkaku.Rules.Battle;

namespace Rokkaku.GameServer.Battles;

/// <summary>Why a battle does not begin or does not count.</summary>
internal static class BattleRefusal
{
    private const int Impossible = 2;
    private const int NotOpen = 3;
    private const int NoStamina = 6;

    /// <param name="wait">Until there is enough.</param>
    public static Refusal Stamina(TimeSpan wait) =>
        new(WebApiStatus.PlayerException, NoStamina, string.Create(
            CultureInfo.InvariantCulture, $"おにぎりが たりません。\nたまるまで あと {(int)wait.TotalMinutes}:{wait.Seconds:00}"));

    /// <summary>The card or the line-up is not one that the player can fight with.</summary>
    public static Refusal Card(BattleMode mode) => new(StatusOf(mode), 1, "この おはなしは、いまは あそべません。\nもくじから べつの おはなしを えらんでください。");

    /// <summary>The pair of a tower has beaten a floor of this round.</summary>
    public static Refusal PairHasWon() => new(StatusOf(BattleMode.Tower), 1, "この デッキは もう 勝ちました。\nほかの デッキで のぼってください。");

    public static Refusal Price() => new(WebApiStatus.ItemException, 1, "「もと」を つかう コインか ダイヤが たりません。");

    public static Refusal EventPoints(string name) => new(WebApiStatus.ItemException, 2, $"{name}が たりません。");

    /// <summary>The client takes this battle for one that the player has left.</summary>
    public static Refusal Result() => new(WebApiStatus.PuzzleException, Impossible, "バトルの けっかを のこせませんでした。");

    public static Refusal NoBattle() => new(WebApiStatus.PuzzleException, NotOpen, "この バトルは もう おわっています。");

    private static WebApiStatus StatusOf(BattleMode mode) => mode switch
    {
        BattleMode.ScoreAttack => WebApiStatus.ScoreAttackException,
        BattleMode.Bingo => WebApiStatus.BingCardException,
        BattleMode.Chain or BattleMode.EventChain => WebApiStatus.ChainException,
        BattleMode.Tower => WebApiStatus.TowerException,
        _ => WebApiStatus.StoryCardException,
    };
}
