using Rokkaku.Game.Framework.Ui;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Ui;
using Xunit;

namespace Rokkaku.Game.Tests.Framework;

public class WidgetTests
{
    private readonly World world = World.Current = new World(1) { Log = _ => { } };

    [Theory]
    [InlineData("[漢字|かんじ]とは", "漢字とは", "0-1 かんじ")]
    [InlineData("[a|x][bc|y]d", "abcd", "0-0 x, 1-2 y")]
    [InlineData("[ab", "[ab", "")]
    public void ReadingsAreTakenOutOfTheText(string text, string shown, string readings)
    {
        var rubies = new List<Ruby>();
        Assert.Equal(shown, Ruby.Parse(text, rubies));
        Assert.Equal(readings, string.Join(", ", rubies.Select(r => $"{r.start}-{r.end} {r.rubystr}")));
    }

    [Theory]
    [InlineData(1234, false, "999", "20 0 -20")]
    [InlineData(-1234, false, "99-", "20 0 -20")]
    [InlineData(5, true, "5+", "10 -10")]
    [InlineData(0, false, "0", "0")]
    public void ANumberFitsItsPlacesAndStandsInTheMiddle(int value, bool plus, string shown, string places)
    {
        var number = new Node("Number").Add<ImageFontValueRoot>();
        MakeFont();
        number.DigitList = [.. Enumerable.Range(0, 3).Select(_ => MakeDigit(number.Node))];
        (number.CenterAlignment, number.DigitSpace, number.ShowsPlusSign) = (true, 20, plus);
        // The places count when the number is made, as they do on a template.
        number.Node.SetActive(false);
        var made = Rokkaku.Platform.Templates.NodeCloner.Clone(number.Node);
        made.SetActive(true);
        var clone = made.Get<ImageFontValueRoot>()!;
        world.Step(0.1f);
        clone.SetValue(value, 0);
        var visible = clone.DigitList.Where(d => d!.Node.IsActiveSelf).ToArray();
        Assert.Equal(shown, string.Concat(visible.Select(d => d!.Get<Image>()!.Sprite!.Name)));
        Assert.Equal(places, string.Join(' ', visible.Select(d => d!.Node.LocalPosition.X)));
    }

    [Fact]
    public void TheOldestPictureMakesRoom()
    {
        var cache = new SpriteCache(2);
        foreach (var id in (ulong[])[1, 2, 3]) cache.Add(id, null);
        Assert.Null(cache.Find(1));
        Assert.NotNull(cache.Find(2));
    }

    [Fact]
    public void TheFirstPressOfADialogDecides()
    {
        var dialog = MakeDialog(out var buttons);
        var info = new DialogInfo("?", "text", 2);
        info.SetButtonText(1, "yes", true);
        dialog.SetActive(true);
        dialog.StartRoutine(dialog.SetInfo(info));
        Assert.Equal((true, false), (buttons[0].Node.IsActiveSelf, buttons[1].Node.IsActiveSelf));
        Assert.Equal("orange", info.GetButtonAnim(1));
        Assert.Equal(-1, dialog.result);
        dialog.Close(1);
        dialog.Close(0);
        Assert.False(dialog.IsActive);
        dialog.SetActive(true);
        dialog.StartRoutine(dialog.SetInfo(new DialogInfo("again", 3)));
        Assert.False(dialog.buttonRoot[0].IsActiveSelf);
        Assert.True(buttons[2].Node.IsActiveSelf);
    }

    private static void MakeFont()
    {
        var names = Enumerable.Range(0, 10).Select(i => i.ToString(System.Globalization.CultureInfo.InvariantCulture)).Append("+").Append("-");
        ImageFontValueTextures.Instance.SpriteLists = [new() { Sprites = [.. names.Select(n => new Platform.Drawing.Sprite(n, 1, 1, () => null!))] }];
    }

    private static ImageFontValueDigit MakeDigit(Node parent)
    {
        var node = new Node("Digit", parent);
        node.Add<Image>().Sprite = ImageFontValueTextures.Instance.SpriteLists[0].Sprites[0];
        return node.Add<ImageFontValueDigit>();
    }

    private static CommonDialog MakeDialog(out Button[] buttons)
    {
        var root = new Node("Dialog");
        var dialog = root.Add<CommonDialog>();
        dialog.buttonRoot = [new Node("Two", root), new Node("One", root)];
        dialog.button = buttons = [.. Enumerable.Range(0, 6).Select(i => new Node("Button", new Node("Frame", root)).Add<Button>())];
        dialog.buttonText = [.. Enumerable.Range(0, 3).Select(_ => new Node("Label", root).Add<Label>())];
        dialog.buttonAnim = [.. Enumerable.Range(0, 3).Select(_ => new Node("Colour", root).Add<Platform.Animation.Animator>())];
        return dialog;
    }
}
