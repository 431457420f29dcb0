using Rokkaku.Platform.Windowing;

namespace Rokkaku.Platform.Ui;

public sealed partial class InputField
{
    private void TakeKeys(Input input)
    {
        // While an input method converts text, and in the frame in which it has finished, the keys belong to it.
        var hearsKeys = composition.IsEmpty && input.Composition.IsEmpty;
        while (IsFocused && input.KeyStrokes.TryDequeue(out var stroke))
        {
            if (stroke is { Key: Key.Escape, IsRepeat: false }) isBackKeyForInputMethod = !hearsKeys;
            if ((hearsKeys || stroke.Key == Key.None) && HandleKey(stroke)) NotifyChanged();
        }
        if (!IsFocused) return;
        composition = IsReadOnly ? TextComposition.None : input.Composition;
        if (!composition.IsEmpty && editor.RemoveSelection()) NotifyChanged();
        else Refresh();
    }

    /// <summary>Handles a key or typed text. Returns true if it has changed the field's text.</summary>
    private bool HandleKey(KeyStroke stroke)
    {
        switch (stroke.Key)
        {
            case Key.None: return !IsReadOnly && editor.Insert(stroke.Text);
            case Key.Backspace: return !IsReadOnly && editor.Backspace();
            case Key.Delete: return !IsReadOnly && editor.Delete();
            case Key.V when stroke.HasControl: return !IsReadOnly && Paste();
            case Key.Left: editor.MoveCaret(-1, stroke.HasShift); break;
            case Key.Right: editor.MoveCaret(1, stroke.HasShift); break;
            case Key.Home: editor.MoveCaretTo(0, stroke.HasShift); break;
            case Key.End: editor.MoveCaretTo(Text.Length, stroke.HasShift); break;
            case var _ when stroke.IsRepeat: break;
            case Key.Enter: Unfocus(true); break;
            case Key.Tab: FocusNext(); break;
            case Key.A when stroke.HasControl: editor.SelectAll(); break;
            case Key.C when stroke.HasControl: Copy(); break;
            case Key.X when stroke.HasControl: Copy(); return !IsReadOnly && editor.RemoveSelection();
        }
        return false;
    }

    private void Copy() => World.Input.TextInputServices?.Clipboard = editor.SelectedText is { Length: > 0 } chosen ? chosen : Text;

    private bool Paste()
    {
        var text = World.Input.TextInputServices?.Clipboard ?? "";
        var isChanged = editor.Insert(text);
        Pasted?.Invoke(text);
        return isChanged;
    }

    /// <summary>Moves the focus to the next usable field on the same canvas, or from the last one to the first.</summary>
    private void FocusNext()
    {
        var fields = World.FindAll<InputField>().FindAll(field => field.IsInteractable() && field.GetInParents<Canvas>() == GetInParents<Canvas>());
        var next = fields[(fields.IndexOf(this) + 1) % fields.Count];
        next.Focus();
        // The next field handles the remaining keys at once: it may have had its update in this frame already, and the next frame brings other keys.
        if (next != this) next.TakeKeys(World.Input);
    }
}
