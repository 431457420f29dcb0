/*
 * Loads the real room template, gives it one-pixel pictures for three pieces of furniture, shows
 * three sets in a row and then compares the sibling order of the box and the plant. The world, its
 * asset sources and the player state are set up before the template is instantiated.
 */
using Rokkaku.Game.Client;
using Rokkaku.Game.Furniture;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Templates;
using SkiaSharp;

namespace Rokkaku.Game.Tests.Furniture;

public class FurnishedRoomTests
{
    private const int HeartPicture = 100410, Box = 100530, Plant = 100730;

    /// <summary>As when the player discards changes: one piece leaves, and another comes back in the same moment.</summary>
    [Fact]
    public void ThePlantComesBackInFrontOfTheBoxWhileAPictureLeaves()
    {
        var world = Screens.Open();
        world.Assets.AddSource(AssetSource.FromFolder(Path.Combine(GameFiles.Content, "bundles/pages")));
        // This reader ignores the bytes of a file and makes a 1x1 picture from its name, so the
        // files below can be empty.
        world.Assets.RegisterReader(".thing", static file => new Sprite(file.AssetName, 1, 1, static () => new SKBitmap(1, 1)));
        world.Assets.AddSource(new AssetSource("things",
            [.. new[] { "furniture_picture", "furniture_box", "furniture_plant" }.Select(static name => new AssetFile(name + ".thing", static () => []))]));
        GameFiles.Teach(AppClient.AppSettings);
        ResourceManager.SetPlayerState(AppClient.AppSettings);

        var room = world.Assets.Load<Template>("FurnishedRoom")!.Instantiate().Get<FurnishedRoom>()!;
        room.Show(0, [Box, Plant]);
        room.Show(0, [Box, HeartPicture], lands: true);
        world.Step(60, Screens.Frame);
        // No frame follows this call, so the order is checked at the very moment of the change.
        room.Show(0, [Box, Plant], lands: true);
        Assert.True(room.FindFurniture(Plant)!.SiblingIndex > room.FindFurniture(Box)!.SiblingIndex);
    }
}
