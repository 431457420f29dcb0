/*
 * Checks that DividedDialogueLine.Of splits text at its mark, drops line breaks beside it, and
 * returns -1 with an empty second part when the mark comes first.
 */
using Rokkaku.Game.Characters;

namespace Rokkaku.Game.Tests.Characters;

public class DividedDialogueLineTests
{
    [Theory]
    [InlineData("a\n<hr>b\nc", 2, "a", "b\nc")]
    [InlineData("a\r\nb\r\n<hr>c", 4, "a\nb", "c")]
    [InlineData("a\n<hr>b", 0, "a", "b")]
    [InlineData("a\n<hr>\nb", 0, "a", "b")]
    [InlineData("<hr>a\nb", -1, "a\nb", "")]
    public void TheMarkSharesTheRows(string text, int pair, string first, string second) =>
        Assert.Equal(new DividedDialogueLine(pair, first, second), DividedDialogueLine.Of(text));
}
