using System.Text;

namespace Rokkaku.Platform.Ui;

/// <summary>One line of text with a caret and a selection. A surrogate pair counts as one letter and is never split.</summary>
public sealed class TextEditor
{
    // The selection lies between these two positions.
    private int caret, selectionAnchor;

    public string Text { get; private set; } = "";

    /// <summary>The position of the caret: the index in <see cref="Text"/> of the letter after it. Setting it clears the selection.</summary>
    public int Caret { get => caret; set => MoveCaretTo(value, false); }

    /// <summary>The indices of the first selected letter and of the one after the last. Without a selection, both are the caret's position.</summary>
    public (int From, int To) Selection => (Math.Min(caret, selectionAnchor), Math.Max(caret, selectionAnchor));

    public string SelectedText => Text[Selection.From..Selection.To];

    /// <summary>The number of letters at which <see cref="Insert"/> stops adding more; 0 means no limit.</summary>
    public int Limit { get; set; }

    /// <summary>Decides which letters may be typed and pasted; null allows all. Control characters are never allowed.</summary>
    public Func<Rune, bool>? Accepts { get; set; }

    public void Set(string text)
    {
        Text = text;
        Caret = text.Length;
    }

    public void SelectAll()
    {
        selectionAnchor = 0;
        caret = Text.Length;
    }

    /// <summary>Replaces the selection with the part of a text that is allowed and fits. If there is none, does nothing and returns false.</summary>
    public bool Insert(string text)
    {
        var taken = Filter(text);
        if (taken == "") return false;
        RemoveSelection();
        Text = Text.Insert(caret, taken);
        Caret += taken.Length;
        return true;
    }

    /// <summary>Returns as much of a text as is allowed and fits in place of the selection.</summary>
    public string Filter(string text)
    {
        var room = Limit > 0 ? Limit - CountLetters(Text) + CountLetters(SelectedText) : int.MaxValue;
        var taken = new StringBuilder();
        foreach (var letter in text.EnumerateRunes())
        {
            if (room <= 0) break;
            if (Filter(letter) is not { } allowed) continue;
            taken.Append(allowed);
            room--;
        }
        return taken.ToString();
    }

    /// <summary>Removes the selection, or the letter before the caret if nothing is selected.</summary>
    public bool Backspace()
    {
        if (caret == selectionAnchor) MoveCaret(-1, true);
        return RemoveSelection();
    }

    /// <summary>Removes the selection, or the letter after the caret if nothing is selected.</summary>
    public bool Delete()
    {
        if (caret == selectionAnchor) MoveCaret(1, true);
        return RemoveSelection();
    }

    public bool RemoveSelection()
    {
        var (from, to) = Selection;
        if (from == to) return false;
        Text = Text.Remove(from, to - from);
        Caret = from;
        return true;
    }

    /// <summary>
    /// Moves the caret one letter to the left (-1) or right (1). If there is a selection that isn't to be extended, moves the caret to the
    /// left or right end of the selection instead.
    /// </summary>
    public void MoveCaret(int way, bool extendsSelection)
    {
        if (!extendsSelection && caret != selectionAnchor) Caret = way > 0 ? Selection.To : Selection.From;
        else MoveCaretTo(way > 0 && IsInsideLetter(caret + 1) ? caret + 2 : caret + way, extendsSelection);
    }

    /// <summary>
    /// Moves the caret. The selection then reaches up to it if <paramref name="extendsSelection"/> is set; otherwise it is cleared.
    /// </summary>
    public void MoveCaretTo(int place, bool extendsSelection)
    {
        caret = Math.Clamp(place, 0, Text.Length);
        if (IsInsideLetter(caret)) caret--;
        if (!extendsSelection) selectionAnchor = caret;
    }

    // Converts full-width characters where only normal ones are allowed, because Japanese input methods may write them even there.
    private Rune? Filter(Rune letter) => IsAllowed(letter) ? letter : IsAllowed(ToHalfWidth(letter)) ? ToHalfWidth(letter) : null;

    private bool IsAllowed(Rune letter) => !Rune.IsControl(letter) && Accepts?.Invoke(letter) != false;

    private static Rune ToHalfWidth(Rune letter) => letter.Value switch
    {
        '　' => new Rune(' '),
        >= '！' and <= '～' => new Rune(letter.Value - '！' + '!'),
        _ => letter,
    };

    private static int CountLetters(string text) => text.EnumerateRunes().Count();

    private bool IsInsideLetter(int place) =>
        place > 0 && place < Text.Length && char.IsLowSurrogate(Text[place]) && char.IsHighSurrogate(Text[place - 1]);
}
