using Rokkaku.Rules.Wire;

namespace Rokkaku.Rules.MasterData;

/// <summary>The levels of affection of a character: the totals at which they begin, and their rewards.</summary>
public class ApproachExpData
{
    public int ApproachId;
    public int ApproachMax;

    /// <summary>The totals at which level 1, 2 and so on are reached. A 0 ends the list.</summary>
    public int[] ApproachExp = [];

    /// <summary>The last digit of the reward's id for each level, or 0; see <see cref="GetRewardId"/>.</summary>
    public int[] ApproachReward = [];

    public ApproachExpData()
    {
    }

    public ApproachExpData(M_ApproachType row)
    {
        ApproachId = row.ApproachId;
        ApproachMax = row.ApproachMax;
        ApproachExp =
        [
            row.ApproachExp1, row.ApproachExp2, row.ApproachExp3, row.ApproachExp4, row.ApproachExp5, row.ApproachExp6,
        ];
        ApproachReward =
        [
            row.ApproachReward1, row.ApproachReward2, row.ApproachReward3,
            row.ApproachReward4, row.ApproachReward5, row.ApproachReward6,
        ];
    }

    public int Id => ApproachId;

    public int Max => ApproachMax;

    public int[] Exp => ApproachExp;

    public int[] Reward => ApproachReward;

    /// <summary>Returns the id of the reward that a unit gives at a level, counted from 1; 0 for none.</summary>
    public ulong GetRewardId(ulong unitId, int level) =>
        ApproachReward.ElementAtOrDefault(level - 1) is > 0 and var reward ? (unitId * 10) + (ulong)reward : 0;
}
