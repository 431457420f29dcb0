using Rokkaku.Rules.State;

namespace Rokkaku.Rules.Collection;

/// <summary>Tells where each unit lives and whether it can move in, for the list from which the player chooses who lives in a room.</summary>
/// <param name="room">The room that is being changed, with the owner and the roommate that the player is trying out.</param>
/// <param name="orgOwner">The owner of that room before the change.</param>
/// <param name="isMate">Whether the player is choosing a roommate for the owner.</param>
public sealed class UnitHomes(PlayerState player, CharacterRoom room, ulong orgOwner, bool isMate)
{
    private readonly CharacterRoom[] characterRooms = player.charaRoomTable.GetAll();
    private readonly ulong[] cottageUnits =
    [
        .. player.prmRoomTable.GetCottageRoomAll().SelectMany(static cottage => cottage.reserved).Where(static unit => unit != 0),
    ];

    /// <summary>
    /// Where a unit lives; halls don't count. Here: in the room that is being changed, as its owner. Elsewhere: alone in another room, or in a
    /// cottage. ElsewhereShared: in another room, together with a second unit.
    /// </summary>
    public enum HomeStatus { None, Here, HereAsRoommate, Elsewhere, ElsewhereShared }

    /// <summary>
    /// Returns where a unit lives. A unit that the player has just chosen for a room already counts as living there, and one that has to leave
    /// that room counts as homeless.
    /// </summary>
    public HomeStatus FindHomeStatus(ulong unit)
    {
        if (room.Id == unit) return HomeStatus.Here;
        if (room.IsFixed && room.Guest == unit) return HomeStatus.HereAsRoommate;
        if (unit == orgOwner) return HomeStatus.None;
        if (Array.Find(characterRooms, other => other.Room != room.Room && other.Id == unit) is { } own)
            return own is { IsFixed: true, Guest: not 0 } ? HomeStatus.ElsewhereShared : HomeStatus.Elsewhere;
        return Array.Exists(characterRooms, other => other.Room != room.Room && other.IsFixed && other.Guest == unit)
            ? HomeStatus.ElsewhereShared
            : cottageUnits.Contains(unit) ? HomeStatus.Elsewhere : HomeStatus.None;
    }

    /// <summary>
    /// Whether a unit can't move in, because the same character in other clothes lives elsewhere (halls don't count) or would be its roommate.
    /// </summary>
    public bool IsBarred(ulong unit)
    {
        var owned = Array.FindAll(characterRooms, other => other.Id != 0 && IsSameCharacter(unit, other.Id));
        var shared = Array.FindAll(characterRooms, other =>
            other.Room != room.Room && other is { Id: not 0, IsFixed: true, Guest: not 0 } && IsSameCharacter(unit, other.Guest));
        if (owned.Length > 0)
            return !Array.Exists(owned, other => other.Id == unit)
                && (owned.Length > 1 || owned[0].Room != room.Room || isMate || shared.Length > 0 || IsOtherVersionInCottage(unit));
        if (shared.Length > 0) return (shared.Length > 1 && !isMate) || !Array.Exists(shared, other => other.Guest == unit);
        return Array.Exists(cottageUnits, other => other != unit && IsSameCharacter(unit, other)
            && !(IsSameCharacter(unit, orgOwner) && other == orgOwner));
    }

    private bool IsOtherVersionInCottage(ulong unit) => Array.Exists(cottageUnits, other => other != unit && IsSameCharacter(unit, other));

    private bool IsSameCharacter(ulong unit, ulong other) => player.Master.CharacterDatabase.IsSameChara(other, unit / CharacterId.CARRY);
}
