using Rokkaku.Game.Mansion3d;

namespace Rokkaku.Game.Home;

/// <summary>
/// A page that rises over a room and changes something of it: who lives there, what stands there, what they are given.
/// <code>RoomSheet.Open(page, view, "FurnitureList", HomeScene.ButtonId.Makeover)</code>
/// </summary>
public abstract class RoomSheet : RisingSheet
{
    public RoomView View { get; private set; } = null!;

    public MansionRoom Room => View.Room!;

    /// <summary>The button that it was opened with: one template can serve several.</summary>
    public HomeScene.ButtonId For { get; private set; }

    protected override Node Seen => View.Carrier;

    /// <returns>False when there is no such template yet.</returns>
    public static bool Open(PageBase host, RoomView view, string template, HomeScene.ButtonId way, Action? closed = null) =>
        Open<RoomSheet>(host, template, sheet => (sheet.View, sheet.For) = (view, way), closed);
}
