/*
 * Checks the small widgets of the game: ruby texts, captions, balloons, gauges, picture digits and
 * the sprite cache. Each test builds its nodes in the new world of the field; the caption and the
 * balloon come from the real templates and so need GameSetup and an asset source first. Most
 * results appear only after the world has been stepped. MakeFont has to run before MakeDigit,
 * which takes its first sprite from the shared font.
 */
using System.Numerics;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Framework.Ui.PictureDigits;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Templates;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Game.Tests.Framework;

public class WidgetTests
{
    private readonly World world = World.Current = new World(1) { Log = _ => { } };

    /// <summary>
    /// Start and end are places in the shown text without the brackets, and the end is included: bc
    /// in "abcd" is 1-2. An unclosed bracket stays as text, and a reading with nothing to stand
    /// over is dropped.
    /// </summary>
    [Theory]
    [InlineData("[漢字|かんじ]とは", "漢字とは", "0-1 かんじ")]
    [InlineData("[a|x][bc|y]d", "abcd", "0-0 x, 1-2 y")]
    [InlineData("[ab", "[ab", "")]
    [InlineData("[|x]a", "a", "")]
    public void ReadingsAreTakenOutOfTheText(string text, string shown, string readings)
    {
        var rubies = new List<RubyReading>();
        Assert.Equal(shown, RubyReading.SplitOffReadings(text, rubies));
        Assert.Equal(readings, string.Join(", ", rubies.Select(r => $"{r.start}-{r.end} {r.rubystr}")));
    }

    [Fact]
    public void ARichTextWaitsForItsFirstShowingAndKeepsTheLastOne()
    {
        var node = new Node("Text");
        // The node is switched off before the components are added, so both texts arrive before
        // its first showing. Only the second may appear.
        node.SetActive(false);
        node.Add<Label>();
        var ruby = node.Add<RubyRichText>();
        ruby.SetText("[a|b]");
        ruby.SetText("[漢字|かんじ]c");
        Assert.Equal("", node.Get<Label>()!.Text);
        node.SetActive(true);
        Assert.Equal("漢字c", node.Get<Label>()!.Text);
    }

    [Fact]
    public void ACaptionShownAgainForgetsThatItWasToGo()
    {
        GameSetup.SetupWorld(world);
        world.Assets.Log = _ => { };
        world.Assets.AddSource(AssetSource.FromFolder(Path.Combine(GameFiles.Content, "builtin", "widgets")));
        var caption = world.Assets.Load<Template>("Caption")!.Instantiate().Get<CutinText>()!;
        caption.Show("a", 0.3f);
        world.Step(2, 0.1f);
        // Only 0.2 of the 0.3 s have passed here, so the old time limit is still running. A time
        // of 0 means that the caption stays until Hide, even through the full second that follows.
        caption.Show("b", 0);
        world.Step(10, 0.1f);
        Assert.Equal(("b", true), (caption.Text!.Text, caption.Node.IsActiveSelf));
        caption.Hide();
        world.Step(1, 0.1f);
        // Hide takes a moment: the node is still active after 0.1 s and is off after 0.4 s.
        Assert.True(caption.Node.IsActiveSelf);
        world.Step(3, 0.1f);
        Assert.False(caption.Node.IsActiveSelf);
    }

    [Fact]
    public void ABalloonHasRoomForWhatIsSaidNext()
    {
        GameSetup.SetupWorld(world);
        world.Assets.AddSource(AssetSource.FromFolder(Path.Combine(GameFiles.Content, "builtin")));
        var balloon = world.Assets.Load<Template>("Balloon")!.Instantiate();
        balloon.Get<ResizeToLabel>()!.MaxSize = new Vector2(250, 190);
        balloon.FindDeep("Label")!.Get<Label>()!.Wraps = true;
        var fresh = Say("そなたの スープに わがはいの 指輪は なかったかな？");
        Say("やあ！");
        // The short text shrinks the balloon in between. If the long one were wrapped to that
        // small width, its size would differ from the first.
        Assert.Equal(fresh, Say("そなたの スープに わがはいの 指輪は なかったかな？"));
        // Guards against both sizes being equal but equally narrow; the long text has to use most
        // of the 250 allowed.
        Assert.True(fresh.X > 200);

        Vector2 Say(string words)
        {
            balloon.SetText("Label", words);
            world.Step(3, 0.1f);
            return balloon.GetOrAddRect().Size;
        }
    }

