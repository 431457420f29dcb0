/*
 * Sends each battle request to the code that handles it; the overloads of Answer are told apart by
 * the type of their request. Starting goes to BattleStart. The result requests share
 * FinishedBattle.Settle and differ in the battle mode and in the method that records progress for
 * it. Retiring only closes the open battle and hands over no progress method.
 */
using Rokkaku.GameServer.Battles;
using Rokkaku.Rules.Battle;

namespace Rokkaku.GameServer.Requests;

/// <summary>Answers the requests that begin a battle, end it with a result, or leave it.</summary>
internal static class BattleEndpoints
{
    [Answer]
    internal static BattleStartRequest.Response Answer(Call call, BattleStartRequest request) => new BattleStart(call, request).Begin();

    /// <summary>
    /// The mode and the progress method must belong together, so a further kind of result needs its
    /// own pair as well as its own response type.
    /// </summary>
    [Answer]
    internal static ApiPuzzleResult.Response Answer(Call call, ApiPuzzleResult request) =>
        FinishedBattle.Settle<ApiPuzzleResult.Response>(call, BattleMode.Standard, request, OrdinaryStoryProgress.RecordBattle);

    [Answer]
    internal static ApiPuzzleResultScoreAttack.Response Answer(Call call, ApiPuzzleResultScoreAttack request) =>
        FinishedBattle.Settle<ApiPuzzleResultScoreAttack.Response>(call, BattleMode.ScoreAttack, request, ScoreAttackProgress.RecordBattle);

    [Answer]
    internal static ApiPuzzleResultBingo.Response Answer(Call call, ApiPuzzleResultBingo request) =>
        FinishedBattle.Settle<ApiPuzzleResultBingo.Response>(call, BattleMode.Bingo, request, BingoProgress.RecordBattle);

    [Answer]
    internal static ApiPuzzleResultChain.Response Answer(Call call, ApiPuzzleResultChain request) =>
        FinishedBattle.Settle<ApiPuzzleResultChain.Response>(call, BattleMode.Chain, request, ChainProgress.RecordBattle);

    [Answer]
    internal static ApiPuzzleResultTower.Response Answer(Call call, ApiPuzzleResultTower request) =>
        FinishedBattle.Settle<ApiPuzzleResultTower.Response>(call, BattleMode.Tower, request, TowerProgress.RecordBattle);

    /// <summary>
    /// The mode is read from the request here, while a result request implies its mode by its type.
    /// </summary>
    [Answer]
    internal static BattleRetireRequest.Response Answer(Call call, BattleRetireRequest request)
    {
        FinishedBattle.CloseOpenBattle(call, request.Mode);
        return new();
    }
}
