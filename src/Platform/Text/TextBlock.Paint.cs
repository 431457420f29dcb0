namespace Rokkaku.Platform.Text;

public sealed partial class TextBlock
{
    /// <summary>What the painter made of the text last time.</summary>
    internal TextSheet Sheet { get; } = new();

    /// <summary>Lays out what has changed; true when the painter has to start anew.</summary>
    internal bool Refresh()
    {
        LayOut();
        if (stage == Stage.Done) return false;
        stage = Stage.Done;
        return true;
    }

    internal float GetHeight(int letter) => scales[letter] * fittedSize;

    internal float GetWidth(int letter) => advances[letter] * fittedSize;

    internal (Colour Upper, Colour Lower) GetColours(int letter)
    {
        for (var i = runs.Count - 1; i >= 0; i--)
        {
            if (runs[i].Colour is { } own && letter >= runs[i].Start && letter < runs[i].End) return (own, own);
        }
        return (colour, lowerColour ?? colour);
    }
}
