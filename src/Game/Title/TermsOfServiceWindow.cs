using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Platform.Objects;

namespace Rokkaku.Game.Title;

/// <summary>Asks a new player to accept the terms, and shows them on wish.</summary>
public sealed class TermsOfServiceWindow : StandingWindow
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
        switch (button.ButtonID)
        {
            case EButtonID.Common_Window_No: Answer(false); break;
            case EButtonID.Common_Window_Ok: Answer(true); break;
            case EButtonID.Title_TermsOfService: Open(title => title.ShowTerms()); break;
            case EButtonID.Title_PrivacyPolicy: Open(title => title.ShowPrivacy()); break;
        }
    }

    private void Answer(bool accepts)
    {
        Accepted = accepts;
        PlaySound(accepts ? SoundId.SE_0010_OK : SoundId.SE_0030_Cancel);
        HideWindow();
    }

    private void Open(Func<TitleScene, IEnumerator<Wait?>> page)
    {
        PlaySound(SoundId.SE_0010_OK);
        if (Engine.SceneBase is TitleScene title) StartRoutine(page(title));
    }
}
