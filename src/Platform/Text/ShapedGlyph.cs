namespace Rokkaku.Platform.Text;

/// <summary>A glyph of a text, the index of the letter it belongs to, and its place in that letter, in fractions of the font size.</summary>
internal readonly record struct ShapedGlyph(FontFace Face, ushort Glyph, int Letter, float X, float Y, float Advance);
