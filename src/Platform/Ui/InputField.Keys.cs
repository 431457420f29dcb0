using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Windowing;

namespace Rokkaku.Platform.Ui;

public sealed partial class InputField
{
    private void TakeKeys(Input input)
    {
        var wasComposing = !composition.IsEmpty;
        var isChanged = !IsReadOnly && Write(input.Typed, !wasComposing && input.Composition.IsEmpty);
        composition = IsReadOnly ? Composition.None : input.Composition;
        if (!composition.IsEmpty) isChanged |= editor.RemoveChosen();
        // While letters are being converted, the keys belong to the input method.
        else if (!wasComposing)
        {
            isChanged |= input.IsHeld(Key.Control) ? UseShortcut(input) : !IsReadOnly && input.IsTyped(Key.Delete) && editor.Delete();
            Move(input, input.IsHeld(Key.Shift));
            if (input.IsPressed(Key.Enter))
            {
                if (isChanged) Tell();
                Unfocus(true);
                return;
            }
            if (input.IsPressed(Key.Tab)) StartRoutine(CoGoOn());
        }
        if (isChanged) Tell();
        else Refresh();
    }

    /// <summary>Letters and what takes them back, in the order in which they came: a slow frame has several.</summary>
    private bool Write(string typed, bool erases)
    {
        var isChanged = false;
        foreach (var (i, letters) in typed.Split(Input.Erasing).Index())
        {
            if (i > 0 && erases) isChanged |= editor.Backspace();
            if (letters != "") isChanged |= editor.Insert(letters);
        }
        return isChanged;
    }

    private bool UseShortcut(Input input)
    {
        if (input.IsPressed(Key.A)) editor.ChooseAll();
        if (input.Host is not { } host) return false;
        if (input.IsPressed(Key.C) || input.IsPressed(Key.X)) host.Clipboard = editor.ChosenText is { Length: > 0 } chosen ? chosen : Text;
        if (IsReadOnly) return false;
        return (input.IsPressed(Key.X) && editor.RemoveChosen()) | (input.IsTyped(Key.V) && editor.Insert(host.Clipboard));
    }

    /// <summary>To the next field of the same window, after the last one to the first. It doesn't hear the keys of this frame any more.</summary>
    private IEnumerator<Wait?> CoGoOn()
    {
        yield return null;
        var fields = World.FindAll<InputField>().FindAll(field => field.IsInteractable() && field.GetInParents<Canvas>() == GetInParents<Canvas>());
        if (IsFocused) fields[(fields.IndexOf(this) + 1) % fields.Count].Focus();
    }

    private void Move(Input input, bool chooses)
    {
        if (input.IsTyped(Key.Left)) editor.Move(-1, chooses);
        if (input.IsTyped(Key.Right)) editor.Move(1, chooses);
        if (input.IsTyped(Key.Home)) editor.MoveTo(0, chooses);
        if (input.IsTyped(Key.End)) editor.MoveTo(Text.Length, chooses);
    }
}
