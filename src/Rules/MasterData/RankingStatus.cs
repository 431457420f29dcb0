/*
 * Numbers ranking states from 1; code in the Rankings namespace sees its own enum instead.
 */
namespace Rokkaku.Rules.MasterData;

public enum RankingStatus
{
    Open = 1,
    Closed,
    Result,
    None,
}
