using Rokkaku.Platform.Text;

namespace Rokkaku.Platform.Tests.Text;

public class GlyphMeshTests
{
    [Fact]
    public void GlyphsAreDrawnAnewOnlyWhenTheirTextComesToRest()
    {
        var sheet = new GlyphMesh();
        // The text grows from nothing, overshoots a little, rests at its natural scale, and later rests at half of that.
        float[] scales = [0.05f, 0.3f, 0.7f, 1.2f, 1, 1, 1, 1, 1, 0.8f, 0.5f, 0.5f, 0.5f, 0.5f];
        var drawn = scales.Select(scale => sheet.TryChangeRasterScale(scale, 1) ? sheet.RasterScale : 0).ToArray();

        Assert.Equal([1, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0.5f], drawn);
    }
}
