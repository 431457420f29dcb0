/*
 * Checks how much affection a gift brings, how a character reacts, and how a player picks several
 * gifts at once. GiftEffect judges a single gift, while GiftChoice keeps the picks within the
 * day's places and the pieces in stock. The four sample gifts differ only in what Friend thinks of
 * them.
 */
using Rokkaku.Rules.Growth;
using static Rokkaku.Rules.Growth.GiftReaction;

namespace Rokkaku.Rules.Tests.Growth;

public class GiftChoiceTests
{
    private const int LargeGift = 30, LargeJoy = 60;

    private static readonly UnitInfo Friend = new() { UnitId = 7, AttrId = [4, 5] };

    private static readonly ApproachItemInfo Plain = Gift(1), Tasty = Gift(2, attribute: 5), Meant = Gift(3, loves: 7), Hated = Gift(4, hates: 7);

    /// <summary>
    /// The 35 points for a shared attribute replace the base of 10 and pass the limit of 30. Loved
    /// and hated gifts bring their own points and reactions.
    /// </summary>
    [Theory]
    [InlineData(1, 10, Small)]
    [InlineData(2, 35, Large)]
    [InlineData(3, 80, GiftReaction.Delighted)]
    [InlineData(4, -5, Disappointed)]
    public void CharactersReactToGiftsDifferently(int gift, int exp, GiftReaction reaction)
    {
        var joy = GiftEffect.Of(new[] { Plain, Tasty, Meant, Hated }[gift - 1], Friend);
        Assert.Equal((exp, reaction), (joy.Exp, joy.GetReaction(LargeGift)));
    }

    [Fact]
    public void PicksEndWithThePlacesAndThePieces()
    {
        var choice = new GiftChoice(Friend, static () => 2, gift => gift == Plain.Id ? 1 : 9);
        // The tuple runs from left to right: the second Plain fails for want of a piece, the
        // second Tasty for want of a place. 10 + 35 = 45 then stays below 60.
        Assert.Equal((true, false, true, false), (choice.Add(Plain), choice.Add(Plain), choice.Add(Tasty), choice.Add(Tasty)));
        Assert.Equal((0, 45, Small), (choice.RemainingPlacesToday, choice.TotalExp, choice.GetReaction(LargeJoy)));
        choice.RemoveAt(0);
        Assert.Equal((1, 1, true), (choice.UnpickedCount(Plain), choice.RemainingPlacesToday, choice.Add(Meant)));
        Assert.Equal(GiftReaction.Delighted, choice.GetReaction(LargeJoy));
        // This removes Tasty and leaves Meant. With Hated the sum is 80 - 5 = 75, above 60, yet a
        // single hated gift decides the reaction.
        choice.RemoveAt(0);
        choice.Add(Hated);
        Assert.Equal(Disappointed, choice.GetReaction(LargeJoy));
    }

    /// <summary>
    /// Tasty stays before Meant although it brings fewer points, so liked gifts keep their given
    /// order.
    /// </summary>
    [Fact]
    public void SuitingGiftsComeFirst() => Assert.Equal([Tasty, Meant, Plain, Hated], GiftChoice.PutLikedFirst([Plain, Tasty, Meant, Hated], Friend));

    private static ApproachItemInfo Gift(int id, ulong loves = 0, ulong hates = 0, int attribute = 0) => new()
    {
        ApproachItemId = id,
        BasePoint = 10,
        UnitId = loves,
        UnitId2 = hates,
        UnitApproachUp = 80,
        UnitApproachDown = -5,
        AttrId = [0, attribute],
        ApproachUp = [1, 35],
    };
}
