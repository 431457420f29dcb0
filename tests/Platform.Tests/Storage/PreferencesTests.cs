using Rokkaku.Platform.Storage;

namespace Rokkaku.Platform.Tests.Storage;

public sealed class PreferencesTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;

    private string PathOfFile => Path.Combine(folder, "own", "preferences.json");

    [Fact]
    public void WhatWasSavedIsThereInTheNextRun()
    {
        var first = new Preferences(PathOfFile);
        first.SetInt("tower", 1);
        first.SetString("name", "みなと");
        first.SetInt("old", 3);
        first.Save();
        first.Delete("old");
        first.Save();
        first.SetInt("tower", 2);

        var next = new Preferences(PathOfFile);
        Assert.Equal((1, "みなと", false, 7), (next.GetInt("tower"), next.GetString("name"), next.Has("old"), next.GetInt("old", 7)));
    }

    [Theory]
    [InlineData("{\"Texts\":")]
    [InlineData("{}")]
    [InlineData("{\"Texts\":{\"name\":null},\"Numbers\":{}}")]
    public void ABrokenFileCountsAsNone(string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(PathOfFile)!);
        File.WriteAllText(PathOfFile, text);
        var preferences = new Preferences(PathOfFile);
        Assert.False(preferences.Has("name"));
        preferences.SetString("name", "x");
        preferences.Save();
        Assert.True(new Preferences(PathOfFile).Has("name"));
    }

    public void Dispose() => Directory.Delete(folder, true);
}
