/*
 * Checks that AppSettings reads room choices from CharacterRooms.json in the data folder until
 * DeleteLocalSaveData removes both the file and the loaded entries.
 */
using Rokkaku.Game.Client;

namespace Rokkaku.Game.Tests.Client;

public sealed class AppSettingsTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("rokkaku").FullName;

    [Fact]
    public void WhatAnOlderReleaseLeftIsReadUntilThePlayerDeletesIt()
    {
        World.Current = new World(1) { DataFolder = folder, Log = _ => { } };
        var file = Path.Combine(folder, "CharacterRooms.json");
        File.WriteAllText(file, """{"rooms": [{"Room": 101, "Id": 10050000}]}""");
        var settings = new AppSettings(new MasterDatabase(), TimeProvider.System);

        settings.Load();
        Assert.Equal(10050000UL, settings.charaRoomTable.FindData(101)?.Id);

        settings.DeleteLocalSaveData();
        // Loading again after the deletion shows that room 101 does not come back from the disk
        // either.
        settings.Load();
        Assert.Null(settings.charaRoomTable.FindData(101));
        Assert.False(File.Exists(file));
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);
}
