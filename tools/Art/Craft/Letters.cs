namespace Rokkaku.Art.Craft;

/// <summary>Draws numbers and titles cut from paper.</summary>
public static class Letters
{
    private static readonly Shadow WordShadow = (2.4, 1.8, .4);

    /// <summary>Returns the outline of a letter, its left end at 0 and its foot at y = 0, and the distance to the next letter.</summary>
    public static (Outline? Shape, double Width) Glyph(char letter, double size)
    {
        var (shape, width) = Glyphs.Of(letter switch { '-' => '−', 'x' => '×', _ => letter });
        return (shape?.Resize(size), width * size);
    }

    /// <summary>
    /// Draws a letter or a word as one piece of paper. `outline` is the colour of a larger paper below it. Without `shadow` it casts none.
    /// </summary>
    public static string Cut(Outline shape, string colour, double edge = 2, string? outline = null, double outlineWidth = 0, double crayon = .3,
        double lineWidth = 1, Shadow? shadow = null, double lit = .35, double dim = .1)
    {
        string picture = shadow is { } s ? Light.DropShadow(shape, s.Down, s.Blur, s.Opacity, edge + outlineWidth) : "";
        if (edge != 0) picture += Paper.Bordered(shape, Edge, 2 * (edge + outlineWidth));
        if (outline != null) picture += Paper.Bordered(shape, outline, 2 * outlineWidth);
        picture += Paper.Cut(shape, colour, 0, Paper.NoLine, crayon: crayon, lit: lit, dim: dim);
        return lineWidth == 0 ? picture : picture + Lines(shape, PencilOf(colour), lineWidth);
    }

    /// <summary>Draws a number or a word in cut letters, which stands on y = 0 with its middle at x = 0.</summary>
    public static string Word(string word, double size, string colour, double track = 0, double edge = 2,
        string? outline = null, double outlineWidth = 0, double crayon = .3, double lineWidth = 1, bool shadow = true, double lit = .35, double dim = .1)
    {
        var shapes = new List<Outline>();
        double x = 0;
        foreach (char letter in word)
        {
            var (shape, width) = Glyph(letter, size);
            if (shape != null) shapes.Add(shape.Move(x, 0));
            x += width + track;
        }
        if (shapes.Count == 0) return "";
        var whole = shapes[0].With(shapes.Skip(1)).Move((track - x) / 2, 0);
        return Cut(whole, colour, edge, outline, outlineWidth, crayon, lineWidth, shadow ? WordShadow : null, lit, dim);
    }

    /// <summary>Draws pencil lines inside every stroke of a letter. Around a hole in the letter that means outside of the hole.</summary>
    private static string Lines(Outline shape, string colour, double width)
    {
        double turning = Math.Sign(shape.Area());
        return Each(shape.All, o => Pencil.Inside(o, colour, width, (width + .3) * (Math.Sign(o.Area()) == turning ? 1 : -1), .6, 3));
    }
}
