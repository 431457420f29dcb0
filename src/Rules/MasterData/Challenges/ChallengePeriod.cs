/*
 * ChallengeInfo casts a row's number straight to this enum, so the values must stay.
 */
namespace Rokkaku.Rules.MasterData.Challenges;

public enum ChallengePeriod
{
    None = 0,
    Permanent = 1,
    Weekly = 2,
    Daily = 3,
}
