using Rokkaku.Rules.Progress;
using Rokkaku.Rules.State;
using Rokkaku.Rules.Wire;
using Xunit;
using static Rokkaku.Rules.State.SpotTutorial.Id;

namespace Rokkaku.Rules.Tests.State;

public class PlayerTests
{
    private readonly PlayerState state = StateFixture.NewPlayer();

    [Fact]
    public void NewPlayerHasTheFirstDeckAndItsThings()
    {
        state.player.Setup();

        Assert.Equal((1, 10010000ul, 10050000ul), (state.player.DeckID, state.player.LeaderCharaID, state.player.SubCharaID));
        Assert.Equal([10050000, 10010000], state.player.Units.GetAll());
        Assert.Equal(20, state.player.Items.GetAll().Length);
        Assert.Equal((1009, 1), (state.player.Tickets.GetAll()[0].id, state.player.Tickets.GetAll()[0].num));
        Assert.Equal(10, state.player.PartyInviteUnit!.unit_ids.Length);
    }

    [Fact]
    public void ProfileCountsStaminaBeyondTheTopAndKeepsCoinsWhenTold()
    {
        state.player.LoadPlayer(new U_Player { coin = 500 }, true);

        state.player.LoadPlayer(
            new U_Player { coin = 1, stamina = 5, stamina_over = 3, stamina_next_recovery_time = 120 }, false);

        Assert.Equal((500, 8), (state.player.Coins, state.player.Stamina));
        Assert.Equal(StateFixture.Now.AddSeconds(-180), DateTime.FromBinary(state.player.StaminaTimer));
    }

    [Fact]
    public void ProfileOfTheScreensGoesOutAndComesBack()
    {
        var data = new PlayerData(state.Progress, TimeProvider.System, new Random(1));
        state.player.LoadPlayer(new U_Player { player_name = "みなと", coin = 5, stamina = 3, equip_badge_id = 9 }, true);
        state.LoadPlayerData(data);
        Assert.Equal(("みなと", 5, 3, 9ul, 300f), (data.Name, data.Coins, data.Stamina, data.BadgeId, data.StaminaRecoveryTime));

        data.AddCoins(7);
        data.SetLeaderCharaID(20010000);
        state.SaveSettings(data, false);
        Assert.Equal((12, 0ul), (state.player.Coins, state.player.LeaderCharaID));
        state.SaveSettings(data, true);
        Assert.Equal(20010000ul, state.player.LeaderCharaID);
    }

    [Fact]
    public void SelectedDeckBringsItsUnitsIfItIsKnown()
    {
        state.player.UnitSet.Setup([new(2, 21, 22)], false);

        state.player.LoadSelectDeck(new U_SelectDeck(2));
        state.player.LoadSelectDeck(new U_SelectDeck(7));

        Assert.Equal((7, 21ul, 22ul), (state.player.DeckID, state.player.LeaderCharaID, state.player.SubCharaID));
    }

    [Fact]
    public void OnlyNewUnitsOfAnUpdateAdvanceTheGuide()
    {
        state.LoadPlayerUnits([Unit(20010000), Unit(30350000), Unit(99990000)], false);
        state.LoadPlayerUnits([Unit(20010000, 50)], true);
        Assert.False(state.Guide.Check(BeginnersGuideUnits));

        state.LoadPlayerUnits([Unit(10050000)], true);

        Assert.True(state.Guide.Check(BeginnersGuideUnits));
        Assert.Equal([10050000, 20010000], state.player.Units.GetAll());
        Assert.Equal(50ul, state.Progress.Units.Of(state.Master.CharacterDatabase.GetUnitData(20010000)!).Exp);
    }

    [Fact]
    public void UnknownUnitsAreNotAddedByHand()
    {
        var characters = state.Master.CharacterDatabase;
        state.player.Units.Set(20010000, characters);
        state.player.Units.Set(99990000, characters);
        state.player.Units.Set(10050000, characters);

        Assert.Equal([10050000, 20010000], state.player.Units.GetAll());
    }

    [Fact]
    public void TreasureBoxesCountWhileTheyAreOpenAndOncePerTime()
    {
        var (boxes, rewards) = (state.player.TreasureBox, state.Master.RewardDatabase);
        boxes.Setup([Box(1, 2), Box(2, 3), Box(9, 4)], false);
        Assert.Equal(2, boxes.GetCount(StateFixture.Now, rewards));
        Assert.Equal(3, boxes.GetCount(StateFixture.Now.AddSeconds(1), rewards));

        boxes.Setup([Box(2, 1)], true);
        Assert.Equal(1, boxes.GetCount(StateFixture.Now.AddSeconds(1), rewards));
    }

    [Fact]
    public void WallpaperAndFurnitureArePickedAmongTheOwned()
    {
        var (owned, items) = (state.player.Items, state.Master.ItemDatabase);
        owned.Setup([new U_Item { item_id = 100000 }], false);
        Assert.Empty(owned.GetAll());
        Assert.Equal((100000, 0), (owned.GetRandomWallpaper(items, new Random(1)), owned.GetRandomFurniture(items, new Random(1))));

        owned.Setup([new U_Item { item_id = 100100 }], true);
        Assert.Equal(100100, owned.GetRandomWallpaper(items, new Random(1)));
    }

    private static U_Unit Unit(ulong id, ulong exp = 0) => new() { unit_id = id, unit_exp = exp };

    private static U_TreasureBox Box(int id, int num) => new() { treasure_box_id = id, treasure_box_num = num };
}
