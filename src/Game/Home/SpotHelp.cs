using Rokkaku.Platform.Objects;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Home;

/// <summary>Explains a screen: by itself on the first visit, and whenever the player asks.</summary>
public static class SpotHelp
{
    /// <summary>Opens the help of a screen; while another one is open it does nothing.</summary>
    /// <param name="seen">The help as it was seen so far; most are marked as soon as they open.</param>
    public static void Open(this SpotTutorial seen, SpotTutorial.Id id, Node? parent, bool mark = true) =>
        seen.OpenDialog(id, parent, id is not (SpotTutorial.Id.RoomCharaSellect or SpotTutorial.Id.Challenge), mark);

    public static void OpenDialog(this SpotTutorial seen, SpotTutorial.Id id, Node? parent, bool use_image, bool mark)
    {
        if (HomeScene.Instance is not { IsActiveHelp: false } home) return;
        home.OpenHelpDialog("SpotTutorial" + id, parent, use_image);
        if (mark && !seen.Check(id)) seen.SetFlag(id);
    }
}
