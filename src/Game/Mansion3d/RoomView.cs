using Rokkaku.Game.Framework;

namespace Rokkaku.Game.Mansion3d;

/// <summary>A room from near, with those who live there. It follows every change of its room.</summary>
public sealed class RoomView : EngineBehaviour
{
    public Residents? Residents;

    /// <summary>None for an empty place.</summary>
    public MansionRoom? Room { get; private set; }

    public void Show(MansionRoom? room)
    {
        Room?.Changed -= Refresh;
        Room = room;
        Room?.Changed += Refresh;
        Refresh();
    }

    protected override void Destroyed() => Room?.Changed -= Refresh;

    private void Refresh() => Residents?.Show(Room?.OwnerId ?? 0, Room?.GuestId ?? 0);
}
