/*
 * Names category ids; ids cast from replies may have no name here.
 */
namespace Rokkaku.Rules.MasterData.Draws;

public enum PrizeGroup
{
    S_up = 0,
    S = 1,
    A_up = 2,
    A = 3,
    B_up = 4,
    B = 5,
    C_up = 6,
    C = 7,
}
