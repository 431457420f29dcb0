/*
 * Numbers the prize groups from 0, S_up, to 7, C; inserting one shifts those after it.
 */
namespace Rokkaku.Rules.MasterData;

public enum PrizeGroup
{
    S_up,
    S,
    A_up,
    A,
    B_up,
    B,
    C_up,
    C,
}
