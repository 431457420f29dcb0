namespace Rokkaku.Rules.MasterData.Characters;

public partial class UnitInfo
{
    /// <summary>A player's progress on a unit.</summary>
    public class Variant
    {
        public int Level;

        /// <summary>The present level cap.</summary>
        public int MaxLevel;
        public ulong Exp;
        public int SkillExp;
        public int SkillLevel;
        public int SkillMaxLevel;
        public int ApproachExp;
        public int ApproachLevel;
        public int ApproachMaxLevel;
        public int SecondRank;

        /// <summary>The level that belongs to the last result of <c>GetApproachExpRate</c>.</summary>
        public int TempApproachLevel;
    }
}
