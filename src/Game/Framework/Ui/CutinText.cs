using Rokkaku.Platform.Animation;

namespace Rokkaku.Game.Framework.Ui;

/// <summary>A line of text that is shown for a set time, or until it is hidden.</summary>
public sealed class CutinText : EngineBehaviour
{
    public Animator? Anim;
    public Label? Text;

    public void Show(string text, float hideDelay)
    {
        if (Node.IsActiveSelf) StopAllRoutines();
        Node.SetActive(true);
        Text?.Text = text;
        Anim?.Play("IN");
        if (hideDelay > 0) StartRoutine(CoHideLater(hideDelay));
    }

    public void Hide() => StartRoutine(CoHide());

    private IEnumerator<Wait?> CoHideLater(float seconds)
    {
        yield return Wait.Seconds(seconds);
        Hide();
    }

    private IEnumerator<Wait?> CoHide()
    {
        yield return StartRoutine(CoPlayClosing(Anim));
        Node.SetActive(false);
    }
}
