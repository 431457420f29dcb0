using Rokkaku.Platform.Drawing;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Home;

/// <summary>Opens help texts, most of which explain a screen.</summary>
public static class ScreenHelp
{
    /// <summary>Opens a help text, unless one is open already.</summary>
    /// <param name="seen">Remembers which help texts count as seen.</param>
    /// <param name="id">The help text.</param>
    /// <param name="mark">Whether to mark the help text as seen.</param>
    public static void Open(this SpotTutorial seen, SpotTutorial.Id id, bool mark = true)
    {
        if (Windows.IsOpen<TutorialPopup>()) return;
        TutorialPopup.Show(AppText.Common("SpotTutorial" + id), HasPicture(id) ? ResourceManager.LoadAsset<Sprite>("SpotTutorial" + id) : null);
        if (mark && !seen.Check(id)) seen.SetFlag(id);
    }

    /// <summary>Whether a help text has a picture. Two have none.</summary>
    public static bool HasPicture(SpotTutorial.Id id) => id is not (SpotTutorial.Id.RoomCharaSellect or SpotTutorial.Id.Challenge);

    /// <summary>Opens a help text, unless it counts as seen already.</summary>
    public static void OpenOnce(this SpotTutorial seen, SpotTutorial.Id id)
    {
        if (!seen.Check(id)) seen.Open(id);
    }
}
