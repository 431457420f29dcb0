/*
 * Numbers the types by position from 0, so inserting one shifts those after it.
 */
namespace Rokkaku.Rules.MasterData;

public enum GachaType
{
    Debug,
    Normal,
    Premium,
    Box,
    Tutorial,
    StepUp,
    Stamp,
}
