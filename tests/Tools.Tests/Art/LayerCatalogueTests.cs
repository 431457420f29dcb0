/*
 * Renders each catalogued layer to a bitmap and reports the names whose pixels are visible beyond
 * the layer's own field, so one failure lists every offender.
 */
using Rokkaku.Art.Screens;

namespace Rokkaku.Tools.Tests.Art;

public class LayerCatalogueTests
{
    /// <summary>The picture of a layer ends at the edge of its field.</summary>
    [Fact]
    public void LayersLieWithinTheirField() => Assert.Empty(LayerCatalogue.Names.AsParallel().Where(IsSeenOutside).ToArray());

    private static bool IsSeenOutside(string name)
    {
        // An alpha of 8 still passes and 9 fails, so a faint rim beyond the edge is tolerated.
        const int Visible = 8;
        var layer = Catalogue.Find(name)!;
        var field = layer.Shown!.Value;
        using var picture = SvgRenderer.Bitmap(SvgMarkup.Document(layer.Body));
        return (from y in Enumerable.Range(0, picture.Height)
                from x in Enumerable.Range(0, picture.Width)
                where x < field.Left || y < field.Top || x >= field.Right || y >= field.Bottom
                select picture.GetPixel(x, y).Alpha).Any(alpha => alpha > Visible);
    }
}
