using System.Numerics;
using Rokkaku.Art;
using Rokkaku.Platform;
using Rokkaku.Platform.Text;
using Rokkaku.Platform.Ui;

namespace Rokkaku;

/// <summary>
/// The first picture in the window: a plain background. In a working copy a progress bar follows if anything has to be packed first or the start
/// takes long. No content can be loaded yet, so tools/Art draws the few pictures directly.
/// </summary>
internal sealed class StartupScreen : Component
{
    private const int Sharpness = 2;
    private const float WindmillDegreesPerSecond = 200;

    /// <summary>Seconds after which the progress bar appears even if nothing has been packed yet.</summary>
    private const float BarDelay = 1;

    private static readonly Vector2 BarSize = new(420, 26);

    private volatile float progress;
    private Image? bar;
    private Node? windmill;

    /// <summary>Whether the packing has reported any progress. It reports none if there is nothing to pack.</summary>
    public bool HasPackingStarted => progress > 0;

    /// <summary>Sets the progress, from 0 to 1. Can be called from any thread.</summary>
    public void SetProgress(float share) => progress = share;

    protected override void OnCreated()
    {
        Node.Add<CanvasScaler>().Expands = true;
        Node.Add<Canvas>();
        AddPart<Image>("Cloth", default, new Vector2(5000)).Tint = ParseColour("#54807F");
    }

    protected override void Update()
    {
        if (!HasPackingStarted && World.Time < BarDelay) return;
        (bar ??= AddProgressDisplay()).FillAmount = progress;
        windmill!.LocalAngles = new Vector3(0, 0, (float)(-WindmillDegreesPerSecond * World.Time % 360));
    }

    private Image AddProgressDisplay()
    {
        AddPart<StartupScreenCharacters>("Visitors", new Vector2(0, 240), new Vector2(500, 300));
        AddPart<Image>("Sheet", default, new Vector2(612, 302)).Sprite = CreateSprite("sheet_500x190");
        var turning = AddPart<Image>("Windmill", new Vector2(0, 150), new Vector2(120));
        (turning.Sprite, windmill) = (CreateSprite("windmill"), turning.Node);
        AddText("えほんを つくっています", 44, 34);
        AddText("はじめだけ 絵と 音を ここで つくります", -52, 20);
        AddPart<Image>("Well", new Vector2(0, -6), BarSize + new Vector2(16)).Sprite = CreateSprite($"well_{BarSize.X + 8}x{BarSize.Y + 8}");
        var filled = AddPart<Image>("Bar", new Vector2(0, -6), BarSize);
        (filled.Sprite, filled.FillDirection) = (CreateSprite($"bar_progress_{BarSize.X}x{BarSize.Y}"), ImageFillDirection.Right);
        return filled;
    }

    private void AddText(string text, float height, float size)
    {
        var label = AddPart<Label>("Text", new Vector2(0, height), new Vector2(480, 60));
        (label.Text, label.FontSize, label.Weight, label.Colour) = (text, size, 800, ParseColour("#4E342B"));
        (label.Align, label.VerticalAlign) = (TextAlign.Centre, TextVerticalAlign.Middle);
    }

    private T AddPart<T>(string name, Vector2 place, Vector2 size) where T : Component, new()
    {
        var node = new Node(name, Node);
        (node.GetOrAddRect().SizeDelta, node.Rect!.AnchoredPosition) = (size, place);
        return node.Add<T>();
    }

    private static Sprite CreateSprite(string name)
    {
        var drawing = Catalogue.Find(name)!;
        var size = new Vector2((float)drawing.Width, (float)drawing.Height) * Sharpness;
        return new Sprite(name, (int)size.X, (int)size.Y, () => Art.SvgRenderer.Bitmap(drawing.Svg, Sharpness), Sharpness);
    }

    private static Colour ParseColour(string colour) => Colour.TryParse(colour, out var parsed) ? parsed : Colour.White;
}
