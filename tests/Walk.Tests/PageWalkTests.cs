using Rokkaku.Content;
using Rokkaku.Game.Home;
using Rokkaku.Game.Tests;
using Rokkaku.Game.Title;
using Rokkaku.GameServer.Tests.Support;
using Rokkaku.Platform.Ui;
using Xunit;

namespace Rokkaku.Walk.Tests;

/// <summary>Somebody who owns everything opens all pages of the house and presses whatever lies there.</summary>
public sealed class PageWalkTests : IDisposable
{
    /// <summary>Parts that the code fills where they are: one class serves several looks, and these lack them.</summary>
    private static readonly Dictionary<string, string> Optional = new()
    {
        ["BattlePreparationScoreAttack"] = "Night",
        ["BoostDrawer"] = "Lit Done",
        ["CountPicker"] = "All",
        ["DiamondCard"] = "More",
        ["GashaDetailWindow"] = "Usual Sure Before After Left Who0 Who1 Who2 Who3",
        ["HeaderFooter"] = "Face",
        ["MarketStand"] = "Murmur",
        ["ParcelSheetSpecial1"] = "StampCard Rank1 Rank2 Rank3 Rank4 Rank5 Rank6",
        ["PartyTop"] = "Caption Dancing Bonus",
        ["StoryCardCard"] = "BonusCharacter/6 BonusCharacter/7",
        // There are no figures before they are packed.
        ["Title_DefaultBG"] = "Face_Center",
    };

    private readonly TestServer server = new(isRealGame: true)
    {
        Outfit = (rows, master) =>
        {
            TestServer.SkipLessons(rows, master);
            Riches.Give(rows, master);
        },
    };
    private readonly string folder = Directory.CreateTempSubdirectory("rokkaku-pages-").FullName;

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Whoever renames a part finds out here: on the screen it would only be missing.</summary>
    [Fact]
    public void EveryPartThatTheCodeNamesIsThere()
    {
        var first = new GameClient(server, folder);
        first.Start();
        first.Register("ろく");
        var game = new GameClient(server, folder, hasScreens: true);
        game.World.IsDeveloperBuild = true;
        game.World.Services[typeof(PointerSystem)] = new PointerSystem(game.World);
        game.Press<TitleMenu>("Start", menu => menu.Chosen is not null);
        game.Until(() => HomeScene.Instance?.Pages.Current is Mansion, "the house");
        var frame = 0;
        new ReachWalk(game.World, () =>
        {
            game.World.Step(Screens.Frame);
            game.World.Input.NextFrame(game.World.RealTime);
            // The server needs a moment now and then.
            if (++frame % 10 == 0) Thread.Sleep(1);
        }, _ => { }).Take();
        string[] missing = [.. game.Log.Where(IsMissing)];
        Assert.True(missing.Length == 0, string.Join("\n", missing));
    }

    private static bool IsMissing(string line) =>
        line.Split(": no part ") is [var template, var part] && !Optional.GetValueOrDefault(template, "").Split(' ').Contains(part.Split('"')[1]);
}
