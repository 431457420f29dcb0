/*
 * Checks who may join an ExpeditionTeam and how its automatic choice treats members the player
 * picked. One team of three goes through all steps, so each expectation builds on the calls before
 * it. Members are compared in sorted order, as the choice is random.
 */
namespace Rokkaku.Rules.Tests.Collection;

public class ExpeditionTeamTests
{
    private const int Wanted = 6;

    [Fact]
    public void NobodyGoesTwiceAndTheGameChangesOnlyItsOwnChoice()
    {
        var party = new ExpeditionTeam(new MasterDatabase().CharacterDatabase, 3, [10050000]);
        Assert.True(party.Add(10010000));
        Assert.False(party.Add(10010001));
        Assert.False(party.Add(10050000));

        // Only two can fill the free places: the first is the chosen character under another id,
        // the second lacks the wanted attribute, and the last was barred at the start.
        UnitInfo[] all = [Unit(10010001), Unit(10020000), Unit(10030000, Wanted), Unit(10040000, Wanted), Unit(10050000, Wanted)];
        party.FillAutomatically(all, Wanted, new Random(1));
        Assert.Equal<ulong>([10010000, 10030000, 10040000], party.Members.Order());
        party.FillAutomatically(all, Wanted, new Random(2));
        Assert.Equal(10010000UL, party.Members[0]);

        // Removing a character who doesn't take part changes nothing, so the automatic choice can still change.
        Assert.False(party.Remove(10020000));
        // The earlier automatic members make way. The wanted attribute is only a preference, so
        // 10020000 joins without it, and 0 marks the empty place.
        party.FillAutomatically([Unit(10020000)], Wanted, new Random(2));
        Assert.Equal<ulong>([0, 10010000, 10020000], party.Members.Order());
        party.FillAutomatically(all, Wanted, new Random(2));

        // From now on the remaining characters count as chosen by the player.
        Assert.True(party.Remove(10030000));
        party.FillAutomatically([Unit(10020000)], Wanted, new Random(3));
        Assert.Equal<ulong>([10010000, 10020000, 10040000], party.Members.Order());
        Assert.True(party.IsFull);
    }

    private static UnitInfo Unit(ulong id, params int[] attributes) => new() { UnitId = id, AttrId = attributes };
}
