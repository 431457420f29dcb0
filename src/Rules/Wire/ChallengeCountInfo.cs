/*
 * Holds how many challenges of one group exist and how many are completed.
 */
namespace Rokkaku.Rules.Wire;

public class ChallengeCountInfo
{
    public int total_count;
    public int clear_count;
}
