/*
 * Opens a dialog in an endless routine, waits for its answer, shows the matching reply and asks
 * again two seconds later.
 */
using Rokkaku.Game.Framework.Ui;

namespace Rokkaku.Content.Samples;

/// <summary>Asks a question in the game's dialog, and shows the answer.</summary>
public sealed class SampleQuestion : Component
{
    public CutinText? Told;

    protected override void OnStarted() => StartRoutine(Ask());

    private IEnumerator<Wait?> Ask()
    {
        while (true)
        {
            var info = new DialogInfo("けしますか？", "この デッキを すてます。\nもとには もどせません。");
            info.SetButtonText(0, "やめる");
            info.SetButtonText(1, "すてる", true);
            var dialog = Game.Framework.Ui.Windows.Ask(info);
            yield return dialog;
            // Only answer 1, the button set up as すてる, counts as consent; any other value shows
            // やめました.
            Told!.Show(dialog.Answer == 1 ? "すてました" : "やめました", 1);
            yield return Wait.Seconds(2);
        }
    }
}
