/*
 * Checks that Window.WrapText breaks only at spaces: the second text breaks after 58 characters,
 * since the next word would make 65, while the path of 68 characters with its comma stays whole on
 * a line of its own.
 */
namespace Rokkaku.Platform.Tests.Windowing;

public class WindowMessageTests
{
    [Theory]
    [InlineData("Short.", "Short.")]
    [InlineData("The game's pictures and sounds can't be kept. There is not enough space on the disk.",
        "The game's pictures and sounds can't be kept. There is not\nenough space on the disk.")]
    [InlineData("Nothing can be written to /home/somebody/with/a/very/long/name/and/even/more/folders/below/it, sorry.",
        "Nothing can be written to\n/home/somebody/with/a/very/long/name/and/even/more/folders/below/it,\nsorry.")]
    public void WhatTheSystemTellsIsBrokenBetweenWords(string text, string lines) => Assert.Equal(lines, Window.WrapText(text));
}
