using Rokkaku.Rules.Collection;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Rooms;

/// <summary>Lets the player confirm the consequences of a move, then asks the server for the move. Nobody moves before the server agrees.</summary>
public sealed class MoveConfirmation(ResidentMovePlan moving)
{
    /// <summary>Whether the player has confirmed everything.</summary>
    public bool IsConfirmed { get; private set; }

    /// <summary>Whether the server has agreed to the whole move.</summary>
    public bool HasMoved { get; private set; }

    public IEnumerator<Wait?> CoConfirmAndMove()
    {
        foreach (var question in GetQuestions())
        {
            var sure = Windows.Ask(new DialogInfo(question));
            yield return sure;
            if (sure.Answer != 1) yield break;
        }
        IsConfirmed = true;
        var hasChangedHomes = false;
        foreach (var step in CreateMoveRequests())
        {
            var call = step();
            yield return Wait.Until(() => call.IsDone);
            if (call.StatusCode != WebApiStatus.OK)
            {
                if (hasChangedHomes) yield return AppClient.Instance.StartRoutine(CoReloadHomes());
                yield break;
            }
            hasChangedHomes = true;
        }
        moving.Apply();
        HasMoved = true;
    }

    /// <summary>Asks the server who lives where, because it may have carried out only a part of the move.</summary>
    private static IEnumerator<Wait?> CoReloadHomes()
    {
        var call = WebApiManager.Post(new ApiPlayer());
        yield return Wait.Until(() => call.IsDone);
        if (call.StatusCode != WebApiStatus.OK) yield break;
        // The reply has updated the rooms that have an owner. Rooms that have lost theirs are still in the table, so it is filled anew.
        AppClient.AppSettings.charaRoomTable.Reset();
        AppClient.AppSettings.charaRoomTable.Load(call.Response.u_room);
    }

    private IEnumerable<string> GetQuestions()
    {
        if (moving.LosesTalk) yield return AppText.Common("WindowMessageCharacterKizunaWarning");
        if (moving.SwappedUnitId != 0 && moving.NewcomerUnitId != 0)
            yield return AppText.Common("WindowMessageCharacterChange", NameOf(moving.SwappedUnitId), NameOf(moving.NewcomerUnitId));
    }

    /// <summary>Returns the name of a unit. If the two units that change places are the same character, the name of the clothes is added.</summary>
    private string NameOf(ulong unit)
    {
        var name = ResourceManager.CharacterDatabase.GetCharacterName(unit);
        return CharacterId.Of(moving.SwappedUnitId) != CharacterId.Of(moving.NewcomerUnitId)
            ? name
            : AppText.Common("RarityBreakUnitName", name, ResourceManager.CharacterDatabase.GetUnitData(unit)?.Name ?? "");
    }

    private IEnumerable<Func<ApiCall>> CreateMoveRequests() => moving.NewHomeKind switch
    {
        ResidentMovePlan.HomeKind.Roommate => [CreateRoommateRequest(moving.ChangedRooms[0].Room, moving.NewcomerUnitId),
            .. CreateCottageMoveRequests()],
        ResidentMovePlan.HomeKind.Cottage => [.. CreateCottageMoveRequests(), .. CreateRoomMoveRequests()],
        _ => [.. CreateRoomMoveRequests(), .. CreateCottageMoveRequests()],
    };

    /// <summary>Returns the requests that change rooms of the house: one for all owners together, then one for each roommate.</summary>
    private IEnumerable<Func<ApiCall>> CreateRoomMoveRequests()
    {
        if (moving.ChangedRooms.Count == 0) return [];
        var owners = new ApiRoomUnit
        {
            ChosenPathIndex = 1,
            room_unit_list = [.. moving.ChangedRooms.Select(static room => new ApiRoomUnit.RoomUnitList { room_no = room.Room, unit_id = room.Id })],
        };
        return
        [
            () => WebApiManager.Post(owners),
            .. moving.ChangedRooms.Where(static room => room.IsFixed && room.Guest != 0)
                .Select(static room => CreateRoommateRequest(room.Room, room.Guest)),
        ];
    }

    private static Func<ApiCall> CreateRoommateRequest(int room, ulong mate) =>
        () => WebApiManager.Post(new ApiRoomRoommate { ChosenPathIndex = 1, room_no = room, roommate_unit_id = mate });

    private IEnumerable<Func<ApiCall>> CreateCottageMoveRequests() =>
        moving.ChangedCottagePlaces.Count == 0
            ? [] : [() => WebApiManager.Post(new ApiPrmRoomUnitReserve { prm_room_unit_list = [.. moving.ChangedCottagePlaces] })];
}
