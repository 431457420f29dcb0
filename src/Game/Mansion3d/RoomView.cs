using Rokkaku.Game.Furniture;

namespace Rokkaku.Game.Mansion3d;

/// <summary>Shows a room from near, with its characters, and keeps up with each change of the room.</summary>
public sealed class RoomView : EngineBehaviour
{
    public FurnishedRoom? Interior;
    public RoomResidents? Residents;

    /// <summary>The owner's default furniture, shown as long as <see cref="MansionRoom.ShowsDefaultFurniture"/> is true.</summary>
    public Image? DefaultFurnitureImage;

    /// <summary>Roof, floor and lawn, which extend beyond the room. They are shortened on one side while rooms slide sideways.</summary>
    public Image[] SurroundingImages = [];

    /// <summary>
    /// The parent of things that reach beyond the room's edges, like scissors. <see cref="RoomPager"/> moves it in front of all rooms.
    /// </summary>
    public Node? Overhang;

    public MansionRoom? Room { get; private set; }

    /// <summary>The room with everything around it, which <see cref="Home.RisingSheet"/> raises to make space for itself.</summary>
    public Node NodeToRaise { get => field ?? Node; set; }

    public void Show(MansionRoom room)
    {
        Room?.Changed -= Refresh;
        Room = null;
        Refresh(room);
        Room = room;
        Room.Changed += Refresh;
    }

    /// <summary>Shows the roof or the lawn in place of a room.</summary>
    public void ShowRoofOrLawn(bool isRoof)
    {
        Interior?.Node.SetActive(false);
        var (part, picture) = isRoof ? ("Roof", "near_roof") : ("Lawn", "near_lawn");
        Node.ShowPart(part);
        MansionSceneBase.SetSeasonalPicture(Node, part, picture);
        Node.ShowPart("Frame/Left", false);
        Node.ShowPart("Frame/Right", false);
    }

    /// <summary>Lets scissors cut out the room's front, which then falls towards the player.</summary>
    public IEnumerator<Wait?> CoCutOpen()
    {
        if (Node.FindByPath("Plan") is not { } plan || Overhang?.GetInChildren<SheetScissors>(true) is not { } scissors) yield break;
        plan.ShowPart("Words", false);
        plan.ShowPart("Eye", false);
        yield return StartRoutine(scissors.CoCut());
        Node.ShowPart("Free");
        Interior?.Node.SetActive(true);
        Furnish(Room!);
        yield return StartRoutine(scissors.CoDropSheet(plan));
    }

    protected override void OnDestroyed() => Room?.Changed -= Refresh;

    private void Refresh()
    {
        // OnDestroyed isn't called for a view that was never active, so such a view unsubscribes here.
        if (IsGone) Room!.Changed -= Refresh;
        else Refresh(Room!);
    }

    private void Refresh(MansionRoom room)
    {
        var isOpen = !room.IsLock && !room.IsUnlock;
        Interior?.Node.SetActive(isOpen);
        Node.ShowPart("Free", isOpen && room.OwnerId == 0);
        Node.ShowPart("Locked", room.IsLock);
        Node.ShowPart("Plan", room.IsUnlock);
        Overhang?.ShowPart("Waiting", room.IsLock);
        Overhang?.ShowPart("Cutting", room.IsUnlock);
        if (room.IsLock)
            Node.SetText("Level", AppText.Common(
                "MansionLocked", ResourceManager.MansionDatabase.GetMansionExpDataByRoomId(room.Id)?.MansionLevel ?? 0));
        else if (room.IsUnlock) Node.SetText("Number", $"部屋 {room.Id}");
        else Furnish(room);
    }

    private void Furnish(MansionRoom room)
    {
        var isOwn = room.OwnerId != 0 && room.ShowsDefaultFurniture;
        // Furniture that is there when the view begins to show the room appears at once. Later changes are animated.
        Interior?.Show(room.OwnerId, room.Furniture.Placed, Room is not null);
        DefaultFurnitureImage?.Sprite = isOwn
            ? ResourceManager.LoadAsset<Platform.Drawing.Sprite>(
                "near_things_" + ResourceManager.CharacterDatabase.GetUnitName(room.OwnerId))
            : null;
        DefaultFurnitureImage?.IsOn = isOwn;
        if (Room is null) Residents?.Show(room.OwnerId, room.GuestId);
        else Residents?.StartReplacingCharacters(room.OwnerId, room.GuestId);
    }
}
