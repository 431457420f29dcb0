/*
 * Tells normal boxes from event boxes; the default value 0 is neither.
 */
namespace Rokkaku.Rules.MasterData;

public enum TreasureBoxType
{
    Normal = 1,
    Event = 2,
}
