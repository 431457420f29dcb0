/*
 * Checks that the sheet of a lucky bag names only the rarities still in it. The bag is filled
 * through the gacha database, the real sheet template is opened on it, one prize is used up, and
 * the labels are read again.
 */
using Rokkaku.Game.Client;
using Rokkaku.Game.Shop.Draws;
using Rokkaku.Platform.Assets;

namespace Rokkaku.Game.Tests.Shop;

public class ParcelSheetTests
{
    private const int Bag = 3;
    private const ulong OfRank4 = 30010001, OfRank3 = 30010000;

    /// <summary>The player shouldn't pay in the hope of a character who is already gone.</summary>
    [Fact]
    public void ALuckyBagShowsTheRaritiesThatAreLeftInIt()
    {
        var world = Screens.Open();
        world.Assets.AddSource(AssetSource.FromFolder(Path.Combine(GameFiles.Content, "bundles/pages")));
        GameFiles.Teach(AppClient.AppSettings);
        ResourceManager.SetPlayerState(AppClient.AppSettings);
        ResourceManager.GachaDatabase.SetupPrize(new GachaListResponse
        {
            m_gasha_box = [Fill(1, OfRank4), Fill(2, OfRank3)],
        });
        var sheet = Screens.Make<UIGachaBanner>(world, "ParcelSheet");
        sheet.Setup(new Node("Shop").Add<CharacterGacha>(), new GachaInfo { Id = Bag, Type = GachaType.Box });
        Assert.Equal("Rank3 Rank4 From", ReadRanks());
        // Only the id is set, so the remaining count is 0 and the rank 4 prize is gone.
        ResourceManager.GachaDatabase.UpdatePrize([new() { gasha_box_id = 1 }]);
        // The sheet shows the change once it is reset.
        sheet.Reset();
        Assert.Equal("Rank3 From", ReadRanks());

        // Labels of other ranks stay in the tree but are inactive, so only active ones are read,
        // in the order of the tree.
        string ReadRanks() => string.Join(' ', sheet.Node.FindDeep("Ranks")!.Children.Where(static part => part.IsActive).Select(static part => part.Name));
    }

    private static M_GashaBox Fill(int id, ulong unit) => new() { gasha_box_id = id, gasha_id = Bag, unit_id = unit, unit_count = 1 };
}
