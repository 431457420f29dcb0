/*
 * Checks what the story windows show: time left for challenges, rows with headings, scroll
 * positions and the winners in a tower. Most tests pass small made-up data to a static method of a
 * window and compare its result, with rows joined into one string so that headings and order are
 * seen together.
 */
using System.Globalization;
using Rokkaku.Game.Client;
using Rokkaku.Game.StoryCards;
using Rokkaku.Game.StoryCards.Expeditions;

namespace Rokkaku.Game.Tests.StoryCards;

public class StoryListTests
{
    [Theory]
    [InlineData(ChallengePeriod.Weekly, "2026-01-05 10:00", 6 * 24 * 60)]
    [InlineData(ChallengePeriod.Weekly, "2026-01-10 10:00", 24 * 60)]
    [InlineData(ChallengePeriod.Weekly, "2026-01-11 22:00", 120)]
    [InlineData(ChallengePeriod.Daily, "2026-01-05 23:30", 30)]
    [InlineData(ChallengePeriod.Permanent, "2026-01-05 23:30", null)]
    public void ChallengesEndWithTheirDayOrWeek(ChallengePeriod period, string now, int? minutes)
    {
        var challenges = new ChallengeDatabase();
        challenges.SetupChallenge($$"""[{"challenge_id": 1, "challenge_period": {{(int)period}}}]""");
        var left = ChallengeWindow.GetTimeLeft(challenges.GetAllChallenges()[0], DateTime.Parse(now, CultureInfo.InvariantCulture));
        // Before the last day of a week, whole days are counted: Monday at 10:00 gives six days,
        // which is Sunday at 10:00. On Sunday itself the time runs to midnight, so 22:00 gives 120
        // minutes. Permanent challenges have no end, hence null.
        Assert.Equal(minutes, left?.TotalMinutes);
    }

    [Theory]
    [InlineData("1 1 2 2", "ExploreShort 1 2 ExploreLong 3 4")]
    [InlineData("0 2", "1 ExploreLong 2")]
    public void DestinationsStandBelowHowFarTheyAre(string groups, string expected)
    {
        var spots = groups.Split(' ')
            .Select(static (group, n) => new ExploreData { ExploreId = n + 1, GroupId = int.Parse(group, CultureInfo.InvariantCulture) });
        // A row is either a heading or a destination. Group 0 has no heading, so "0 2" starts
        // directly with destination 1.
        Assert.Equal(expected, string.Join(' ', ExploreListWindow.BuildRows(spots).Select(static row => row.Group ?? $"{row.Spot!.ExploreId}")));
    }

    /// <summary>
    /// 1 is the top and 0 the bottom. Row 1 of 4 is a third of the way down, as there are 3 steps
    /// between 4 rows. Having no prize (-1) gives the top, and so does a single row, where the
    /// steps would be 0.
    /// </summary>
    [Theory]
    [InlineData(1, 4, 1 - (1 / 3f))]
    [InlineData(4, 12, 1 - (4 / 11f))]
    [InlineData(-1, 12, 1)]
    [InlineData(0, 1, 1)]
    public void TheLastPrizeThatOneHasIsInSight(int row, int count, float expected) =>
        Assert.Equal(expected, CardPrizeListWindow.ScrollPositionOf(row, count), 4);

    [Fact]
    public void TheContentsGoFromWhatIsNewToWhatStays()
    {
        World.Current = new World(1) { Log = static _ => { } };
        ResourceManager.SetPlayerState(GameFiles.ReadTables());
        StoryCardInfo[] cards =
        [
            Card(1, StoryCardType.Permanent), Card(2, StoryCardType.Bingo), Card(3, StoryCardType.FreeBattle),
            Card(4, StoryCardType.Event), Card(5, StoryCardType.Event), Card(6, StoryCardType.ScoreAttack),
        ];
        // The last card would otherwise stand among the missions; being recommended moves it to
        // the top, and it isn't listed twice.
        cards[5].progress.IsRecommend = true;
        // Within a heading the highest id comes first. The prefix cut off here has to be spelled
        // as in the heading names.
        Assert.Equal("Recommend 6 Event 5 4 Mission 3 2 1", string.Join(' ', StoryCardList.BuildRows(cards)
            .Select(static row => row.Heading?["StoryCardSeparetor".Length..] ?? $"{row.Card!.StoryCardId}")));

        static StoryCardInfo Card(int id, StoryCardType type) => new() { StoryCardId = id, CardType = type };
    }

    /// <summary>After a reset, rows left from an earlier climb come before those of the floors that the player has won again.</summary>
    [Fact]
    public void PairsStayAtTheirFloorsAfterAResetOfTheTower()
    {
        Screens.Open();
        var tower = new StoryCardInfo { TowerCardId = 9, MissionIds = [.. new[] { 31, 32, 33, 34 }.Select(static id => new MissionIndex { MissionId = id })] };
        // The rows are out of order on purpose. Floor 34 was won only in round 1, so it is missing
        // when round 2 is asked for.
        AppClient.Player.TowerCardClearUnit.Setup([Won(33, 2, 300), Won(34, 1, 400), Won(31, 2, 100), Won(32, 2, 200)], false);
        var pairs = ClearUnitListWindow.GetVictoriousPairs(tower, 2);
        // The number is the place of the floor in MissionIds, so 31 is 1 and 33 is 3, whatever the
        // order of the rows.
        Assert.Equal([(1, 100), (2, 200), (3, 300)], pairs.Select(static pair => (pair.Number, (int)pair.Leader)));

        static U_TowerCardClearUnit Won(int floor, int round, ulong leader) =>
            new() { tower_card_id = 9, tower_card_mission_id = floor, loop_count = round, leader_unit_id = leader };
    }
}
