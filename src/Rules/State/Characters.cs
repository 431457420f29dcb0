namespace Rokkaku.Rules.State;

/// <summary>What older releases stored about how far the player has raised each unit. Once loaded, it is copied to the player's progress.</summary>
public class Characters(PlayerState owner) : appSettingBase
{
    public Info[]? list;

    public override void Fixup()
    {
        foreach (var unit in list ?? []) owner.Progress.Units.SetUnitFromRow(unit.ToRow());

        list = null;
    }

    public class Info
    {
        public ulong Id;
        public int MaxLevel;
        public ulong Exp;
        public int SkillExp;
        public int ApproachExp;
        public int SecondRank;

        public U_Unit ToRow() => new()
        {
            unit_id = Id,
            max_release_level = MaxLevel,
            unit_exp = Exp,
            skill_exp = SkillExp,
            approach_exp = ApproachExp,
            second_rank = SecondRank,
        };
    }
}
