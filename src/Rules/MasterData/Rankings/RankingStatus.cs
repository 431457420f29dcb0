/*
 * States that RankingInfo.IsActive tests: all but None count as active.
 */
namespace Rokkaku.Rules.MasterData.Rankings;

public enum RankingStatus
{
    Open = 1,
    Closed = 2,
    Result = 3,
    None = 4,
}
