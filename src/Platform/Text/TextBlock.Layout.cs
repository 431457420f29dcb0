namespace Rokkaku.Platform.Text;

public sealed partial class TextBlock
{
    /// <summary>The fraction of a letter's height that lies below its baseline.</summary>
    internal const float Descent = 0.12f;

    private const float LinePitch = 1.3f;

    private readonly List<GlyphPlace> glyphs = [];
    private readonly List<TextLine> lines = [];
    private float[] advances = [], scales = [];
    private Vector3[] corners = [];
    private Stage stage = Stage.Shape;
    private Vector2 measured;
    private float fittedSize;
    private int tornPhrases, tornWords;

    // The steps of the layout. The current stage is the first step that has to be done again.
    private enum Stage { Shape, Flow, Paint, Done }

    /// <summary>The width and height of the laid-out text.</summary>
    public Vector2 MeasuredSize => LaidOut.measured;

    /// <summary>The size of the letters after they were shrunk to fit.</summary>
    public float FittedSize => LaidOut.fittedSize;

    public IReadOnlyList<TextLine> Lines => LaidOut.lines;

    /// <summary>
    /// The corners of the letters' boxes, six for each char of the text: upper left, upper right, lower right, lower right, lower left,
    /// upper left.
    /// </summary>
    public ReadOnlySpan<Vector3> Corners => LaidOut.corners.AsSpan(0, text.Length * 6);

    /// <summary>The rectangle around the letters of all lines.</summary>
    public Rect LetterBounds => Rect.Between(
        new Vector2(Lines.Min(static line => line.X), lines[^1].Baseline - Descent * fittedSize),
        new Vector2(lines.Max(static line => line.X + line.Width), lines[0].Baseline + (1 - Descent) * fittedSize));

    internal IReadOnlyList<GlyphPlace> Glyphs => glyphs;

    private TextBlock LaidOut
    {
        get
        {
            if (stage < Stage.Paint) LayOut();
            return this;
        }
    }

    /// <summary>Returns the corners so that they can be moved. The letters follow them until the text is laid out again.</summary>
    public Span<Vector3> MoveCorners()
    {
        LayOut();
        stage = Stage.Paint;
        return corners.AsSpan(0, text.Length * 6);
    }

    /// <summary>Returns the box of a letter. The index after the last letter gives the place where the next one would stand.</summary>
    public Rect GetBox(int letter)
    {
        var all = Corners;
        if (letter < text.Length) return Rect.Between(ToVector2(all[letter * 6 + 4]), ToVector2(all[letter * 6 + 1]));
        var line = lines[^1];
        return new Rect(line.X + line.Width, line.Baseline - Descent * fittedSize, 0, fittedSize);
    }

    /// <summary>Returns the index of the letter at a point, or -1.</summary>
    public int FindLetter(Vector2 point)
    {
        for (var i = 0; i < text.Length; i++)
        {
            if (GetBox(i).Contains(point)) return i;
        }
        return -1;
    }

    private static Vector2 ToVector2(Vector3 point) => new(point.X, point.Y);

    private void LayOut()
    {
        if (stage == Stage.Shape) Shape();
        if (stage <= Stage.Flow) Flow();
        if (stage < Stage.Paint) stage = Stage.Paint;
    }

    private void Shape()
    {
        glyphs.Clear();
        if (advances.Length < text.Length)
        {
            advances = new float[text.Length];
            scales = new float[text.Length];
            corners = new Vector3[text.Length * 6];
        }
        Array.Clear(advances);
        scales.AsSpan().Fill(1);
        foreach (var run in runs)
        {
            for (var i = run.Start; i < Math.Min(run.End, text.Length); i++) scales[i] *= run.Scale;
        }
        for (var start = 0; start < text.Length;) start = ShapeStretch(start);
        foreach (var glyph in glyphs) advances[glyph.Letter] += glyph.Advance * scales[glyph.Letter];
    }

    // Neighbouring letters of one font are shaped together, so that the font can adjust the spacing between them.
    private int ShapeStretch(int start)
    {
        if (text[start] is '\n' or '\r') return start + 1;
        var face = FindFace(start);
        var end = start + 1;
        while (end < text.Length && text[end] is not ('\n' or '\r') && (char.IsLowSurrogate(text[end]) || FindFace(end) == face)) end++;
        face.AddGlyphs(text, start, end - start, glyphs);
        return end;
    }

    private FontFace FindFace(int index)
    {
        var own = weight;
        for (var i = 0; i < runs.Count; i++)
        {
            if (runs[i].Weight > 0 && index >= runs[i].Start && index < runs[i].End) own = runs[i].Weight;
        }
        var isPair = char.IsHighSurrogate(text[index]) && index + 1 < text.Length && char.IsLowSurrogate(text[index + 1]);
        return fonts.Find(own, isPair ? char.ConvertToUtf32(text[index], text[index + 1]) : text[index]);
    }

    private bool Fits => measured.X <= area.Width + 0.01f && measured.Y <= area.Height + 0.01f;

    private void Flow()
    {
        fittedSize = size;
        while (!BreakToFit() && fittedSize > minSize) fittedSize = Math.Max(fittedSize - 1, minSize);
        if (minSize > 0 && tornWords > 0) KeepWords();
        PlaceLines();
    }

