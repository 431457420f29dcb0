using Rokkaku.Rules.Progress;

namespace Rokkaku.Rules.Tests.Progress;

public class StoryCardReadingOrderTests
{
    /// <summary>Each card is written with the id of the card that it follows.</summary>
    [Theory]
    [InlineData("1:0 2:0 3:1 4:2 5:3", "1 2 3 5 4")]
    [InlineData("5:3 3:1 1:0", "1 3 5")]
    [InlineData("1:0 2:9", "1")]
    public void PagesFollowTheirStories(string cards, string pages)
    {
        var group = cards.Split(' ').Select(card => card.Split(':'))
            .Select(ids => new StoryCardInfo { StoryCardId = int.Parse(ids[0]), PrevId = int.Parse(ids[1]) });
        Assert.Equal(pages, string.Join(' ', StoryCardReadingOrder.SortCards([.. group]).Select(card => card.Id)));
    }
}