    [Fact]
    public void AGaugeKeepsToItsRangeAndItsStripKeepsItsEnds()
    {
        var slit = new Node("Slit");
        slit.GetOrAddRect().Size = new Vector2(300, 18);
        slit.Rect!.Pivot = new Vector2(0, 0.5f);
        var strip = new Node("Strip", slit);
        strip.GetOrAddRect();
        strip.Add<GaugeFillFitter>();
        var gauge = slit.Add<CommonGauge>();
        gauge.SetGaugeRate(0.5f);
        world.Step(0.1f);
        Assert.Equal(150, strip.Rect!.Size.X);
        // The strip carries the inverse of whatever scale the gauge gives the slit, so its ends
        // are not squeezed. The rate shows in its size instead: 300 * 0.5 = 150.
        Assert.Equal(1, strip.LocalScale.X * slit.LocalScale.X);
        gauge.SetGaugeRate(1.7f);
        Assert.Equal(1, gauge.CurrentRate);
    }

    /// <summary>
    /// One step of the world counts once, even if it lasts 0.1 s. 3000 / 30 gives 100, while 10 /
    /// 30 is less than one and is raised to 1.
    /// </summary>
    [Theory]
    [InlineData(3000, 100)]
    [InlineData(10, 1)]
    public void ANumberCountsInStepsOfAThirtiethOfItsTime(int value, int step)
    {
        MakeFont();
        var number = new Node("Number").Add<ImageFontValueRoot>();
        number.Node.SetActive(false);
        number.DigitList = [.. Enumerable.Range(0, 4).Select(_ => MakeDigit(number.Node))];
        var counted = NodeCloner.Clone(number.Node);
        counted.SetActive(true);
        world.Step(0.1f);
        counted.Get<ImageFontValueRoot>()!.SetValue(value, 1);
        world.Step(0.1f);
        // The list starts with the ones, so it is turned round to read as a number.
        var shown = string.Concat(counted.Get<ImageFontValueRoot>()!.DigitList.Where(d => d!.Node.IsActiveSelf).Reverse()
            .Select(d => d!.Get<Image>()!.Sprite!.Name));
        Assert.Equal(step.ToString(System.Globalization.CultureInfo.InvariantCulture), shown);
    }

    /// <summary>
    /// Shown and places are listed from the ones upwards, so "99-" is read as -99. A number too
    /// long for its places becomes all nines, and a sign takes one place of the three. With a space
    /// of 20, n digits start at (n - 1) * 10 on the right: 20 for three, 10 for two, 0 for one.
    /// </summary>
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
        // The number counts its digits when it is created, before this test can set them. So the test uses a copy.
        number.Node.SetActive(false);
        var made = NodeCloner.Clone(number.Node);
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
        // The sprite itself was null, so Find hands out an entry that holds it, and only a missing
        // id gives null.
        Assert.NotNull(cache.Find(2));
    }

    private static void MakeFont()
    {
        // The order matters: the digits stand at their own value, followed by plus at 10 and minus
        // at 11. Each sprite is named after its character, which lets the tests read a number back
        // from the pictures. The list belongs to a shared instance and is replaced on each call.
        var names = Enumerable.Range(0, 10).Select(i => i.ToString(System.Globalization.CultureInfo.InvariantCulture)).Append("+").Append("-");
        ImageFontValueTextures.Instance.SpriteLists = [new() { Sprites = [.. names.Select(n => new Platform.Drawing.Sprite(n, 1, 1, () => null!))] }];
    }

    private static ImageFontValueDigit MakeDigit(Node parent)
    {
        var node = new Node("Digit", parent);
        node.Add<Image>().Sprite = ImageFontValueTextures.Instance.SpriteLists[0].Sprites[0];
        return node.Add<ImageFontValueDigit>();
    }
}
