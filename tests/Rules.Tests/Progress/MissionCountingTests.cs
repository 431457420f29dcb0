/*
 * Checks how much one battle adds to the progress of a mission, for each kind of mission. The
 * tests share one leader, one partner and one battle, hand them to MissionCounting.CountBattle
 * with a mission built on the spot, and read the gain from the progress object that the call
 * changes. One test lists exact gains, one looks for kinds that count nothing, and one covers
 * missions that demand a victory.
 */
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Progress;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Rules.Tests.Progress;

public class MissionCountingTests
{
    /// <summary>
    /// Leader and partner differ in character and attribute, so that a gain shows which of them was
    /// looked at. A character's number is the unit id without its last four digits: 10010000
    /// belongs to 1001.
    /// </summary>
    private static readonly UnitInfo Leader = new() { UnitId = 10010000, AttrId = [5] };
    private static readonly UnitInfo Sub = new() { UnitId = 10050000, AttrId = [6] };

    /// <summary>
    /// Nearly all amounts differ, so that a kind which reads the wrong one gives a wrong gain.
    /// Nothing that a kind counts may be zero here, or EveryKindCountsSomething would report that
    /// kind.
    /// </summary>
    private static readonly BattleResultData Battle = new()
    {
        Score = 1000,
        TotalPopCount = 120,
        CharaPopCount = 100,
        MainPopCount = 40,
        SubPopCount = 25,
        BombPopCount = 3,
        SkillUseCount = 4,
        MainSkillCount = 3,
        SubSkillCount = 1,
        FeverCount = 2,
        EnteredRush = true,
        MaxCombo = 12,
        TotalCobmo = 50,
        RushCoin = 70,
        IsVictory = true,
        FeverMaxDamage = 11,
        FeverSumDamage = 12,
        NormalMaxDamage = 13,
        NormalSumDamage = 14,
        SizePopCount = [new() { size = 2, count = 5 }, new() { size = 4, count = 1 }],
        SizePopPerFeverCount =
        [
            new() { fever_count = 1, block_list = [new() { size = 3, count = 2 }, new() { size = 4, count = 2 }] },
            new() { fever_count = 2, block_list = [new() { size = 2, count = 9 }, new() { size = 3, count = 3 }] },
        ],
        PiecePopList = { [30] = 8 },
        PieceCategoryPopList = { [5] = 9 },
    };

