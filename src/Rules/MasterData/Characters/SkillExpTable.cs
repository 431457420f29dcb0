namespace Rokkaku.Rules.MasterData.Characters;

/// <summary>The experience that the levels of a skill take.</summary>
public class SkillExpTable
{
    public int SkillLevelId;
    public int MaxLevel;
    public int SkillExp;

    /// <summary>The totals of experience at which level 1, 2 and so on end.</summary>
    public int[] ExpForNextLevel = [];
}
