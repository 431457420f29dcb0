namespace Rokkaku.Rules.MasterData;

/// <summary>How a skill grows.</summary>
public class SkillExpTable
{
    public int SkillLevelId;
    public int MaxLevel;
    public int SkillExp;

    /// <summary>The totals at which level 1, 2 and so on are left.</summary>
    public int[] ExpForNextLevel = [];
}
