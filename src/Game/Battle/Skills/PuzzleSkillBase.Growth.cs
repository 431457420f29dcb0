using Rokkaku.Rules.Battle;
using static Rokkaku.Rules.Battle.ESkillType;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>Skills that grow with the battle or with every use. A badge on the gauge shows how far they are.</summary>
public sealed partial class PuzzleSkillBase
{
    private int shownLevel;

    /// <summary>Uses before this one, up to the last that still adds something.</summary>
    private int GetGrowth() => Math.Min(SkillUseCount - 1, (int)ParamC - 1);

    private Shape? GetGrownShape() => GetGrowth() switch { 1 => shapeDataB, 2 => shapeDataC, 3 => shapeDataD, 4 => shapeDataE, _ => shapeDataA };

    private int GetTimeStep() => ParamA <= 0 ? 0 : (int)((Stage.MaxBattleTime - Stage.RemainingTime) / (Stage.MaxBattleTime * ParamA));

    private void TickBoostLevel()
    {
        if (!IsBoostSkill || SkillLevel is not { } badge) return;
        var (level, highest) = SkillType == Erase_Time_Increment
            ? (GetTimeStep() + 1, ParamA <= 0 ? 1 : (int)(1 / ParamA))
            : (SkillUseCount + 1, (int)ParamC);
        level = Math.Min(level, highest);
        if (level == shownLevel) return;
        shownLevel = level;
        if (level == highest) badge.SetMaxLevel();
        else badge.SetLevel(level);
    }
}
