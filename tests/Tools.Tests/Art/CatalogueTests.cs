/*
 * Tests the catalogue that turns a name into a picture. Find returns null for a name it does not
 * know, and otherwise something that draws itself as PNG. The tests draw through it and compare
 * bytes or look at pixels, without stored pictures to compare with.
 */
using Rokkaku.Art.Screens;
using Rokkaku.Art.Widgets;

namespace Rokkaku.Tools.Tests.Art;

public class CatalogueTests
{
    private static readonly string[] Some =
    [
        "icon_coin", "icon_trash", "button_main_204x66", "button_calm_204x66",
        "slot_rank_6", "digit_damage_8", "balloon_200x84", "new",
    ];

    /// <summary>Each thread must count the ids of its own picture only.</summary>
    [Fact]
    public void PicturesDrawnAtOnceOnAllCoresComeOutAsAlone()
    {
        var alone = Some.Select(Drawn).ToArray();
        // Draws 40 pictures, five rounds of the eight names. AsOrdered keeps result i in place i,
        // so that i % 8 finds the picture drawn alone.
        var together = Enumerable.Range(0, 5 * Some.Length).AsParallel().AsOrdered().Select(i => Drawn(Some[i % Some.Length])).ToArray();
        for (int i = 0; i < together.Length; i++) Assert.True(alone[i % Some.Length].AsSpan().SequenceEqual(together[i]), Some[i % Some.Length]);
    }

    [Theory]
    [InlineData("sheet")]
    [InlineData("sheet_0x20")]
    [InlineData("icon_none")]
    public void WhatDoesNotExistIsNotFound(string name) => Assert.Null(Catalogue.Find(name));

    /// <summary>One of the characters has the name of a widget, "sheet".</summary>
    [Theory]
    [InlineData("sheet_0001_chara_icon")]
    [InlineData("figure_sheet")]
    [InlineData("figure_sheet_joy")]
    [InlineData("figure_sheet_walk")]
    public void WhatBelongsToACharacterIsFound(string name) => Assert.NotNull(Catalogue.Find(name));

    [Fact]
    public void NoSingleThingIsCutOffAtTheRimOfItsPicture()
    {
        // Takes the names from the catalogues themselves, so new widgets and screen parts are
        // covered too.
        var names = WidgetCatalogue.Names.Concat(ScreenPartCatalogue.Names);
        Assert.Empty(names.AsParallel().Where(IsCutOff).ToArray());
    }

    private static bool IsCutOff(string name)
    {
        // Alpha up to 8 of 255 at the rim is let through, so a faint soft edge is not a failure.
        const int Visible = 8;
        using var bitmap = SKBitmap.Decode(Drawn(name));
        // Looks at the top and bottom rows, then at the left and right columns.
        return Enumerable.Range(0, bitmap.Width).Any(x =>
                bitmap.GetPixel(x, 0).Alpha > Visible || bitmap.GetPixel(x, bitmap.Height - 1).Alpha > Visible)
            || Enumerable.Range(0, bitmap.Height).Any(y =>
                bitmap.GetPixel(0, y).Alpha > Visible || bitmap.GetPixel(bitmap.Width - 1, y).Alpha > Visible);
    }

    private static byte[] Drawn(string name) => Catalogue.Find(name)!.Png();
}
