/*
 * Packs a small content folder and checks what the game can load from the result, what is made
 * again after a change, and how mistakes in lists are told. The constructor writes the content,
 * Run packs it and counts the progress reports in steps, and the tests compare that count after
 * changing, deleting or damaging files. Since content and cache stay in the same temporary folder,
 * several runs within a test build on each other. Adding a file to the constructor changes the
 * expected counts.
 */
using System.IO.Compression;
using Rokkaku.Pack;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Tools.Tests.Pack;

public sealed class PackerTests : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory();
    /// <summary>
    /// The number of progress reports in the latest run only, because Run sets it back to 0.
    /// </summary>
    private int steps;

    public PackerTests()
    {
        Write("figures/recipes.json", "{}");
        Write("figures/poses.json", "{}");
        Write("settings/ciphers.json", "{}");
        Write("sound/cues.json", "{}");
        Write("pages/pictures.json", """{ "dots": "page_dot" }""");
        Write("builtin/texts/Words.json", """{ "a": "b" }""");
        // The second name stands for four pictures, such as big_rank_1, and the number in its
        // drawing follows the number in the name. The third makes one picture for each row of
        // m_gift, with Id 3 written as 03.
        Write("builtin/pictures.json",
            """{ "dots": { "draw": "page_dot", "scale": 3, "border": [1, 2, 3, 4], "pivot": [0.5, 0] }, "{big,small}_rank_{1-2}": "rank_{1-2}", "gift_{m_gift.Id:00}": "{Draw}" }""");
        // Gift 4 names no drawing. That is not a mistake, or the tests that expect a single
        // mistake would find two.
        Write("master/m_gift.json", """[{ "Id": 3, "Draw": "page_dot" }, { "Id": 4 }]""");
        Write("master/m_chara.json", """[{ "CharaId": 3001, "File": "hinoko" }]""");
        // A unit's id is that of its character with four more digits. Unit 30010002 of hinoko
        // therefore fills {unit} with hinoko_0002.
        Write("master/m_unit.json", """[{ "UnitId": 30010001 }, { "UnitId": 30010002 }]""");
        Write("bundles/pages/{unit}_root.xml", """<Object><Object name="{who} {unitId}" /></Object>""");
        Write("bundles/pages/figures.json", """["hinoko_totem"]""");
        Write("bundles/pages/Square.svg",
            """<svg xmlns="http://www.w3.org/2000/svg" width="40" height="30"><path d="M0 0H40V30H0Z" fill="#F00" opacity=".5"/></svg>""");
    }

    public void Dispose() => folder.Delete(true);

    [Fact]
    public void TheGameFindsEverythingThatTheListsName()
    {
        // A message from the store fails the test, so problems that loading would only log are
        // noticed too.
        var assets = new AssetStore { Log = message => Assert.Fail(message) };
        AssetReaderRegistration.RegisterAll(assets, new ComponentTypes());
        foreach (var archive in Run().Archives) assets.AddSource(AssetSource.FromArchive(archive));

        var dots = assets.Load<Sprite>("dots")!;
        Assert.Equal((new(30, 30), new(1, 2, 3, 4), new(0.5f, 0)), (dots.SizeInUnits, dots.Border, dots.Pivot));
        Assert.All((string[])["big_rank_1", "big_rank_2", "small_rank_1", "small_rank_2", "gift_03"],
            name => Assert.NotNull(assets.Load<Sprite>(name)));
        var square = assets.Load<Sprite>("Square")!;
        Assert.Equal(new(40, 30), square.SizeInUnits);
        using var pixels = square.ReadPixels()!;
        // Column 60 lies within a picture 40 units wide, so it has more pixels than units. Half
        // opacity gives an alpha near 127, and red stays near 255 because the colour isn't
        // multiplied by the alpha.
        var colour = pixels.GetPixel(60, 40);
        Assert.True(colour is { Alpha: > 124 and < 132, Red: > 245, Green: < 10, Blue: < 10 }, $"{colour}");
        Assert.Equal("hinoko 30010002", assets.Load<Template>("hinoko_0002_root")!.Instantiate().Children[0].Name);
        Assert.NotEmpty(assets.Load<FigureAsset>("hinoko_totem_figure")!.Description.Parts);
        Assert.Equal("""{ "a": "b" }""", assets.Load<TextAsset>("Words")!.Text);
    }

    [Fact]
    public void PagesGetPlainPictures()
    {
        using var pictures = ZipFile.OpenRead(Run().PagePictures);
        using var picture = pictures.GetEntry("dots.png")!.Open();
        // These four bytes begin each PNG file.
        Assert.Equal([0x89, (byte)'P', (byte)'N', (byte)'G'], new BinaryReader(picture).ReadBytes(4));
    }

    [Fact]
    public void OnlyWhatHasChangedIsMadeAgain()
    {
        var packed = Run();
        // The first run makes everything: 7 steps for the title and 4 for the background, as the
        // test of the title shows.
        Assert.Equal(11, steps);
        Run();
        Assert.Equal(0, steps);
        var cast = File.ReadAllBytes(packed.Bundles.Single());

        Write("builtin/texts/Words.json", "{}");
        Write("bundles/pages/Note.txt", "new");
        Run();
        // One changed text and one new note make two steps; all else comes from the cache.
        Assert.Equal(2, steps);
        File.Delete(Path.Combine(folder.FullName, "content/bundles/pages/Note.txt"));
        Run();
        // Without the note, the bundle is put together from parts that are already made. It must
        // again equal the first one byte for byte, so packing may not depend on time or order.
        Assert.Equal(0, steps);
        Assert.Equal(cast, File.ReadAllBytes(packed.Bundles.Single()));

        byte[] damaged = [.. cast];
        // One flipped bit is enough for the bundle to be recognised as damaged. Its 4 steps are
        // then done again, and the title's 7 are not.
        damaged[100] ^= 1;
        File.WriteAllBytes(packed.Bundles.Single(), damaged);
        Run();
        Assert.Equal(4, steps);
        Assert.Equal(cast, File.ReadAllBytes(packed.Bundles.Single()));

        Directory.Delete(Path.Combine(folder.FullName, "content/bundles/pages"), true);
        Assert.Empty(Run().Bundles);
    }

    [Fact]
    public void TheTitleDoesNotWaitForTheBundles()
    {
        var packed = Run(PackStep.Title);
        Assert.Equal((7, true, true), (steps, File.Exists(packed.BuiltIn), File.Exists(packed.PagePictures)));
        // The bundles are left to the background step. Once that has run, even a run for the title
        // alone returns the finished bundle.
        Assert.Empty(packed.Bundles);
        Run(PackStep.Background);
        Assert.Equal(4, steps);
        Run(PackStep.Title);
        Assert.Single(packed.Bundles);
    }

    [Fact]
    public void AnInterruptedPackLosesOneArchiveAtMost()
    {
        // The tenth report throws after the 7 steps of the title are done. If nothing had been
        // kept, the next run would need all 11.
        Assert.ThrowsAny<Exception>(() => Run(stopAt: 10));
        Run();
        Assert.InRange(steps, 0, 7);
    }

    [Fact]
    public void ADamagedListIsMadeAnew()
    {
        var packed = Run();
        var list = Path.Combine(packed.Folder, "builtin.list");
        // Repeating the last line makes the list invalid. The run after that does some work again,
        // and the next one shows that the list has been repaired.
        File.AppendAllLines(list, [File.ReadLines(list).Last()]);
        Run();
        Assert.NotEqual(0, steps);
        Run();
        Assert.Equal(0, steps);
    }

    /// <summary>
    /// The cases cover unknown drawings, fields and files, wrong syntax, names that occur twice,
    /// and pictures that can't be read. Where a list can't be parsed, the item is the list itself.
    /// </summary>
    [Theory]
    [InlineData("pictures.json", "{\n \"a\": \"nothing\"\n}", 2, "a")]
    [InlineData("pictures.json", "{\n \"a\": \"close\",\n \"b\": { \"draw\": \"close\", \"bordr\": 3 }\n}", 3, "b")]
    [InlineData("pictures.json", "{\n \"a\": { \"draw\": \"close\", \"border\": [1, 2] }\n}", 2, "a")]
    [InlineData("pictures.json", "{\n \"a\": \"gone.svg\"\n}", 2, "a")]
    [InlineData("pictures.json", "{\n \"a\": }", 2, "pictures.json")]
    [InlineData("Words.txt", "also in the texts that are built in", 1, "Words")]
    [InlineData("pictures.json", "{\n \"a\": null\n}", 2, "a")]
    [InlineData("figures.json", "[\"hinoko\",\n\"nobody\"]", 2, "nobody")]
    [InlineData("pictures.json", "{\n \"a\": \"close\",\n \"a\": \"plus\"\n}", 1, "a")]
    [InlineData("broken.svg", "<svg", 1, "broken")]
    [InlineData("broken.svg", """<svg width="9" height="9"><polygon points="0 0 9 0 9 9" fill="#F00"/></svg>""", 1, "broken")]
    public void AMistakeInAListIsToldAndStopsNothing(string list, string text, int line, string item)
    {
        Write("bundles/pages/" + list, text);
        var packed = Run();
        // Exactly one mistake also proves that the content from the constructor has none.
        var mistake = Assert.Single(packed.Mistakes);
        Assert.Equal((line, item), (mistake.Line, mistake.Item));
        // The picture beside the faulty file is still packed.
        Assert.Contains(AssetSource.FromArchive(packed.Bundles.Single()).Files, file => file.AssetName == "Square");
    }

    /// <summary>
    /// Packs with the same content and cache each time. With stopAt, the report of that number
    /// throws out of the pack, which imitates an interruption.
    /// </summary>
    private PackedContent Run(PackStep step = PackStep.Everything, int stopAt = -1)
    {
        steps = 0;
        return Packer.Run(Path.Combine(folder.FullName, "content"), Path.Combine(folder.FullName, "cache"), Count, step);

        void Count(float done)
        {
            if (++steps == stopAt) throw new OperationCanceledException();
        }
    }

    private void Write(string file, string text)
    {
        var path = Path.Combine(folder.FullName, "content", file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }
}
