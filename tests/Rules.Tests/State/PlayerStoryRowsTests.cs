/*
 * Follows rows about cards, towers, contests and chains from a server reply into the player's
 * tables and the progress that screens read. Load takes a whole snapshot, Apply an update, and the
 * Setup methods of single tables take a flag that tells an update from a full list. Most
 * expectations turn on which rows survive: those that the master data knows, those of the current
 * loop or contest, and those that an update does not name.
 */
namespace Rokkaku.Rules.Tests.State;

public class PlayerStoryRowsTests
{
    private readonly PlayerState state = StateFixture.NewPlayer();

    [Fact]
    public void SnapshotHoldsCardsBingoSquaresAndFloorsOnce()
    {
        // Rows that must vanish are mixed in. Card 9 and mission 63 are not in the master data,
        // and floor 62 belongs to loop 1, which is already cleared, so only floor 61 of loop 2
        // remains.
        var rows = new PlayerSnapshot
        {
            u_story_card = [new() { story_card_id = 1, mission_id = 1, clear_flag = true, progress = 7 }],
            u_bingcard = [new() { bingcard_id = StateFixture.Bingo, bing_mass_id = 502 }, new() { bingcard_id = 9, bing_mass_id = 1 }],
            u_tower_card = [Floor(61, 2), Floor(62, 1), Floor(63, 2)],
            u_tower_card_clear = [new() { tower_card_id = StateFixture.Tower, loop_count = 1 }],
            u_story_card_set = new() { story_card_id = 1, mission_id = 1 },
        };

        state.Load(rows);
        // Loading the same rows again must replace the first ones, not add to them.
        state.Load(rows);

        // The bingo row names square 502, but the table holds its mission, 2, which is looked up
        // in the master data.
        Assert.Equal(
            [(1, 1), (StateFixture.Bingo, 2), (StateFixture.Tower, 61)],
            state.missionProgressTable.GetAll().Select(row => (row.CardId, row.MissionId)));
        Assert.Equal(2, state.player.TowerCardClear.GetNextLoop(StateFixture.Tower));
        Assert.Equal(1, state.Progress.Cards.GetCurrentMission()!.MissionId);
    }

    [Fact]
    public void UpdatesOfATowerKeepFloorsAndLoopsApart()
    {
        state.Apply(new PlayerSnapshot { u_tower_card = [Floor(61, 1), Floor(62, 1)] });
        // Rows are matched by floor, so 62 goes from 0 to 5 while 61 stays.
        state.Apply(new PlayerSnapshot { u_tower_card = [Floor(62, 1, 5)] });
        state.player.TowerCardClear.Setup([Clear(1), Clear(3)], true);

        Assert.Equal([0, 5], state.player.TowerCard.Find(StateFixture.Tower).Select(floor => floor.progress));
        // The next loop is the highest cleared one plus 1, here 3 + 1, even though the fixture's
        // tower has a limit of 3. A tower without any clear starts at 1.
        Assert.Equal(4, state.player.TowerCardClear.GetNextLoop(StateFixture.Tower));
        Assert.Equal(1, state.player.TowerCardClear.GetNextLoop(1));

        // A snapshot without floors empties the table, whereas one with floors is merged into it.
        state.Apply(new PlayerSnapshot());
        Assert.Empty(state.player.TowerCard.GetAll());
        state.player.TowerCardClear.Setup(null, false);
        Assert.Empty(state.player.TowerCardClear.GetAll());
    }

    [Fact]
    public void ScoresOfMissionsAreKeptApartWithTheBestBefore()
    {
        var scores = state.storycardScoreTable;
        scores.Load([Score(1, 100), Score(2, 50)]);
        // 90 is below the best of 100 and must change nothing. If it were taken, the 150 that
        // follows would give a previous score of 90 instead of 100.
        scores.SetData(1, 1, 90);
        scores.SetData(1, 1, 150);

        var best = scores.FindData(1, 1)!;
        Assert.Equal((150ul, 100ul), (best.highest_score, best.prev_score));
        Assert.Equal(50ul, scores.FindData(1, 2)!.highest_score);
    }

