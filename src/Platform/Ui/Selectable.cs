using Rokkaku.Platform.Animation;

namespace Rokkaku.Platform.Ui;

public enum SelectableState { Normal, Pressed, Selected, Disabled }

/// <summary>
/// Something that can be pressed. It shows its state with the animator's state of the same name, or if there is none, by tinting the
/// target.
/// </summary>
public class Selectable : Component, IPointerDownHandler, IPointerUpHandler, IPointerEnterHandler, IPointerExitHandler
{
    private static readonly string[] StateNames = Enum.GetNames<SelectableState>();
    private bool interactable = true;
    private bool isPressed;
    private Colour? tintAtRest;

    /// <summary>The graphic that is tinted. If null, it is the one on this node.</summary>
    public Graphic? Target { get; set; }

    public Colour PressedTint { get; set; } = new(0.9f, 0.9f, 0.9f);

    public Colour DisabledTint { get; set; } = new(0.8f, 0.78f, 0.74f, 0.8f);

    public bool Interactable
    {
        get => interactable;
        set
        {
            if (interactable == value) return;
            interactable = value;
            Refresh(false);
        }
    }

    public SelectableState State { get; private set; }

    /// <summary>Whether it can be used: it is active and interactable, and no canvas group prevents it.</summary>
    public bool IsInteractable()
    {
        if (!interactable || !IsActive) return false;
        for (var node = Node; node is not null; node = node.Parent)
        {
            if (node.Get<CanvasGroup>() is not { IsOn: true } group) continue;
            if (!group.Interactable) return false;
            if (group.IgnoresParents) break;
        }
        return true;
    }

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        if (!IsInteractable()) return;
        isPressed = true;
        Refresh(false);
    }

    public virtual void OnPointerUp(PointerEvent pointer)
    {
        isPressed = false;
        Refresh(false);
    }

    public virtual void OnPointerEnter(PointerEvent pointer) { }

    public virtual void OnPointerExit(PointerEvent pointer)
    {
        isPressed = false;
        Refresh(false);
    }

    /// <summary>Shows a state. If an animator does so, atOnce skips the state's animation.</summary>
    protected virtual void ShowState(SelectableState state, bool atOnce)
    {
        State = state;
        if (Get<Animator>() is { IsOn: true } animator && animator.HasState(StateNames[(int)state]))
        {
            animator.Play(StateNames[(int)state], -1, atOnce ? 1 : 0);
            return;
        }
        var target = Target ?? Get<Graphic>();
        if (target is null) return;
        // In these states the target has its original tint.
        if (state is SelectableState.Normal or SelectableState.Selected)
        {
            if (tintAtRest is { } own) target.Tint = own;
            tintAtRest = null;
            return;
        }
        tintAtRest ??= target.Tint;
        target.Tint = tintAtRest.Value * (state == SelectableState.Pressed ? PressedTint : DisabledTint);
    }

    protected override void OnEnabled()
    {
        isPressed = false;
        Refresh(true);
    }

    protected void Refresh(bool atOnce)
    {
        if (Node is not { IsActive: true }) return;
        var state = !interactable ? SelectableState.Disabled : isPressed ? SelectableState.Pressed : SelectableState.Normal;
        if (state != State || atOnce) ShowState(state, atOnce);
    }
}
