/*
 * Checks how a group's score is computed, how the enemy's rules change it, which bonuses count and
 * when the damage arrives. Most tests set the factors or rules on a fresh board and ask the damage
 * calculation directly, with a combo that MakeCombo registers without any move. The last one plays
 * a real move and follows it frame by frame.
 */
using Rokkaku.Game.Battle.Board;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Tests.Battle.Board;

public class ScoreTests
{
    /// <summary>
    /// The power of the test team without bonuses. Four pieces score 1.5 times as much, 1756.
    /// </summary>
    internal const ulong PowerOfSix = 1171;

    // Calculated in double precision, the last two would be 2,444,442 and 221,481,481.
    [Theory]
    [InlineData(1229, 120, 110, 2433)]
    [InlineData(1_234_567, 120, 110, 2_444_443)]
    [InlineData(98_765_432, 130, 115, 221_481_456)]
    public void ScoresAreComputedInSingleSteps(ulong power, int pieceFactor, int chainFactor, ulong score)
    {
        var board = new BoardWorld(1, BoardTestData.Make()).Start();
        var config = ResourceManager.BattleDatabase.GetScoreConfig();
        config.MatchPieceNumMultiplier[5] = pieceFactor;
        config.ComboBonusTable = [new(), new ComboBonusData { ComboScoreBonus = chainFactor, ComboEndTime = 500 }];
        // The bonus is added to the team's own power, so the sum is exactly the power of the case.
        board.Stage.Damage.SetAllBuffDamage(power - PowerOfSix);
        // A factor of 1.5 that isn't set here comes on top: 1229 x 1.2 x 1.1 x 1.5 = 2433.42, cut
        // to 2433.
        Assert.Equal(score, MakeCombo(board, 5).DamageCalculator.CalculateScore());
    }

    /// <summary>
    /// The score before the rules is 1756. A hundredth of it is 17, and a factor above zero leaves
    /// at least 1. Damage below the least becomes 0, while damage that reaches it counts in full,
    /// even with a factor of 0. A forced value replaces everything.
    /// </summary>
    [Theory]
    [InlineData(0.01f, 0u, 0u, 17)]
    [InlineData(0.0001f, 0u, 0u, 1)]
    [InlineData(0, 1757u, 0u, 0)]
    [InlineData(0, 1756u, 0u, 1756)]
    [InlineData(0, 0u, 1u, 1)]
    public void TheEnemysRulesBendTheDamage(float factor, uint least, uint forced, ulong dealt)
    {
        var board = new BoardWorld(1, BoardTestData.Make()).Start();
        board.Stage.Rules = board.Stage.Rules with { RuleNormalDamageMult = factor, RuleMinDamage = least, RuleForceDamage = forced };
        Assert.Equal(dealt, board.Stage.Damage.CheckDamageRules(MakeCombo(board, 4).DamageCalculator.CalculateScore(), false, false));
    }

    [Fact]
    public void DamageThatNoRuleChangesCountsLikeAnyOther()
    {
        var stage = new BoardWorld(1, BoardTestData.Make()).Start().Stage;
        stage.Rules = stage.Rules with { RuleForceDamage = 7, RuleMinDamage = 100 };
        stage.Damage.AddTotalDamageFixed(50, true);
        // The 50 is neither forced to 7 nor dropped for being under 100, and it comes off a life
        // of 100,000.
        Assert.Equal((50UL, 50UL, 99_950UL), (stage.BattleResult.Score, stage.BattleResult.NormalMaxDamage, stage.BossPortrait.Life));
    }

    [Theory]
    [InlineData(false, false, 11)]
    [InlineData(true, false, 101)]
    [InlineData(false, true, 1001)]
    [InlineData(true, true, 1101)]
    public void PowerThatSkillsBringCountsWhereItIsFor(bool isSkill, bool isFever, ulong power)
    {
        var score = new BoardWorld(1, BoardTestData.Make()).Start().Stage.Damage;
        // Each bonus has its own decimal place, so the sum shows which ones were counted. The
        // normal bonus counts only outside skills and fevers.
        score.SetAllBuffDamage(1);
        score.SetNormalBuffDamage(10);
        score.SetSkillBuffDamage(100);
        score.SetTotemBuffDamage(1000);
        Assert.Equal(power, score.GetAddedPower(isSkill, isFever));
    }

    [Fact]
    public void ACombosDamageComesAfterItsLastPieceHasFolded()
    {
        var board = new BoardWorld(1, BoardTestData.Make()).Start();
        board.Fill("abcdef", "cdefab", "efabcd", "abcdef", "cdefab", "aaabcd");
        board.Drag(board.At(0, 3), board.At(3, 5));
        Assert.True(board.RunUntil(5, () => board.Stage.Combos.ComboPool.Any(c => c.Pop.IsPulsing)));
        // A bonus that is added now comes too late for this group.
        board.Stage.Damage.SetAllBuffDamage(1_000_000);
        var pops = new List<int>();
        // Stops at the first damage. If that came before the last piece had folded, the list would
        // have fewer than four entries.
        for (var frame = 1; board.Stage.BattleResult.Score == 0 && frame < 200; frame++)
        {
            board.Tick();
            while (pops.Count < board.Stage.BattleResult.TotalPopCount) pops.Add(frame);
        }
        // 1171 x 1.5, without the late million.
        Assert.Equal(1756UL, board.Stage.BattleResult.Score);
        // The first three pieces begin to turn after 0.1, 0.35 and 0.6 s, and take 0.2 s each.
        Assert.Equal([18, 33, 48, 60], pops.Select(f => f / 3 * 3));
    }

    /// <summary>
    /// Takes the pieces from the top row, which are all different, because no match is searched.
    /// The row has six places, so pieces can't be more than 6.
    /// </summary>
    private static ComboData MakeCombo(BoardWorld board, int pieces)
    {
        board.Fill("abcdef", "cdefab", "efabcd", "abcdef", "cdefab", "efabcd");
        var combo = board.Stage.Combos.GetAvailableComboData();
        combo.Reset();
        for (var i = 0; i < pieces; i++) combo.AddToBlockList(board.At(i, 0));
        board.Stage.Matcher.RegisterCombo(combo, false);
        return combo;
    }
}
