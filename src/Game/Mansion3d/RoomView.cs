using Rokkaku.Game.Furniture;

namespace Rokkaku.Game.Mansion3d;

/// <summary>A room from near, with those who live there. It follows every change of its room.</summary>
public sealed class RoomView : EngineBehaviour
{
    public FurnishedRoom? Walls;
    public Residents? Residents;

    /// <summary>What the owner has brought along. It leaves as soon as the player brings furniture.</summary>
    public Image? Own;

    /// <summary>Roof, floor and lawn go on to both sides. With a fill they end behind the post where the next room begins.</summary>
    public Image[] Around = [];

    public MansionRoom? Room { get; private set; }

    /// <summary>What has to be moved to move the room, with all that is around it.</summary>
    public Node Carrier { get => field ?? Node; set; }

    public void Show(MansionRoom room)
    {
        Room?.Changed -= Refresh;
        Room = null;
        Refresh(room);
        Room = room;
        Room.Changed += Refresh;
    }

    /// <summary>No room is there, but the roof or the lawn.</summary>
    public void ShowEdge(bool isRoof)
    {
        Walls?.Node.SetActive(false);
        Node.Show(isRoof ? "Roof" : "Lawn");
        Node.Show("Frame/Left", false);
        Node.Show("Frame/Right", false);
    }

    /// <summary>The scissors run round the front, and it falls towards us.</summary>
    public IEnumerator<Wait?> CoCut()
    {
        if (Node.Find("Plan") is not { } plan || plan.GetInChildren<Scissors>(true) is not { } scissors) yield break;
        plan.Show("Words", false);
        plan.Show("Eye", false);
        yield return StartRoutine(scissors.CoCut());
        Node.Show("Free");
        Walls?.Node.SetActive(true);
        Furnish(Room!);
        yield return StartRoutine(scissors.CoFall(plan));
    }

    protected override void Destroyed() => Room?.Changed -= Refresh;

    private void Refresh()
    {
        // What was never seen isn't told that it is destroyed.
        if (IsGone) Room!.Changed -= Refresh;
        else Refresh(Room!);
    }

    private void Refresh(MansionRoom room)
    {
        var isOpen = !room.IsLock && !room.IsUnlock;
        Walls?.Node.SetActive(isOpen);
        Node.Show("Free", isOpen && room.OwnerId == 0);
        Node.Show("Locked", room.IsLock);
        Node.Show("Plan", room.IsUnlock);
        if (room.IsLock)
            Node.SetText("Level", AppText.Common(
                "MansionLocked", ResourceManager.MansionDatabase.GetMansionExpDataByRoomId(room.Id)?.MansionLevel ?? 0));
        else if (room.IsUnlock) Node.SetText("Number", $"部屋 {room.Id}");
        else Furnish(room);
    }

    private void Furnish(MansionRoom room)
    {
        var isOwn = room.OwnerId != 0 && room.HasOwnThings;
        // Before anybody looks all is simply there.
        Walls?.Show(room.OwnerId, room.Furniture.Placed, Room is not null);
        Own?.Sprite = isOwn
            ? ResourceManager.LoadAsset<Platform.Drawing.Sprite>(
                "near_things_" + ResourceManager.CharacterDatabase.GetUnitName(room.OwnerId))
            : null;
        Own?.IsOn = isOwn;
        if (Room is null) Residents?.Show(room.OwnerId, room.GuestId);
        else Residents?.Exchange(room.OwnerId, room.GuestId);
    }
}
