/*
 * Checks who visits the player's halls and what they say, by running HallAndCottageResidents on
 * the game's own tables with seeded random numbers. The constructor prepares one player and one
 * progress record, and xUnit runs it anew for each case. A test gives the player units with Own,
 * gets a memory from Open, then asks it for residents or lines. Where a test changes who was asked
 * into a hall, it calls NoteNewResidents afterwards, because the memory keeps its earlier answers.
 */
using Rokkaku.Game.Rooms;
using Rokkaku.Rules.Progress;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Tests.Rooms;

public class HallAndCottageResidentsTests
{
    private const int Hall = 1, Cottage = 1001, Proposal = 60;
    /// <summary>
    /// Stranger stands for an id that must be left out of a hall even when a place is reserved for
    /// it.
    /// </summary>
    private const ulong Hinoko = 10010000, Don = 10020000, Moegi = 10050000, Stranger = 99990000;

    private readonly PlayerState player = GameFiles.ReadTables();
    /// <summary>
    /// Every memory from Open holds this same object, so an Own call made later still changes who
    /// can come.
    /// </summary>
    private readonly PlayerUnitsProgress known;

    public HallAndCottageResidentsTests()
    {
        known = new PlayerUnitsProgress(player.Master.CharacterDatabase);
        var characters = player.Master.CharacterDatabase;
        characters.Talks.SetupPremiumTalkPattern(ReadTable("PremiumTalkPattern"));
        characters.Talks.SetupPremiumBondsTalk(ReadTable("PremiumBondsTalk"));
    }

    [Theory]
    // Only characters whose skill has reached a certain level come by themselves.
    [InlineData(0, 0)]
    // Two of the three are the same character in other clothes.
    [InlineData(3, 2)]
    [InlineData(20, 6)]
    public void OpenHallsAreVisitedByFriends(int friends, int most)
    {
        var units = player.Master.CharacterDatabase.GetUnitData().Where(static unit => unit.Rarity > 0).Take(22).ToArray();
        // All 22 units are owned, but only the first ones get enough skill. With 0 friends the
        // halls must stay empty although the player has units.
        foreach (var (place, unit) in units.Index()) Own(unit.UnitId, place < friends ? 1000 : 0);
        var seen = 0;
        for (var seed = 0; seed < 40; seed++)
        {
            var (memory, hall) = (Open(seed), new PremiumRoomInfo { prm_room_no = Hall });
            var there = memory.ResidentsOf(hall);
            // The same array must come back, not just an equal one: residents are drawn once and
            // then kept.
            Assert.Same(there, memory.ResidentsOf(hall));
            Assert.Equal(there.Length, there.Distinct().Count());
            Assert.All(there, unit => Assert.True(Array.IndexOf(units, unit) < friends));
            Assert.Equal(friends > 0, there.Length > 0);
            // One draw may bring fewer visitors, so the largest number over 40 seeds is compared.
            // It must be reached and never exceeded.
            seen = Math.Max(seen, there.Length);
            Assert.Empty(memory.ResidentsOf(new PremiumRoomInfo { prm_room_no = Cottage }));
        }

        Assert.Equal(most, seen);
    }

    [Fact]
    public void NobodyIsInTwoHallsAtOnce()
    {
        foreach (var unit in player.Master.CharacterDatabase.GetUnitData().Where(static unit => unit.Rarity > 0).Take(22)) Own(unit.UnitId, 1000);
        var (memory, asked) = (Open(5), new U_PrmRoom { prm_room_no = 4, unit_id1 = Hinoko });
        PremiumRoomInfo[] halls = [.. Enumerable.Range(Hall, 3).Select(static hall => new PremiumRoomInfo { prm_room_no = hall })];
        // This fills the three halls before Hinoko is asked into hall 4. She may already stand in
        // one of them, and then has to leave it.
        Assert.Equal(3, halls.Count(hall => memory.ResidentsOf(hall).Length > 0));
        player.prmRoomTable.Load([asked]);
        memory.NoteNewResidents(4);
        // Comparing characters instead of units also catches one character who appears twice in
        // different clothes. Hinoko is appended for hall 4, which isn't among the three.
        var all = halls.SelectMany(memory.ResidentsOf).Select(static unit => CharacterId.Of(unit.UnitId)).Append(CharacterId.Of(Hinoko)).ToArray();
        Assert.Equal(all.Distinct(), all);
    }

    [Fact]
    public void FewFriendsLeaveNoHallEmpty()
    {
        foreach (var unit in new[] { Hinoko, Don, Moegi }) Own(unit, 1000);
        player.prmRoomTable.Load([.. Enumerable.Range(Hall, 3).Select(static hall => new U_PrmRoom { prm_room_no = hall })]);
        for (var seed = 0; seed < 20; seed++)
        {
            var memory = Open(seed);
            // Three friends for three halls leave exactly one each. If a hall took two, another
            // would be empty.
            Assert.All(player.prmRoomTable.GetPremiumRoomAll(), hall => Assert.Single(memory.ResidentsOf(hall)));
        }
    }

    [Fact]
    public void AnEmptyHallGetsAVisitorOnceAFriendCanCome()
    {
        Own(Hinoko, 0);
        var (memory, hall) = (Open(1), new PremiumRoomInfo { prm_room_no = Hall, prm_bonds_event_id = 1 });
        Assert.Empty(memory.ResidentsOf(hall));
        Assert.False(memory.HasTalk(hall));
        // The memory is the one that has just answered with nobody. An empty answer must therefore
        // not be kept the way a filled one is.
        Own(Hinoko, 1000);
        Assert.Equal(Hinoko, Assert.Single(memory.ResidentsOf(hall)).UnitId);
        Assert.True(memory.HasTalk(hall));
    }

