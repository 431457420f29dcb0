using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Mansion3d;

/// <summary>On the edge of a room where two are together: who they are, and how far the house has come by such visits.</summary>
public sealed class UIRoomInfo : EngineBehaviour
{
    /// <param name="room">None hides it, as does a room without a guest.</param>
    public void Activate(MansionRoom? room)
    {
        Node.SetActive(room is { HasGuest: true });
        if (room is null) return;
        Node.SetPicture("Owner", IconOf(room.OwnerId));
        Node.SetPicture("Guest", IconOf(room.GuestId));
        Node.SetText("Tag", AppText.Common(room.IsFixedGuest ? "CharacterTagInCurrentRoom2" : "CharacterTagGuest"));
    }

    /// <summary>The player may go on to this room.</summary>
    public static void Expect(MansionRoom room)
    {
        if (!room.HasGuest) return;
        foreach (var unit in (ulong[])[room.OwnerId, room.GuestId]) ResourceManager.LoadAsset<Sprite>(IconOf(unit))?.Prepare();
    }

    private static string? IconOf(ulong unit_id) => ResourceManager.CharacterDatabase.GetUnitData(unit_id)?.IconName;
}
