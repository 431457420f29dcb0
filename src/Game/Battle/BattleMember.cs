using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Progress;

namespace Rokkaku.Game.Battle;

/// <summary>A unit of the team (a character in certain clothes), with the skill and the power that it had when the battle was planned.</summary>
/// <param name="Unit">The unit.</param>
/// <param name="Skill">The master data of the unit's skill, at its level when the battle was planned.</param>
/// <param name="Power">The unit's own attack power, with its bonus on the story card.</param>
/// <param name="IsOwned">Whether the player owned the unit when the battle was planned.</param>
/// <param name="IsGuest">Whether the unit was one of the first six guests of a party on the roof when the battle was planned.</param>
public sealed record BattleMember(UnitInfo Unit, SkillData Skill, ulong Power, bool IsOwned, bool IsGuest)
{
    public static BattleMember? FromUnit(ulong unitId, int cardId) => ResourceManager.CharacterDatabase.GetUnitData(unitId) is { } unit
        ? new(
            unit, unit.CurrentSkill, TeamPower.GetUnitPower(ResourceManager.UnitAndStoryProgress, unit, cardId),
            AppClient.Player.Units.Find(unitId) != 0, ResourceManager.UnitAndStoryProgress.StateAccess.PartyGuestIds.Contains(unitId))
        : null;
}
