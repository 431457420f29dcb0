using System.Text;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Windowing;

namespace Rokkaku.Platform.Ui;

/// <summary>
/// One line to type in, also with an input method: what is still being converted stands underlined at the caret. A tap gives it the
/// focus; Enter, the back key or a tap elsewhere take it away.
/// </summary>
public sealed class InputField : Selectable, IPointerClickHandler
{
    private readonly TextEditor editor = new();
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

    /// <summary>The focus has gone; true when Enter ended the entry.</summary>
    public event Action<bool>? Ended;

    public void Focus()
    {
        if (IsFocused || !IsInteractable()) return;
        foreach (var other in World.FindAll<InputField>()) other.Unfocus();
        IsFocused = true;
        editor.Caret = Text.Length;
        BackKey.Of(World).SignOn(this);
        Refresh();
    }

    public void Unfocus() => Unfocus(false);

    public void OnPointerClick(PointerEvent pointer)
    {
        if (!IsInteractable()) return;
        Focus();
        if (!composition.IsEmpty || Label is null || GetInParents<Canvas>() is not { } canvas) return;
        editor.Caret = InputMarks.Find(Label, canvas.ScreenToWorld(pointer.Position));
        Refresh();
    }

    protected override void Enabled()
    {
        base.Enabled();
        Refresh();
    }

    protected override void Disabled() => Unfocus();

    protected override void Update()
    {
        if (!IsFocused) return;
        if (BackKey.Of(World).Takes(this) || IsTappedElsewhere()) Unfocus();
        else TakeKeys(World.Input);
    }

    protected override void LateUpdate()
    {
        if (IsFocused) marks?.Show(editor.Caret, composition, World.RealTime);
    }

    private void TakeKeys(Input input)
    {
        var isChanged = !IsReadOnly && input.Typed != "" && editor.Insert(input.Typed);
        var wasComposing = !composition.IsEmpty;
        composition = IsReadOnly ? Composition.None : input.Composition;
        // While letters are being converted, the keys belong to the input method.
        if (composition.IsEmpty && !wasComposing)
        {
            isChanged |= input.IsHeld(Key.Control) ? UseClipboard(input) : !IsReadOnly && Edit(input);
            Move(input);
            if (input.IsPressed(Key.Enter))
            {
                if (isChanged) Tell();
                Unfocus(true);
                return;
            }
        }
        if (isChanged) Tell();
        else Refresh();
    }

    private bool Edit(Input input) =>
        (input.IsTyped(Key.Backspace) && editor.Backspace()) | (input.IsTyped(Key.Delete) && editor.Delete());

    private bool UseClipboard(Input input)
    {
        if (input.Host is not { } host) return false;
        if (input.IsPressed(Key.C)) host.Clipboard = Text;
        return !IsReadOnly && input.IsTyped(Key.V) && editor.Insert(host.Clipboard);
    }

    private void Move(Input input)
    {
        if (input.IsTyped(Key.Left)) editor.Move(-1);
        if (input.IsTyped(Key.Right)) editor.Move(1);
        if (input.IsTyped(Key.Home)) editor.Caret = 0;
        if (input.IsTyped(Key.End)) editor.Caret = Text.Length;
    }

    private bool IsTappedElsewhere()
    {
        if (World.Input.TouchCount == 0 || World.Input.GetTouch(0) is not { Phase: TouchPhase.Began } touch) return false;
        return Canvas.Hit(World, touch.Position)?.GetInParents<InputField>() != this;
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
