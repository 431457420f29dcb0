/*
 * Numbered by position from Event as 0, so inserting a member shifts later ones.
 */
namespace Rokkaku.Rules.MasterData;

public enum ChallengeCategory
{
    Event,
    Daily,
    Weekly,
    Permanent,
}
