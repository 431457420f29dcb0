/*
 * Checks the order in which the stands of the shop menu stir, by stepping the real menu through 20
 * seconds and noting each stand when its animation first plays.
 */
using Rokkaku.Game.Client;
using Rokkaku.Game.Shop;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Assets;

namespace Rokkaku.Game.Tests.Shop;

public class ShopMenuTests
{
    /// <summary>The chest has two pictures, one of which is hidden. The other stands have one.</summary>
    [Fact]
    public void EachStandMovesInItsTurn()
    {
        var world = Screens.Open();
        world.Assets.AddSource(AssetSource.FromFolder(Path.Combine(GameFiles.Content, "bundles/pages")));
        GameFiles.Teach(AppClient.AppSettings);
        ResourceManager.SetPlayerState(AppClient.AppSettings);
        var stands = Screens.Make<ShopMenu>(world, "ShopMenu").StandParent!.Children;
        var moved = new List<string>();
        for (var time = 0f; time < 20; time += Screens.Frame)
        {
            world.Step(Screens.Frame);
            // Except drops stands already noted, so the list keeps the order of first movements
            // however often a stand moves again.
            moved.AddRange(stands.Where(IsMoving).Select(static stand => stand.Name).Except(moved));
        }
        Assert.Equal(["Furniture", "Diamonds", "Hall", "Points", "Chests"], moved);
    }

    /// <summary>
    /// The whole subtree is searched, so a stand counts whichever of its pictures is playing.
    /// </summary>
    private static bool IsMoving(Node stand) =>
        stand.GetAllInChildren<ClipPlayer>().Exists(static player => player is { IsPlaying: true, CurrentClip.Name: "KeeperStirs" });
}
