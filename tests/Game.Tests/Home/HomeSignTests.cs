/*
 * Checks which story card gets the sign over the house at a given second, and how the index of a
 * banner wraps around. Both tests call static methods with plain values, so no world is opened.
 */
using Rokkaku.Game.Home;

namespace Rokkaku.Game.Tests.Home;

public class HomeSignTests
{
    /// <summary>
    /// Nine hours in seconds. It is added to the time passed in, so a card with StartTime 100
    /// begins at 32500 there.
    /// </summary>
    private const long Japan = 32400;

    /// <summary>
    /// At 170 cards 1, 2 and 3 are all on: 3 is shown, and 2 if 3 is refused. Card 4 runs all the
    /// time, yet at 99 and 201 nothing is shown.
    /// </summary>
    private static readonly StoryCardInfo[] Cards =
    [
        new() { StoryCardId = 1, CardType = StoryCardType.Event, StartTime = 100, EndTime = 200 },
        new() { StoryCardId = 2, CardType = StoryCardType.CampaignEnemy, StartTime = 150, EndTime = 200 },
        new() { StoryCardId = 3, CardType = StoryCardType.Campaign, StartTime = 150, EndTime = 170 },
        new() { StoryCardId = 4, CardType = StoryCardType.ScoreAttack, StartTime = 0, EndTime = 900 },
    ];

    /// <summary>Campaigns come first, their first and last second count, and a card without a sign is skipped.</summary>
    [Theory]
    [InlineData(99, 0, null)]
    [InlineData(100, 0, 1)]
    [InlineData(150, 0, 3)]
    [InlineData(170, 0, 3)]
    [InlineData(170, 3, 2)]
    [InlineData(200, 0, 2)]
    [InlineData(201, 0, null)]
    public void TheSignOfTheEventThatIsOnHangsOverTheHouse(long now, int without, int? shown) =>
        Assert.Equal(shown, CurrentEventSign.FindEvent(Cards, now + Japan, card => card.Id != without)?.Id);

    /// <summary>
    /// With three notes, 2 + 1 wraps to 0 and 0 - 1 to 2. A count of 0 must give 0 and not fail.
    /// </summary>
    [Theory]
    [InlineData(2, 1, 3, 0)]
    [InlineData(0, -1, 3, 2)]
    [InlineData(2, 0, 1, 0)]
    [InlineData(1, 1, 0, 0)]
    public void NotesAreTurnedInARound(int place, int step, int count, int expected) =>
        Assert.Equal(expected, UIBanner.WrapIndex(place, step, count));
}
