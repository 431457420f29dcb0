/*
 * Plays keys, typed text, conversions and touches to an InputField and checks its text, caret,
 * choice and focus. Do makes one frame: it opens a new input frame, reports what the test wants
 * and steps the world, so whatever one call reports arrives together. Press, Tap and
 * DragAcrossField build on the same input calls. Host stands in for the system's clipboard and
 * text entry, and keeps the area it was last given so that tests can see whether entry is on.
 */
using Rokkaku.Platform.Ui;

namespace Rokkaku.Platform.Tests.Ui;

public class InputFieldTests
{
    private const float Frame = 1 / 60f;
    private readonly World world = World.Current = new World(1);
    private readonly Host host = new();
    private readonly InputField field;

    public InputFieldTests()
    {
        world.Input.TextInputServices = host;
        // The pointer system works through the world it is given, so no reference is kept. Without
        // it, touches would not reach the fields.
        _ = new PointerSystem(world);
        var canvas = new Node("Canvas");
        canvas.Add<Canvas>();
        field = MakeField(canvas, 100);
    }

    [Fact]
    public void WhatIsBeingConvertedIsShownButNotYetPartOfTheText()
    {
        field.Text = "あい";
        field.Focus();
        // Focus leaves the caret at the end, so Left puts it between あ and い, where the conversion
        // then appears.
        Do(i => i.PressKey(Key.Left));
        Do(i => i.Compose(new TextComposition("かんじ", 0, 3)));
        Assert.Equal(("あい", "あかんじい"), (field.Text, field.Label!.Text));
        var marks = field.Label.Node.Children;
        // The second child of the label marks the converted part. It must be visible and wide
        // during the conversion, and gone after it.
        Assert.True(marks[1].IsActive && marks[1].Rect!.Size.X > 50);
        Assert.NotEqual(default, host.Area);
        // The typed text takes the place of the conversion, which gives あ漢字い with the caret after
        // 字, so Backspace removes 字.
        Do(i => i.Type("漢字"));
        Do(i => i.PressKey(Key.Backspace));
        Assert.Equal("あ漢い", field.Text);
        Assert.False(marks[1].IsActive);
    }

    [Fact]
    public void WhatASlowFrameBringsKeepsItsOrder()
    {
        field.Text = "ab";
        field.Focus();
        // In order, the text goes from ab over a, nothing, xy and x to xz. If all text went in
        // before the keys, abxyz would lose three letters and ab would remain.
        Do(i =>
        {
            i.PressKey(Key.Backspace);
            i.PressKey(Key.Backspace, isRepeat: true);
            i.Type("xy");
            i.PressKey(Key.Backspace);
            i.Type("z");
        });
        Assert.Equal("xz", field.Text);
    }

    /// <summary>A password manager may press all keys within one frame.</summary>
    [Fact]
    public void KeysThatAreDownForLessThanAFrameStillCount()
    {
        var other = MakeField(field.Node.Parent!, -100);
        field.Text = "old";
        host.Clipboard = "name";
        field.Focus();
        // Control+A chooses "old", the first V replaces it and the second appends, which gives
        // "namename". Shift+Left chooses the last e for the copy. Tab sends "word" to the other
        // field, and Enter ends the editing there, so "lost" goes nowhere.
        Do(i =>
        {
            foreach (var letter in (Key[])[Key.A, Key.V, Key.V]) Press(i, letter, Key.Control);
            Press(i, Key.Left, Key.Shift);
            Press(i, Key.C, Key.Control);
            Press(i, Key.Tab);
            i.Type("word");
            Press(i, Key.Enter);
            i.Type("lost");
        });
        Assert.Equal(("namename", "e", "word", false), (field.Text, host.Clipboard, other.Text, other.IsFocused));
    }

    [Theory]
    [InlineData("12a3", "123")]
    [InlineData("1234567", "12345")]
    [InlineData("1\n2", "12")]
    [InlineData("１９ａ　９0", "1990")]
    public void OnlyWhatIsAllowedAndFitsGoesIn(string typed, string kept)
    {
        field.Limit = 5;
        field.Accepts = InputField.IsDigit;
        field.Focus();
        Do(i => i.Type(typed));
        Assert.Equal(kept, field.Text);
        // Pasting must obey the same rules as typing, so the same text comes again by the
        // clipboard.
        field.Text = "";
        host.Clipboard = typed;
        Do(i => { i.PressKey(Key.Control); i.PressKey(Key.V); });
        Assert.Equal(kept, field.Text);
    }

