/*
 * Ties a leader skill's trigger to its effect and a piece type under one id.
 */
namespace Rokkaku.Rules.Battle;

public class LeaderSkillSet
{
    public int LeaderSkillSetId;
    public ELeaderSkillTrigger LSkillTrigger;
    public ELeaderSkillType LSkillType;
    public int PieceType;
}
