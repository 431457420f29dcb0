/*
 * Checks the strength of a team of six and the random choice of the four who join a leader and
 * partner. The power test feeds fixed attacks through TeamPower and compares whole numbers. The
 * other two run RandomTeammatePicker through Join with given seeds, first with plenty of units to
 * choose from and then with so few that the picker has to relax its rules.
 */
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Progress;

namespace Rokkaku.Rules.Tests.Progress;

public class BattleTeamTests
{
    [Fact]
    public void ThePowerOfATeamCutsEveryFraction()
    {
        // The attacks leave fractions to cut: 501 at 80 per cent is 400.8, and 101 at 50 per cent
        // is 50.5.
        var master = MasterData.Masters.Of(new MasterReply
        {
            m_unit = [Unit(1, 1000), Unit(2, 501), Unit(3, 101), Unit(4, 100), Unit(5, 100), Unit(6, 100)],
            m_score_config = new()
            {
                LeaderCharaMultiplier = 120,
                SubCharaMultiplier = 80,
                OtherCharaMultiplier = 50,
                BaseDamageAdd = 10,
            },
            m_mansion_level = [new() { MansionLevel = 2, PowerBonus = 3 }],
            m_global_setting = new() { ScoreBoost = 150 },
            m_bonus_group = [new() { StoryCardId = 9, UnitId1 = 10000, Param1 = 50 }],
        });
        var progress = new UnitAndStoryProgress(master, new FakeStateAccess { MansionLevel = 2 });
        var team = master.CharacterDatabase.GetUnitData();

        var power = TeamPower.Calculate(progress, team, 0, isBoosted: false);
        Assert.Equal((810UL, 860UL), (power.GetHitPower(0, false, false), power.GetHitPower(0, true, false)));
        power = TeamPower.Calculate(progress, team, 0, isBoosted: true);
        // The boost makes 860 * 150 / 100 = 1290. With the last flag left at its default the
        // mansion's 3 per cent comes on top, 1328.7, which is cut to 1328.
        Assert.Equal((1290UL, 1328UL), (power.GetHitPower(0, true, false), power.GetHitPower(0)));

        // Card 9 gives this unit 50 per cent more, 1000 * 1.5; the team above was reckoned for
        // card 0 and had no such bonus.
        Assert.Equal(1500UL, TeamPower.GetUnitPower(progress, team[0], 9));
    }

    [Fact]
    public void FourJoinThePairWithOtherColoursAndCharacters()
    {
        // The first value of the enum is left out, and the rest are dealt out in turn by id.
        var colours = Enum.GetValues<EPanelColor>()[1..];
        UnitInfo[] units = [.. Enumerable.Range(1, 27).Select(id => Unit(id, 1, colours[id % colours.Length]))];
        var stateAccess = new FakeStateAccess { Units = [.. units[..6].Select(unit => unit.UnitId)] };
        Array.ForEach(units[6..], unit => unit.CanJoinAsExtra = true);
        var reply = new MasterReply
        {
            m_unit = units,
            m_chara = [.. units.Select(unit => new CharacterName { CharaId = unit.UnitId / 10000, SameCharaId1 = unit.UnitId == 10000 ? 5 : 0 })],
            m_enemy = [new() { EnemyId = 1, VisualId1 = 30000 }],
        };
        // One seed could miss a forbidden unit by luck, so many are tried; as they are fixed, a
        // failure can be repeated.
        for (var seed = 0; seed < 200; seed++)
        {
            var team = Join(reply, stateAccess, seed, new BanList { CharaId = 2, BanIdList = [6, 8] })
                .Select(id => Array.Find(units, unit => unit.UnitId == id)!).ToArray();
            Assert.Equal(6, team.DistinctBy(unit => unit.UnitPanelColorType).Count());
            // 30000 is a character of the enemy, 50000 is the same person as the leader, and 60000
            // and 80000 are banned by the partner's list.
            Assert.DoesNotContain(team, unit => unit.UnitId is 30000 or 50000 or 60000 or 80000);
        }
    }

    [Fact]
    public void AGuestMayRepeatOneColourAndEnemiesFillTheRest()
    {
        var reply = new MasterReply
        {
            m_unit =
            [
                Unit(1, 1, EPanelColor.Red), Unit(2, 1, EPanelColor.Blue), Unit(3, 1, EPanelColor.Red), Unit(4, 1, EPanelColor.Red),
                Unit(8, 1, EPanelColor.Blue), Unit(9, 1, EPanelColor.Red),
            ],
            m_enemy = [new() { EnemyId = 1, VisualId1 = 80000, VisualId2 = 90000 }],
        };
        // One of the enemy's characters is also a guest of the party, but the leader's ban keeps it from joining as a guest.
        var stateAccess = new FakeStateAccess { Units = [30000, 40000], PartyGuestIds = [30000, 40000, 80000] };
        var team = Join(reply, stateAccess, 1, new BanList { CharaId = 1, BanIdList = [8] });
        // Both candidates are red like the leader, and no unit here has a third colour, so one
        // guest may repeat a colour.
        Assert.Contains(team[2], new ulong[] { 30000, 40000 });
        // The enemy's characters fill the remaining three places in turn, starting over after the
        // second, and neither colour nor ban stops them.
        Assert.Equal([80000, 90000, 80000], team[3..]);
    }

    private static ulong[] Join(MasterReply reply, FakeStateAccess stateAccess, int seed, params BanList[] bans) =>
        new RandomTeammatePicker(MasterData.Masters.Of(reply).CharacterDatabase, bans, new Random(seed)).PickTeam(10000, 20000, 1, stateAccess);

    /// <summary>
    /// Multiplying by 10000 makes the character id equal to the small id, which is what the ban
    /// lists name.
    /// </summary>
    private static UnitInfo Unit(int id, ulong attack, EPanelColor colour = EPanelColor.Red) =>
        new() { UnitId = (ulong)id * 10000, AtkMin = attack, UnitPanelColorType = colour };
}