    [Fact]
    public void WhatIsBeingConvertedCountsForWhoeverGoesOnToAButton()
    {
        (field.Text, field.Limit, field.Accepts) = ("19", 4, InputField.IsDigit);
        field.Focus();
        Do(i => i.Compose(new TextComposition("９０４", 0, 3)));
        // Text leaves the conversion out, while TextWithComposition shows what it would become: 19
        // and 904 make 19904, cut to four digits.
        Assert.Equal(("19", "1990"), (field.Text, field.TextWithComposition));
        // A touch elsewhere soon after Focus doesn't take the focus away, so time must pass before
        // the touch that is meant to.
        world.Input.NextFrame(world.RealTime + 1);
        for (var i = 0; i < 30; i++) world.Step(Frame);
        // The conversion is reported again in the frame of the touch, so it is still open when the
        // focus goes and must be taken into the text.
        Do(i => { i.Compose(new TextComposition("９０４", 0, 3)); i.ReportTouch(0, TouchPhase.Began, new Vector2(320, 20)); });
        Assert.Equal((false, "1990"), (field.IsFocused, field.Text));
    }

    [Fact]
    public void WhatIsTypedBeforeATapElsewhereInTheSameFrameCounts()
    {
        field.Focus();
        world.Input.NextFrame(world.RealTime + 1);
        for (var i = 0; i < 30; i++) world.Step(Frame);
        // Both arrive in one frame, so the field must take the letters before it gives up the
        // focus.
        Do(i => { i.Type("name"); i.ReportTouch(0, TouchPhase.Began, new Vector2(320, 20)); });
        Assert.Equal((false, "name"), (field.IsFocused, field.Text));
    }

    [Fact]
    public void ThePartBeingConvertedIsInViewAndSoIsWhatStaysOfALongText()
    {
        var (text, sentence) = (field.Label!.Node, new string('あ', 40));
        field.Limit = 8;
        field.Focus();
        // The limit of 8 doesn't cut a conversion while it is shown: with the caret after 40
        // letters, the label has to slide far to the left.
        Do(i => i.Compose(new TextComposition(sentence, 40, 0)));
        Assert.True(text.Rect!.AnchoredPosition.X < -100);
        Do(i => i.Compose(new TextComposition(sentence, 2, 3)));
        var part = text.Children[2];
        // The position is the middle of the mark, so half its width is taken off to get the left
        // edge. With the label's shift added, that edge must not lie left of the visible area.
        Assert.True(part.LocalPosition.X - part.Rect!.Size.X / 2 + text.Rect.AnchoredPosition.X >= text.Rect.LocalMin.X - 0.1f);
        Do(i => i.Compose(new TextComposition(sentence, 40, 0)));
        Do(i => i.Type(sentence));
        // Only 8 letters are kept. They fit into the field, so the label must slide back to 0 and
        // not stay where the long text had left it.
        Assert.Equal((new string('あ', 8), 0), (field.Text, text.Rect.AnchoredPosition.X));
    }

    [Fact]
    public void LettersOfTwoCharsStayWhole()
    {
        // 𠮷 takes two chars, a surrogate pair. Left, Backspace and Delete must each treat both as
        // one letter, or half a pair would stay in the text.
        field.Text = "a𠮷b";
        field.Focus();
        Do(i => i.PressKey(Key.Left));
        Do(i => i.PressKey(Key.Backspace));
        Assert.Equal("ab", field.Text);
        Do(i => i.Type("𠮷"));
        Do(i => i.PressKey(Key.Left));
        Do(i => i.PressKey(Key.Delete));
        Assert.Equal("ab", field.Text);
    }

    [Theory]
    [InlineData("𠮷", 0.25f, "a|𠮷b")]
    [InlineData("𠮷", 0.75f, "a𠮷|b")]
    [InlineData("e\u0301", 0.75f, "ae\u0301|b")]
    public void ATapPutsTheCaretAtTheNearerSideOfALetterOfTwoChars(string letter, float part, string expected)
    {
        field.Text = $"a{letter}b";
        // The tap is placed by the letter's box: a quarter of the width is nearer to its left
        // side, three quarters to its right. The caret must never land between the two chars.
        var box = field.Label!.LayOut().GetLetterBox(1);
        Tap(field.Label.Node, new Vector3(box.X + box.Width * part, box.Centre.Y, 0));
        Do(i => i.Type("|"));
        Assert.Equal(expected, field.Text);
    }

