using Rokkaku.Platform.Drawing;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Home;

/// <summary>Explains a screen: by itself on the first visit, and when the player asks for it.</summary>
public static class ScreenHelp
{
    /// <summary>Opens the help of a screen, unless help is open already.</summary>
    /// <param name="seen">Remembers which help the player has seen.</param>
    /// <param name="id">The screen.</param>
    /// <param name="mark">Whether the help counts as seen from now on.</param>
    public static void Open(this SpotTutorial seen, SpotTutorial.Id id, bool mark = true)
    {
        if (Windows.IsOpen<TutorialPopup>()) return;
        TutorialPopup.Show(AppText.Common("SpotTutorial" + id), HasPicture(id) ? ResourceManager.LoadAsset<Sprite>("SpotTutorial" + id) : null);
        if (mark && !seen.Check(id)) seen.SetFlag(id);
    }

    /// <summary>Whether the help of a screen has a picture. Two screens have only a text.</summary>
    public static bool HasPicture(SpotTutorial.Id id) => id is not (SpotTutorial.Id.RoomCharaSellect or SpotTutorial.Id.Challenge);

    /// <summary>Opens the help of a screen if the player hasn't seen it yet.</summary>
    public static void OpenOnce(this SpotTutorial seen, SpotTutorial.Id id)
    {
        if (!seen.Check(id)) seen.Open(id);
    }
}