    private bool BreakToFit()
    {
        BreakLines(LineBreakRules.MinFillAtPause);
        return minSize == 0 || Fits || FitsFuller();
    }

    private void KeepWords()
    {
        var (usual, least) = (fittedSize, Math.Max(fittedSize * LineBreakRules.MinScaleForWholeWords, minSize));
        while (tornWords > 0 && fittedSize > least)
        {
            fittedSize = Math.Max(fittedSize - 1, least);
            BreakToFit();
        }
        if (tornWords == 0) return;
        fittedSize = usual;
        BreakToFit();
    }

    // Before the letters shrink, lines are filled more: ending a line at a pause isn't worth smaller letters.
    private bool FitsFuller()
    {
        if (wraps) BreakLines(LineBreakRules.MinFillBeforeShrinking);
        return Fits;
    }

    // A line preferably ends with its sentence, or early at a pause, if that adds no line. A line is only added to keep a phrase whole.
    private void BreakLines(float filled)
    {
        BreakLines(filled, false);
        var (usual, torn) = (lines.Count, tornPhrases);
        if (usual == 1) return;
        BreakLines(LineBreakRules.MinFillAtSentenceEnd, true);
        if (!IsBetter()) BreakLines(filled, true);
        if (!IsBetter()) BreakLines(filled, false);

        bool IsBetter() => tornPhrases < torn ? Fits : tornPhrases == torn && lines.Count <= usual;
    }

    private void BreakLines(float filled, bool bySentence)
    {
        lines.Clear();
        (tornPhrases, tornWords) = (0, 0);
        var limit = wraps && area.Width > 0 ? area.Width + 0.01f : float.PositiveInfinity;
        int start = 0, good = 0, fair = 0, better = 0, best = 0;
        float width = 0;
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] == '\n')
            {
                EndLine(start, i);
                (start, good, fair, better, best, width) = (i + 1, 0, 0, 0, 0, 0);
                continue;
            }
            if (i > start && LineBreakRules.CanStart(text, i))
            {
                good = i;
                if (width > limit * LineBreakRules.MinFillBeforeShrinking && LineBreakRules.BeginsWord(text, i)) fair = i;
                if (width > limit * filled && LineBreakRules.IsPause(text, i - 1)) better = i;
                if (bySentence && width > limit * LineBreakRules.MinFillAtSentenceEnd && LineBreakRules.EndsSentence(text, i)) best = i;
            }
            width += advances[i] * fittedSize;
            if (width <= limit || i == start || text[i] == ' ') continue;
            var end = best > start ? best : better > start ? better : fair > start ? fair : good > start ? good : i;
            EndLine(start, end);
            if (Math.Max(best, better) <= start) tornPhrases++;
            if (LineBreakRules.SplitsWord(text, end)) tornWords++;
            (start, good, fair, better, best, width, i) = (end, 0, 0, 0, 0, 0, end - 1);
        }
        EndLine(start, text.Length);
        measured = new Vector2(0, fittedSize * (1 + (lines.Count - 1) * LinePitch * lineSpacing));
        foreach (var line in lines) measured = new Vector2(Math.Max(measured.X, line.Width), measured.Y + GetExcess(line));
    }

    private void EndLine(int start, int end)
    {
        var seen = end;
        while (seen > start && text[seen - 1] == ' ') seen--;
        float width = 0;
        for (var i = start; i < seen; i++) width += advances[i];
        lines.Add(new TextLine(start, end, width * fittedSize, 0, 0));
    }

    private void PlaceLines()
    {
        var top = place switch
        {
            TextVerticalAlign.Top => area.Top,
            TextVerticalAlign.Middle => area.Centre.Y + measured.Y / 2,
            _ => area.Y + measured.Y,
        };
        for (var i = 0; i < lines.Count; i++)
        {
            var excess = GetExcess(lines[i]);
            top -= excess * (1 - Descent);
            var x = align switch
            {
                TextAlign.Left => area.X,
                TextAlign.Centre => area.Centre.X - lines[i].Width / 2,
                _ => area.Right - lines[i].Width,
            };
            lines[i] = lines[i] with { X = x, Baseline = top - fittedSize * (1 - Descent + i * LinePitch * lineSpacing) };
            PlaceLetters(lines[i]);
            top -= excess * Descent;
        }
    }

    /// <summary>Returns the additional height that a line needs for letters larger than the rest of the text.</summary>
    private float GetExcess(TextLine line)
    {
        var largest = 1f;
        for (var i = line.Start; i < line.End; i++) largest = Math.Max(largest, scales[i]);
        return (largest - 1) * fittedSize;
    }

    private void PlaceLetters(TextLine line)
    {
        var x = line.X;
        // The line break itself has a box, too, so that every char has its corners.
        for (var i = line.Start; i < Math.Min(line.End + 1, text.Length); i++)
        {
            if (i == line.End && text[i] != '\n') break;
            var height = scales[i] * fittedSize;
            float right = x + advances[i] * fittedSize, bottom = line.Baseline - Descent * height, top = bottom + height;
            var box = corners.AsSpan(i * 6, 6);
            box[0] = box[5] = new Vector3(x, top, 0);
            box[1] = new Vector3(right, top, 0);
            box[2] = box[3] = new Vector3(right, bottom, 0);
            box[4] = new Vector3(x, bottom, 0);
            x = right;
        }
    }
}
