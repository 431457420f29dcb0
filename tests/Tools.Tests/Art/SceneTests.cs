/*
 * Builds each registered scene, renders those of its layers that have a field, and fails with the
 * names of layers that show outside it.
 */
using Rokkaku.Art;
using Rokkaku.Art.Craft;
using Rokkaku.Art.Screens;
using Xunit;

namespace Rokkaku.Tools.Tests.Art;

public class SceneTests
{
    public static TheoryData<string> Screens => [.. Scenes.All.Keys];

    /// <summary>The game shows such a layer as a picture that ends at its field.</summary>
    [Theory]
    [MemberData(nameof(Screens))]
    public void Layers_with_a_picture_of_their_own_lie_within_their_field(string name)
    {
        Drawing.Restart();
        var scene = Scenes.All[name]();
        // Layers without a field are skipped. The others are drawn at the size of the whole scene,
        // so that pixels beyond the field exist and can be tested.
        var cut = scene.Layers.Where(layer => layer.Field is { } field && IsSeenOutside(layer.Drawing, field, scene.Width, scene.Height));
        Assert.Equal("", string.Join(' ', cut.Select(layer => layer.Name)));
    }

    /// <summary>
    /// The right and bottom edges are exclusive: with Right at 100, column 99 is inside and column
    /// 100 is outside.
    /// </summary>
    private static bool IsSeenOutside(string drawing, Box field, double width, double height)
    {
        const int Visible = 8;
        using var picture = Draw.Bitmap(Markup.Document(drawing, width, height));
        return (from y in Enumerable.Range(0, picture.Height)
                from x in Enumerable.Range(0, picture.Width)
                where x < field.Left || y < field.Top || x >= field.Right || y >= field.Bottom
                select picture.GetPixel(x, y).Alpha).Any(alpha => alpha > Visible);
    }
}
