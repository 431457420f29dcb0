using System.Numerics;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Game.Framework.Ui;

/// <summary>
/// Every question and notice of the game. There are three places for buttons, left, right and alone; each has a button with the
/// template's own label and one that takes its label from the question.
/// </summary>
public sealed class CommonDialog : Component
{
    private const int Places = 3;
    private const int Alone = 2;

    public Animator? anim;
    public Label? titleText, descText;

    /// <summary>The layout for two buttons, and that for one.</summary>
    public Node[] buttonRoot = [];
    public Button[] button = [];
    public Label[] buttonText = [];
    public Animator[] buttonAnim = [];
    public Node? iconRoot, bgRoot;

    private readonly string?[] animNames = new string?[Places];
    private bool active, isLandScape;
    private DialogInfo? info;
    private Vector2 referenceSize;

    /// <summary>Fills the frame for a character's icon; the screens that have icons set it.</summary>
    public static Action<Node, ulong>? ShowIcon { get; set; }

    /// <summary>The pressed button, -1 until then.</summary>
    public int result { get; private set; } = -1;

    public new bool IsActive => Node.IsActiveSelf;

    public IEnumerator<Wait?> SetInfo(DialogInfo shown)
    {
        info = shown;
        ShowTitle(shown.GetTitleText());
        descText?.Text = shown.GetDescText();
        foreach (var one in button) one.RemoveAllListeners();
        Array.Clear(animNames);
        var hasTwo = shown.ButtonCount == 2;
        buttonRoot[0].SetActive(hasTwo);
        buttonRoot[1].SetActive(!hasTwo);
        if (hasTwo)
        {
            SetButton(0, 0);
            SetButton(1, 1);
        }
        else SetButton(Alone, 0);
        ShowUnitIcon(shown.UnitIconId);
        anim?.Play("IN", 0);
        yield break;
    }

    public void SetActive(bool activate)
    {
        active = activate;
        Node.SetActive(activate);
        if (activate) ShowColours();
    }

    /// <summary>As if that button had been pressed.</summary>
    public void Close(int id) => Press(id);

    /// <summary>For the one page that lies on its side.</summary>
    public void SetLandScape()
    {
        isLandScape = true;
        if (Get<CanvasResizer>() is { } resizer) resizer.IsOn = false;
        if (Get<CanvasScaler>() is { } scaler)
        {
            referenceSize = scaler.Reference;
            scaler.Reference = new Vector2(ScreenManager.BaseGameHeight, ScreenManager.BaseGameWidth);
            scaler.Expands = true;
        }
        bgRoot?.LocalScale = new Vector3(1.5f, 1, 1);
    }

    public void PlaySound(SoundId se)
    {
        if (AudioManager.Instance.IsReady) AudioManager.Instance.PlaySound(se, false, 0, 0);
    }

    // A broken line is told in the middle of a pause, too, when the game's time stands.
    protected override void Created()
    {
        foreach (var animator in Node.GetAllInChildren<Animator>(includeInactive: true)) animator.IsUnscaled = true;
    }

    protected override void Started()
    {
        if (Get<Canvas>() is { } canvas) canvas.Camera = null;
        SetActive(active);
        if (active) PlaySound(SoundId.SE_0050_Open);
    }

    protected override void Enabled() => BackKey.Of(World).SignOn(this);

    protected override void Update()
    {
        if (InputManager.IsBackKeyFor(this)) Press(0);
    }

    // Without a title its ribbon goes too.
    private void ShowTitle(string title)
    {
        if (titleText is null) return;
        titleText.Text = title;
        titleText.Node.Parent?.SetActive(title != "");
    }

    private void SetButton(int place, int n)
    {
        var hasText = info!.GetButtonText(n) != "";
        Button own = button[place], labelled = button[Places + place];
        own.Node.SetActive(!hasText);
        labelled.Node.Parent!.SetActive(hasText);
        (hasText ? labelled : own).Clicked += () => Press(n);
        if (!hasText) return;
        buttonText[place].Text = info.GetButtonText(n);
        animNames[place] = info.GetButtonAnim(n);
        ShowColours();
    }

    // An animator forgets its state while it is hidden.
    private void ShowColours()
    {
        for (var i = 0; i < Places; i++)
            if (animNames[i] is { } colour) buttonAnim[i].Play(colour);
    }

    private void ShowUnitIcon(ulong unitId)
    {
        if (unitId == 0 || iconRoot is null || ShowIcon is null) return;
        iconRoot.Parent?.SetActive(true);
        ShowIcon(iconRoot, unitId);
    }

    private void Press(int id)
    {
        // The first press decides.
        if (!IsActive || (anim is not null && anim.IsState("OUT"))) return;
        PlaySound(info is { ButtonCount: 2 } && id == 0 ? SoundId.SE_0030_Cancel : SoundId.SE_0010_OK);
        result = id;
        StartRoutine(CoClose());
    }

    private IEnumerator<Wait?> CoClose()
    {
        if (anim is not null)
        {
            PlaySound(SoundId.SE_0060_Close);
            anim.Play("OUT", 0);
            yield return null;
            yield return Wait.Until(() => anim.NormalizedTime() >= 1);
            if (isLandScape) RestorePortrait();
        }
        Node.SetActive(false);
    }

    private void RestorePortrait()
    {
        isLandScape = false;
        if (Get<CanvasScaler>() is { } scaler) (scaler.Reference, scaler.Expands) = (referenceSize, false);
        if (Get<CanvasResizer>() is { } resizer) resizer.IsOn = true;
    }
}
