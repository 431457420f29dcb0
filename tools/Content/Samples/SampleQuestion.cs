using Rokkaku.Game.Framework.Ui;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Content.Samples;

/// <summary>Asks in the game's own dialog, with labels and colours of its own.</summary>
public sealed class SampleQuestion : Component
{
    public Template? Dialog;
    public CutinText? Told;

    protected override void Started() => StartRoutine(Ask());

    private IEnumerator<Wait?> Ask()
    {
        while (true)
        {
            var dialog = Dialog!.Instantiate().Get<CommonDialog>()!;
            var info = new DialogInfo("けしますか？", "この デッキを すてます。\nもとには もどせません。");
            info.SetButtonText(0, "やめる");
            info.SetButtonText(1, "すてる", true);
            dialog.SetActive(true);
            dialog.StartRoutine(dialog.SetInfo(info));
            yield return Wait.While(() => dialog.IsActive);
            Told!.Show(dialog.result == 1 ? "すてました" : "やめました", 1);
            dialog.Node.Destroy();
            yield return Wait.Seconds(2);
        }
    }
}
