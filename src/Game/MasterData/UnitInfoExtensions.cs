using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Progress;

namespace Rokkaku.Game.MasterData;

/// <summary>Extends units by what the current player has made of them, such as their level, skill and affection.</summary>
public static class UnitInfoExtensions
{
    private static PlayerUnitsProgress AllUnitProgress => ResourceManager.UnitAndStoryProgress.Units;

    extension(UnitInfo unit)
    {
        public UnitInfo.Variant variant => AllUnitProgress.GetProgress(unit);

        public ulong AttackPower => AllUnitProgress.GetAttackPower(unit);

        public SkillData CurrentSkill => AllUnitProgress.GetSkillData(unit);

        public int CurrentSkillLevel => AllUnitProgress.GetProgress(unit).SkillLevel;

        public int CurrentSecondRank => AllUnitProgress.GetProgress(unit).SecondRank;

        public int FinalMaxLevel => unit.GetHighestLevelAtRank(AllUnitProgress.GetProgress(unit).SecondRank);

        /// <summary>Whether the unit has reached a level cap that can be raised with coins.</summary>
        public bool CanRaiseLevelCap =>
            AllUnitProgress.GetProgress(unit) is var grown && grown.Level >= grown.MaxLevel && grown.MaxLevel < unit.FinalMaxLevel;

        public int CurrentStickerCost => unit.GetStickerCostAllowance(AllUnitProgress.GetProgress(unit).SecondRank);

        public int CurrentApproachExp => AllUnitProgress.GetProgress(unit).ApproachExp;

        public int CurrentApproachLevel => AllUnitProgress.GetProgress(unit).ApproachLevel;

        public int MaxApproachLevel => AllUnitProgress.GetProgress(unit).ApproachMaxLevel;

        /// <summary>The number of gifts that the unit has received today. Their ids are in ApproachCountIds.</summary>
        public int ApproachCount => WebApiManager.Session.GetApproachCount(unit.UnitId);

        public int[]? ApproachCountIds => WebApiManager.Session.GetApproachCountIds(unit.UnitId);

        /// <summary>Returns the unit's skill at a level, or at its current level if the number is below 1.</summary>
        public SkillData GetSkillData(int level) => AllUnitProgress.GetSkillData(unit, level);

        public float GetSkillDisplayParam1(int level) => unit.GetSkillLevelParam1(unit.SkillLevelOrCurrent(level));

        public float GetSkillDisplayParam2(int level) => unit.GetSkillLevelParam2(unit.SkillLevelOrCurrent(level));

        /// <summary>
        /// Returns how far a total of affection has come towards the next level, from 0 to 1. A negative total stands for the one that the unit has.
        /// </summary>
        public float GetApproachExpRate(int exp) => AllUnitProgress.GetApproachExpRate(unit, exp);

        private int SkillLevelOrCurrent(int level) => level < 1 ? AllUnitProgress.GetProgress(unit).SkillLevel : level;
    }

    extension(CharacterDatabase characters)
    {
        public List<UnitInfo> GetBattleUnitList() =>
            characters.GetBattleUnitList(ResourceManager.UnitAndStoryProgress.StateAccess.GetPlayerUnitAll());

        public void SetUnitExp(ulong unit_id, ulong exp) => AllUnitProgress.SetUnitExp(unit_id, exp);
    }

    extension(UnitLevelDatabase levels)
    {
        public int GetSecondrankTypeNextOrbCount(UnitInfo unitInfo) =>
            levels.GetSecondrankTypeNextOrbCount(unitInfo, unitInfo.variant.SecondRank);

        public M_SecondrankType? GetSecondrankType(UnitInfo unitInfo) =>
            levels.GetSecondrankType(unitInfo.Rarity, unitInfo.variant.SecondRank);
    }
}
