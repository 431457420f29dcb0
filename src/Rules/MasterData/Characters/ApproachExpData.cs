namespace Rokkaku.Rules.MasterData.Characters;

/// <summary>A table of affection levels, which several units share: the totals at which the levels begin, and their rewards.</summary>
public class ApproachExpData
{
    public int ApproachId;
    public int ApproachMax;

    /// <summary>The totals of affection at which level 1, 2 and so on are reached. A 0 ends the list.</summary>
    public int[] ApproachExp = [];

    /// <summary>For each level, the last digit of its reward's id, or 0 if there is no reward; see <see cref="GetRewardId"/>.</summary>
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

    /// <summary>Returns the id of the reward for raising a unit's affection to a level, counted from 1; 0 if there is none.</summary>
    public ulong GetRewardId(ulong unitId, int level) =>
        ApproachReward.ElementAtOrDefault(level - 1) is > 0 and var reward ? (unitId * 10) + (ulong)reward : 0;
}
