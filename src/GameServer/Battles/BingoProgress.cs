/*
 * Records a battle on a bingo card and pays for newly completed lines. RecordBattle counts the
 * lines, lets CountBattleForSquare update the uncleared squares, counts again and rewards the
 * difference. Both counts and the updates work on the same BingoCards rows, so this order must
 * stay.
 */
using System.Globalization;
using Rokkaku.Rules.Progress;

namespace Rokkaku.GameServer.Battles;

/// <summary>
/// The progress on bingo cards: a battle counts for all squares whose missions aren't completed yet, and the n-th complete line pays the n-th reward.
/// </summary>
internal static class BingoProgress
{
    public static void RecordBattle(FinishedBattle battle, ApiPuzzleResultBingo.Response reply)
    {
        var before = CountLines(battle);
        foreach (var square in battle.Card.BingMassIds.Where(square => !IsSquareMissionCleared(battle, square.BingMassId)))
            CountBattleForSquare(battle, square.BingMassId, square.MissionId);
        var after = CountLines(battle);
        // The reward list is in order of the line count: with 1 line before and 3 after, the
        // entries at indexes 1 and 2 are given, and the first isn't paid again. If no line was
        // added, Take(0) gives nothing.
        MissionUpdater.GiveRewards(battle, battle.Card.RewardId.Skip(before).Take(after - before));
        var lines = battle.Player.BingoClears.FindToChange(
            row => row.bingcard_id == battle.Card.Id, () => new U_BingCardClear { bingcard_id = battle.Card.Id });
        lines.achieve_bing_count = after.ToString(CultureInfo.InvariantCulture);
        reply.u_bingcard_clear = lines;
    }

    private static void CountBattleForSquare(FinishedBattle battle, int square, int mission)
    {
        var held = FindSquareRow(battle, square);
        var (progress, isClear) = MissionUpdater.CalculateProgressAndPay(battle, mission, held?.progress ?? 0, false);
        // A battle that changes nothing for the square leaves no new row behind.
        if (progress == (held?.progress ?? 0) && !isClear) return;
        var row = battle.Player.BingoCards.FindToChange(
            row => row.bingcard_id == battle.Card.Id && row.bing_mass_id == square,
            () => new U_BingCard { bingcard_id = battle.Card.Id, bing_mass_id = square });
        (row.progress, row.mission_clear_flag) = (progress, isClear);
    }

    /// <summary>
    /// A card with fewer squares than a full grid has no lines; this also keeps squares[n] within
    /// range.
    /// </summary>
    private static int CountLines(FinishedBattle battle)
    {
        var squares = battle.Card.BingMassIds;
        return squares.Length < BingoCardLayout.Side * BingoCardLayout.Side
            ? 0
            : Enumerable.Range(0, BingoCardLayout.LinesPerCard).Count(
                line => BingoCardLayout.IsLineComplete(line, n => IsSquareMissionCleared(battle, squares[n].BingMassId)));
    }

    private static bool IsSquareMissionCleared(FinishedBattle battle, int square) => FindSquareRow(battle, square)?.mission_clear_flag == true;

    private static U_BingCard? FindSquareRow(FinishedBattle battle, int square) =>
        battle.Player.BingoCards.Find(row => row.bingcard_id == battle.Card.Id && row.bing_mass_id == square);
}
