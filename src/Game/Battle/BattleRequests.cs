/*
 * Builds the start request of a battle from its plan: the kind of card picks the factory method,
 * then Fill takes the plan.
 */
using Rokkaku.Game.Server;

namespace Rokkaku.Game.Battle;

/// <summary>What a battle asks and tells the server; each mode has requests of its own.</summary>
public static class BattleRequests
{
    public static WebApiManager.PuzzleStart MakeStart(BattlePlan plan)
    {
        // The first match wins, so a card that is both IsEventChain and IsChainCard gets the event
        // chain request. A null card falls through to the plain one.
        WebApiManager.PuzzleStart start = plan.Card switch
        {
            { IsScoreAttack: true } => WebApiManager.CreateApiPuzzleStartScoreAttack(),
            { IsBingoCard: true } => WebApiManager.CreateApiPuzzleStartBingo(),
            { IsEventChain: true } => WebApiManager.CreateApiPuzzleStartEventChain(),
            { IsChainCard: true } => WebApiManager.CreateApiPuzzleStartChain(),
            { IsTowerCard: true } => WebApiManager.CreateApiPuzzleStartTower(),
            _ => WebApiManager.CreateApiPuzzleStart(),
        };
        start.Fill(plan);
        return start;
    }
}
