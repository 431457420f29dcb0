using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Progress;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.MasterData;

/// <summary>Extends units by what the current player has made of them, such as their level, skill and affection.</summary>
public static class UnitExtensions
{
    private static PlayerUnitProgress UnitProgress => ResourceManager.PlayerProgress.Units;

    extension(UnitInfo unit)
    {
        public UnitInfo.Variant variant => UnitProgress.Of(unit);

        public ulong AttackPower => UnitProgress.GetAttackPower(unit);

        public SkillData CurrentSkill => UnitProgress.GetSkillData(unit);

        public int CurrentSkillLevel => UnitProgress.Of(unit).SkillLevel;

        public int CurrentSecondRank => UnitProgress.Of(unit).SecondRank;

        public int FinalMaxLevel => unit.GetFinalMaxLevel(UnitProgress.Of(unit).SecondRank);

        /// <summary>Whether the unit has reached a level cap that can be raised with coins.</summary>
        public bool CanRaiseLevelCap => UnitProgress.Of(unit) is var grown && grown.Level >= grown.MaxLevel && grown.MaxLevel < unit.FinalMaxLevel;

        public int CurrentStickerCost => unit.GetMaxStickerCost(UnitProgress.Of(unit).SecondRank);

        public int CurrentApproachExp => UnitProgress.Of(unit).ApproachExp;

        public int CurrentApproachLevel => UnitProgress.Of(unit).ApproachLevel;

        public int MaxApproachLevel => UnitProgress.Of(unit).ApproachMaxLevel;

        /// <summary>How many gifts the unit has had today. ApproachCountIds says which.</summary>
        public int ApproachCount => WebApiManager.Session.GetApproachCount(unit.UnitId);

        public int[]? ApproachCountIds => WebApiManager.Session.GetApproachCountIds(unit.UnitId);

        /// <summary>Returns the unit's skill at a level, or at its current level if the number is below 1.</summary>
        public SkillData GetSkillData(int level) => UnitProgress.GetSkillData(unit, level);

        public float GetSkillDisplayParam1(int level) => unit.GetSkillLevelParam1(unit.SkillLevelOrCurrent(level));

        public float GetSkillDisplayParam2(int level) => unit.GetSkillLevelParam2(unit.SkillLevelOrCurrent(level));

        /// <summary>Returns how much of its affection level a total of affection fills, as a share. Below 0 means the unit's own total.</summary>
        public float GetApproachExpRate(int exp) => UnitProgress.GetApproachExpRate(unit, exp);

        private int SkillLevelOrCurrent(int level) => level < 1 ? UnitProgress.Of(unit).SkillLevel : level;
    }

    extension(CharacterDatabase characters)
    {
        public List<UnitInfo> GetBattleUnitList() =>
            characters.GetBattleUnitList(ResourceManager.PlayerProgress.Records.GetPlayerUnitAll());

        public void SetUnitExp(ulong unit_id, ulong exp) => UnitProgress.SetUnitExp(unit_id, exp);
    }

    extension(LevelDatabase levels)
    {
        public int GetSecondrankTypeNextOrbCount(UnitInfo unitInfo) =>
            levels.GetSecondrankTypeNextOrbCount(unitInfo, unitInfo.variant.SecondRank);

        public M_SecondrankType? GetSecondrankType(UnitInfo unitInfo) =>
            levels.GetSecondrankType(unitInfo.Rarity, unitInfo.variant.SecondRank);
    }
}
