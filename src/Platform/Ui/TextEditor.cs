using System.Text;

namespace Rokkaku.Platform.Ui;

/// <summary>One line of text with a caret and chosen letters. Letters that take two chars are never torn apart.</summary>
public sealed class TextEditor
{
    // What is chosen lies between these two.
    private int caret, start;

    public string Text { get; private set; } = "";

    /// <summary>The place before the letter of that number. Setting it chooses nothing.</summary>
    public int Caret { get => caret; set => MoveTo(value, false); }

    /// <summary>The first chosen letter and the one after the last; both are the caret while there are none.</summary>
    public (int From, int To) Chosen => (Math.Min(caret, start), Math.Max(caret, start));

    public string ChosenText => Text[Chosen.From..Chosen.To];

    /// <summary>Most letters; 0 is as many as there are.</summary>
    public int Limit { get; set; }

    /// <summary>Which letters may be typed and pasted.</summary>
    public Func<Rune, bool>? Accepts { get; set; }

    public void Set(string text)
    {
        Text = text;
        Caret = text.Length;
    }

    public void ChooseAll()
    {
        start = 0;
        caret = Text.Length;
    }

    /// <summary>Puts what is allowed and still fits in place of what is chosen; false when that is nothing.</summary>
    public bool Insert(string text)
    {
        var taken = Admit(text);
        if (taken == "") return false;
        RemoveChosen();
        Text = Text.Insert(caret, taken);
        Caret += taken.Length;
        return true;
    }

    /// <summary>What of a text is allowed and still fits in place of what is chosen.</summary>
    public string Admit(string text)
    {
        var room = Limit > 0 ? Limit - Count(Text) + Count(ChosenText) : int.MaxValue;
        var taken = new StringBuilder();
        foreach (var letter in text.EnumerateRunes())
        {
            if (room <= 0) break;
            if (Admit(letter) is not { } allowed) continue;
            taken.Append(allowed);
            room--;
        }
        return taken.ToString();
    }

    /// <summary>Takes away what is chosen, else the letter before the caret.</summary>
    public bool Backspace()
    {
        if (caret == start) Move(-1, true);
        return RemoveChosen();
    }

    /// <summary>Takes away what is chosen, else the letter after the caret.</summary>
    public bool Delete()
    {
        if (caret == start) Move(1, true);
        return RemoveChosen();
    }

    public bool RemoveChosen()
    {
        var (from, to) = Chosen;
        if (from == to) return false;
        Text = Text.Remove(from, to - from);
        Caret = from;
        return true;
    }

    /// <summary>A letter to the left or right; out of chosen ones to their end.</summary>
    public void Move(int way, bool chooses)
    {
        if (!chooses && caret != start) Caret = way > 0 ? Chosen.To : Chosen.From;
        else MoveTo(way > 0 && IsInsideLetter(caret + 1) ? caret + 2 : caret + way, chooses);
    }

    /// <summary>Moves the caret, and chooses what lies on its way.</summary>
    public void MoveTo(int place, bool chooses)
    {
        caret = Math.Clamp(place, 0, Text.Length);
        if (IsInsideLetter(caret)) caret--;
        if (!chooses) start = caret;
    }

    // Japanese input methods write wide digits and letters, also where only narrow ones are wanted.
    private Rune? Admit(Rune letter) => IsAllowed(letter) ? letter : IsAllowed(Narrow(letter)) ? Narrow(letter) : null;

    private bool IsAllowed(Rune letter) => !Rune.IsControl(letter) && Accepts?.Invoke(letter) != false;

    private static Rune Narrow(Rune letter) => letter.Value switch
    {
        '　' => new Rune(' '),
        >= '！' and <= '～' => new Rune(letter.Value - '！' + '!'),
        _ => letter,
    };

    private static int Count(string text) => text.EnumerateRunes().Count();

    private bool IsInsideLetter(int place) =>
        place > 0 && place < Text.Length && char.IsLowSurrogate(Text[place]) && char.IsHighSurrogate(Text[place - 1]);
}
