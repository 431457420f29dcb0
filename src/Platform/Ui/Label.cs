using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Text;

namespace Rokkaku.Platform.Ui;

/// <summary>A text in the rectangle of its node.</summary>
public class Label : Graphic
{
    private string text = "";
    private bool appliesMarkup = true;
    private Colour removedOutlineColour = Colour.Black;

    public Label() => IsTouchable = false;

    /// <summary>The text with its look. To find its letters' places, call <see cref="LayOut"/>, which first adapts it to the label's size.</summary>
    public TextBlock Block { get; } = new();

    public string Text
    {
        get => text;
        set
        {
            if (text == value) return;
            text = value ?? "";
            ApplyMarkup();
        }
    }

    /// <summary>Whether marks like &lt;color=#D2453E&gt; are applied. Switch it off for text that players have typed.</summary>
    public bool AppliesMarkup
    {
        get => appliesMarkup;
        set
        {
            appliesMarkup = value;
            ApplyMarkup();
        }
    }

    public IReadOnlyList<TextLink> Links { get; private set; } = [];

    public float FontSize { get => Block.FontSize; set => Block.FontSize = value; }

    public float MinFontSize { get => Block.MinFontSize; set => Block.MinFontSize = value; }

    public int Weight { get => Block.Weight; set => Block.Weight = value; }

    public float LineSpacing { get => Block.LineSpacing; set => Block.LineSpacing = value; }

    public bool Wraps { get => Block.Wraps; set => Block.Wraps = value; }

    public TextAlign Align { get => Block.Align; set => Block.Align = value; }

    public TextVerticalAlign VerticalAlign { get => Block.VerticalAlign; set => Block.VerticalAlign = value; }

    public Colour Colour { get => Block.Colour; set => Block.Colour = value; }

    public Colour? GradientEndColour { get => Block.GradientEndColour; set => Block.GradientEndColour = value; }

    public Colour OutlineColour
    {
        get => Block.Outline?.Colour ?? removedOutlineColour;
        set => Block.Outline = new TextOutline(value, OutlineWidth == 0 ? FontSize * 0.12f : OutlineWidth);
    }

    /// <summary>The width of the outline; 0 removes it. If it gets a width again, it has its old colour.</summary>
    public float OutlineWidth
    {
        get => Block.Outline?.Width ?? 0;
        set
        {
            removedOutlineColour = OutlineColour;
            Block.Outline = value > 0 ? new TextOutline(removedOutlineColour, value) : null;
        }
    }

    public Colour ShadowColour
    {
        get => Block.Shadow?.Colour ?? Colour.Black;
        set => Block.Shadow = new TextShadow(value, ShadowOffset == Vector2.Zero ? new Vector2(0, -2) : ShadowOffset);
    }

    public Vector2 ShadowOffset { get => Block.Shadow?.Offset ?? Vector2.Zero; set => Block.Shadow = new TextShadow(ShadowColour, value); }

    /// <summary>Returns the link at a pixel of the window, or null.</summary>
    public TextLink? FindLink(Vector2 screen)
    {
        if (Links.Count == 0 || GetInParents<Canvas>() is not { } canvas) return null;
        var local = Node.ToLocal(canvas.ScreenToWorld(screen));
        var letter = LayOut().FindLetter(new Vector2(local.X, local.Y));
        return letter < 0 ? null : Links.Where(l => letter >= l.Start && letter < l.End).Cast<TextLink?>().FirstOrDefault();
    }

    /// <summary>Returns the text, laid out for the label's present rectangle.</summary>
    public TextBlock LayOut()
    {
        Block.LayoutArea = Area;
        return Block;
    }

    protected internal override void Draw(DrawContext context)
    {
        var tint = context.ApplyAlpha(Tint);
        if (text.Length > 0 && tint.A > 0) context.TextPainter.Draw(LayOut(), Node.WorldMatrix, tint, Material);
    }

    private void ApplyMarkup()
    {
        if (!appliesMarkup || !text.Contains('<'))
        {
            (Block.Text, Block.Runs, Links) = (text, [], []);
            return;
        }
        var rich = RichText.Parse(text);
        (Block.Text, Block.Runs, Links) = (rich.PlainText, rich.Runs, rich.Links);
    }
}
