using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Framework.Ui;

namespace Rokkaku.Game.Title;

/// <summary>Asks a new player to accept the terms, and shows them on wish.</summary>
public sealed class TermsOfServiceWindow : ModalWindow
{
    /// <summary>The player agreed in the last showing.</summary>
    public bool Accepted { get; private set; }

    public override void ShowWindow()
    {
        Accepted = false;
        base.ShowWindow();
    }

    protected override void Press(ButtonBase button)
    {
        if (button.ButtonID is not (EButtonID.Common_Window_No or EButtonID.Common_Window_Ok)) return;
        Accepted = button.ButtonID == EButtonID.Common_Window_Ok;
        PlaySound(Accepted ? SoundId.SE_0010_OK : SoundId.SE_0030_Cancel);
        HideWindow();
    }
}
