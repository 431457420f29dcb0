namespace Rokkaku.Platform.Text;

public sealed partial class TextBlock
{
    /// <summary>The fraction of a letter's height that lies below its baseline.</summary>
    internal const float DescentRatio = 0.12f;

    private const float LineHeightFactor = 1.3f;

    private readonly List<ShapedGlyph> glyphs = [];
    private readonly List<TextLine> lines = [];
    private float[] advances = [], letterScales = [];
    private Vector3[] letterCorners = [];
    private Stage nextStage = Stage.Shape;
    private Vector2 measuredSize;
    private float fittedFontSize;
    private int tornPhraseCount, tornWordCount;

    // The steps of the layout. The field nextStage is the first one that has to be done again.
    private enum Stage { Shape, Flow, Paint, Done }

    /// <summary>The width and height of the laid-out text.</summary>
    public Vector2 MeasuredSize => LazyLayout.measuredSize;

    /// <summary>The font size of the laid-out text. Smaller than <see cref="FontSize"/> if the letters had to shrink.</summary>
    public float FittedFontSize => LazyLayout.fittedFontSize;

    public IReadOnlyList<TextLine> Lines => LazyLayout.lines;

    /// <summary>
    /// The corners of the letters' boxes, six for each char of the text: upper left, upper right, lower right, lower right, lower left,
    /// upper left.
    /// </summary>
    public ReadOnlySpan<Vector3> LetterCorners => LazyLayout.letterCorners.AsSpan(0, text.Length * 6);

    /// <summary>The rectangle around all lines. Letters that are larger than the font size can extend beyond its top and bottom.</summary>
    public Rect TextBounds => Rect.Between(
        new Vector2(Lines.Min(static line => line.X), lines[^1].Baseline - DescentRatio * fittedFontSize),
        new Vector2(lines.Max(static line => line.X + line.Width), lines[0].Baseline + (1 - DescentRatio) * fittedFontSize));

    internal IReadOnlyList<ShapedGlyph> Glyphs => glyphs;

    private TextBlock LazyLayout
    {
        get
        {
            if (nextStage < Stage.Paint) LayOut();
            return this;
        }
    }

    /// <summary>Returns the corners of the letters' boxes. If the caller moves them, the letters follow until the text is laid out again.</summary>
    public Span<Vector3> GetMovableCorners()
    {
        LayOut();
        nextStage = Stage.Paint;
        return letterCorners.AsSpan(0, text.Length * 6);
    }

    /// <summary>Returns the box of a letter. The index after the last letter gives the place of a caret at the end of the text.</summary>
    public Rect GetLetterBox(int letter)
    {
        var all = LetterCorners;
        if (letter < text.Length) return Rect.Between(ToVector2(all[letter * 6 + 4]), ToVector2(all[letter * 6 + 1]));
        var line = lines[^1];
        // Takes the right edge of the last letter, even if that is a space: the width of the line leaves out spaces at its end.
        var x = line.End > line.Start ? all[^5].X : line.X;
        return new Rect(x, line.Baseline - DescentRatio * fittedFontSize, 0, fittedFontSize);
    }

    /// <summary>Returns the index of the letter at a point, or -1.</summary>
    public int FindLetter(Vector2 point)
    {
        for (var i = 0; i < text.Length; i++)
        {
            if (GetLetterBox(i).Contains(point)) return i;
        }
        return -1;
    }

    private static Vector2 ToVector2(Vector3 point) => new(point.X, point.Y);

    private void LayOut()
    {
        if (nextStage == Stage.Shape) Shape();
        if (nextStage <= Stage.Flow) Flow();
        if (nextStage < Stage.Paint) nextStage = Stage.Paint;
    }

    private void Shape()
    {
        glyphs.Clear();
        if (advances.Length < text.Length)
        {
            advances = new float[text.Length];
            letterScales = new float[text.Length];
            letterCorners = new Vector3[text.Length * 6];
        }
        Array.Clear(advances);
        letterScales.AsSpan().Fill(1);
        foreach (var run in runs)
        {
            for (var i = run.Start; i < Math.Min(run.End, text.Length); i++) letterScales[i] *= run.Scale;
        }
        for (var start = 0; start < text.Length;) start = ShapeFontRun(start);
        foreach (var glyph in glyphs) advances[glyph.Letter] += glyph.Advance * letterScales[glyph.Letter];
    }

    // Neighbouring letters of one font are shaped together, so that the font can adjust the spacing between them.
    private int ShapeFontRun(int start)
    {
        if (text[start] is '\n' or '\r') return start + 1;
        var face = FindFace(start);
        var end = start + 1;
        while (end < text.Length && text[end] is not ('\n' or '\r') && (char.IsLowSurrogate(text[end]) || FindFace(end) == face)) end++;
        face.ShapeText(text, start, end - start, glyphs);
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
        return fonts.FindFace(own, isPair ? char.ConvertToUtf32(text[index], text[index + 1]) : text[index]);
    }

    private bool Fits => measuredSize.X <= area.Width + 0.01f && measuredSize.Y <= area.Height + 0.01f;

    private void Flow()
    {
        fittedFontSize = fontSize;
        while (!TryBreakToFit() && fittedFontSize > minFontSize) fittedFontSize = Math.Max(fittedFontSize - 1, minFontSize);
        if (minFontSize > 0 && tornWordCount > 0) ShrinkToKeepWords();
        PlaceLines();
    }

