using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Windowing;

namespace Rokkaku.Game.Framework;

/// <summary>
/// The game's own button. A press is a click only if the finger is lifted without having left the button or dragged something, such as the list
/// around it. Depending on the button's type, a click can also select the button, which deselects the others in its group.
/// </summary>
public class ButtonBase : Selectable
{
    /// <summary>Seconds after which a press counts as held.</summary>
    public static readonly float HOLD_THREASHOLD = 1;

    public EButtonType ButtonType;

    /// <summary>Whether BatchUpdate lets the back key press this button. Buttons named Back, No or Close need no such setting.</summary>
    public bool IsSpecialltyEnableOnBack;

    public Action? onPressed, onEntered, onExit, onReleased, onCanceled, onHeld;

    private Animator? animatorController;
    private SelectButtonGroup? btnGroup;
    private bool selected, doubleSelected, reSelect, clickReserve, isHolding;
    private float holdTimer;

    public bool IsSelected => selected;

    public bool IsDoubleSelected => doubleSelected;

    /// <summary>Tells whether the component that handles the clicks accepts them now. If not, a click doesn't select the button either.</summary>
    internal Func<bool>? CanClick { get; set; }

    /// <summary>Whether a finger that slides onto the button starts a hold, as a press does.</summary>
    public bool AllowMoveOverHold { get; set; }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (!IsInteractable()) return;
        StartHold();
        onPressed?.Invoke();
        clickReserve = true;
    }

    public override void OnPointerEnter(PointerEvent pointer)
    {
        base.OnPointerEnter(pointer);
        if (!IsInteractable()) return;
        if (AllowMoveOverHold) StartHold();
        onEntered?.Invoke();
    }

    public override void OnPointerExit(PointerEvent pointer)
    {
        base.OnPointerExit(pointer);
        isHolding = false;
        var wasPressed = clickReserve;
        clickReserve = false;
        if (!IsInteractable()) return;
        onExit?.Invoke();
        if (wasPressed) onCanceled?.Invoke();
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        base.OnPointerUp(pointer);
        isHolding = false;
        // Forgets the press first: the button may be disabled by now, and a callback may throw an exception.
        var isClick = clickReserve;
        clickReserve = false;
        if (!IsInteractable()) return;
        // A click on a selected Keep button, such as the open tab, does nothing.
        if (!isClick || (selected && ButtonType == EButtonType.Button_Type_Select_Keep)) return;
        if (CanClick?.Invoke() == false)
        {
            onCanceled?.Invoke();
            return;
        }
        SetSelected(true, false, false);
        onReleased?.Invoke();
    }

    /// <summary>
    /// Handles holds and the back key, and shows the selection again after the button was hidden. Owners that need any of this have to call
    /// this method once a frame.
    /// </summary>
    public void BatchUpdate()
    {
        if (reSelect)
        {
            reSelect = false;
            SetSelected(selected, false, true);
        }
        if (isHolding && (holdTimer += World.DeltaTime) >= HOLD_THREASHOLD)
        {
            isHolding = false;
            onHeld?.Invoke();
        }
        var answersBack = IsSpecialltyEnableOnBack || Node.Name is "Back" or "No" or "Close";
        if (answersBack && IsBack()) onReleased?.Invoke();
    }

    public virtual void SetSelected(bool set, bool soundOn, bool isRefresh)
    {
        if (!IsSelectButton() || GetSelectButtonGroup() is not { } group) return;
        animatorController ??= GetInChildren<Animator>(true);
        if (animatorController is null) return;
        var wasSelected = selected;
        selected = set;
        doubleSelected = false;
        if (!set) animatorController.SetBool("Normal", true);
        else if (!wasSelected) group.UpdateSelected(this, soundOn);
        else if (!isRefresh && ButtonType == EButtonType.Button_Type_Select_Toggle)
        {
            selected = false;
            doubleSelected = true;
            group.UpdateSelected(null, false);
        }
        animatorController.SetBool("Selected", selected);
        animatorController.SetLayerWeight(1, selected ? 1 : 0);
    }

    public bool IsSelectButton() => ButtonType is EButtonType.Button_Type_Select_Toggle or EButtonType.Button_Type_Select_Keep;

    public SelectButtonGroup? GetSelectButtonGroup() => IsSelectButton() ? btnGroup ??= GetInParents<SelectButtonGroup>(true) : null;

    public void UnselectButton() => GetSelectButtonGroup()?.UpdateSelected(null, false);

    public bool IsBack() => InputManager.GetKeyUp(Key.Escape);

    public void ClearClickReserve() => clickReserve = false;

    protected override void OnCreated()
    {
        animatorController = Get<Animator>();
        animatorController?.IsOn = true;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        reSelect = selected;
        clickReserve = isHolding = false;
    }

    private void StartHold()
    {
        isHolding = true;
        holdTimer = 0;
    }
}
