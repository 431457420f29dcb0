/*
 * Opens the furniture list from the game's own bundles, offers it a single item and reads the
 * labels of the places on the first page. Tables, player state and common texts are loaded first,
 * because the expected labels are real Japanese texts.
 */
using Rokkaku.Game.Client;
using Rokkaku.Game.Furniture;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Templates;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Game.Tests.Furniture;

public class FurniturePickerTests
{
    private const int Robot = 101650, DottedWallpaper = 100110;

    /// <summary>A free place is labelled only if it is meant for one kind of furniture.</summary>
    [Theory]
    [InlineData(DottedWallpaper, "かべがみ,天じょう,かべ,大きな かぐ,小さな かぐ")]
    [InlineData(Robot, "とくべつ,,,,")]
    public void OnlyPlacesForAKindAreLabelledWithIt(int item, string labels)
    {
        var world = Screens.Open();
        foreach (var folder in (string[])["bundles/pages", "bundles/home"])
            world.Assets.AddSource(AssetSource.FromFolder(Path.Combine(GameFiles.Content, folder)));
        GameFiles.Teach(AppClient.AppSettings);
        ResourceManager.SetPlayerState(AppClient.AppSettings);
        AppClient.AppSettings.Master.TextDatabase.SetupCommon(File.ReadAllText(Path.Combine(GameFiles.Content, "master", "TextCommonJPN.json")));

        var shelf = world.Assets.Load<Template>("FurnitureList")!.Instantiate().GetInChildren<FurniturePicker>(includeInactive: true)!;
        shelf.Setup([item], static _ => false, static _ => { });
        // Children[0] is the first page. The labels of its cells are joined with commas, so an
        // empty label leaves just its comma: "とくべつ,,,," means five cells of which the first is
        // labelled.
        Assert.Equal(labels, string.Join(',', shelf.Pages!.PageParent!.Children[0].Children.Select(static cell => cell.FindDeep("Kind")!.Get<Label>()!.Text)));
    }
}
