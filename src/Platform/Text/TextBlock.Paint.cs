namespace Rokkaku.Platform.Text;

public sealed partial class TextBlock
{
    /// <summary>The glyphs of this text as the painter last prepared them.</summary>
    internal GlyphMesh GlyphMesh { get; } = new();

    /// <summary>Lays out what has changed. Returns true if the look of the text may have changed since the last call.</summary>
    internal bool UpdateLayout()
    {
        LayOut();
        if (nextStage == Stage.Done) return false;
        nextStage = Stage.Done;
        return true;
    }

    internal float GetLetterHeight(int letter) => letterScales[letter] * fittedFontSize;

    internal float GetLetterWidth(int letter) => advances[letter] * fittedFontSize;

    internal (Colour Upper, Colour Lower) GetLetterGradient(int letter)
    {
        for (var i = runs.Count - 1; i >= 0; i--)
        {
            if (runs[i].Colour is { } own && letter >= runs[i].Start && letter < runs[i].End) return (own, own);
        }
        return (colour, gradientEndColour ?? colour);
    }
}
