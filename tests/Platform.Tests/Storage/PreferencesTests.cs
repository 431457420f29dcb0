/*
 * Tests that Preferences writes its file at each change and copes with a damaged one. A test
 * changes one instance and opens another on the same path, which stands for the next run of the
 * program; a temporary folder made for the test is deleted in Dispose.
 */
using Rokkaku.Platform.Storage;

namespace Rokkaku.Platform.Tests.Storage;

public sealed class PreferencesTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;

    /// <summary>
    /// The folder "own" doesn't exist at first, so saving has to create it.
    /// </summary>
    private string PathOfFile => Path.Combine(folder, "own", "preferences.json");

    [Fact]
    public void EachChangeIsThereInTheNextRunHoweverThisOneEnds()
    {
        var first = new Preferences(PathOfFile);
        first.SetInt("old", 3);
        // The first instance is neither closed nor told to save, so the value can come only from
        // what SetInt wrote.
        Assert.Equal(3, new Preferences(PathOfFile).GetInt("old"));
        first.SetString("name", "みなと");
        Assert.Equal("みなと", new Preferences(PathOfFile).GetString("name"));
        first.Delete("old");
        // A deleted key gives the caller's default, here 7, instead of the old 3.
        Assert.Equal((false, 7), (new Preferences(PathOfFile).Has("old"), new Preferences(PathOfFile).GetInt("old", 7)));
    }

    [Theory]
    [InlineData("{\"Texts\":")]
    [InlineData("{}")]
    [InlineData("{\"Texts\":{\"name\":null},\"Numbers\":{}}")]
    public void ABrokenFileCountsAsNone(string text)
    {
        // WriteAllText doesn't create folders, so the folder has to be there first.
        Directory.CreateDirectory(Path.GetDirectoryName(PathOfFile)!);
        File.WriteAllText(PathOfFile, text);
        var preferences = new Preferences(PathOfFile);
        // The cases are JSON that breaks off, an object without its tables, and a name whose value
        // is null. In the last one the key is in the file and still must not count.
        Assert.False(preferences.Has("name"));
        preferences.SetString("name", "x");
        Assert.True(new Preferences(PathOfFile).Has("name"));
    }

    public void Dispose() => Directory.Delete(folder, true);
}
