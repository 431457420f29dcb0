/*
 * Counts calls of PressWhatLights and, on every hundredth, makes at most one move, unless a puzzle
 * stage exists. A ready window goes first, then the tutorial's target, its active highlight and
 * the current home page.
 */
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Game.Mansion3d;
using Rokkaku.Game.Tutorial;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Content;

/// <summary>Plays the tutorial at home by itself: reads the texts, and presses the buttons that light up.</summary>
internal sealed class TutorialPlayer(World world)
{
    /// <summary>Frames between two presses.</summary>
    private const int Reading = 100;

    private static readonly string[] Usual = ["Ok", "Tap", "Only", "Main", "Next"];

    private int frame;

    public void PressWhatLights()
    {
        // Calls 1 to 99 leave a remainder and return; call 100 gives 0 and goes on.
        if (++frame % Reading > 0) return;
        if (world.Find<PuzzleStage>() is not null) return;
        var open = world.FindAll<ModalWindow>().FindLast(static window => window.IsReady);
        var teacher = world.Find<UITutorial>();
        // A ready window without a usual button still ends the search, so nothing behind it is
        // pressed.
        if (open is not null) Press(open.Node);
        else if (teacher?.Target is { } lit) Press(lit.Get<Selectable>());
        else if (teacher?.Highlight is { IsActive: true }) world.Find<Mansion>()?.Zoom(MansionScene.Instance?.FindRoom(HouseTour.FirstRoomNumber));
        else if (HomeScene.Instance?.Pages.Current is { } page) Press(page.Node);
    }

    /// <summary>
    /// The order of the children decides which button wins, not the order in Usual.
    /// </summary>
    private static void Press(Node root) => Press(root.GetAllInChildren<Selectable>().Find(static button => Usual.Contains(button.Node.Name)));

    private static void Press(Selectable? button)
    {
        button?.OnPointerDown(new());
        button?.OnPointerUp(new());
    }
}
