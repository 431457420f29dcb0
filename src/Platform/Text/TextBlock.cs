namespace Rokkaku.Platform.Text;

/// <summary>
/// A text with its look and the place of each letter. It is laid out when asked for, and only as far as something changed.
/// Units are those of the node that it is drawn on; y grows upwards.
/// </summary>
public sealed partial class TextBlock
{
    private readonly FontBook fonts = FontBook.Installed;
    private string text = "";
    private IReadOnlyList<TextRun> runs = [];
    private int weight = 700;
    private float size = 24, minSize, lineSpacing = 1;
    private Rect area;
    private bool wraps = true;
    private TextAlign align;
    private TextPlace place;
    private Colour colour = Colour.White;
    private Colour? lowerColour;
    private TextOutline? outline;
    private TextShadow? shadow;

    public string Text { get => text; set => Set(ref text, value, Stage.Shape); }

    /// <summary>Letters with a colour, size or weight of their own; later runs win.</summary>
    public IReadOnlyList<TextRun> Runs { get => runs; set => Set(ref runs, value, Stage.Shape); }

    /// <summary>700, 800 or 900.</summary>
    public int Weight { get => weight; set => Set(ref weight, value, Stage.Shape); }

    /// <summary>The height of a Japanese letter.</summary>
    public float Size { get => size; set => Set(ref size, value, Stage.Flow); }

    /// <summary>Above 0 the letters shrink, down to this size, until all fits into the area.</summary>
    public float MinSize { get => minSize; set => Set(ref minSize, value, Stage.Flow); }

    /// <summary>1 leaves three tenths of a letter between two lines.</summary>
    public float LineSpacing { get => lineSpacing; set => Set(ref lineSpacing, value, Stage.Flow); }

    /// <summary>Where the text is aligned, and broken into lines unless Wraps is off. What doesn't fit sticks out.</summary>
    public Rect Area { get => area; set => Set(ref area, value, Stage.Flow); }

    public bool Wraps { get => wraps; set => Set(ref wraps, value, Stage.Flow); }

    public TextAlign Align { get => align; set => Set(ref align, value, Stage.Flow); }

    public TextPlace Place { get => place; set => Set(ref place, value, Stage.Flow); }

    public Colour Colour { get => colour; set => Set(ref colour, value, Stage.Paint); }

    /// <summary>Makes the colour run from Colour at the top of each letter to this one.</summary>
    public Colour? LowerColour { get => lowerColour; set => Set(ref lowerColour, value, Stage.Paint); }

    public TextOutline? Outline { get => outline; set => Set(ref outline, value, Stage.Paint); }

    public TextShadow? Shadow { get => shadow; set => Set(ref shadow, value, Stage.Paint); }

    private void Set<T>(ref T field, T value, Stage from)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        if (from < stage) stage = from;
    }
}
