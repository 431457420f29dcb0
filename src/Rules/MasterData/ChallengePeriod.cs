/*
 * Numbered differently from ChallengeCategory: Daily is 3 here but 1 there, so don't cast.
 */
namespace Rokkaku.Rules.MasterData;

public enum ChallengePeriod
{
    None,
    Permanent,
    Weekly,
    Daily,
}
