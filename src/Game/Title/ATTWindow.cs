using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Game.Title;

/// <summary>Tells what the game would like to know about its use. Nothing asks on a desktop, so it stays hidden.</summary>
public sealed class ATTWindow : StandingWindow
{
    public Label? TitleText, Text, BtnText;

    public void ShowWindow(bool isFirst) => ShowWindow();

    protected override void Created()
    {
        base.Created();
        TitleText?.Text = AppText.BuiltIn("IosBeforeAttWindowTitle");
        Text?.Text = AppText.BuiltIn("IosBeforeAttWindowDesc");
        BtnText?.Text = AppText.BuiltIn("IosBeforeAttWindowDetailButton");
    }

    protected override void Press(ButtonBase button)
    {
        if (button.ButtonID is not (EButtonID.Title_ATTDetail or EButtonID.Common_Window_Ok)) return;
        PlaySound(SoundId.SE_0010_OK);
        if (button.ButtonID == EButtonID.Common_Window_Ok) HideWindow();
        else if (Engine.SceneBase is TitleScene title) StartRoutine(title.ShowATTDetail());
    }
}
