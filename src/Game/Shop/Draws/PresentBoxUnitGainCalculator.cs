namespace Rokkaku.Game.Shop.Draws;

/// <summary>
/// Works out what a character from the present box brings to the player. For this it compares the player's data before and after the request that
/// takes the character out, so it has to be created before this request.
/// </summary>
internal sealed class PresentBoxUnitGainCalculator(ulong unitId)
{
    private readonly bool isNew = AppClient.Player.Units.Find(unitId) == 0;
    private readonly (int Level, int Exp) skillBefore = GetSkillLevelAndExp(unitId);
    private readonly int orbsBefore = GetLifetimeOrbCount(unitId);

    /// <summary>Whether the player already had the same unit, with the highest skill level.</summary>
    public bool WasSkillFull =>
        !isNew && ResourceManager.CharacterDatabase.GetUnitData(unitId) is { } unit
        && skillBefore.Level >= ResourceManager.CharacterDatabase.Skills.GetSkillMaxLevel(unit.SkillLevelId);

    /// <summary>
    /// Whether the unit was new to the player, and the skill experience and orbs that it has brought. Only correct after the server's reply has
    /// updated the player's data.
    /// </summary>
    public UnitGetInfo Result => new()
    {
        unit_id = unitId,
        is_first_time = isNew,
        is_level_max = WasSkillFull,
        before_skill_level = skillBefore.Level,
        before_skill_exp = skillBefore.Exp,
        after_skill_level = GetSkillLevelAndExp(unitId).Level,
        after_skill_exp = GetSkillLevelAndExp(unitId).Exp,
        orb_count = Math.Max(0, GetLifetimeOrbCount(unitId) - orbsBefore),
    };

    private static (int Level, int Exp) GetSkillLevelAndExp(ulong unitId) =>
        ResourceManager.CharacterDatabase.GetUnitData(unitId)?.variant is { } own ? (Math.Max(own.SkillLevel, 1), own.SkillExp) : (1, 0);

    private static int GetLifetimeOrbCount(ulong unitId) => AppClient.Player.UnitOrbs.Find(unitId)?.total_orb_count ?? 0;
}
