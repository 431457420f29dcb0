/*
 * The values must match the numbers in challenge rows, which ChallengeInfo casts unchecked.
 */
namespace Rokkaku.Rules.MasterData.Challenges;

public enum ChallengeRangeId
{
    Total = 0,
    OneShot = 1,
}
