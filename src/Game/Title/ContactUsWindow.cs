using System.Globalization;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Ui;
using Rokkaku.Platform.Windowing;

namespace Rokkaku.Game.Title;

/// <summary>Tells players their number and leads to the page where they can write to us.</summary>
public sealed class ContactUsWindow : StandingWindow
{
    public InputField? UserID;

    /// <summary>Where players write to us: a page of the game server, or a whole address.</summary>
    public string AndroidURL = "";

    private static string PublicId => AppClient.AppOptions.PublicId.ToString(CultureInfo.InvariantCulture);

    public override void ShowWindow()
    {
        UserID?.Text = PublicId;
        base.ShowWindow();
    }

    /// <summary>To be run by the owner, since the window may end with it.</summary>
    public IEnumerator<Wait?> CloseWindow(bool destroy)
    {
        HideWindow();
        yield return Wait.While(() => this.OrNull()?.IsShowing ?? false);
        if (destroy) this.OrNull()?.Node.Destroy();
    }

    protected override void Press(ButtonBase button)
    {
        if (button.ButtonID == EButtonID.Common_Window_Cancel)
        {
            // In the menu of the home scene the page closes it.
            if (Engine.SceneBase is not TitleScene title) return;
            PlaySound(SoundId.SE_0030_Cancel);
            title.HideContactWindow();
            return;
        }
        if (button.ButtonID is not (EButtonID.Title_CopyID or EButtonID.Common_Window_Ok)) return;
        PlaySound(SoundId.SE_0010_OK);
        if (button.ButtonID == EButtonID.Common_Window_Ok) Window.OpenAddress(WebApiManager.IsWebAddress(AndroidURL) ? AndroidURL : WebApiManager.BaseURL + AndroidURL);
        else if (World.Input.Host is { } host) host.Clipboard = PublicId;
    }
}
