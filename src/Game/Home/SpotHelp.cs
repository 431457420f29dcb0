using Rokkaku.Platform.Drawing;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Home;

/// <summary>Explains a screen: by itself on the first visit, and whenever the player asks.</summary>
public static class SpotHelp
{
    /// <summary>Opens the help of a screen; while another one is open it does nothing.</summary>
    /// <param name="seen">The help as it was seen so far; most are marked as soon as they open.</param>
    public static void Open(this SpotTutorial seen, SpotTutorial.Id id, bool mark = true)
    {
        if (Windows.IsOpen<TutorialPopup>()) return;
        TutorialPopup.Show(AppText.Common("SpotTutorial" + id), HasPicture(id) ? ResourceManager.LoadAsset<Sprite>("SpotTutorial" + id) : null);
        if (mark && !seen.Check(id)) seen.SetFlag(id);
    }

    /// <summary>Two say all in a sentence.</summary>
    public static bool HasPicture(SpotTutorial.Id id) => id is not (SpotTutorial.Id.RoomCharaSellect or SpotTutorial.Id.Challenge);

    /// <summary>The help of the first visit.</summary>
    public static void OpenOnce(this SpotTutorial seen, SpotTutorial.Id id)
    {
        if (!seen.Check(id)) seen.Open(id);
    }
}