    /// <summary>
    /// The columns are kind, Param3, Param4 and expected gain. CreateBlock with 3 takes blocks of
    /// at least that size: only the one of size 4 counts, not the five of size 2. CreateBlockSingle
    /// takes the best single fever: 2 + 2 = 4 in the first beats 3 in the second. DeleteCharaPiece
    /// with 2 gives what neither leader nor partner popped: 100 - 40 - 25 = 35. ScoreAttr looks at
    /// the leader's attribute only, PlayCountTeamAttr at the partner's too.
    /// </summary>
    [Theory]
    [InlineData(MissionTypeId.PlayCount, 0, 0, 1)]
    [InlineData(MissionTypeId.PlayCountChar, 1001, 0, 1)]
    [InlineData(MissionTypeId.PlayCountChar, 1005, 0, 0)]
    [InlineData(MissionTypeId.Score, 0, 0, 1000)]
    [InlineData(MissionTypeId.ScoreAttr, 5, 0, 1000)]
    [InlineData(MissionTypeId.ScoreAttr, 6, 0, 0)]
    [InlineData(MissionTypeId.DeleteBlock, 0, 0, 100)]
    [InlineData(MissionTypeId.DeleteBomb, 0, 0, 3)]
    [InlineData(MissionTypeId.UsedSkillCount, 0, 0, 4)]
    [InlineData(MissionTypeId.FeverMode, 0, 0, 2)]
    [InlineData(MissionTypeId.DeleteChar, 1001, 0, 100)]
    [InlineData(MissionTypeId.CreateBlock, 3, 0, 1)]
    [InlineData(MissionTypeId.RushTime, 0, 0, 1)]
    [InlineData(MissionTypeId.Combo, 0, 0, 12)]
    [InlineData(MissionTypeId.DeletePieceType, 30, 0, 8)]
    [InlineData(MissionTypeId.DeletePieceType, 31, 0, 0)]
    [InlineData(MissionTypeId.DeletePieceCategory, 5, 0, 9)]
    [InlineData(MissionTypeId.GetRushCoin, 0, 0, 70)]
    [InlineData(MissionTypeId.DeleteCount, 0, 0, 50)]
    [InlineData(MissionTypeId.PlayCountTeamChara, 1005, 0, 1)]
    [InlineData(MissionTypeId.PlayCountTeamUnit, 10050000, 0, 1)]
    [InlineData(MissionTypeId.PlayCountTeamUnit, 10050001, 0, 0)]
    [InlineData(MissionTypeId.PlayCountTeamAttr, 6, 0, 1)]
    [InlineData(MissionTypeId.DeleteCharaPiece, 0, 0, 40)]
    [InlineData(MissionTypeId.DeleteCharaPiece, 2, 0, 35)]
    [InlineData(MissionTypeId.DeleteCharaPiece, 3, 0, 100)]
    [InlineData(MissionTypeId.DeleteBombAttr, 0, 6, 3)]
    [InlineData(MissionTypeId.DeleteBombAttr, 0, 7, 0)]
    [InlineData(MissionTypeId.DeleteCharaPieceAttr, 1, 5, 25)]
    [InlineData(MissionTypeId.FeverDamageSingle, 0, 0, 11)]
    [InlineData(MissionTypeId.FeverDamageTotal, 0, 0, 12)]
    [InlineData(MissionTypeId.NormalDamageSingle, 0, 6, 13)]
    [InlineData(MissionTypeId.NormalDamageTotal, 0, 0, 14)]
    [InlineData(MissionTypeId.NormalDamageSingle, 0, 7, 0)]
    [InlineData(MissionTypeId.CreateBlockSingle, 3, 0, 4)]
    [InlineData(MissionTypeId.None, 0, 0, 0)]
    public void EachKindCountsItsOwn(MissionTypeId type, long subject, long attribute, long gain)
    {
        // The server counts from the result that is sent, but calculates the coins of the rush itself.
        var report = new ApiPuzzleResult();
        // The same expectations run on the battle itself and on its copy that went through the
        // report, so an amount that gets lost on that way fails here.
        report.Fill(Battle);
        var sent = report.ToResultData([]);
        sent.RushCoin = Battle.RushCoin;
        Assert.All([Battle, sent], battle =>
        {
            // Starting from 5 shows that a gain is added and not just stored: a score of 1000 must
            // leave 1005, with the 5 kept in prev.
            var progress = new MissionInfo.Progress { param = [5] };
            MissionCounting.CountBattle(new MissionInfo { MissionType = type, Param3 = subject, Param4 = attribute }, progress, battle, Leader, Sub);
            Assert.Equal((5, 5 + gain), (progress.prev, progress.param[0]));
        });
    }

    /// <summary>A mission of a kind that never counts could never be cleared.</summary>
    [Fact]
    public void EveryKindCountsSomething()
    {
        // A mission can be about a number, an attribute, a piece, a character or a unit.
        long[] subjects = [0, 5, 30, 1001, 10010000];
        // One subject with a gain is enough for a kind to pass. A new kind that is about something
        // else needs a fitting subject in the list above, or it is reported as forgotten.
        var forgotten = Enum.GetValues<MissionTypeId>().Where(type => type != MissionTypeId.None && !Array.Exists(subjects, subject =>
        {
            var progress = new MissionInfo.Progress();
            MissionCounting.CountBattle(new MissionInfo { MissionType = type, Param3 = subject, Param4 = 5 }, progress, Battle, Leader, Sub);
            return progress.param[0] > 0;
        }));
        Assert.Empty(forgotten);
    }

    /// <summary>
    /// With Param2 set to 1 a lost battle brings nothing once it is over, but its score of 10
    /// already counts while it runs. A play is different: it counts nothing before the victory is
    /// there, even during the battle.
    /// </summary>
    [Theory]
    [InlineData(MissionTypeId.Score, false, false, 0)]
    [InlineData(MissionTypeId.Score, false, true, 10)]
    [InlineData(MissionTypeId.Score, true, false, 10)]
    [InlineData(MissionTypeId.PlayCount, false, true, 0)]
    public void AVictoryThatIsNeededMayStillComeWhileTheBattleRuns(
        MissionTypeId type, bool isVictory, bool ingame, long gain)
    {
        var progress = new MissionInfo.Progress();
        var battle = new BattleResultData { Score = 10, IsVictory = isVictory };
        MissionCounting.CountBattle(new MissionInfo { MissionType = type, Param2 = 1 }, progress, battle, Leader, Sub, ingame);
        Assert.Equal(gain, progress.param[0]);
    }
}
