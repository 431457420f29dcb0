using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Progress;

namespace Rokkaku.Game.Battle;

/// <summary>A character of a team of six, as the player had raised it when the battle was planned.</summary>
/// <param name="Unit">The character.</param>
/// <param name="Skill">The master data of the character's skill at its present level.</param>
/// <param name="Power">The character's own attack power, with the bonus of the card.</param>
/// <param name="IsOwned">Whether the player owns the character. If not, it is only lent for this battle.</param>
/// <param name="IsGuest">Whether the character was a guest of a party on the roof when the battle was planned.</param>
public sealed record BattleMember(UnitInfo Unit, SkillData Skill, ulong Power, bool IsOwned, bool IsGuest)
{
    public static BattleMember? Of(ulong unitId, int cardId) => ResourceManager.CharacterDatabase.GetUnitData(unitId) is { } unit
        ? new(
            unit, unit.CurrentSkill, BattlePower.OfUnit(ResourceManager.UnitAndStoryProgress, unit, cardId),
            AppClient.Player.Units.Find(unitId) != 0, ResourceManager.UnitAndStoryProgress.StateAccess.PartyGuests.Contains(unitId))
        : null;
}
