using Rokkaku.Game.Mansion3d;

namespace Rokkaku.Game.Home;

/// <summary>
/// A sheet that rises over a room, to change its residents or furniture, or to give gifts.
/// <code>RoomEditSheet.Open(page, view, "FurnitureList", HomeScene.ButtonId.Makeover)</code>
/// </summary>
public abstract class RoomEditSheet : RisingSheet
{
    public RoomView ShownRoomView { get; private set; } = null!;

    public MansionRoom Room => ShownRoomView.Room!;

    /// <summary>Why the sheet was opened, as the id of a button. With LivingTogether, CharacterList begins with the choice of a roommate.</summary>
    public HomeScene.ButtonId OpenedByButtonId { get; private set; }

    protected override Node RaisedRoomNode => ShownRoomView.NodeToRaise;

    /// <returns>False if the template doesn't exist.</returns>
    public static bool Open(PageBase host, RoomView view, string template, HomeScene.ButtonId way, Action? closed = null) =>
        Open<RoomEditSheet>(host, template, sheet => (sheet.ShownRoomView, sheet.OpenedByButtonId) = (view, way), closed);
}
