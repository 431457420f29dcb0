/*
 * Checks when a card that opens for seven days in every fourteen is offered.
 */
namespace Rokkaku.Rules.Tests.MasterData;

public class ReturningCardTests
{
    [Theory]
    [InlineData(-1, false, 0)]
    [InlineData(0, true, 0)]
    [InlineData(6, true, 0)]
    [InlineData(7, false, 0)]
    [InlineData(14, true, 14)]
    [InlineData(20, true, 14)]
    [InlineData(21, false, 14)]
    [InlineData(14 * 50, true, 14 * 50)]
    public void AWeekComesBackEverySecondWeek(int day, bool isOffered, int startsOn)
    {
        // Day 20 is the last of the second run, which began on day 14. On closed day 21 PeriodAt
        // still gives 14, and before the first run it gives day 0.
        const long first = 1_767_225_600, length = 86_400;
        var card = new StoryCardInfo { StartTime = first, EndTime = first + (7 * length) - 1, EveryDays = 14 };
        var now = first + UnixTime.JapanOffset + (day * length);
        Assert.Equal(isOffered, card.IsOpenAt(now));
        Assert.Equal(first + UnixTime.JapanOffset + (startsOn * length), card.PeriodAt(now).Start);
    }
}
