/*
 * Checks that the player's options and due login bonuses survive in the data folder of a test
 * world. Each test writes or breaks files there, or saves through the game's classes, and then
 * loads into a new object to see what was really stored. The folder is made in the constructor and
 * deleted in Dispose.
 */
using Rokkaku.Game.Server;
using Rokkaku.Game.Server.Storage;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Objects;
using Rokkaku.Rules.State;
using Rokkaku.Rules.Wire;
using Xunit;

namespace Rokkaku.Game.Tests.Server;

public sealed class StoredOptionsTests : IDisposable
{
    private readonly World world = Screens.Open();

    public StoredOptionsTests()
    {
        world.Assets.Add(AssetSource.FromFolder(Path.Combine(GameFiles.Content, "settings")));
        Directory.CreateDirectory(world.DataFolder);
    }

    public void Dispose() => Directory.Delete(world.DataFolder, recursive: true);

    [Fact]
    public void AnOldRecordFromAnInterruptedSaveIsCompleted()
    {
        var text = """{"Uuid": "u", "UnitSort": [3, 1], "CurrentStorycard": [7], "ParallaxEffect": true}""";
        // Only the temporary file may remain, as after a save that stopped before it was renamed.
        File.Delete(Stored);
        File.WriteAllText(Path.Combine(world.DataFolder, "AppOptions.$$$"), LocalTable.Crypt.Encrypt(text) + "\n");
        var option = new AppSettings.Option();
        Assert.True(option.IsExist);
        option.Load();
        // The old record has no ExploreCompleteNotify or FrameRate, so those take their defaults,
        // true and 60. Arrays that are too short are filled up with zeros below.
        Assert.Equal(("u", true, true, 60), (option.Uuid, option.ParallaxEffect, option.ExploreCompleteNotify, option.FrameRate));
        Assert.Equal([3, 1, 0, 0], option.UnitSort!);
        Assert.Equal([7, 0], option.CurrentStorycard);
        Assert.Equal([1f, 1, 1], option.Volume!);
    }

    [Fact]
    public void TheInstallOutlivesABrokenRecordAndAReset()
    {
        var option = new AppSettings.Option();
        option.Load();
        // The second load must not make another id.
        option.Load();
        var install = option.Uuid;
        File.WriteAllText(Stored, "?");
        var next = new AppSettings.Option();
        next.Load();
        // The stored record is unreadable by now, so the id has to come from somewhere else.
        Assert.Equal((36, install), (install.Length, next.Uuid));

        ulong told = 0;
        next.SpotTutorial.Changed += flags => told = flags;
        next.SpotTutorial.Set(SpotTutorial.Id.Shop);
        next.Reset(next.Uuid, 5, null);
        next.SpotTutorial.SetFlag(SpotTutorial.Id.TowerBattle);
        // Only bit 39, that of TowerBattle, is left: Reset has cleared the Shop flag but kept the
        // subscriber from before.
        Assert.Equal(1ul << 39, told);
    }

    [Fact]
    public void ADueBonusIsRefreshedAndKeptUntilItWasShown()
    {
        M_LoginBonus Bonus(int count) => new() { login_bonus_id = 3, login_bonus_type = 1, login_cnt = count, pop_up_flag = true };
        WebApiManager.Session.Bonuses.LoadLoginBonus([Bonus(1)], true, false);
        // The same bonus comes again with a higher count and must replace the first, not stand
        // beside it.
        WebApiManager.Session.Bonuses.LoadLoginBonus([Bonus(2)], true, false);
        var later = new AppSettings.TempLoginBonus();
        later.Load();
        Assert.Equal((3, 2), (later.LoginBonusState.Single().login_bonus_id, later.LoginBonusState.Single().login_cnt));
        later.Remove(3);
        // Loading again shows that the removal was stored too.
        later.Load();
        Assert.Empty(later.LoginBonusState);
    }

    private string Stored => Path.Combine(world.DataFolder, "AppOptions.dat");
}
