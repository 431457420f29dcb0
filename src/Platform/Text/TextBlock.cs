namespace Rokkaku.Platform.Text;

/// <summary>
/// A text with its look and the place of each letter. The layout is made when it is needed, and only as far as something has changed.
/// Units are those of the node on which the text is drawn; y points up.
/// </summary>
public sealed partial class TextBlock
{
    private readonly FontBook fonts = FontBook.OfCurrentThread;
    private string text = "";
    private IReadOnlyList<TextRun> runs = [];
    private int weight = 700;
    private float fontSize = 24, minFontSize, lineSpacing = 1;
    private Rect area;
    private bool wraps = true;
    private TextAlign align;
    private TextVerticalAlign verticalAlign;
    private Colour colour = Colour.White;
    private Colour? gradientEndColour;
    private TextOutline? outline;
    private TextShadow? shadow;

    public string Text { get => text; set => SetAndInvalidate(ref text, value, Stage.Shape); }

    /// <summary>Parts of the text with a colour, size or weight of their own. Where they overlap, later ones win, but sizes multiply.</summary>
    public IReadOnlyList<TextRun> Runs { get => runs; set => SetAndInvalidate(ref runs, value, Stage.Shape); }

    /// <summary>The weight of the font: 700, 800 or 900.</summary>
    public int Weight { get => weight; set => SetAndInvalidate(ref weight, value, Stage.Shape); }

    /// <summary>The height of a Japanese letter.</summary>
    public float FontSize { get => fontSize; set => SetAndInvalidate(ref fontSize, value, Stage.Flow); }

    /// <summary>
    /// The size to which the letters may shrink, so that the text fits into the area or its words stay whole. With 0, they don't shrink.
    /// </summary>
    public float MinFontSize { get => minFontSize; set => SetAndInvalidate(ref minFontSize, value, Stage.Flow); }

    /// <summary>The factor for the distance between lines. With 1, three tenths of a letter are free between two lines.</summary>
    public float LineSpacing { get => lineSpacing; set => SetAndInvalidate(ref lineSpacing, value, Stage.Flow); }

    /// <summary>
    /// The area in which the text is aligned, and wrapped if Wraps is on and the width isn't 0. Text that doesn't fit extends beyond it.
    /// </summary>
    public Rect LayoutArea { get => area; set => SetAndInvalidate(ref area, value, Stage.Flow); }

    public bool Wraps { get => wraps; set => SetAndInvalidate(ref wraps, value, Stage.Flow); }

    public TextAlign Align { get => align; set => SetAndInvalidate(ref align, value, Stage.Flow); }

    public TextVerticalAlign VerticalAlign { get => verticalAlign; set => SetAndInvalidate(ref verticalAlign, value, Stage.Flow); }

    public Colour Colour { get => colour; set => SetAndInvalidate(ref colour, value, Stage.Paint); }

    /// <summary>If set, each letter without a colour of its own changes from Colour at its top to this one at its bottom.</summary>
    public Colour? GradientEndColour { get => gradientEndColour; set => SetAndInvalidate(ref gradientEndColour, value, Stage.Paint); }

    public TextOutline? Outline { get => outline; set => SetAndInvalidate(ref outline, value, Stage.Paint); }

    public TextShadow? Shadow { get => shadow; set => SetAndInvalidate(ref shadow, value, Stage.Paint); }

    private void SetAndInvalidate<T>(ref T field, T value, Stage from)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        if (from < nextStage) nextStage = from;
    }
}
