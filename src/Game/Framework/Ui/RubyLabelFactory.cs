namespace Rokkaku.Game.Framework.Ui;

internal static class RubyLabelFactory
{
    /// <summary>Turns a copy of the template for readings into a reading: the pronunciation of a word, in small text above it.</summary>
    public static Label MakeReadingLabel(Node copy, Label text, string reading, float scale)
    {
        copy.LocalRotation = Quaternion.Identity;
        var label = copy.GetOrAdd<Label>();
        (label.Text, label.FontSize, label.Weight, label.Colour, label.GradientEndColour) =
            (reading, text.FontSize * scale, text.Weight, text.Colour, text.GradientEndColour);
        if (text.Block.Outline is { } rim) label.Block.Outline = rim with { Width = rim.Width * scale };
        if (text.Block.Shadow is { } shadow) label.Block.Shadow = shadow with { Offset = shadow.Offset * scale };
        return label;
    }
}
