using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Progress;

namespace Rokkaku.Game.Battle;

/// <summary>One of the six, as the player had raised them when the battle was settled.</summary>
/// <param name="Unit">Who it is.</param>
/// <param name="Skill">The row of its level.</param>
/// <param name="Power">Alone, with the bonus of the card.</param>
/// <param name="IsOwned">All others only help.</param>
/// <param name="IsGuest">Was invited to the party on the roof.</param>
public sealed record BattleMember(UnitInfo Unit, SkillData Skill, ulong Power, bool IsOwned, bool IsGuest)
{
    public static BattleMember? Of(ulong unitId, int cardId) => ResourceManager.CharacterDatabase.GetUnitData(unitId) is { } unit
        ? new(
            unit, unit.CurrentSkill, BattlePower.Alone(ResourceManager.Progress, unit, cardId),
            AppClient.Player.Units.Find(unitId) != 0, ResourceManager.Progress.Records.PartyGuests.Contains(unitId))
        : null;
}
