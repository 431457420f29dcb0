using Rokkaku.Rules.Wire;

namespace Rokkaku.Rules.State;

public partial class PlayerState
{
    /// <summary>How far the player has raised each unit.</summary>
    public class Characters : appSettingBase
    {
        public Info[]? list;

        public bool IsInitialized => list is not null;

        /// <summary>A snapshot replaces the table, an update only the units that it names.</summary>
        public void Load(U_Unit[]? rows, bool add)
        {
            var fresh = (rows ?? []).Select(row => new Info(row)).ToArray();
            var named = fresh.Select(unit => unit.Id).ToHashSet();
            list = add ? [.. (list ?? []).Where(unit => !named.Contains(unit.Id)), .. fresh] : fresh;
        }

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
