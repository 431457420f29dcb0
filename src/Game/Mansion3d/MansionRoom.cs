using Rokkaku.Rules.Collection;
using Rokkaku.Rules.State;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Mansion3d;

/// <summary>
/// The owner, the guest and the furniture of a room, as shown now. What the player changes is a preview until it is saved; the Restore… methods
/// undo it. ChangeCharacter sets who is in a room outside the house, such as in a cottage.
/// </summary>
/// <param name="id">The room's number: 101 is the first room of the first floor, 1001 the first cottage, 0 a room of another player.</param>
/// <param name="player">The state of the current player, even if the room belongs to another.</param>
public sealed class MansionRoom(int id, PlayerState player)
{
    /// <summary>A lamp and a rug, which every player owns. They are placed in an inhabited room that has nothing but wallpaper.</summary>
    private static readonly int[] BasicFurniture = [100430, 100740];

    private ulong orgOwner, orgGuest;
    private bool orgFixed;
    private (ulong, ulong) talkers;
    private RoomTalkLines talk;

    /// <summary>
    /// None is an ordinary room, Lock needs a higher level of the house, Unlock can be opened now, Event has a guest with something to give.
    /// </summary>
    public enum RoomState { None, Lock, Unlock, Event }

    /// <summary>Raised when the room has to be shown again.</summary>
    public event Action? Changed;

    public int Id { get; } = id;

    public int Floor => Id / 100;

    public RoomState State { get; private set; }

    public ulong OwnerId { get; private set; }

    public ulong GuestId { get; private set; }

    /// <summary>Whether the guest lives here.</summary>
    public bool IsFixedGuest { get; private set; }

    /// <summary>Whether the room shows a new roommate before the change is saved. Meanwhile, owner and guest don't talk.</summary>
    public bool IsDisableEvent => IsFixedGuest && IsGuestChanged;

    public RoomFurniture Furniture { get; } = new(player.Master.ItemDatabase);

    /// <summary>Whether to show the owner's default furniture. True if nothing but wallpaper, the basic lamp and the basic rug is placed.</summary>
    public bool ShowsDefaultFurniture => !Furniture.Placed.Except(BasicFurniture).Any(IsNotWallpaper);

    /// <summary>Returns what the owner and the guest say to each other. It stays the same until one of them changes.</summary>
    public RoomTalkLines GetTalk(Random random)
    {
        if (talkers != (OwnerId, GuestId))
            (talkers, talk) = ((OwnerId, GuestId), RoomTalkLines.PickRandom(player.Master.CharacterDatabase, OwnerId, GuestId, random));
        return talk;
    }

    public ulong OrgOwnerId => orgOwner;

    public ulong OrgGuestId => orgGuest;

    public bool OrgFixed => orgFixed;

    public bool IsLock => State == RoomState.Lock;

    public bool IsUnlock => State == RoomState.Unlock;

    public bool IsEvent => State == RoomState.Event;

    public bool HasGuest => GuestId != 0;

    /// <summary>Whether the room has a guest with something to give, but its <see cref="State"/> doesn't say so.</summary>
    public bool HasUnshownGuest => !IsEvent && player.charaRoomTable.FindData(Id) is { Event: > 0, Guest: not 0 };

    public bool IsOwnerChanged => OwnerId != orgOwner;

    public bool IsGuestChanged => GuestId != orgGuest || IsFixedGuest != orgFixed;

    /// <summary>Returns the number of a room on the same floor. The first room follows the last.</summary>
    /// <param name="side">1 for the room on the right, -1 for the one on the left, 0 for this one.</param>
    public int NeighbourNumber(int side) =>
        (Floor * 100) + 1 + ((Id % 100) - 1 + side + MansionStatus.MAX_ROOMS_PER_FLOOR) % MansionStatus.MAX_ROOMS_PER_FLOOR;

    /// <summary>Loads the room from the player's state.</summary>
    public void Load()
    {
        var (status, row) = (player.mansionStatus, player.charaRoomTable.FindData(Id));
        OwnerId = status.IsOpened(Id) ? ToZeroIfUnknown(row?.Id) : 0;
        GuestId = OwnerId != 0 ? ToZeroIfUnknown(row?.Guest) : 0;
        IsFixedGuest = HasGuest && row!.IsFixed;
        State = status.IsLocked(Id) ? RoomState.Lock
            : status.IsUnlocked(Id) ? RoomState.Unlock
            : HasGuest && row!.Event > 0 ? RoomState.Event
            : RoomState.None;
        RememberOriginalResidents();
        Furnish();
    }

