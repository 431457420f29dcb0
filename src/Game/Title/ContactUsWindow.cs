using System.Globalization;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Game.Title;

/// <summary>Tells players their number and leads to the page where they can write to us.</summary>
public sealed class ContactUsWindow : ModalWindow
{
    public InputField? UserID;

    public override void ShowWindow()
    {
        if (UserID is not null) UserID.Text = PublicId;
        base.ShowWindow();
    }

    /// <summary>To be run by the owner, since the window may end with it.</summary>
    public IEnumerator<Wait?> CloseWindow(bool destroy)
    {
        HideWindow();
        yield return Wait.While(() => this.OrNull()?.IsShowing ?? false);
        if (destroy) Node.Destroy();
    }

    protected override void Press(ButtonBase button) { }

    private static string PublicId => AppClient.AppOptions.PublicId.ToString(CultureInfo.InvariantCulture);
}
