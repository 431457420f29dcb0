using System.Text;
using Rokkaku.Platform.Windowing;

namespace Rokkaku.Platform.Ui;

/// <summary>
/// A field for one line of text. Text that an input method is still converting is shown underlined at the caret. A tap gives the field the
/// focus, a double tap selects everything, a drag selects letters, and Tab moves to the next field. Enter, the back key or a tap elsewhere
/// takes the focus away.
/// </summary>
public sealed partial class InputField : Selectable, IPointerClickHandler, IDragHandler
{
    /// <summary>
    /// After code has set the focus, a tap outside of text fields doesn't take it away for this many seconds: it may be the second tap on the
    /// button that has opened the field's window.
    /// </summary>
    private const double FocusGuardSeconds = 0.4;

    private readonly TextEditor editor = new();
    private double ignoreTapsUntil;
    private CaretAndSelectionView? caretView;
    private TextComposition composition = TextComposition.None;

    /// <summary>Whether an input method was converting text when the back key was last pressed.</summary>
    private bool isBackKeyForInputMethod;

    /// <summary>The label that shows the text. Put it inside a mask, which hides what is too long.</summary>
    public Label? Label { get; set; }

    /// <summary>The node that is shown while the field is empty and doesn't have the focus.</summary>
    public Node? PlaceholderNode { get; set; }

    public string Text
    {
        get => editor.Text;
        set
        {
            if (editor.Text == value) return;
            editor.Set(value ?? "");
            NotifyChanged();
        }
    }

    /// <summary>The text as it would be if the letters that an input method is still converting were entered now.</summary>
    public string TextWithComposition => Text.Insert(editor.Caret, editor.Filter(composition.Text));

    /// <summary>The number of letters at which the player can't type or paste more; 0 means no limit.</summary>
    public int Limit { get => editor.Limit; set => editor.Limit = value; }

    /// <summary>Whether the player can copy the text, but not change it.</summary>
    public bool IsReadOnly { get; set; }

    public Colour CaretColour { get; set; } = Colour.Black;

    /// <summary>Decides which letters may be typed and pasted; null allows all. Control characters are never allowed.</summary>
    public Func<Rune, bool>? Accepts { get => editor.Accepts; set => editor.Accepts = value; }

    public bool IsFocused { get; private set; }

    /// <summary>Raised after every change of the text, by the player or by code.</summary>
    public event Action<string>? Changed;

    /// <summary>Raised with all that the player has pasted, even if the field has taken only a part of it.</summary>
    public event Action<string>? Pasted;

    /// <summary>Raised when the field has lost the focus: with true if the player has pressed Enter.</summary>
    public event Action<bool>? EditingEnded;

    /// <summary>Whether a letter is a digit from 0 to 9. Fields for numbers use it as <see cref="Accepts"/>.</summary>
    public static bool IsDigit(Rune letter) => letter.IsAscii && Rune.IsDigit(letter);

    public void Focus()
    {
        if (!IsFocused) ignoreTapsUntil = World.RealTime + FocusGuardSeconds;
        TakeFocus();
    }

    public void Unfocus() => Unfocus(false);

    public void OnPointerClick(PointerEvent pointer)
    {
        // A click at the end of a drag must not undo the drag's selection. And while an input method converts text, nothing may be selected: the
        // converted text would replace the selection.
        if (!IsInteractable() || pointer.IsDragging || !composition.IsEmpty) return;
        TakeFocus();
        if (World.Input is { TouchCount: > 0 } input && input.GetTouch(0).TapCount == 2) editor.SelectAll();
        else MoveCaretTo(pointer.Position, false);
    }

    public void OnBeginDrag(PointerEvent pointer)
    {
        if (!IsInteractable()) return;
        TakeFocus();
        MoveCaretTo(pointer.PressPosition, false);
        MoveCaretTo(pointer.Position, true);
    }

    public void OnDrag(PointerEvent pointer) => MoveCaretTo(pointer.Position, true);

    public void OnEndDrag(PointerEvent pointer) { }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Refresh();
    }

    protected override void OnDisabled() => Unfocus();

    protected override void Update()
    {
        // Reads the keys first: in a long frame the player may have typed and then tapped elsewhere.
        if (IsFocused) TakeKeys(World.Input);
        if (!IsFocused) return;
        if (BackKey.ForWorld(World).TryTakeReleaseFor(this))
        {
            // While an input method converts text, the back key belongs to it: leaving the field would discard that text. When the key is released,
            // the conversion may be over already, because pressing the key can end it.
            if (composition.IsEmpty && !isBackKeyForInputMethod) Unfocus();
        }
        else if (IsTappedElsewhere()) CommitAndUnfocus();
    }

    protected override void LateUpdate()
    {
        if (IsFocused) caretView?.Show(editor, composition, World.RealTime);
    }

    private void TakeFocus()
    {
        if (IsFocused || !IsInteractable()) return;
        foreach (var other in World.FindAll<InputField>()) other.Unfocus();
        IsFocused = true;
        editor.Caret = Text.Length;
        BackKey.ForWorld(World).Register(this);
        Refresh();
    }

    private void MoveCaretTo(Vector2 pixel, bool extendsSelection)
    {
        if (!IsFocused || !composition.IsEmpty || Label is null || GetInParents<Canvas>() is not { } canvas) return;
        editor.MoveCaretTo(CaretAndSelectionView.FindCaretIndex(Label, canvas.ScreenToWorld(pixel)), extendsSelection);
        Refresh();
    }

    private bool IsTappedElsewhere()
    {
        if (World.RealTime < ignoreTapsUntil || World.Input.TouchCount == 0
            || World.Input.GetTouch(0) is not { Phase: TouchPhase.Began } touch)
            return false;
        return Canvas.Hit(World, touch.Position)?.GetInParents<InputField>() != this;
    }

    // Enters text that an input method is still converting, as far as the field accepts it, because the player already sees it there. Then takes
    // the focus away.
    private void CommitAndUnfocus()
    {
        var isChanged = editor.Insert(composition.Text);
        Unfocus();
        if (isChanged) NotifyChanged();
    }

    private void Unfocus(bool isEntered)
    {
        if (!IsFocused) return;
        IsFocused = false;
        composition = TextComposition.None;
        BackKey.ForWorld(World).Unregister(this);
        caretView?.Hide();
        World.Input.TextInputServices?.StopTextEntry();
        Refresh();
        EditingEnded?.Invoke(isEntered);
    }

    private void NotifyChanged()
    {
        Refresh();
        Changed?.Invoke(Text);
    }

    private void Refresh()
    {
        if (Label is not { } label) return;
        label.AppliesMarkup = false;
        label.Text = composition.IsEmpty ? Text : Text.Insert(editor.Caret, composition.Text);
        PlaceholderNode?.SetActive(label.Text == "" && !IsFocused);
        if (IsFocused) caretView ??= new CaretAndSelectionView(label, CaretColour);
    }
}
