namespace Rokkaku.Platform.Text;

/// <summary>A glyph of a text, the letter that it belongs to, and its place there in shares of the font size.</summary>
internal readonly record struct GlyphPlace(FontFace Face, ushort Glyph, int Letter, float X, float Y, float Advance);
