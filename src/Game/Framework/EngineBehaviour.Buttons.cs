namespace Rokkaku.Game.Framework;

public abstract partial class EngineBehaviour
{
    // Of the one button that is being answered: a page answers for those of the footer.
    [ThreadStatic]
    private static SoundId tone;

    /// <summary>Off while it or a screen around it is at work, and when the screen is on its way out, for example.</summary>
    protected virtual bool HearsButtons => !IsAtWork && !IsScreenAtWork;

    private bool HearsNow => HearsButtons && InputManager.IsSettled;

    /// <summary>Makes a button of each object below a root that is named like a value of the enumeration.</summary>
    /// <param name="root">Where they are.</param>
    /// <param name="pressed">Hears which one it was.</param>
    /// <param name="isShared">Several looks have them together: none needs all.</param>
    protected void Bind<TEnum>(Node? root, Action<TEnum> pressed, bool isShared = false) where TEnum : struct, Enum
    {
        foreach (var button in Enum.GetValues<TEnum>())
            if ((isShared ? root?.TryFindDeep(button.ToString()) : root?.FindDeep(button.ToString())) is { } node) Bind(node, () => pressed(button));
    }

    /// <summary>A button does what it was bound to last, and answers with a sound.</summary>
    protected void Bind(Node button, Action pressed)
    {
        if (button.Get<Button>() is { } plain)
        {
            plain.RemoveAllListeners();
            plain.Clicked += () => Press(button, pressed);
        }
        else
        {
            var own = button.GetOrAdd<ButtonBase>();
            (own.onReleased, own.IsHeard) = (() => Press(button, pressed), () => HearsNow);
        }
    }

    /// <summary>Another sound than usual for the button that is being answered.</summary>
    protected void AnswerWith(SoundId sound) => tone = sound;

    private void Press(Node button, Action pressed)
    {
        if (!HearsNow) return;
        tone = button.Name is "Close" or "Back" or "No" or "Cancel" ? SoundId.SE_0030_Cancel : SoundId.SE_0010_OK;
        pressed();
        PlaySound(tone);
    }
}
