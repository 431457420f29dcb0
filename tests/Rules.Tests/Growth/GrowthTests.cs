/*
 * Checks how characters grow through level tickets, skill tickets, orbs and raised caps, and how
 * the bar for experience moves meanwhile. Make builds small master data and a player who owns one
 * character, and the tests then change the player's stock directly. The choices work out a level
 * from the tickets picked, and ExpBarAnimation shows the climb along a LevelCurve. The numbers in
 * a curve are totals from the start, not steps between two levels.
 */
using Rokkaku.Rules.Growth;

namespace Rokkaku.Rules.Tests.Growth;

public class GrowthTests
{
    private const ulong Id = 10010000;

    /// <summary>
    /// The first number is how fast the step grows while the arrow is held; at 0 it stays 1. The
    /// same decrease brings both 1 and 11 down to 0, so the count stops there and doesn't turn
    /// negative.
    /// </summary>
    [Theory]
    [InlineData(CountChoice.NormalHoldStepGrowth, 0, 1)]
    [InlineData(CountChoice.NormalHoldStepGrowth, 1, 3)]
    [InlineData(CountChoice.NormalHoldStepGrowth, 9, 11)]
    [InlineData(CountChoice.FastHoldStepGrowth, 1, 9)]
    [InlineData(CountChoice.FastHoldStepGrowth, 2, 31)]
    public void AHeldArrowHurries(int haste, float seconds, int step)
    {
        var choice = new CountChoice(100, haste);
        choice.Increase(seconds);
        Assert.Equal(step, choice.Count);
        choice.Decrease(2);
        Assert.Equal(0, choice.Count);
    }

    /// <summary>
    /// A ticket gives 100 points, so level 2 takes three tickets from both 250 and 300. The 50
    /// points too many in the first case must not show as progress beyond the cap.
    /// </summary>
    [Theory]
    [InlineData(250)]
    [InlineData(300)]
    public void NoTicketGoesBeyondTheCap(int startOfCap)
    {
        var (state, unit) = Make([(ulong)startOfCap, 1000, 9000], cap: 2);
        state.player.LevelTicket = 20;
        // A short tap and a long hold must both stop at the third ticket, although the player has
        // 20.
        foreach (var held in (float[])[0, 2])
        {
            var tickets = new LevelTicketChoice(state, unit);
            tickets.TicketCountChoice.Set(2);
            tickets.Increase(held);
            Assert.Equal(
                (3, 2, 0f, false),
                (tickets.TicketCountChoice.Count, tickets.LevelAfterTickets, tickets.ProgressToNextLevel, tickets.CanIncrease));
            var climb = tickets.CreateExpBarAnimation();
            climb.Finish();
            Assert.Equal((2, true), (climb.Level, climb.IsAtCap));
        }
    }

    [Fact]
    public void OwnSkillTicketsThatReachTheCapLeaveTheCommonOnes()
    {
        var (state, unit) = Make([100]);
        state.player.SkillTicket = 50;
        state.player.UnitSkillTickets.AddTickets(Id, 9);
        var tickets = new SkillTicketChoice(state, unit);

        // The order matters: the own tickets go first and reach the cap, so the common ones find
        // nothing left to do. Two own tickets give 400, which is too few, and three give 600.
        tickets.Increase(tickets.UnitTicketChoice, 2);
        tickets.Increase(tickets.CommonTicketChoice, 2);

        // The last level needs 500 points, and each of the character's own tickets gives 200.
        Assert.Equal((3, 0, 3, true), (tickets.UnitTicketChoice.Count, tickets.CommonTicketChoice.Count, tickets.LevelAfterTickets, tickets.IsAtCap));
    }

    [Fact]
    public void TheBarStopsAtACapThatCanBeRaisedAndElseRunsOn()
    {
        var (state, _) = Make([100, 300, 600, 1000]);
        var curve = LevelCurve.OfCharacters(state.Master.CharacterDatabase);
        var capped = new ExpBarAnimation(curve, 50, 700, cap: 3);
        var reached = 0;
        // The limit of 200 frames ends the loop if the animation never does. Advance returns true
        // when a level is reached, here levels 2 and 3.
        for (var frame = 0; !capped.IsDone && frame < 200; frame++) reached += capped.Advance(1 / 60f) ? 1 : 0;

        Assert.Equal((3, 0f, 2), (capped.Level, capped.FilledShare, reached));
        var free = new ExpBarAnimation(curve, 50, 700);
        Assert.True(free.Finish());
        // Without a cap, 700 points lie in level 4, which runs from 600 to 1000: 100 / 400 = 0.25.
        Assert.Equal((4, 0.25f, true), (free.Level, free.FilledShare, free.IsDone));
        // With nothing to gain, the animation is done from the start, so nobody has to advance it
        // first.
        Assert.True(new ExpBarAnimation(curve, 50, 50).IsDone);
    }

    [Fact]
    public void EachLevelFillsItsBarInHalfASecond()
    {
        var (state, unit) = Make([100, 300, 600, 1000]);
        var characters = state.Master.CharacterDatabase;
        // Each total ends exactly on a level: 600 climbs three levels, and 500 skill points and
        // 300 affection points climb two each. The tolerance of 0.1 seconds leaves room for a few
        // frames lost at the level changes.
        Assert.Equal(1.5, SecondsTo(600, LevelCurve.OfCharacters(characters)), 0.1);
        Assert.Equal(1, SecondsTo(500, LevelCurve.OfSkill(characters, unit)), 0.1);
        Assert.Equal(1, SecondsTo(300, LevelCurve.OfAffection(characters, unit)), 0.1);

        static double SecondsTo(int total, LevelCurve curve)
        {
            var (climb, frames) = (new ExpBarAnimation(curve, 0, total), 0);
            for (; !climb.IsDone && frames < 600; frames++) climb.Advance(1 / 60f);
            return frames / 60.0;
        }
    }

