namespace Rokkaku.Game.Framework;

public abstract partial class EngineBehaviour
{
    // The sound of the button press that is being handled. Static, because it may be set by another component than the one that bound the button.
    [ThreadStatic]
    private static SoundId currentPressSound;

    /// <summary>
    /// Whether this component accepts presses of the buttons that it has bound. By default it does, except while it, or a component on an object
    /// above, runs a routine started by <see cref="StartBlockingRoutine"/>.
    /// </summary>
    protected virtual bool AcceptsButtons => !HasBlockingRoutine && !HasBlockingRoutineAbove;

    private bool AcceptsPressNow => AcceptsButtons && InputManager.AcceptsClicks;

    /// <summary>Turns the objects that are named like the enumeration's values into buttons.</summary>
    /// <param name="root">The object that contains the buttons.</param>
    /// <param name="pressed">Called with the button that was pressed.</param>
    /// <param name="isShared">Whether some of the buttons may be missing, as when several templates share the enumeration.</param>
    protected void BindButtons<TEnum>(Node? root, Action<TEnum> pressed, bool isShared = false) where TEnum : struct, Enum
    {
        foreach (var button in Enum.GetValues<TEnum>())
            if ((isShared ? root?.FindDeepIfPresent(button.ToString()) : root?.FindDeep(button.ToString())) is { } node)
                BindButton(node, () => pressed(button));
    }

    /// <summary>Makes an object a button that calls a function and then plays a sound. Replaces the function that was bound before.</summary>
    protected void BindButton(Node button, Action pressed)
    {
        if (button.Get<Button>() is { } plain)
        {
            plain.RemoveAllListeners();
            plain.Clicked += () => HandlePress(button, pressed);
        }
        else
        {
            var own = button.GetOrAdd<ButtonBase>();
            (own.onReleased, own.CanClick) = (() => HandlePress(button, pressed), () => AcceptsPressNow);
        }
    }

    /// <summary>Replaces the usual sound of the button press that is being handled.</summary>
    protected void SetCurrentPressSound(SoundId sound) => currentPressSound = sound;

    private void HandlePress(Node button, Action pressed)
    {
        if (!AcceptsPressNow) return;
        currentPressSound = button.Name is "Close" or "Back" or "No" or "Cancel" ? SoundId.SE_0030_Cancel : SoundId.SE_0010_OK;
        pressed();
        PlaySound(currentPressSound);
    }
}
