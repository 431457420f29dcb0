using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.Progress;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Rules.State;

public partial class PlayerState
{
    /// <summary>How far the player has raised each unit.</summary>
    public class Characters : appSettingBase
    {
        public Info[]? list;

        public bool IsInitialized => list is not null;

        public override void Setup() => list = null;

        public void Load(U_Unit[]? rows) => list = [.. (rows ?? []).Select(row => new Info(row))];

        /// <summary>Lists all units, without any progress, if nothing is known yet.</summary>
        public void InitializeData(CharacterDatabase characters) =>
            list ??= [.. characters.GetUnitData().Select(unit => new Info { Id = unit.UnitId })];

        /// <summary>Takes the progress of all units as the rules have it.</summary>
        public void SetData(CharacterDatabase characters, PlayerUnits units) =>
            list = [.. characters.GetUnitData().Select(unit => new Info(unit.UnitId, units.Of(unit)))];

        public class Info
        {
            public ulong Id;
            public int MaxLevel;
            public ulong Exp;
            public int SkillExp;
            public int ApproachExp;
            public int SecondRank;

            public Info()
            {
            }

            public Info(ulong id, UnitInfo.Variant unit)
            {
                Id = id;
                MaxLevel = unit.MaxLevel;
                Exp = unit.Exp;
                SkillExp = unit.SkillExp;
                ApproachExp = unit.ApproachExp;
                SecondRank = unit.SecondRank;
            }

            public Info(U_Unit row)
            {
                Id = row.unit_id;
                MaxLevel = row.max_release_level;
                Exp = row.unit_exp;
                SkillExp = row.skill_exp;
                ApproachExp = row.approach_exp;
                SecondRank = row.second_rank;
            }
        }
    }
}
