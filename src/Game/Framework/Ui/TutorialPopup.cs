using System.Numerics;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Game.Framework.Ui;

/// <summary>Explains something, with a picture if there is one, until the player has read it. Moves also while the game's time stands.</summary>
public sealed partial class TutorialPopup : EngineBehaviour
{
    public Animator? Anim;
    public Node? ImageRoot, TextRoot, BGBlackRoot;
    public Image? Image;
    public Label? Text, BtnText;

    /// <summary>The button that the back key presses.</summary>
    public ButtonBase? BackButton;

    private bool waitingButton;

    public bool IsShowing => Node.IsActiveSelf;

    public void ShowMenu(string text)
    {
        Node.SetActive(true);
        ImageRoot?.SetActive(false);
        Text?.Text = text;
        Anim?.Play("TutorialIn", 0);
        StopAllRoutines();
        StartRoutine(CoShow());
        PlaySound(SoundId.SE_0050_Open);
    }

    /// <summary>To be called once the menu shows.</summary>
    public void SetImage(Sprite image)
    {
        ImageRoot?.SetActive(true);
        Image?.OverrideSprite = image;
    }

    public void HideMenu()
    {
        waitingButton = false;
        if (!Node.IsActive) return;
        Anim?.Play("TutorialOut", 0);
        StopAllRoutines();
        StartRoutine(CoHide());
        PlaySound(SoundId.SE_0060_Close);
    }

    public void SetButtonText(string text) => BtnText?.Text = text;

    public void ShowBlackBG(bool set) => BGBlackRoot?.SetActive(set);

    public void SetTextWindowLocalPos(Vector3 position) => TextRoot?.LocalPosition = position;

    public override bool ButtonClicked(ButtonBase button)
    {
        if (IsOpenWebViewWindow || button.ButtonID != EButtonID.Common_Window_Ok) return false;
        PlaySound(SoundId.SE_0010_OK);
        waitingButton = false;
        return false;
    }

    protected override void Created()
    {
        RegisterButtons(Node);
        foreach (var animator in Node.GetAllInChildren<Animator>(includeInactive: true)) animator.IsUnscaled = true;
    }

    protected override void Enabled() => BackKey.Of(World).SignOn(this);

    protected override void Update()
    {
        if (BackButton is { } button && InputManager.IsBackKeyFor(this)) ButtonClicked(button);
    }

    private bool HasMoved => Anim is null || Anim.NormalizedTime() >= 1;

    private IEnumerator<Wait?> CoShow()
    {
        yield return Wait.Until(() => HasMoved);
        waitingButton = true;
        yield return Wait.ForPlayer(() => !waitingButton);
        HideMenu();
    }

    private IEnumerator<Wait?> CoHide()
    {
        yield return null;
        yield return Wait.Until(() => HasMoved);
        Node.SetActive(false);
    }
}
