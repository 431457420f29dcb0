/*
 * Enters a row of scores into a new database, reads the rows around one player, and compares their
 * order and places with the expected text. Players with equal scores share a place, and the place
 * after them counts everybody above: after one 60 and four 50s, a 40 is sixth.
 */
using Rokkaku.GameServer.Rankings;
using Rokkaku.GameServer.Store;

namespace Rokkaku.GameServer.Tests;

public class ScoresTests
{
    /// <summary>Players 1, 2, 3 … have these scores. The rows around one of them are written as "player: place".</summary>
    [Theory]
    [InlineData("50 40 30 20 10", 3, "1: 1, 2: 2, 3: 3, 4: 4, 5: 5")]
    [InlineData("50 40 30 20 10", 1, "1: 1, 2: 2, 3: 3")]
    [InlineData("9 9 9 9 9 9 1", 2, "4: 1, 3: 1, 2: 1, 1: 1, 7: 7")]
    [InlineData("60 50 50 50 50 40 30", 6, "3: 2, 2: 2, 6: 6, 7: 7")]
    public async Task NeighboursKnowTheirPlacesHoweverManyAreEqual(string scores, int player, string expected)
    {
        var folder = Directory.CreateTempSubdirectory("rokkaku-scores-");
        using (var store = new Database(Path.Combine(folder.FullName, "game.db"), static _ => { }))
        {
            var contest = new Contest(new StoryCardInfo { StoryCardId = 70 }, 0, 1);
            await store.WriteAsync(connection =>
            {
                foreach (var (n, score) in scores.Split(' ').Index())
                    Scores.Enter(connection, contest, new RankingList { public_id = n + 1, highest_score = ulong.Parse(score) });
            });
            // Among equal scores the higher public_id comes first. With six nines the order is 6,
            // 5, 4, 3, 2, 1, 7, so the two rows on either side of player 2 are 4, 3 and 1, 7.
            var rows = store.Read(connection => new Scores(connection, contest).ReadAround(new Scores(connection, contest).Find<RankingList>(player)!, 2));
            Assert.Equal(expected, string.Join(", ", rows.Select(row => $"{row.public_id}: {row.ranking}")));
        }

        folder.Delete(recursive: true);
    }
}