    [Fact]
    public void ATowerThatBeginsAnewHasNoFloorDone()
    {
        state.Load(new PlayerSnapshot { u_tower_card = [new(StateFixture.Tower, 61, 1) { clear_flag = true, mission_clear_flag = true, progress = 7 }] });
        // The object is fetched once and read again after the restart, so the restart has to reset
        // this very object; a new one in its place would leave the old values here.
        var floor = state.Progress.Cards.GetProgress(state.Master.StoryCardDatabase.GetMission(61)!);
        Assert.Equal((true, true, 7L), (floor.enemy_clear, floor.mission_clear, floor.param[0]));

        state.RestartTower(state.Master.StoryCardDatabase.GetCardById(StateFixture.Tower)!, 1);
        Assert.Equal((false, false, 0L), (floor.enemy_clear, floor.mission_clear, floor.param[0]));
        Assert.Empty(state.missionProgressTable.FindDataAll(StateFixture.Tower));
    }

    /// <summary>This contest comes back every two weeks, and last began an hour ago.</summary>
    [Fact]
    public void AScoreOfTheLastContestIsNoneInThisOne()
    {
        const long fortnight = 14 * 86_400;
        // Two weeks are 1,209,600 seconds. The first contest began that long before the current
        // one, so with EveryDays = 14 the current one starts at last + fortnight, an hour before
        // the fixed time.
        var last = UnixTime.SecondsOf(StateFixture.Now) - 3600 - fortnight;
        var contest = new StoryCardInfo { StoryCardId = 7, StartTime = last, EveryDays = 14, MissionIds = [new() { MissionId = 1 }] };
        state.SetMaster(MasterData.Masters.Of(new MasterReply { m_story_card = [contest] }));
        // The same score is loaded with the start of the old contest, then with that of the
        // current one; only the second may be found.
        Assert.Equal([false, true], new[] { last, last + fortnight }.Select(start =>
        {
            // Rows carry their start in Japanese time, while StartTime of the master data does
            // not, hence the offset.
            state.storycardScoreTable.Load([new() { story_card_id = 7, mission_id = 1, start = start + UnixTime.JapanOffset }]);
            return state.Progress.StateAccess.GetStoryCardScoreInfo(7, 1) is not null;
        }));
    }

    [Fact]
    public void ChainsShowTheirRiseAndTheirStepsInOrder()
    {
        var (cards, clears) = (state.player.ChainCard, state.player.ChainCardClear);
        cards.Setup([Chain(1, 3)], false);
        // As an update this keeps the old count of chain 1 as its previous one, 3 before 5. Chain
        // 2 is new and has 0.
        cards.Setup([Chain(1, 5), Chain(2, 4)], true);
        clears.Setup([Step(3), Step(1), Step(2)], false);

        Assert.Equal([(5, 3), (4, 0)], cards.GetAll().Select(card => (card.max_chain_clear_count, card.max_chain_clear_count_prev)));
        Assert.Equal([1, 2, 3], clears.Find(1).Select(step => step.chain_count));
    }

    private static U_TowerCard Floor(int mission, int loop, int progress = 0) =>
        new(StateFixture.Tower, mission, loop) { progress = progress };

    private static U_TowerCardClear Clear(int loop) => new() { tower_card_id = StateFixture.Tower, loop_count = loop };

    private static U_StoryCardScore Score(int mission, ulong score) =>
        new() { story_card_id = 1, mission_id = mission, highest_score = score };

    private static U_ChainCard Chain(int id, int count) => new() { chain_card_id = id, max_chain_clear_count = count };

    private static U_ChainCardClear Step(int count) => new() { chain_card_id = 1, chain_count = count };
}
