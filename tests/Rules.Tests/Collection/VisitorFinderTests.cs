namespace Rokkaku.Rules.Tests.Collection;

public class VisitorFinderTests
{
    /// <summary>The visitor's character lives in room 101, in other clothes. Two columns of rooms on either side are seen together with it.</summary>
    [Theory]
    [InlineData(101, false)]
    [InlineData(103, false)]
    [InlineData(104, true)]
    [InlineData(106, true)]
    [InlineData(207, false)]
    public void NobodyIsSeenTwiceAtOnce(int room, bool canCome) => Assert.Equal(
        canCome,
        VisitorFinder.FindPossibleVisitors(new MasterDatabase().CharacterDatabase, room, [(101, 10010000), (102, 0)], [10010001]).Length == 1);
}
