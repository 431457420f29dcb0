/*
 * Checks which animals appear on the roof when four guests are invited to a party. The scene is
 * the game's own, but the figures are made from empty files by a reader registered here. Sources,
 * tables, the running party and its guests must be in place before the scene is instantiated and
 * refreshed.
 */
using Rokkaku.Game.Client;
using Rokkaku.Game.Mansion3d;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Figures;
using Rokkaku.Platform.Templates;
using SkiaSharp;

namespace Rokkaku.Game.Tests.Mansion3d;

public class RoofPartyTests
{
    private const ulong Hinoko = 10010000, Don = 10020000, Raita = 30050000, Momo = 50010000;

    /// <summary>Hinoko's rooster and Momo's rabbit are part of the roof's scenery.</summary>
    [Fact]
    public void EachGuestInARoomIsRepresentedByOneAnimal()
    {
        var world = Screens.Open();
        world.Assets.AddSource(AssetSource.FromFolder(Path.Combine(GameFiles.Content, "bundles/home")));
        // Each figure gets one joint, "chest", and a 1x1 picture. Its name comes from the file,
        // and the last check compares these names.
        world.Assets.RegisterReader(".doll", static file => new FigureAsset(
            file.AssetName, new() { Name = file.AssetName, Joints = [new("chest", null, 0, 0)] }, new Sprite(file.AssetName, 1, 1, static () => new SKBitmap(1, 1))));
        world.Assets.AddSource(new AssetSource("animals",
            [.. new[] { "hinoko", "don", "raita", "momo" }.Select(static who => new AssetFile(who + "_totem_figure.doll", static () => []))]));
        GameFiles.Teach(AppClient.AppSettings);
        ResourceManager.SetPlayerState(AppClient.AppSettings);
        // The party ends far in the future, so the result doesn't depend on the day of the test.
        AppClient.AppSettings.CurrentParty = new() { ed_date = "2199-12-31 23:59:59" };
        AppClient.Player.PartyInviteUnit = new() { unit_id1 = Hinoko, unit_id2 = Don, unit_id3 = Raita, unit_id4 = Momo };

        var roof = world.Assets.Load<Template>("MansionScene")!.Instantiate().GetInChildren<RoofParty>(includeInactive: true)!;
        roof.Refresh([Hinoko, Don, Raita, Momo]);
        // Places without a figure have a null name, which OfType drops. Two of the four animals
        // already belong to the scenery, so two names remain.
        Assert.Equal(["don_totem_figure", "raita_totem_figure"], roof.Animals.Select(static animal => animal.Figure?.Name).OfType<string>().Order());
    }
}