    [Fact]
    public void OrbsPayForTheNextRankAndAreTradedAfterTheLast()
    {
        var (state, unit) = Make([100]);
        state.player.UnitOrbs.Setup([new U_UnitOrb { unit_id = Id, orb_count = 5 }], false);
        var rank = new NextRank(state, unit);
        // The rank costs 5 orbs. The same NextRank object is asked again after each change below,
        // so it must read the player's state anew instead of keeping its first answer.
        Assert.Equal((NextRankAvailability.Possible, 0), (rank.Availability, rank.OrbsLeftAfterwards));
        state.player.UnitOrbs.Setup([new U_UnitOrb { unit_id = Id, orb_count = 4 }], false);
        Assert.Equal((NextRankAvailability.LacksOrbs, -1), (rank.Availability, rank.OrbsLeftAfterwards));
        // One rank is the most this character can have. Her rarity, SR, leads to reward 8, whose
        // Num of 30 is the number of tickets per orb.
        state.Progress.Units.GetProgress(unit).SecondRank = 1;
        Assert.Equal((NextRankAvailability.Complete, 30), (rank.Availability, rank.LevelTicketsPerTradedOrb));
    }

    /// <summary>
    /// Both numbers can end the sale: with three ranks, 10 orbs in hand are too many at a total of
    /// 12, and so is a total of 15 with 7 in hand. With two ranks, a total of 12 is already too
    /// much. Who never had an orb can't buy one.
    /// </summary>
    [Theory]
    [InlineData(3, 7, 12, true)]
    [InlineData(3, 10, 12, false)]
    [InlineData(3, 7, 15, false)]
    [InlineData(3, 0, 0, false)]
    [InlineData(2, 2, 7, true)]
    [InlineData(2, 2, 12, false)]
    public void OnlyOrbsThatARankStillNeedsAreSold(int ranks, int orbs, int total, bool expected)
    {
        var master = MasterData.Masters.Of(new MasterReply { m_secondrank_opentable = [new() { UnitId = Id, SecondRankMaxParam = ranks }] });
        Assert.Equal(expected, master.CharacterDatabase.Levels.CanBuyUnitOrb(new() { unit_id = Id, orb_count = orbs, total_orb_count = total }));
    }

    /// <summary>
    /// Caps stand at levels 2, 4 and 6. A character whose cap was never raised, saved as 0, stands
    /// at the first of them.
    /// </summary>
    [Theory]
    [InlineData(0, 2, 4)]
    [InlineData(4, 4, 6)]
    public void CapsCostWhatStandsAtTheirLevel(int cap, int level, int next)
    {
        var (state, unit) = Make([100, 200, 300, 400, 500, 600], cap);
        Assert.Equal(new LevelCapRaise(level, next, 1000), LevelCapRaise.Of(state.Progress, unit));
        // The same character counts three times here, 3 * 1000, as the prices are simply added up.
        Assert.Equal(3000, LevelCapRaise.GetTotalPriceOfNextCaps(state.Progress, [unit, unit, unit]));
    }

    /// <summary>Creates a character with these levels, every second of which is a cap.</summary>
    private static (PlayerState State, UnitInfo Unit) Make(ulong[] levels, int cap = 0)
    {
        // The numbers that the tests expect come from here: ticket points, the skill's totals of
        // 200 and 500, the price of a rank and the reward for an orb. Coins stand only at the even
        // levels, which makes those the caps.
        var master = MasterData.Masters.Of(new MasterReply
        {
            m_global_setting =
                new() { UnitLvMax = 50, LevelTicketExp = 100, SkillTicketExp = 100, LimitedSkillTicketExp = 200, SurplusJewelRewardSR = 8 },
            m_unit = [new() { UnitId = Id, Rarity = UnitRarityId.SR, SkillLevelId = 1 }],
            m_unit_level = [.. levels.Select((next, n) => new CharacterExp { UnitLevel = n + 1, Next = next, Coin = n % 2 == 1 ? 1000ul : 0 })],
            m_skill_level = [new() { SkillLevelId = 1, MaxLevel = 3, ExpForNextLevel = [200, 500] }],
            m_approach_type = [new() { ApproachExp1 = 100, ApproachExp2 = 300 }],
            m_secondrank_opentable = [new() { UnitId = Id, SecondRankMaxParam = 1 }],
            m_secondrank_type = [new() { Rarity = (int)UnitRarityId.SR, SecondRank = 1, UseOrb = 5 }],
            m_reward = [new() { RewardId = 8, Num = 30 }],
        });
        var state = new PlayerState(master, TimeProvider.System);
        // The character must be in the snapshot, because her cap belongs to the player's data and
        // not to the master data.
        state.Apply(new PlayerSnapshot { u_unit = [new U_Unit { unit_id = Id, max_release_level = cap }] });
        return (state, master.CharacterDatabase.GetUnitData(Id)!);
    }
}
