using Rokkaku.Platform.Windowing;

namespace Rokkaku.Platform.Ui;

/// <summary>
/// Shows the caret of a text field, a shade over selected letters, and the lines below text that an input method is still converting.
/// It also scrolls the text so that the caret stays in view, and starts the system's text entry at the caret.
/// </summary>
internal sealed class CaretAndSelectionView
{
    private const float CaretWidth = 2.5f, UnderlineHeight = 1.5f, WorkingUnderlineHeight = 3, HalfBlink = 0.5f, SelectionShadeAlpha = 0.25f;

    private readonly Label label;
    private readonly Image caret, underline, workingUnderline, selectionShade;
    private readonly float unscrolledLabelX;
    private int caretIndex;
    private double caretMoveTime;
    private Rect entryArea;

    public CaretAndSelectionView(Label label, Colour colour)
    {
        this.label = label;
        unscrolledLabelX = label.Node.GetOrAddRect().AnchoredPosition.X;
        label.Wraps = false;
        caret = MakeMark("Caret", colour);
        underline = MakeMark("Line", colour);
        workingUnderline = MakeMark("Working", colour);
        selectionShade = MakeMark("Chosen", colour.WithAlpha(SelectionShadeAlpha));
    }

    /// <summary>Returns the caret position that is nearest to a point in the world.</summary>
    public static int FindCaretIndex(Label label, Vector3 world)
    {
        var at = label.Node.ToLocal(world).X;
        var text = label.LayOut();
        var place = 0;
        // A char without a width belongs to the letter before it.
        while (place < label.Text.Length && text.GetLetterBox(place) is var box && (box.Width == 0 || box.Centre.X < at)) place++;
        return place;
    }

    public void Show(TextEditor editor, TextComposition composition, double time)
    {
        var at = editor.Caret;
        var end = at + composition.Text.Length;
        // Input methods count whole letters, not chars.
        var from = at + LettersToCharIndex(composition.Text, composition.Start);
        var to = at + LettersToCharIndex(composition.Text, composition.Start + composition.Length);
        // If an input method tells no position, the caret stands after the text that is being converted.
        var inside = composition.Length > 0 ? to : composition.Start > 0 ? from : end;
        if (inside != caretIndex) (caretIndex, caretMoveTime) = (inside, time);
        var text = label.LayOut();
        var box = text.GetLetterBox(inside);
        PlaceMark(caret, new Rect(box.X - CaretWidth / 2, box.Y, CaretWidth, box.Height), (time - caretMoveTime) % (2 * HalfBlink) < HalfBlink);
        PlaceUnderline(underline, text, at, end, UnderlineHeight);
        PlaceUnderline(workingUnderline, text, from, to, WorkingUnderlineHeight);
        var (first, last) = editor.Selection;
        PlaceMark(selectionShade, box with { X = text.GetLetterBox(first).X, Width = text.GetLetterBox(last).X - text.GetLetterBox(first).X },
            last > first);
        KeepInView(text.GetLetterBox(from).X, box.X, text.GetLetterBox(label.Text.Length).X);
        ReportEntryArea(box);
    }

    public void Hide()
    {
        caret.Node.SetActive(false);
        underline.Node.SetActive(false);
        workingUnderline.Node.SetActive(false);
        selectionShade.Node.SetActive(false);
        entryArea = default;
        ShiftText(0);
    }

    private static int LettersToCharIndex(string text, int letters)
    {
        var chars = 0;
        foreach (var letter in text.EnumerateRunes())
        {
            if (letters-- <= 0) break;
            chars += letter.Utf16SequenceLength;
        }
        return chars;
    }

    private static void PlaceUnderline(Image mark, Text.TextBlock text, int from, int to, float height)
    {
        var first = text.GetLetterBox(from);
        PlaceMark(mark, new Rect(first.X, first.Y - height, text.GetLetterBox(to).X - first.X, height), to > from);
    }

    private static void PlaceMark(Image mark, Rect area, bool isShown)
    {
        if (mark.Node.IsActiveSelf != isShown) mark.Node.SetActive(isShown);
        if (!isShown) return;
        mark.Node.LocalPosition = new Vector3(area.Centre, 0);
        mark.Node.Rect!.SizeDelta = area.Size;
    }

    /// <summary>
    /// Scrolls the text so that the caret is in view. If there is room, so is the whole part on which an input method is working. Never scrolls
    /// beyond the end of the text.
    /// </summary>
    private void KeepInView(float from, float caret, float end)
    {
        var rect = label.Node.Rect!;
        var shift = Math.Min(Math.Max(rect.AnchoredPosition.X - unscrolledLabelX, rect.LocalMin.X - from), rect.LocalMax.X - caret);
        ShiftText(Math.Clamp(shift, Math.Min(0, rect.LocalMax.X - end), 0));
    }

    private void ShiftText(float shift)
    {
        var rect = label.Node.Rect!;
        rect.AnchoredPosition = rect.AnchoredPosition with { X = unscrolledLabelX + shift };
    }

    private void ReportEntryArea(Rect box)
    {
        if (label.World.Input.TextInputServices is not { } host || label.GetInParents<Canvas>() is not { } canvas) return;
        // The area also covers the height of the underlines, so that the input method's list of words doesn't hide them.
        Vector2 low = canvas.WorldToScreen(label.Node.ToWorld(new Vector3(box.X, box.Y - WorkingUnderlineHeight, 0))),
            high = canvas.WorldToScreen(label.Node.ToWorld(new Vector3(box.Max, 0)));
        var area = Rect.Between(low, high);
        if (area == entryArea) return;
        entryArea = area;
        host.StartTextEntry(area);
    }

    private Image MakeMark(string name, Colour colour)
    {
        var node = new Node(name, label.Node) { Layer = label.Node.Layer, IsActiveSelf = false };
        node.GetOrAddRect();
        var mark = node.Add<Image>();
        mark.Tint = colour;
        mark.IsTouchable = false;
        return mark;
    }
}