    [Fact]
    public void ChosenLettersAreCutReplacedAndMakeRoom()
    {
        (field.Text, field.Limit) = ("あいうえ", 4);
        field.Focus();
        Do(i => { i.PressKey(Key.Shift); i.PressKey(Key.Left); });
        // Do releases Control but not Shift, so Shift is still down and the choice grows from え to
        // うえ.
        Do(i => i.PressKey(Key.Left));
        // The field is full at four letters, so the two chosen ones must go before the limit is
        // applied, or nothing would fit.
        Do(i => { i.ReleaseKey(Key.Shift); i.Type("漢字"); });
        Assert.Equal("あい漢字", field.Text);
        Do(i => { i.PressKey(Key.Control); i.PressKey(Key.A); });
        Do(i => { i.PressKey(Key.Control); i.PressKey(Key.X); });
        Assert.Equal(("", "あい漢字"), (field.Text, host.Clipboard));
    }

    [Fact]
    public void ADragChoosesAndWhatIsConvertedTakesThePlaceOfTheChosen()
    {
        field.Text = "abc";
        DragAcrossField();
        // The chosen letters leave the text as soon as the conversion begins, not only when it is
        // finished.
        Do(i => i.Compose(new TextComposition("か", 0, 1)));
        Assert.Equal(("", "か"), (field.Text, field.Label!.Text));
    }

    [Fact]
    public void TapsDragsAndKeysChangeNothingWhileTextIsBeingConverted()
    {
        (field.Text, host.Clipboard) = ("abc", "pasted");
        field.Focus();
        Do(i => i.Compose(new TextComposition("かんじ", 0, 3)));
        // Neither taps nor a drag may move the caret or choose letters now, since the conversion
        // belongs to the place where it began.
        Tap(field.Node);
        Tap(field.Node);
        DragAcrossField();
        foreach (var key in (Key[])[Key.Left, Key.A, Key.X, Key.V, Key.Backspace, Key.Escape]) Do(i => Press(i, key, Key.Control));
        Assert.Equal("abcかんじ", field.Label!.Text);
        Do(i => i.Type("漢字"));
        Assert.Equal(("abc漢字", true), (field.Text, field.IsFocused));
    }

    /// <summary>Escape ends the conversion when it is pressed. By the time it is released, nothing is being converted any more.</summary>
    [Fact]
    public void TheEscapeThatEndsAConversionLeavesTheFocus()
    {
        field.Focus();
        Do(i => i.Compose(new TextComposition("かんじ", 0, 3)));
        // The key goes down and the conversion ends in one frame. The field must connect this
        // press with the conversion, since the repeat and the release come when nothing is being
        // converted.
        Do(i => { i.PressKey(Key.Escape); i.Compose(TextComposition.None); });
        Do(i => i.PressKey(Key.Escape, isRepeat: true));
        Do(i => i.ReleaseKey(Key.Escape));
        Assert.True(field.IsFocused);
        // A new press with no conversion going on does end the focus.
        Do(i => i.PressKey(Key.Escape));
        Do(i => i.ReleaseKey(Key.Escape));
        Assert.False(field.IsFocused);
    }

    [Fact]
    public void AReadOnlyFieldCanBeCopiedButNotChanged()
    {
        field.Text = "0012";
        field.IsReadOnly = true;
        field.Focus();
        Do(i => i.Type("3"));
        Do(i => i.PressKey(Key.Backspace));
        // No letters have been chosen by hand, and still the whole text is copied.
        Do(i => { i.PressKey(Key.Control); i.PressKey(Key.C); });
        Assert.Equal(("0012", "0012"), (field.Text, host.Clipboard));
    }

