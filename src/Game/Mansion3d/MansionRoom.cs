using Rokkaku.Rules.Collection;
using Rokkaku.Rules.State;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Mansion3d;

/// <summary>
/// Who lives in a room and what stands there, as one sees it now. Whatever is changed is tried on first: Save… keeps it, Restore… takes
/// it back. A room by itself (in a cottage, at a friend's) is one, too: <c>new MansionRoom(1001, state)</c> and ChangeCharacter.
/// </summary>
/// <param name="id">101 is the first room of the first floor. Cottages begin at 1000.</param>
public sealed class MansionRoom(int id, PlayerState player)
{
    /// <summary>A lamp and a rug. Everybody owns them, and they are there wherever nothing else is.</summary>
    private static readonly int[] Comforts = [100430, 100740];

    private ulong orgOwner, orgGuest;
    private bool orgFixed;
    private (ulong, ulong) talkers;
    private RoomTalk talk;

    /// <summary>None is a room like any other. A Lock opens with the level of the house, an Unlock waits for the player.</summary>
    public enum RoomState { None, Lock, Unlock, Event }

    /// <summary>Whoever shows the room shows it anew.</summary>
    public event Action? Changed;

    public int Id { get; } = id;

    public int Floor => Id / 100;

    public RoomState State { get; private set; }

    public ulong OwnerId { get; private set; }

    public ulong GuestId { get; private set; }

    /// <summary>The guest lives here.</summary>
    public bool IsFixedGuest { get; private set; }

    /// <summary>The two have just moved in together and say nothing.</summary>
    public bool IsDisableEvent { get; private set; }

    public RoomFurniture Furniture { get; } = new(player.Master.ItemDatabase);

    /// <summary>Nothing was placed that needs the place of what the owner has brought along.</summary>
    public bool HasOwnThings => !Furniture.Placed.Except(Comforts).Any(IsThing);

    /// <summary>The same as long as the same two are here.</summary>
    public RoomTalk GetTalk(Random random)
    {
        if (talkers != (OwnerId, GuestId))
            (talkers, talk) = ((OwnerId, GuestId), RoomTalk.Choose(player.Master.CharacterDatabase, OwnerId, GuestId, random));
        return talk;
    }

    public ulong OrgOwnerId => orgOwner;

    public ulong OrgGuestId => orgGuest;

    public bool OrgFixed => orgFixed;

    public bool IsLock => State == RoomState.Lock;

    public bool IsUnlock => State == RoomState.Unlock;

    public bool IsEvent => State == RoomState.Event;

    public bool HasGuest => GuestId != 0;

    /// <summary>Somebody has come with news since the room was taken up.</summary>
    public bool IsExpecting => !IsEvent && player.charaRoomTable.FindData(Id) is { Event: > 0, Guest: not 0 };

    public bool IsOwnerChanged => OwnerId != orgOwner;

    public bool IsGuestChanged => GuestId != orgGuest || IsFixedGuest != orgFixed;

    /// <summary>The number of a neighbour on the same floor; it goes round.</summary>
    public int Beside(int side) =>
        (Floor * 100) + 1 + ((Id % 100) - 1 + side + MansionStatus.MAX_ROOMS_PER_FLOOR) % MansionStatus.MAX_ROOMS_PER_FLOOR;

    /// <summary>Takes up what the server has told of the room.</summary>
    public void Load()
    {
        var (status, row) = (player.mansionStatus, player.charaRoomTable.FindData(Id));
        OwnerId = status.IsOpened(Id) ? Known(row?.Id) : 0;
        GuestId = OwnerId != 0 ? Known(row?.Guest) : 0;
        IsFixedGuest = HasGuest && row!.IsFixed;
        IsDisableEvent = false;
        State = status.IsLocked(Id) ? RoomState.Lock
            : status.IsUnlocked(Id) ? RoomState.Unlock
            : HasGuest && row!.Event > 0 ? RoomState.Event
            : RoomState.None;
        Commit();
        Furnish();
    }

    /// <summary>Somebody comes by for a while. Nobody else has to know.</summary>
    public void Invite(ulong guest_id)
    {
        (GuestId, IsFixedGuest) = (guest_id, false);
        Commit();
        Changed?.Invoke();
    }

    public void SetState(RoomState state)
    {
        if (state == State) return;
        State = state;
        Changed?.Invoke();
    }

