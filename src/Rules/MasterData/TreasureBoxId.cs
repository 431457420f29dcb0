/*
 * Numbers the treasure boxes from 1 to 5, so the default value 0 names none.
 */
namespace Rokkaku.Rules.MasterData;

public enum TreasureBoxId
{
    Iron = 1,
    Bronze,
    Silver,
    Gold,
    Platinum,
}
