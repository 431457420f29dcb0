using Rokkaku.Rules.Battle;
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.Progress;
using Rokkaku.Rules.State;
using Xunit;

namespace Rokkaku.Rules.Tests.Progress;

public class PlayerDataTests
{
    private static readonly DateTime Now = new(2026, 4, 1, 12, 0, 0);

    [Theory]
    [InlineData(3, 950, 5, 0)]
    [InlineData(2, 700, 4, 100)]
    [InlineData(4, 300, 4, 300)]
    [InlineData(7, 9999, 7, 9999)]
    public void Time_brings_stamina_back_and_keeps_what_is_left(int stamina, int seconds, int later, int left)
    {
        var (points, timer) = StaminaRecovery.Recover(stamina, Now.AddSeconds(-seconds), Now, 300);
        Assert.Equal((later, left), (points, (int)(Now - timer).TotalSeconds));
    }

    [Fact]
    public void Spending_below_the_maximum_starts_the_clock()
    {
        var data = Of(new MasterReply(), new FakeRecords());
        data.Stamina = 6;
        data.AddStamina(-2);
        Assert.Equal(4, data.Stamina);
        Assert.InRange(data.StaminaMaxRecoveryTime, 290, 300);
        data.AddStamina(1);
        Assert.Equal(0, data.StaminaMaxRecoveryTime);
    }

    [Fact]
    public void The_power_of_a_line_up_cuts_every_fraction()
    {
        var records = new FakeRecords { MansionLevel = 2 };
        var data = Of(
            new MasterReply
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
            },
            records);
        for (var slot = 0; slot < 6; slot++)
        {
            data.UseCharaIDs[slot] = (ulong)(slot + 1) * 10000;
        }

        Assert.Equal(810UL, data.CalculateCharaAtkPower(false, false, 0));
        Assert.Equal(860UL, data.CalculateCharaAtkPower(false, true, 0));
        data.SetBoost([1, 0, 0, 0]);
        Assert.Equal(1290UL, data.CalculateCharaAtkPower(false, true, 0));
        Assert.Equal(1328UL, data.CalculateCharaAtkPower(true, true, 0));

        records.CurrentCard = 9;
        Assert.Equal((1500UL, true, false), (data.GetOtherCharaPowerForUI(10000), data.IsBonusChara(10000), data.IsBonusChara(20000)));
    }

    [Fact]
    public void Four_join_the_pair_with_other_colours_and_characters()
    {
        var colours = Enum.GetValues<EPanelColor>()[1..];
        UnitInfo[] units = [.. Enumerable.Range(1, 27).Select(id => Unit(id, 1, colours[id % colours.Length]))];
        var records = new FakeRecords { Units = [.. units[..14].Select(unit => unit.UnitId)] };
        Array.ForEach(units[14..], unit => unit.CanJoinAsExtra = true);
        var reply = new MasterReply
        {
            m_unit = units,
            m_chara = [.. units.Select(unit => new CharacterName { CharaId = unit.UnitId / 10000, SameCharaId1 = unit.UnitId == 10000 ? 5 : 0 })],
            m_enemy = [new() { EnemyId = 1, VisualId1 = 30000 }],
        };
        for (var seed = 0; seed < 200; seed++)
        {
            var data = Of(reply, records, seed);
            data.BanSupportCharaList = [new() { CharaId = 2, BanIdList = [6] }];
            data.SetLeaderCharaID(10000);
            data.SetSubCharaID(20000);
            data.SetEnemyID(1);
            data.PopulateOtherCharas();
            var team = data.UseCharaIDs.Select(id => Array.Find(units, unit => unit.UnitId == id)!).ToArray();
            Assert.Equal(6, team.DistinctBy(unit => unit.UnitPanelColorType).Count());
            Assert.DoesNotContain(team, unit => unit.UnitId is 30000 or 50000 or 60000);
        }
    }

    [Fact]
    public void A_guest_may_repeat_one_colour_and_enemies_fill_the_rest()
    {
        var units = new[]
        {
            Unit(1, 1, EPanelColor.Red), Unit(2, 1, EPanelColor.Blue), Unit(3, 1, EPanelColor.Red), Unit(4, 1, EPanelColor.Red),
            Unit(8, 1, EPanelColor.Red), Unit(9, 1, EPanelColor.Red),
        };
        var data = Of(
            new MasterReply { m_unit = units, m_enemy = [new() { EnemyId = 1, VisualId1 = 80000, VisualId2 = 90000 }] },
            new FakeRecords { Units = [30000, 40000], PartyGuests = [30000, 40000] });
        data.SetLeaderCharaID(10000);
        data.SetSubCharaID(20000);
        data.SetEnemyID(1);
        data.PopulateOtherCharas();
        Assert.Contains(data.UseCharaIDs[2], new ulong[] { 30000, 40000 });
        Assert.Equal([80000, 90000, 80000], data.UseCharaIDs[3..]);
    }

    private static UnitInfo Unit(int id, ulong attack, EPanelColor colour = EPanelColor.Red) =>
        new() { UnitId = (ulong)id * 10000, AtkMin = attack, UnitPanelColorType = colour };

    private static PlayerData Of(MasterReply reply, FakeRecords records, int seed = 1)
    {
        var master = MasterData.Masters.Of(reply);
        var player = new PlayerState(master, TimeProvider.System).player;
        return new(new PlayerProgress(master, records), player, TimeProvider.System, new Random(seed));
    }
}
