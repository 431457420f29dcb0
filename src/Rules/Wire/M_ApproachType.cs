/*
 * Lists six ApproachExp and six ApproachReward values for one approach id; the suffixes 1 to 6
 * match.
 */
namespace Rokkaku.Rules.Wire;

public class M_ApproachType
{
    public int ApproachId;
    public int ApproachMax;
    public int ApproachExp1, ApproachExp2, ApproachExp3, ApproachExp4, ApproachExp5, ApproachExp6;
    public int ApproachReward1, ApproachReward2, ApproachReward3, ApproachReward4, ApproachReward5, ApproachReward6;
}
