using Rokkaku.Platform.Graphics;

namespace Rokkaku.Platform.Text;

/// <summary>A drawn glyph, and the offset of its lower left corner from the pen, in pixels. Blanks have no picture.</summary>
internal sealed record Glyph(GpuPicture? Picture, Vector2 Offset)
{
    public static readonly Glyph Blank = new(null, default);
}
