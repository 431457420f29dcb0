using System.Numerics;
using System.Text;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Windowing;

namespace Rokkaku.Platform.Ui;

/// <summary>
/// One line to type in, also with an input method: what is still being converted stands underlined at the caret. A tap gives it the
/// focus, a second one or a drag chooses letters, Tab leads to the next field; Enter, the back key or a tap elsewhere take the focus away.
/// </summary>
public sealed partial class InputField : Selectable, IPointerClickHandler, IDragHandler
{
    /// <summary>Seconds in which a second tap still belongs to the button that has opened the window of this field.</summary>
    private const double DoubleTap = 0.4;

    private readonly TextEditor editor = new();
    private double tapsCountFrom;
    private InputMarks? marks;
    private Composition composition = Composition.None;

    /// <summary>Shows the text. A mask around it hides what is too long.</summary>
    public Label? Label { get; set; }

    /// <summary>Shown while there is no text.</summary>
    public Node? Placeholder { get; set; }

    public string Text
    {
        get => editor.Text;
        set
        {
            if (editor.Text == value) return;
            editor.Set(value ?? "");
            Tell();
        }
    }

    /// <summary>The text as it would be if what is still being converted stayed as it is.</summary>
    public string Draft => Text.Insert(editor.Caret, editor.Admit(composition.Text));

    /// <summary>Most letters; 0 is as many as there are.</summary>
    public int Limit { get => editor.Limit; set => editor.Limit = value; }

    /// <summary>Can be copied but not changed.</summary>
    public bool IsReadOnly { get; set; }

    public Colour CaretColour { get; set; } = Colour.Black;

    /// <summary>Which letters may be typed and pasted; all when null.</summary>
    public Func<Rune, bool>? Accepts { get => editor.Accepts; set => editor.Accepts = value; }

    public bool IsFocused { get; private set; }

    /// <summary>After every change, whoever made it.</summary>
    public event Action<string>? Changed;

    /// <summary>All that was pasted, also what found no place here.</summary>
    public event Action<string>? Pasted;

    /// <summary>The focus has gone; true when Enter ended the entry.</summary>
    public event Action<bool>? Ended;

    /// <summary>For fields that accept nothing else.</summary>
    public static bool IsDigit(Rune letter) => letter.IsAscii && Rune.IsDigit(letter);

    public void Focus()
    {
        if (!IsFocused) tapsCountFrom = World.RealTime + DoubleTap;
        TakeFocus();
    }

    public void Unfocus() => Unfocus(false);

    public void OnPointerClick(PointerEvent pointer)
    {
        // Whoever has chosen letters keeps them.
        if (!IsInteractable() || pointer.IsDragging) return;
        TakeFocus();
        if (World.Input is { TouchCount: > 0 } input && input.GetTouch(0).TapCount == 2) editor.ChooseAll();
        else MoveTo(pointer.Position, false);
    }

    public void OnBeginDrag(PointerEvent pointer)
    {
        if (!IsInteractable()) return;
        TakeFocus();
        MoveTo(pointer.PressPosition, false);
        MoveTo(pointer.Position, true);
    }

    public void OnDrag(PointerEvent pointer) => MoveTo(pointer.Position, true);

    public void OnEndDrag(PointerEvent pointer) { }

    protected override void Enabled()
    {
        base.Enabled();
        Refresh();
    }

    protected override void Disabled() => Unfocus();

    protected override void Update()
    {
        // In a long frame people type first, and then go elsewhere.
        if (IsFocused) TakeKeys(World.Input);
        if (!IsFocused) return;
        if (BackKey.Of(World).Takes(this)) Unfocus();
        else if (IsTappedElsewhere()) Leave();
    }

    protected override void LateUpdate()
    {
        if (IsFocused) marks?.Show(editor, composition, World.RealTime);
    }

    private void TakeFocus()
    {
        if (IsFocused || !IsInteractable()) return;
        foreach (var other in World.FindAll<InputField>()) other.Unfocus();
        IsFocused = true;
        editor.Caret = Text.Length;
        BackKey.Of(World).SignOn(this);
        Refresh();
    }

    private void MoveTo(Vector2 pixel, bool chooses)
    {
        if (!IsFocused || !composition.IsEmpty || Label is null || GetInParents<Canvas>() is not { } canvas) return;
        editor.MoveTo(InputMarks.Find(Label, canvas.ScreenToWorld(pixel)), chooses);
        Refresh();
    }

    private bool IsTappedElsewhere()
    {
        if (World.RealTime < tapsCountFrom || World.Input.TouchCount == 0
            || World.Input.GetTouch(0) is not { Phase: TouchPhase.Began } touch)
            return false;
        return Canvas.Hit(World, touch.Position)?.GetInParents<InputField>() != this;
    }

    // Whoever goes on to a button sees what is being converted as written, and means it.
    private void Leave()
    {
        var isChanged = editor.Insert(composition.Text);
        Unfocus();
        if (isChanged) Tell();
    }

    private void Unfocus(bool isEntered)
    {
        if (!IsFocused) return;
        IsFocused = false;
        composition = Composition.None;
        BackKey.Of(World).SignOff(this);
        marks?.Hide();
        World.Input.Host?.StopTextEntry();
        Refresh();
        Ended?.Invoke(isEntered);
    }

    private void Tell()
    {
        Refresh();
        Changed?.Invoke(Text);
    }

    private void Refresh()
    {
        if (Label is not { } label) return;
        label.IsRich = false;
        label.Text = composition.IsEmpty ? Text : Text.Insert(editor.Caret, composition.Text);
        Placeholder?.SetActive(label.Text == "" && !IsFocused);
        if (IsFocused) marks ??= new InputMarks(label, CaretColour);
    }
}
