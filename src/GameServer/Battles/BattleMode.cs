/*
 * Selects a battle's checks, progress rules and refusal status; EventChain results are reported as
 * Chain.
 */
namespace Rokkaku.GameServer.Battles;

public enum BattleMode
{
    Standard,
    ScoreAttack,
    Bingo,
    Chain,
    EventChain,
    Tower,
}
