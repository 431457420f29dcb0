namespace Rokkaku.Rules.MasterData;

public partial class UnitInfo
{
    /// <summary>A player's progress with a unit.</summary>
    public class Variant
    {
        public int Level;

        /// <summary>The present cap of the level.</summary>
        public int MaxLevel;
        public ulong Exp;
        public int SkillExp;
        public int SkillLevel;
        public int SkillMaxLevel;
        public int ApproachExp;
        public int ApproachLevel;
        public int ApproachMaxLevel;
        public int SecondRank;

        /// <summary>The level that belongs to the last rate of affection that was asked for.</summary>
        public int TempApproachLevel;
    }
}
