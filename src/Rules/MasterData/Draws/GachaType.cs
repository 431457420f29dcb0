/*
 * Selects how odds are found: by category weight or remaining stock.
 */
namespace Rokkaku.Rules.MasterData.Draws;

public enum GachaType
{
    Debug = 0,
    Normal = 1,
    Premium = 2,
    Box = 3,
    Tutorial = 4,
    StepUp = 5,
    Stamp = 6,
}
