using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Progress;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.MasterData;

/// <summary>Extends units by what the current player has made of them, such as their level, skill and affection.</summary>
public static class UnitExtensions
{
    private static PlayerUnitProgress Units => ResourceManager.Progress.Units;

    extension(UnitInfo unit)
    {
        public UnitInfo.Variant variant => Units.Of(unit);

        public ulong AttackPower => Units.GetAttackPower(unit);

        public SkillData CurrentSkill => Units.GetSkillData(unit);

        public int CurrentSkillLevel => Units.Of(unit).SkillLevel;

        public int CurrentSecondRank => Units.Of(unit).SecondRank;

        public int FinalMaxLevel => unit.GetFinalMaxLevel(Units.Of(unit).SecondRank);

        /// <summary>Whether the unit has reached a level cap that can be raised with coins.</summary>
        public bool CanRaiseLevelCap => Units.Of(unit) is var grown && grown.Level >= grown.MaxLevel && grown.MaxLevel < unit.FinalMaxLevel;

        public int CurrentStickerCost => unit.GetStickerAllowance(Units.Of(unit).SecondRank);

        public int CurrentApproachExp => Units.Of(unit).ApproachExp;

        public int CurrentApproachLevel => Units.Of(unit).ApproachLevel;

        public int MaxApproachLevel => Units.Of(unit).ApproachMaxLevel;

        /// <summary>How many gifts the unit has had today. ApproachCountIds says which.</summary>
        public int ApproachCount => WebApiManager.Session.GetApproachCount(unit.UnitId);

        public int[]? ApproachCountIds => WebApiManager.Session.GetApproachCountIds(unit.UnitId);

        /// <summary>Returns the unit's skill at a level, or at its current level if the number is below 1.</summary>
        public SkillData GetSkillData(int level) => Units.GetSkillData(unit, level);

        public float GetSkillDisplayParam1(int level) => unit.GetSkillLevelParam1(unit.SkillLevelOrCurrent(level));

        public float GetSkillDisplayParam2(int level) => unit.GetSkillLevelParam2(unit.SkillLevelOrCurrent(level));

        /// <summary>Returns how much of its affection level a total of affection fills, as a share. Below 0 means the unit's own total.</summary>
        public float GetApproachExpRate(int exp) => Units.GetApproachExpRate(unit, exp);

        private int SkillLevelOrCurrent(int level) => level < 1 ? Units.Of(unit).SkillLevel : level;
    }

    extension(CharacterDatabase characters)
    {
        public List<UnitInfo> GetBattleUnitList() =>
            characters.GetBattleUnitList(ResourceManager.Progress.Records.GetPlayerUnitAll());

        public void SetUnitExp(ulong unit_id, ulong exp) => Units.SetUnitExp(unit_id, exp);
    }

    extension(LevelDatabase levels)
    {
        public int GetSecondrankTypeNextOrbCount(UnitInfo unitInfo) =>
            levels.GetSecondrankTypeNextOrbCount(unitInfo, unitInfo.variant.SecondRank);

        public M_SecondrankType? GetSecondrankType(UnitInfo unitInfo) =>
            levels.GetSecondrankType(unitInfo.Rarity, unitInfo.variant.SecondRank);
    }
}