    [Fact]
    public void WhoeverWasAskedToComeIsThereAndSilentAtFirst()
    {
        Own(Hinoko, 1000);
        var (memory, hall) = (Open(1), new PremiumRoomInfo { prm_room_no = Hall });
        // Zeros are free places. Don and Moegi come although Own was never called for them, and
        // Hinoko, who could come by herself, doesn't join them.
        hall.reserved = [Don, 0, Stranger, Moegi, 0, 0];
        memory.NoteNewResidents(Hall);
        Assert.Equal([Don, Moegi], memory.ResidentsOf(hall).Select(static unit => unit.UnitId));
        Assert.True(memory.HasNewResidents(Hall));
        hall.reserved = new ulong[6];
        // While the hall still counts as newly arranged, clearing its places leaves it empty and
        // doesn't invite Hinoko.
        Assert.Empty(memory.ResidentsOf(hall));
        // When an event begins in the hall, its characters talk again.
        memory.LetTalkAgain(Hall);
        Assert.False(memory.HasNewResidents(Hall));
    }

    /// <summary>The player has chosen the residents of two halls. Then one of them moves from the first hall to the second.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(Don)]
    public void AHallThatHasLostAResidentComesToLifeAgain(ulong left)
    {
        foreach (var unit in new[] { Hinoko, Don, Moegi }) Own(unit, 1000);
        var memory = Open(1);
        Move(new() { prm_room_no = Hall, unit_id1 = Hinoko, unit_id2 = left });
        Move(new() { prm_room_no = Hall + 1, unit_id1 = Moegi });
        Assert.True(memory.HasNewResidents(Hall));
        // The first hall loses Hinoko without a call to NoteNewResidents for it. The memory has to
        // notice this when the second hall is noted below.
        player.prmRoomTable.Load([new U_PrmRoom { prm_room_no = Hall, unit_id1 = left }]);
        Move(new() { prm_room_no = Hall + 1, unit_id1 = Moegi, unit_id2 = Hinoko });
        Assert.Equal((false, true), (memory.HasNewResidents(Hall), memory.HasNewResidents(Hall + 1)));
        // Both cases end with Don. If left is Don, he was chosen; if it is 0, he is the only
        // friend not taken by the second hall.
        Assert.Equal([Don], memory.ResidentsOf(player.prmRoomTable.FindData(Hall)!).Select(static unit => unit.UnitId));

        void Move(U_PrmRoom hall)
        {
            // The row has to be in the table before the memory is told of it. Load keeps the rows
            // of other halls, since the first hall is still found at the end.
            player.prmRoomTable.Load([hall]);
            memory.NoteNewResidents(hall.prm_room_no);
        }
    }

    [Fact]
    public void TheySayTheSameUntilTheyAreWoken()
    {
        var (memory, characters) = (Open(3), player.Master.CharacterDatabase);
        var speakers = new[] { Hinoko, Don, Moegi }.Select(unit => characters.GetUnitData(unit)!).ToArray();
        var lines = memory.GetLinePerSpeaker(Hall, speakers);
        Assert.All(lines, line => Assert.NotEqual("", line.Text));
        Assert.Equal(lines, memory.GetLinePerSpeaker(Hall, speakers));
        // A new draw can repeat the old lines by chance, so one different result in 20 attempts is
        // enough.
        Assert.Contains(Enumerable.Range(0, 20), _ =>
        {
            memory.LetTalkAgain(Hall);
            return !memory.GetLinePerSpeaker(Hall, speakers).SequenceEqual(lines);
        });
    }

    [Fact]
    public void ProposalsThatDifferNeedAThirdSpeaker()
    {
        var characters = player.Master.CharacterDatabase;
        UnitInfo[] speakers = [.. new[] { Hinoko, Don, Moegi }.Select(unit => characters.GetUnitData(unit)!)];
        // With all three present, at least one of the 60 seeds must give the first two speakers a
        // proposal each. With only two present, no seed may.
        Assert.True(Disagree(speakers));
        Assert.False(Disagree(speakers[..2]));

        // All three have talked before. Those who are still there must not repeat what only made sense then.
        bool Disagree(UnitInfo[] there) => Enumerable.Range(0, 60).Select(Open).Any(memory =>
        {
            // The result is dropped on purpose: the call only gives the memory lines from a talk
            // of three.
            memory.GetLinePerSpeaker(Cottage, speakers);
            var lines = memory.GetLinePerSpeaker(Cottage, there);
            return lines[0].Category == Proposal && lines[1].Category == Proposal;
        });
    }

    private static string ReadTable(string name) => File.ReadAllText(Path.Combine(GameFiles.Content, "master", name + ".json"));

    private HallAndCottageResidents Open(int seed) => new(player, known, new Random(seed));

    private void Own(ulong unit, int skill)
    {
        // A friend has to be entered twice, as a unit of the player and with its skill in the
        // progress record. A second call for the same unit replaces its skill.
        player.player.Units.Set(unit, player.Master.CharacterDatabase);
        known.SetUnitFromRow(new U_Unit { unit_id = unit, skill_exp = skill });
    }
}
