/*
 * Checks how TextBlock breaks, places, shrinks and enlarges text, and how RichText turns marks
 * into plain text, links and runs. Each test gives a block its text, sizes and area and then reads
 * the results, with no layout call in between. Lines are index ranges into the text, so the tests
 * cut them out and join them with a bar to show each break.
 */
using Rokkaku.Platform.Text;

namespace Rokkaku.Platform.Tests.Text;

public class TextBlockTests
{
    [Theory]
    [InlineData("あいうえおかきくけこ", "あいうえお|かきくけこ")]
    [InlineData("あいうえお。かき", "あいうえ|お。かき")]
    [InlineData("あいうえ「おか」", "あいうえ|「おか」")]
    [InlineData("あいう\nえ\n", "あいう|え|")]
    [InlineData("あいう word つ", "あいう |word つ")]
    [InlineData("ぼくは そらをとぶ", "ぼくは |そらをとぶ")]
    [InlineData("あいきゃっきゃっ", "あいきゃっ|きゃっ")]
    [InlineData("っっっっっっっ", "っっっっっ|っっ")]
    [InlineData("あいう。え おか", "あいう。|え おか")]
    [InlineData("あいう。え おかきく", "あいう。え |おかきく")]
    [InlineData("いい…やって みる", "いい…|やって |みる")]
    [InlineData("わたしの家は", "わたしの|家は")]
    [InlineData("あいう。…えおか", "あいう。|…えおか")]
    [InlineData("いま うみです。はい", "いま |うみです。|はい")]
    public void LinesBreakWhereJapaneseAllows(string text, string lines)
    {
        // At size 20 a width of 100 holds five full-width letters, so an earlier break comes from
        // a newline or from the rules for words and punctuation.
        var block = new TextBlock { Text = text, FontSize = 20, LayoutArea = new Rect(0, 0, 100, 100) };

        // A newline belongs to no line's range, and one at the end leaves an empty last line,
        // hence "あいう|え|".
        Assert.Equal(lines, string.Join('|', block.Lines.Select(line => text[line.Start..line.End])));
    }

    [Theory]
    [InlineData(TextAlign.Left, TextVerticalAlign.Top, 0, 80)]
    [InlineData(TextAlign.Centre, TextVerticalAlign.Middle, 30, 40)]
    [InlineData(TextAlign.Right, TextVerticalAlign.Bottom, 60, 0)]
    public void LettersStandInBoxesWithinTheArea(TextAlign align, TextVerticalAlign place, float x, float y)
    {
        // The space at the end doesn't count, so the width is 40: centred letters start at (100 -
        // 40) / 2 = 30, and right-aligned ones at 60.
        var block = new TextBlock { Text = "あい ", FontSize = 20, Align = align, VerticalAlign = place, LayoutArea = new Rect(0, 0, 100, 100) };

        Near(new Vector3(x, y + 20, 0), block.LetterCorners[0]);
        Near(new Vector3(x + 20, y, 0), block.LetterCorners[2]);
        // A letter has six corners, so number 10 belongs to the second letter, whose lower left
        // corner meets the lower right one of the first.
        Near(new Vector3(x + 20, y, 0), block.LetterCorners[10]);
        Assert.Equal(1, block.FindLetter(new Vector2(x + 30, y + 10)));
        // A space at the end doesn't move the other letters, but the caret after it.
        Assert.Equal(x + 40, block.GetLetterBox(2).X, 0.01f);
        Assert.InRange(block.GetLetterBox(3).X, x + 43, x + 50);
    }

    [Fact]
    public void TextShrinksToFitAndMeasuresWithoutGarbage()
    {
        var block = new TextBlock { Text = "あいうえお", FontSize = 40, MinFontSize = 10, LayoutArea = new Rect(0, 0, 100, 60) };

        Assert.Equal(26, block.FittedFontSize);
        Assert.Equal(2, block.Lines.Count);
        Assert.Equal(0, Allocations.Measure(() =>
        {
            for (var i = 0; i < 100; i++) Assert.True(block.MeasuredSize.X > 0);
        }));
    }

    [Theory]
    [InlineData("あいうえお かきくけサシ しすせそ", 100, 20, "あいうえお |かきくけサシ |しすせそ")]
    [InlineData("あいうえお かきくけサシ しすせそ", 50, 20, "あいうえお かきくけ|サシ しすせそ")]
    [InlineData("あいうえお かきくけこさ しすせそ", 50, 19, "あいうえお |かきくけこさ しすせそ")]
    public void LettersShrinkForAWordButNotForAPause(string text, float height, float size, string lines)
    {
        // At size 20 ten letters and a space exceed 203. A break between け and サ saves the size,
        // but かきくけこさ must stay whole, so the low area forces size 19.
        var block = new TextBlock { Text = text, FontSize = 20, MinFontSize = 10, LayoutArea = new Rect(0, 0, 203, height) };

        Assert.Equal(size, block.FittedFontSize);
        Assert.Equal(lines, string.Join('|', block.Lines.Select(line => block.Text[line.Start..line.End])));
    }

    [Fact]
    public void LargerLettersMakeRoomForThemselves()
    {
        // The run doubles only い, at index 2. The block is then 20 + 6 + 40 = 66 high, with 6 as
        // the gap between the lines.
        var block = new TextBlock { Text = "あ\nい", Runs = [new TextRun(2, 3, null, 2)], FontSize = 20, LayoutArea = new Rect(0, 0, 100, 100) };

        Assert.Equal(80, block.LetterCorners[2].Y, 0.01f);
        Assert.Equal(74, block.LetterCorners[12].Y, 0.01f);
        Assert.Equal(66, block.MeasuredSize.Y, 0.01f);
    }

    [Fact]
    public void MarksBecomeRunsAndLinks()
    {
        var rich = RichText.Parse("a<b>b<color=#FF0000>c</color></b><br><link=\"help://1\">d</link> 1 < 2 <x> <size=50%>e");

        Assert.Equal("abc\nd 1 < 2 <x> e", rich.PlainText);
        Assert.Equal([new TextLink(4, 5, "help://1", rich.PlainText[4..5])], rich.Links);
        // The size mark is never closed, so its run reaches the end of the text.
        Assert.Equal([new TextRun(16, 17, null, 0.5f), new TextRun(1, 3, null, 1, 900), new TextRun(2, 3, new Colour(1, 0, 0))], rich.Runs);
    }

    private static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 0.01f, $"{actual} instead of {expected}");
}