    private bool TryBreakToFit()
    {
        BreakLines(LineBreakRules.MinFillAtPause);
        return minFontSize == 0 || Fits || TryFullerLines();
    }

    private void ShrinkToKeepWords()
    {
        var (usual, least) = (fittedFontSize, Math.Max(fittedFontSize * LineBreakRules.MinScaleForWholeWords, minFontSize));
        while (tornWordCount > 0 && fittedFontSize > least)
        {
            fittedFontSize = Math.Max(fittedFontSize - 1, least);
            TryBreakToFit();
        }
        if (tornWordCount == 0) return;
        fittedFontSize = usual;
        TryBreakToFit();
    }

    // Breaks the text into lines that are usually fuller, so that it may fit without smaller letters. Returns whether it fits.
    private bool TryFullerLines()
    {
        if (wraps) BreakLines(LineBreakRules.MinFillAtWordStart);
        return Fits;
    }

    // Breaks the text into lines in the usual way, then tries breaks after sentences. Keeps these if they tear fewer phrases and the text fits, or if
    // they tear equally many phrases and need no more lines.
    private void BreakLines(float filled)
    {
        BreakLines(filled, false);
        var (usual, torn) = (lines.Count, tornPhraseCount);
        if (usual == 1) return;
        BreakLines(LineBreakRules.MinFillAtSentenceEnd, true);
        if (!IsBetter()) BreakLines(filled, true);
        if (!IsBetter()) BreakLines(filled, false);

        bool IsBetter() => tornPhraseCount < torn ? Fits : tornPhraseCount == torn && lines.Count <= usual;
    }

    private void BreakLines(float filled, bool bySentence)
    {
        lines.Clear();
        (tornPhraseCount, tornWordCount) = (0, 0);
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
                if (width > limit * LineBreakRules.MinFillAtWordStart && LineBreakRules.BeginsWord(text, i)) fair = i;
                if (width > limit * filled && LineBreakRules.IsPause(text, i - 1)) better = i;
                if (bySentence && width > limit * LineBreakRules.MinFillAtSentenceEnd && LineBreakRules.IsAfterSentence(text, i)) best = i;
            }
            width += advances[i] * fittedFontSize;
            if (width <= limit || i == start || text[i] == ' ') continue;
            var end = best > start ? best : better > start ? better : fair > start ? fair : good > start ? good : i;
            EndLine(start, end);
            if (Math.Max(best, better) <= start) tornPhraseCount++;
            if (LineBreakRules.SplitsWord(text, end)) tornWordCount++;
            (start, good, fair, better, best, width, i) = (end, 0, 0, 0, 0, 0, end - 1);
        }
        EndLine(start, text.Length);
        measuredSize = new Vector2(0, fittedFontSize * (1 + (lines.Count - 1) * LineHeightFactor * lineSpacing));
        foreach (var line in lines) measuredSize = new Vector2(Math.Max(measuredSize.X, line.Width), measuredSize.Y + GetExtraLineHeight(line));
    }

    private void EndLine(int start, int end)
    {
        var seen = end;
        while (seen > start && text[seen - 1] == ' ') seen--;
        float width = 0;
        for (var i = start; i < seen; i++) width += advances[i];
        lines.Add(new TextLine(start, end, width * fittedFontSize, 0, 0));
    }

    private void PlaceLines()
    {
        var top = verticalAlign switch
        {
            TextVerticalAlign.Top => area.Top,
            TextVerticalAlign.Middle => area.Centre.Y + measuredSize.Y / 2,
            _ => area.Y + measuredSize.Y,
        };
        for (var i = 0; i < lines.Count; i++)
        {
            var excess = GetExtraLineHeight(lines[i]);
            top -= excess * (1 - DescentRatio);
            var x = align switch
            {
                TextAlign.Left => area.X,
                TextAlign.Centre => area.Centre.X - lines[i].Width / 2,
                _ => area.Right - lines[i].Width,
            };
            lines[i] = lines[i] with { X = x, Baseline = top - fittedFontSize * (1 - DescentRatio + i * LineHeightFactor * lineSpacing) };
            PlaceLetters(lines[i]);
            top -= excess * DescentRatio;
        }
    }

    /// <summary>Returns the additional height that a line needs for letters larger than the font size.</summary>
    private float GetExtraLineHeight(TextLine line)
    {
        var largest = 1f;
        for (var i = line.Start; i < line.End; i++) largest = Math.Max(largest, letterScales[i]);
        return (largest - 1) * fittedFontSize;
    }

    private void PlaceLetters(TextLine line)
    {
        var x = line.X;
        // The line break itself has a box, too, so that every char has its corners.
        for (var i = line.Start; i < Math.Min(line.End + 1, text.Length); i++)
        {
            if (i == line.End && text[i] != '\n') break;
            var height = letterScales[i] * fittedFontSize;
            float right = x + advances[i] * fittedFontSize, bottom = line.Baseline - DescentRatio * height, top = bottom + height;
            var box = letterCorners.AsSpan(i * 6, 6);
            box[0] = box[5] = new Vector3(x, top, 0);
            box[1] = new Vector3(right, top, 0);
            box[2] = box[3] = new Vector3(right, bottom, 0);
            box[4] = new Vector3(x, bottom, 0);
            x = right;
        }
    }
}