    /// <summary>Whoever is chosen once more moves out. Furniture comes with its owner.</summary>
    /// <param name="save">Also for the player's list of rooms; the server isn't told.</param>
    public void ChangeOwner(ulong unit_id, ulong guest_id, bool save)
    {
        OwnerId = unit_id == OwnerId ? 0 : unit_id;
        GuestId = guest_id;
        if (guest_id == 0) IsFixedGuest = false;
        else if (OwnerId != 0 && OwnerId == orgOwner && guest_id == orgGuest) IsFixedGuest = orgFixed;
        if (save)
        {
            player.charaRoomTable.SetData(Id, OwnerId);
            player.charaRoomTable.SetGuest(Id, GuestId, IsFixedGuest);
            State = RoomState.None;
        }
        Furnish();
    }

    /// <summary>Whoever is chosen once more leaves again, back to how it was before.</summary>
    public void ChangeGuest(ulong guest_id, bool is_fixed, bool save)
    {
        if (guest_id != GuestId)
        {
            GuestId = guest_id;
            IsFixedGuest = IsDisableEvent = is_fixed && guest_id != 0;
        }
        else if (guest_id != orgGuest || IsFixedGuest != orgFixed) (GuestId, IsFixedGuest) = (orgGuest, orgFixed);
        else if (IsFixedGuest) (GuestId, IsFixedGuest) = (0, false);
        else IsFixedGuest = IsDisableEvent = is_fixed;
        if (save)
        {
            player.charaRoomTable.SetGuest(Id, GuestId, IsFixedGuest);
            State = RoomState.None;
        }
        Changed?.Invoke();
    }

    /// <summary>For rooms outside the house.</summary>
    /// <param name="items">What stands there; by default what the player has given to whoever lives there.</param>
    public void ChangeCharacter(ulong unit_id, ulong guest_id = 0, IEnumerable<int>? items = null)
    {
        (OwnerId, GuestId) = (unit_id, guest_id);
        Commit();
        Furnish(items);
    }

    public void SaveOwner()
    {
        if (!IsOwnerChanged) return;
        player.charaRoomTable.SetData(Id, OwnerId);
        Commit();
    }

    public void SaveGuest(bool is_fixed)
    {
        if (!IsGuestChanged) return;
        player.charaRoomTable.SetGuest(Id, GuestId, is_fixed);
        (orgGuest, orgFixed) = (GuestId, IsFixedGuest);
    }

    public void RestoreOwner(bool save)
    {
        if (IsOwnerChanged) ChangeOwner(orgOwner, orgGuest, save);
    }

    public void RestoreGuest(bool save)
    {
        if (IsGuestChanged) ChangeGuest(orgGuest, orgFixed, save);
    }

    /// <summary>Places a thing, or takes it away.</summary>
    public void ChangeFurniture(int item_id)
    {
        Furniture.Change(item_id);
        AddComforts();
        Changed?.Invoke();
    }

    public void SaveFurnitures()
    {
        if (OwnerId == 0 || !Furniture.IsChanged) return;
        player.charaItemTable.SetData(OwnerId, Furniture.Placed);
        WebApiManager.Post(new ApiRoomItem { chara_id = (uint)CharacterId.Of(OwnerId), item_id_list = Furniture.Save() });
    }

    public void RestoreFurnitures()
    {
        Furniture.Restore();
        Changed?.Invoke();
    }

    private void Furnish(IEnumerable<int>? items = null)
    {
        Furniture.Restore(items ?? (OwnerId != 0 ? player.charaItemTable.FindData(OwnerId)?.Items : null) ?? []);
        AddComforts();
        // Nobody has changed anything yet.
        Furniture.Save();
        Changed?.Invoke();
    }

    /// <summary>Nobody lives in a bare room.</summary>
    private void AddComforts()
    {
        if (OwnerId != 0 && !Furniture.Placed.Any(IsThing)) Array.ForEach(Comforts, Furniture.Add);
    }

    private bool IsThing(int item_id) => player.Master.ItemDatabase.GetInfo(item_id) is { IsWallpaper: false };

    private void Commit() => (orgOwner, orgGuest, orgFixed) = (OwnerId, GuestId, IsFixedGuest);

    /// <summary>Nobody whom the game doesn't know.</summary>
    private ulong Known(ulong? unit_id) => player.Master.CharacterDatabase.GetUnitData(unit_id ?? 0)?.UnitId ?? 0;
}
