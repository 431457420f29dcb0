/*
 * Covers the player's own data: units, decks, stamina, items, treasure boxes, party guests and the
 * counts of unclaimed rewards. Replies go in through Load for a whole snapshot or Apply for an
 * update, and results are read from state.player or from state.Progress, which joins the rows with
 * the master data. Times depend on the fixed clock of StateFixture and ids on its few units, so a
 * change there can break tests here. Several tests apply replies one after another, and their
 * order is part of what they check.
 */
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
        // Units are sorted by their OrderNo in the master data, 1 for 10050000 and 5 for 10010000,
        // not by id or by their place in the deck.
        Assert.Equal([10050000, 10010000], state.player.Units.GetAll());
        // The first items do not depend on the master data, which has far fewer than 20 here.
        Assert.Equal(20, state.player.Items.GetAll().Length);
        Assert.Equal((1009, 1), (state.player.Tickets.GetAll()[0].id, state.player.Tickets.GetAll()[0].num));
        Assert.Equal(10, state.player.PartyInviteUnit!.unit_ids.Length);
    }

    [Fact]
    public void ProfileCountsStaminaBeyondTheTop()
    {
        state.player.LoadPlayer(new U_Player { stamina = 5, stamina_over = 3, stamina_next_recovery_time = 120 });

        // Stamina beyond the top comes in a field of its own and is added: 5 + 3 = 8.
        Assert.Equal(8, state.player.Stamina);
        // One point takes 300 seconds and the next is due in 120, so the timer must have started
        // 300 - 120 = 180 seconds ago.
        Assert.Equal(StateFixture.Now.AddSeconds(-180), DateTime.FromBinary(state.player.StaminaTimer));
    }

    [Fact]
    public void UnitsThatAReplyDoesNotNameKeepTheirProgressThroughNewMasterData()
    {
        state.Load(new PlayerSnapshot { u_unit = [new() { unit_id = 10010000, unit_exp = 700, approach_exp = 15 }, Unit(20010000, 40)] });

        state.Apply(new ResponseWithRewards { u_unit = [Unit(20010000, 90)], u_player = new U_Player { coin = 5 } });
        // New master data brings new unit objects, so progress has to be put onto them again from
        // the rows that the state kept.
        state.SetMaster(StateFixture.Master());

        // 700 is past the 100 of level 1 and reaches the next row, level 6. An approach of 15 lies
        // between 10 and 30, which makes level 1.
        Assert.Equal((700ul, 6, 1), (Progress(10010000).Exp, Progress(10010000).Level, Progress(10010000).ApproachLevel));
        Assert.Equal(90ul, Progress(20010000).Exp);
        Assert.Equal(5, state.player.Coins);
    }

    [Fact]
    public void WhatAReplyDoesNotTellStaysAsItWas()
    {
        var (daily, weekly, events) = (new ChallengeCountInfo(), new ChallengeCountInfo(), new ChallengeCountInfo());
        state.Apply(new ResponseWithMinorRewards
        {
            box_count = 3,
            box_hash = "a",
            challenge_count = 4,
            goods_promotion_reward_count = 5,
            daily_challenge_info = daily,
            weekly_challenge_info = weekly,
            event_challenge_info = events,
        });
        // The number of presents is only taken from replies that also have their hash.
        state.Apply(new ResponseWithMinorRewards { box_count = 9 });

        var counts = state.UnclaimedRewardCounts;
        Assert.Equal((3, 4, 5), (counts.PresentBoxCount, counts.ChallengeClearCount, counts.GoodsCampaignRewardCount));
        Assert.Equal([daily, weekly, events], [counts.DailyChallengeInfo!, counts.WeeklyChallengeInfo!, counts.EventChallengeInfo!]);
    }

    [Fact]
    public void SelectedDeckBringsItsUnitsIfItIsKnown()
    {
        state.player.UnitSet.Setup([new(2, 21, 22)], false);

        state.player.LoadSelectDeck(new U_SelectDeck(2));
        // Deck 7 has no row yet. Its number is taken, but leader and partner stay those of deck 2
        // until the row arrives.
        state.player.LoadSelectDeck(new U_SelectDeck(7));

        Assert.Equal((7, 21ul, 22ul), (state.player.DeckID, state.player.LeaderCharaID, state.player.SubCharaID));

        state.Apply(new PlayerSnapshot { u_unit_set = [new(7, 23, 21)] });
        Assert.Equal((23ul, 21ul), (state.player.LeaderCharaID, state.player.SubCharaID));
    }

    [Fact]
    public void TowersHaveDecksOfTheirOwnAndEachChainAPair()
    {
        // The chain and the feast share card id 12 on purpose: only the type tells them apart, and
        // an EventChain fights with the normal deck despite the pair stored for 12.
        StoryCardInfo story = new() { StoryCardId = 12 }, chain = new() { ChainCardId = 12, CardType = StoryCardType.ChainBattle1 };
        StoryCardInfo feast = new() { ChainCardId = 12, CardType = StoryCardType.EventChain }, tower = new() { TowerCardId = 13 };
        state.Apply(new PlayerSnapshot { u_unit_set = [new(2, 21, 22)], u_select_deck = new(2) });
        // Without a pair or tower decks of their own, both fall back on the selected normal deck.
        Assert.Equal([(2, 21ul, 22ul), (2, 21ul, 22ul)], new[] { chain, tower }.Select(Fighting));

        state.Apply(new PlayerSnapshot
        {
            u_unit_set_tower = [new(3, 31, 32)],
            u_select_deck_tower = new(3),
            u_chain_unit_set = [new() { chain_card_id = 12, leader_unit_id = 41, sub_unit_id = 42 }],
        });
        // A pair for chain 14 must leave that of chain 12 in place.
        state.Apply(new PlayerSnapshot { u_chain_unit_set = [new() { chain_card_id = 14, leader_unit_id = 51, sub_unit_id = 52 }] });
        // A chain's pair replaces the two units but keeps the number of the normal deck, 2. The
        // tower uses its own deck, 3.
        Assert.Equal([(2, 21ul, 22ul), (2, 41ul, 42ul), (2, 21ul, 22ul), (3, 31ul, 32ul)], new[] { story, chain, feast, tower }.Select(Fighting));
        Assert.Equal((21ul, 31ul), (state.player.UnitSets(false).Find(2)!.leader_unit_id, state.player.UnitSets(true).Find(3)!.leader_unit_id));
        // A reset chain has an empty pair.
        state.Apply(new PlayerSnapshot { u_chain_unit_set = [new() { chain_card_id = 12 }] });
        Assert.Equal((2, 21ul, 22ul), Fighting(chain));

        (int, ulong, ulong) Fighting(StoryCardInfo card) =>
            state.player.DeckFor(card) is var deck ? (deck.deck_id, deck.leader_unit_id, deck.sub_unit_id) : default;
    }

    /// <summary>The player's state still has the party after its end, until a reply says that there is none.</summary>
    [Theory]
    [InlineData("2030-01-02 21:00:01", 11ul)]
    [InlineData("2030-01-02 21:00:00", null)]
    [InlineData("2000-01-01 00:00:00", null)]
    public void GuestsJoinBattlesOnlyUntilTheirPartyEnds(string end, ulong? first)
    {
        // End dates are in Japanese time, and the fixed clock shows 12:00 UTC, which is 21:00
        // there. A party that ends at exactly this second is over.
        state.Apply(new PlayerSnapshot { party_info = new() { ed_date = end }, u_party_invite_unit = new() { unit_id1 = 11 } });

        // The cast to a nullable id makes an empty list give null rather than 0.
        Assert.Equal(first, state.Progress.StateAccess.PartyGuestIds.Select(id => (ulong?)id).FirstOrDefault());
    }

    [Fact]
    public void OnlyNewUnitsOfAnUpdateAdvanceTheGuide()
    {
        // A full list never counts as news, so it marks no step. The enemy unit and the one that
        // the master data does not know are left out.
        state.LoadPlayerUnits([Unit(20010000), Unit(30350000), Unit(99990000)], false);
        // The unit is already held, so its new experience is taken but the guide does not move.
        state.LoadPlayerUnits([Unit(20010000, 50)], true);
        Assert.False(state.BeginnersGuide.IsStepMarked(BeginnersGuideUnits));

        state.LoadPlayerUnits([Unit(10050000)], true);

        Assert.True(state.BeginnersGuide.IsStepMarked(BeginnersGuideUnits));
        Assert.Equal([10050000, 20010000], state.player.Units.GetAll());
        Assert.Equal(50ul, Progress(20010000).Exp);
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
        // At 12:00:00 box 1 still counts, as its end is included, and box 2 opens one second
        // later. Box 9 is unknown to the master data and adds nothing.
        boxes.Setup([Box(1, 2), Box(2, 3), Box(9, 4)], false);
        Assert.Equal(2, boxes.GetCount(StateFixture.Now, rewards));
        // Box 1 has ended, so the 3 of box 2 stand alone.
        Assert.Equal(3, boxes.GetCount(StateFixture.Now.AddSeconds(1), rewards));

        // The number in an update replaces the old one: 1, not 3 + 1.
        boxes.Setup([Box(2, 1)], true);
        Assert.Equal(1, boxes.GetCount(StateFixture.Now.AddSeconds(1), rewards));
    }

    [Fact]
    public void WallpaperAndFurnitureArePickedAmongTheOwned()
    {
        var (owned, items) = (state.player.Items, state.Master.ItemDatabase);
        owned.Setup([new U_Item { item_id = 100000 }], false);
        Assert.Empty(owned.GetAll());
        // Item 100000 is not in the master data and so is not owned, yet it is the wallpaper to
        // fall back on. Furniture has no such default and gives 0.
        Assert.Equal((100000, 0), (owned.GetRandomWallpaper(items, new Random(1)), owned.GetRandomFurniture(items, new Random(1))));

        owned.Setup([new U_Item { item_id = 100100 }], true);
        Assert.Equal(100100, owned.GetRandomWallpaper(items, new Random(1)));
    }

    /// <summary>
    /// Looks the unit up in the current master data on each call, so it also works after SetMaster.
    /// The id must exist there.
    /// </summary>
    private UnitInfo.Variant Progress(ulong id) => state.Progress.Units.GetProgress(state.Master.CharacterDatabase.GetUnitData(id)!);

    private static U_Unit Unit(ulong id, ulong exp = 0) => new() { unit_id = id, unit_exp = exp };

    private static U_TreasureBox Box(int id, int num) => new() { treasure_box_id = id, treasure_box_num = num };
}