    [Fact]
    public void OneFieldAtATimeHasTheFocusUntilATapElsewhere()
    {
        var other = MakeField(field.Node.Parent!, -100);
        var ends = "";
        // Collects the flags as words: "False" when a tap elsewhere ends the editing, "True" when
        // Enter does.
        field.EditingEnded += isEntered => ends += isEntered;
        Tap(field.Node);
        Assert.True(field.IsFocused);
        Tap(other.Node);
        Assert.True(other.IsFocused && !field.IsFocused);
        world.Input.NextFrame(world.RealTime);
        // The start of a touch is enough to take the focus, without its end. The host must then be
        // told to stop text entry, which clears the area.
        world.Input.ReportTouch(0, TouchPhase.Began, new Vector2(320, 20));
        world.Step(Frame);
        Assert.False(other.IsFocused);
        Assert.Equal(default, host.Area);
        field.Focus();
        // The rest of the double tap that has focused the field must not take the focus away.
        world.Input.NextFrame(world.RealTime);
        world.Input.ReportTouch(0, TouchPhase.Ended, new Vector2(320, 20));
        world.Step(Frame);
        world.Input.NextFrame(world.RealTime);
        world.Input.ReportTouch(0, TouchPhase.Began, new Vector2(320, 20));
        world.Step(Frame);
        Assert.True(field.IsFocused);
        Do(i => i.PressKey(Key.Enter));
        Assert.Equal("FalseTrue", ends);
    }

    [Fact]
    public void TabLeadsFromFieldToFieldAndLosesNoLetter()
    {
        var other = MakeField(field.Node.Parent!, -100);
        // Tab must pass over a field that is inactive.
        MakeField(field.Node.Parent!, -200).Node.SetActive(false);
        field.Focus();
        // Each letter comes in the same frame as Tab but before it, so it belongs to the field
        // that Tab leaves: a to the first, b to the other, and c to the first again, as Tab goes
        // round.
        foreach (var letter in "abc")
        {
            Do(i =>
            {
                i.Type($"{letter}");
                i.PressKey(Key.Tab);
            });
            Do(i => i.ReleaseKey(Key.Tab));
        }
        Assert.Equal(("ac", "b", true), (field.Text, other.Text, other.IsFocused));
    }

    /// <summary>
    /// Makes a field that can be touched, with y counted from the middle of the parent. The label
    /// sits on a child of its own, so it can slide while the field stays.
    /// </summary>
    private static InputField MakeField(Node parent, float y)
    {
        var node = new Node("Field", parent);
        node.GetOrAddRect().Size = new Vector2(400, 60);
        node.Rect!.AnchoredPosition = new Vector2(0, y);
        node.Add<TouchArea>();
        var text = new Node("Text", node);
        text.GetOrAddRect().Size = new Vector2(380, 50);
        var field = node.Add<InputField>();
        field.Label = text.Add<Label>();
        return field;
    }

    /// <summary>
    /// Plays one frame. Control is released first, so a test may leave it down at the end of a
    /// frame; other keys stay down until the test releases them.
    /// </summary>
    private void Do(Action<Input> act)
    {
        world.Input.NextFrame(world.RealTime);
        world.Input.ReleaseKey(Key.Control);
        act(world.Input);
        world.Step(Frame);
    }

    /// <summary>
    /// Presses and releases a key within one frame, with the second key held around it, as for a
    /// shortcut.
    /// </summary>
    private static void Press(Input input, Key key, Key with = Key.None)
    {
        input.PressKey(with);
        input.PressKey(key);
        input.ReleaseKey(key);
        input.ReleaseKey(with);
    }

    /// <summary>
    /// Drags from right to left at the height of the field, one step a frame, so the drag is seen
    /// to start, move and end.
    /// </summary>
    private void DragAcrossField()
    {
        var row = field.Node.GetInParents<Canvas>()!.WorldToScreen(field.Node.WorldPosition).Y;
        Do(i => i.ReportTouch(0, TouchPhase.Began, new Vector2(500, row)));
        Do(i => i.ReportTouch(0, TouchPhase.Moved, new Vector2(300, row)));
        Do(i => i.ReportTouch(0, TouchPhase.Moved, new Vector2(130, row)));
        Do(i => i.ReportTouch(0, TouchPhase.Ended, new Vector2(130, row)));
    }

    /// <summary>
    /// Taps a point given in the node's own coordinates, with one frame for each phase and an empty
    /// one after them.
    /// </summary>
    private void Tap(Node node, Vector3 at = default)
    {
        var place = node.GetInParents<Canvas>()!.WorldToScreen(node.ToWorld(at));
        Do(i => i.ReportTouch(0, TouchPhase.Began, place));
        Do(i => i.ReportTouch(0, TouchPhase.Ended, place));
        Do(_ => { });
    }

    /// <summary>
    /// An area of default means that no text entry is going on.
    /// </summary>
    private sealed class Host : ITextInputServices
    {
        public string Clipboard { get; set; } = "";

        public Rect Area { get; private set; }

        public void StartTextEntry(Rect area) => Area = area;

        public void StopTextEntry() => Area = default;
    }
}
