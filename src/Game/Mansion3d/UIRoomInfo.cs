using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Mansion3d;

/// <summary>The panel at the edge of a room with two characters: their faces, and the level of the house.</summary>
public sealed class UIRoomInfo : EngineBehaviour
{
    /// <param name="room">The room. Null hides the panel, as does a room without a guest.</param>
    public void Activate(MansionRoom? room)
    {
        Node.SetActive(room is { HasGuest: true });
        if (room is null) return;
        Node.SetPicture("Owner", GetUnitIconName(room.OwnerId));
        Node.SetPicture("Guest", GetUnitIconName(room.GuestId));
        Node.SetText("Tag", AppText.Common(room.IsFixedGuest ? "CharacterTagInCurrentRoom2" : "CharacterTagGuest"));
    }

    /// <summary>If a room has a guest, loads the pictures of owner and guest before the player looks into the room.</summary>
    public static void PreloadUnitIcons(MansionRoom room)
    {
        if (!room.HasGuest) return;
        foreach (var unit in (ulong[])[room.OwnerId, room.GuestId]) ResourceManager.LoadAsset<Sprite>(GetUnitIconName(unit))?.Preload();
    }

    private static string? GetUnitIconName(ulong unit_id) => ResourceManager.CharacterDatabase.GetUnitData(unit_id)?.IconName;
}
