namespace Rokkaku.Rules.MasterData;

public enum ChallengeRangeId
{
    Total,
    OneShot,
}
