using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Game.Title;

/// <summary>Tells what the game would like to know about its use. Nothing asks on a desktop, so it stays hidden.</summary>
public sealed class ATTWindow : ModalWindow
{
    public Label? Text;

    public void ShowWindow(bool isFirst)
    {
        if (Text is not null) Text.Text = AppText.BuiltIn("IosBeforeAttWindowDesc");
        ShowWindow();
    }

    protected override void Press(ButtonBase button)
    {
        if (button.ButtonID != EButtonID.Common_Window_Ok) return;
        PlaySound(SoundId.SE_0010_OK);
        HideWindow();
    }
}
