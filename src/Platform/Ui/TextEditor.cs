using System.Text;

namespace Rokkaku.Platform.Ui;

/// <summary>One line of text with a caret. Letters that take two chars are never torn apart.</summary>
public sealed class TextEditor
{
    private int caret;

    public string Text { get; private set; } = "";

    /// <summary>The place before the letter of that number.</summary>
    public int Caret
    {
        get => caret;
        set
        {
            caret = Math.Clamp(value, 0, Text.Length);
            if (IsInsideLetter(caret)) caret--;
        }
    }

    /// <summary>Most letters; 0 is as many as there are.</summary>
    public int Limit { get; set; }

    /// <summary>Which letters may be typed and pasted.</summary>
    public Func<Rune, bool>? Accepts { get; set; }

    public void Set(string text)
    {
        Text = text;
        Caret = text.Length;
    }

    /// <summary>Puts in what is allowed and still fits; false when that is nothing.</summary>
    public bool Insert(string text)
    {
        var room = Limit > 0 ? Limit - Text.EnumerateRunes().Count() : int.MaxValue;
        var taken = new StringBuilder();
        foreach (var letter in text.EnumerateRunes())
        {
            if (room <= 0) break;
            if (Rune.IsControl(letter) || Accepts?.Invoke(letter) == false) continue;
            taken.Append(letter);
            room--;
        }
        if (taken.Length == 0) return false;
        Text = Text.Insert(caret, taken.ToString());
        Caret += taken.Length;
        return true;
    }

    /// <summary>Takes away the letter before the caret.</summary>
    public bool Backspace()
    {
        if (caret == 0) return false;
        Move(-1);
        return Delete();
    }

    /// <summary>Takes away the letter after the caret.</summary>
    public bool Delete()
    {
        if (caret == Text.Length) return false;
        Text = Text.Remove(caret, IsInsideLetter(caret + 1) ? 2 : 1);
        return true;
    }

    public void Move(int way) => Caret = way > 0 && IsInsideLetter(caret + 1) ? caret + 2 : caret + way;

    private bool IsInsideLetter(int place) =>
        place > 0 && place < Text.Length && char.IsLowSurrogate(Text[place]) && char.IsHighSurrogate(Text[place - 1]);
}
