using static Rokkaku.Rules.Battle.ESkillType;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>Levels of skills that grow with the battle's time or with their uses. A badge shows the level of the next use.</summary>
internal static class InBattleSkillGrowth
{
    /// <summary>How many times a skill of the type Erase_Count_Increment can grow.</summary>
    public const int MaxEraseCountIncrements = 4;

    public static (int Level, int Highest) GetGrowthLevel(PuzzleSkillBase skill, SkillParameters row)
    {
        var (level, highest) = skill.Info.SkillSet!.SkillType switch
        {
            Erase_Time_Increment => (CountPassedTimeShares(skill, row.ParamA) + 1, row.ParamA <= 0 ? 1 : (int)(1 / row.ParamA)),
            Erase_Count_Increment => (skill.SkillUseCount + 1, MaxEraseCountIncrements + 1),
            Transfer_Multi_Area_Boost => (skill.SkillUseCount + 1, (int)row.ParamE),
            _ => (skill.SkillUseCount + 1, (int)row.ParamC),
        };
        return (Math.Min(level, highest), highest);
    }

    /// <summary>Returns how many whole shares of the battle's time have passed: 2 for a share of 0.2 when half of the time is over.</summary>
    public static int CountPassedTimeShares(PuzzleSkillBase skill, float share)
    {
        var (all, left) = (skill.Stage.Clock.MaxBattleTime, skill.Stage.Clock.RemainingTime);
        return share <= 0 || all <= 0 ? 0 : (int)((all - left) / (all * share));
    }
}
