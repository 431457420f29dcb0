/*
 * Within this namespace, this enumeration takes precedence over its namesake in MasterData.
 */
namespace Rokkaku.Rules.MasterData.Challenges;

public enum ChallengeCategory
{
    Event = 0,
    Daily = 1,
    Weekly = 2,
    Permanent = 3,
}