    /// <summary>Shows a guest who visits for a while, or none for 0. Neither the server nor the player's state is changed.</summary>
    public void ShowVisitor(ulong guest_id)
    {
        (GuestId, IsFixedGuest) = (guest_id, false);
        RememberOriginalResidents();
        Changed?.Invoke();
    }

    public void SetState(RoomState state)
    {
        if (state == State) return;
        State = state;
        Changed?.Invoke();
    }

    /// <summary>Sets the owner and the guest, and loads the owner's furniture. If the given unit is the owner already, it moves out.</summary>
    /// <param name="save">Whether the player's state changes, too. The server isn't told.</param>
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

    /// <summary>
    /// Makes a unit the guest; 0 means nobody. If the unit is the guest already, undoes any changes to the guest, like <see cref="RestoreGuest"/>.
    /// If there is nothing to undo, a guest who lives here moves out, and one who only visits moves in if <paramref name="is_fixed"/> is set.
    /// </summary>
    public void ChangeGuest(ulong guest_id, bool is_fixed, bool save)
    {
        if (guest_id != GuestId)
        {
            GuestId = guest_id;
            IsFixedGuest = is_fixed && guest_id != 0;
        }
        else if (guest_id != orgGuest || IsFixedGuest != orgFixed) (GuestId, IsFixedGuest) = (orgGuest, orgFixed);
        else if (IsFixedGuest) (GuestId, IsFixedGuest) = (0, false);
        else IsFixedGuest = is_fixed;
        if (save)
        {
            player.charaRoomTable.SetGuest(Id, GuestId, IsFixedGuest);
            State = RoomState.None;
        }
        Changed?.Invoke();
    }

    /// <summary>Changes who is in a cottage's room or in another player's room.</summary>
    /// <param name="items">The furniture; by default what the player has placed for the owner.</param>
    public void ChangeCharacter(ulong unit_id, ulong guest_id = 0, IEnumerable<int>? items = null)
    {
        (OwnerId, GuestId) = (unit_id, guest_id);
        RememberOriginalResidents();
        Furnish(items);
    }

    public void SaveOwner()
    {
        if (!IsOwnerChanged) return;
        player.charaRoomTable.SetData(Id, OwnerId);
        RememberOriginalResidents();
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

    /// <summary>Places an item, or removes it when it is placed already. If no furniture is left, places the basic furniture.</summary>
    public void ChangeFurniture(int item_id)
    {
        Furniture.Toggle(item_id);
        AddBasicFurniture();
        Changed?.Invoke();
    }

    /// <summary>Sends changed furniture to the server. Returns the request, or null if there is nothing to save.</summary>
    public ApiCall? SaveFurnitures()
    {
        if (OwnerId == 0 || !Furniture.IsChanged) return null;
        player.charaItemTable.SetData(OwnerId, Furniture.Placed);
        return WebApiManager.Post(new ApiRoomItem { chara_id = (uint)CharacterId.Of(OwnerId), item_id_list = Furniture.MarkAsSaved() });
    }

    public void RestoreFurnitures()
    {
        Furniture.Restore();
        Changed?.Invoke();
    }

    private void Furnish(IEnumerable<int>? items = null)
    {
        Furniture.SetSavedItems(items ?? (OwnerId != 0 ? player.charaItemTable.FindData(OwnerId)?.Items : null) ?? []);
        AddBasicFurniture();
        // The basic furniture was added automatically, so it doesn't count as a change by the player.
        Furniture.MarkAsSaved();
        Changed?.Invoke();
    }

    /// <summary>Adds the basic lamp and rug when somebody lives here without any furniture.</summary>
    private void AddBasicFurniture()
    {
        if (OwnerId != 0 && !Furniture.Placed.Any(IsNotWallpaper)) Array.ForEach(BasicFurniture, Furniture.Add);
    }

    private bool IsNotWallpaper(int item_id) => player.Master.ItemDatabase.GetInfo(item_id) is { IsWallpaper: false };

    private void RememberOriginalResidents() => (orgOwner, orgGuest, orgFixed) = (OwnerId, GuestId, IsFixedGuest);

    /// <summary>Returns the unit's id, or 0 if the master tables don't have it.</summary>
    private ulong ToZeroIfUnknown(ulong? unit_id) => player.Master.CharacterDatabase.GetUnitData(unit_id ?? 0)?.UnitId ?? 0;
}
