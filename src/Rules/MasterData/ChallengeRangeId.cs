/*
 * Total is 0 and thus the value of an unset field.
 */
namespace Rokkaku.Rules.MasterData;

public enum ChallengeRangeId
{
    Total = 0,
    OneShot = 1,
}
