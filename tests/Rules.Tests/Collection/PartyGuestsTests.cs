/*
 * Checks how a party's guest list fills up, closes its gaps and is compared with an earlier
 * invitation, and how uninvited dancers are drawn. Ids that differ only in their last digits count
 * as one character, so A + 1 is refused while A sits.
 */
namespace Rokkaku.Rules.Tests.Collection;

public class PartyGuestsTests
{
    private const ulong A = 10010000, B = 10020000, C = 10030000;

    [Fact]
    public void NobodySitsTwiceAndTheOthersMoveUp()
    {
        var guests = new PartyGuests(new MasterDatabase().CharacterDatabase, [A, B, 0, 0]);
        Assert.False(guests.Add(A + 1));
        Assert.True(guests.Add(C));
        Assert.True(guests.Remove(A));
        Assert.Equal([B, C], guests.Seated);
        // New ids start at 10040000, clear of A, B and C. A has left by now, so only the lack of a
        // seat can refuse it afterwards.
        for (var n = 4UL; guests.Seated.Count < PartyGuests.SeatCount; n++) Assert.True(guests.Add(10000000 + (n * 10000)));
        Assert.False(guests.Add(A));
    }

    [Theory]
    [InlineData(new[] { A, B, 0UL }, false)]
    [InlineData(new[] { B, A, 0UL }, true)]
    [InlineData(new[] { A, 0UL, B }, true)]
    public void AnotherOrderIsAnotherInvitation(ulong[] invited, bool differs) =>
        Assert.Equal(differs, new PartyGuests(new MasterDatabase().CharacterDatabase, [A, B]).DiffersFrom(invited));

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(2, 2, 2)]
    [InlineData(30, 3, 7)]
    public void PassersByAreAFewDifferentFriends(int friends, int fewest, int most)
    {
        for (var seed = 0; seed < 30; seed++)
        {
            // Two neighbouring ids belong to one character, so a draw by bare id could bring the
            // same one twice.
            var guests = PartyGuests.PickUninvitedDancers(
                Enumerable.Range(0, 2 * friends).Select(n => (CharacterId.CARRY * (ulong)(1 + (n / 2))) + (ulong)(n % 2)),
                new Random(seed));
            Assert.InRange(guests.Length, fewest, most);
            Assert.Equal(guests.Length, guests.DistinctBy(CharacterId.Of).Count());
        }
    }
}
