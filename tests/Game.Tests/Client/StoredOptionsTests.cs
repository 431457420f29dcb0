/*
 * Tests how the player's options and pending login bonuses survive on disk: after an interrupted
 * save, with damaged records, after a reset and without a usable folder. The tests write records
 * into the world's data folder, encrypted where they must be readable, and then load them through
 * fresh objects. The constructor creates that folder and Dispose deletes it, so a test must leave
 * a folder there at its end.
 */
using Rokkaku.Game.Client;
using Rokkaku.Game.Client.Storage;
using Rokkaku.Platform.Assets;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Tests.Client;

public sealed class StoredOptionsTests : IDisposable
{
    private readonly World world = Screens.Open();

    public StoredOptionsTests()
    {
        // This folder holds ciphers.json, so it is added before a test encrypts or loads a record.
        world.Assets.AddSource(AssetSource.FromFolder(Path.Combine(GameFiles.Content, "settings")));
        Directory.CreateDirectory(world.DataFolder);
    }

    public void Dispose() => Directory.Delete(world.DataFolder, recursive: true);

    [Fact]
    public void AnOldRecordFromAnInterruptedSaveIsCompleted()
    {
        var install = AppSettings.NewUUID();
        var text = $$"""{"Uuid": "{{install}}", "UnitSort": [3, 1], "CurrentStorycard": [7], "ParallaxEffect": true}""";
        // Leaves only the temporary file, as if the save had stopped before the rename. Short
        // arrays must be padded, [3, 1] to [3, 1, 0, 0], and missing values get defaults such as
        // 60 for FrameRate.
        File.Delete(Stored);
        File.WriteAllText(Path.Combine(world.DataFolder, "AppOptions.$$$"), AppSettingsFiles.Cipher.Encrypt(text) + "\n");
        var option = new AppSettings.Option();
        Assert.True(option.IsExist);
        option.Load();
        Assert.Equal((install, true, true, 60), (option.Uuid, option.ParallaxEffect, option.ExploreCompleteNotify, option.FrameRate));
        Assert.Equal([3, 1, 0, 0], option.UnitSort!);
        Assert.Equal([7, 0], option.CurrentStorycard);
        Assert.Equal([1f, 1, 1], option.Volume!);
    }

    [Fact]
    public void TheInstallOutlivesABrokenRecordAndAReset()
    {
        var option = new AppSettings.Option();
        option.Load();
        var install = option.Uuid;
        Assert.Equal(36, install.Length);
        var next = new AppSettings.Option();
        // Three kinds of damage: text that can't be decrypted, an id of 35 characters, and a
        // well-formed id that differs in its first character.
        string[] damaged = ["?", With(install[..^1]), With((install[0] == 'a' ? 'b' : 'a') + install[1..])];
        foreach (var text in damaged)
        {
            File.WriteAllText(Stored, text);
            next = new AppSettings.Option();
            next.Load();
            Assert.Equal(install, next.Uuid);
        }

        ulong told = 0;
        next.SpotTutorial.ServerUpdateNeeded += flags => told = flags;
        next.SpotTutorial.Set(SpotTutorial.Id.Shop);
        next.Reset(next.Uuid, 5, null);
        next.SpotTutorial.SetFlag(SpotTutorial.Id.TowerBattle);
        // Only the flag set after the reset is reported: Shop is gone, but the handler attached
        // before the reset still gets called.
        Assert.Equal(1ul << 39, told);
    }

    [Fact]
    public void ADueBonusIsRefreshedAndKeptUntilItWasShown()
    {
        M_LoginBonus Bonus(int count) => new() { login_bonus_id = 3, login_bonus_type = 1, login_cnt = count, pop_up_flag = true };
        WebApiManager.Session.Bonuses.LoadLoginBonus([Bonus(1)], true, false);
        WebApiManager.Session.Bonuses.LoadLoginBonus([Bonus(2)], true, false);
        var later = new AppSettings.TempLoginBonus();
        later.Load();
        // Single fails if the second bonus with id 3 was added beside the first instead of
        // replacing it.
        Assert.Equal((3, 2), (later.LoginBonusState.Single().login_bonus_id, later.LoginBonusState.Single().login_cnt));
        later.Remove(3);
        later.Load();
        Assert.Empty(later.LoginBonusState);
    }

    [Fact]
    public void WithoutRoomOnTheDiskTheGameGoesOnInMemory()
    {
        Directory.Delete(world.DataFolder, recursive: true);
        // A file with the folder's name keeps the folder from being created.
        File.WriteAllText(world.DataFolder, "no folder can be made here");
        var option = new AppSettings.Option { FrameRate = 30 };
        option.Load();
        Assert.Equal((36, false), (option.Uuid.Length, option.IsExist));
        File.Delete(world.DataFolder);
        // Saving creates the folder again, which Dispose also relies on.
        option.Save();
        Assert.True(option.IsExist);
        Assert.Equal(option.Uuid, AppSettings.NewUUID());
    }

    private static string With(string install) => AppSettingsFiles.Cipher.Encrypt($$"""{"Uuid": "{{install}}"}""");

    private string Stored => Path.Combine(world.DataFolder, "AppOptions.dat");
}
