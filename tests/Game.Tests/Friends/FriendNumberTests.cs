/*
 * Checks how two input fields turn typed text into a player number, or into null if it cannot be
 * one.
 */
using Rokkaku.Game.Friends;
using Rokkaku.Game.Title;

namespace Rokkaku.Game.Tests.Friends;

public class FriendNumberTests
{
    [Theory]
    [InlineData("000000000042", 42L)]
    [InlineData("00000000042", null)]
    [InlineData("9223372036854775808", null)]
    [InlineData("", null)]
    public void FriendsAreFoundByTwelveDigits(string typed, long? expected) => Assert.Equal(expected, FriendSearch.ParseNumber(typed));

    /// <summary>
    /// Blanks around the number are ignored here. Zero, negative numbers, words and anything above
    /// the largest long give null.
    /// </summary>
    [Theory]
    [InlineData(" 000000000042 ", 42L)]
    [InlineData("0", null)]
    [InlineData("-5", null)]
    [InlineData("ろく", null)]
    [InlineData("9223372036854775808", null)]
    public void OnlyANumberThatSomebodyCanHaveReachesTheServer(string typed, long? expected) =>
        Assert.Equal(expected, TakeOverDataWindow.ParseNumber(typed));
}
