/*
 * Makes a help popup from a template and runs a routine for it, which fills in the text, adds a
 * picture if wanted, waits until the popup is closed and then destroys it. OpenHelpDialog starts
 * this, and IsActiveHelp tells whether the latest popup still exists.
 */
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Templates;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Game.Home;

/// <summary>One help window at a time, above any page.</summary>
public sealed partial class HomeScene
{
    private const int HelpOrder = 500;

    private TutorialPopup? helpDialog;

    public bool IsActiveHelp => helpDialog.Exists();

    /// <param name="name">The key of the text, and the name of the picture.</param>
    public void OpenHelpDialog(string name, Node? parent, bool use_image)
    {
        var node = InstantiateTemplate(ResourceManager.LoadAsset<Template>("TutorialPopup"), parent ?? UIManager.Instance.SceneUI);
        helpDialog = node?.Get<TutorialPopup>();
        if (helpDialog is not null) StartRoutine(CoHelp(helpDialog, name, use_image));
    }

    private static IEnumerator<Wait?> CoHelp(TutorialPopup popup, string name, bool use_image)
    {
        popup.ShowMenu(AppText.Common(name));
        yield return null;
        if (popup.Get<Canvas>() is { } canvas) (canvas.OverridesSorting, canvas.SortingOrder) = (true, HelpOrder);
        if (use_image)
        {
            var load = ResourceManager.LoadAssetAsync<Sprite>(name);
            // A load that is null or no longer valid also ends the wait, so without a picture the
            // popup simply keeps its text.
            yield return Wait.Until(() => load is not { IsValid: true, IsDone: false });
            if (load?.GetAsset<Sprite>() is { } picture) popup.SetImage(picture);
        }
        yield return Wait.ForPlayer(() => !popup.Exists() || !popup.IsShowing);
        // Closing can also mean that the popup was destroyed elsewhere; then this does nothing.
        popup.OrNull()?.Node.Destroy();
    }
}
