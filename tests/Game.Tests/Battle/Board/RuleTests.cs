/*
 * Checks how an enemy's rules and the paid boosts reach a battle, and when skills may be used. The
 * first test covers the conversion of the stored rules, and the others start a board and read its
 * clock, gauges and damage. For the refusals, a table of named actions each puts one obstacle in
 * the way of a skill that is otherwise ready. The last two tests cover the limit on uses and the
 * filling of gauges.
 */
using Rokkaku.Game.Battle;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Skills;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Tests.Battle.Board;

public class RuleTests
{
    [Fact]
    public void EveryRuleOfAnEnemyHolds()
    {
        // Stored numbers are hundredths, except ids and flags, which pass unchanged. Whole numbers
        // lose their remainder, and so the values here have one: 150,099 becomes 1500 and 599
        // becomes 5, where rounding would give 1501 and 6. A rule that is missing in both sets is
        // compared only at its default.
        var rules = BattleRuleSet.FromEnemyRuleSet(new EnemyRuleSet
        {
            RuleMinDamage = 150_099,
            RuleForceDamage = 400_050,
            RuleNormalDamageMult = 70,
            RuleEraseSkillMult = 120,
            RuleMinTotemSize = 250,
            RuleDisablePowerUp = true,
            RuleFixedRushTime = -50,
            RuleMinBlockCount = 599,
            BombCreationCount = 700,
            RuleIgnoreSticker = true,
            RuleSkillUseLimit = 200,
            RuleSkillUseLimitSub = 100,
            RuleSkillGaugeRate = 150,
            SkillOverwriteMain = 101,
            SkillOverwriteSub = 102,
            FollowUpTimePasses = true,
            FollowUpActiveCount = 2500,
            FollowUpCounterRotRate = 160,
            FollowUpActiveTime = 800,
            FollowUpStartAddTime = 310,
            FollowUpBonusTime = 80,
            FollowUpMatchAddTime = 10,
            FollowUpDelayTime = 130,
            FollowUpMatchSkillAdd = 40,
            FollowUpDmgMultiplyer = 350,
        });
        var expected = new BattleRuleSet
        {
            RuleMinDamage = 1500,
            RuleForceDamage = 4000,
            RuleNormalDamageMult = 0.7f,
            RuleEraseSkillMult = 1.2f,
            RuleMinTotemSize = 2,
            RuleDisablePowerUp = true,
            RuleFixedRushTime = -0.5f,
            RuleMinBlockCount = 5,
            BombCreationCount = 7,
            RuleIgnoreSticker = true,
            // The common limit applies to the leader, whose own limit isn't set.
            RuleSkillUseLimitMain = 2,
            RuleSkillUseLimitSub = 1,
            RuleSkillGaugeRate = 1.5f,
            SkillOverwriteMain = 101,
            SkillOverwriteSub = 102,
            FollowUpTimePasses = true,
            FollowUpActiveCount = 25,
            FollowUpCounterRotRate = 1.6f,
            FollowUpActiveTime = 8,
            FollowUpStartAddTime = 3.1f,
            FollowUpBonusTime = 0.8f,
            FollowUpMatchAddTime = 0.1f,
            FollowUpDelayTime = 1.3f,
            FollowUpMatchSkillAdd = 0.4f,
            FollowUpDmgMultiplyer = 3.5f,
        };
        Assert.Equal(expected, rules);
    }

    /// <summary>
    /// Without a limit the battle lasts 90 seconds, and 6000 hundredths make 60. The boosts add 10
    /// seconds, fill the leader's gauge to 12 and raise the power by half: 1171 x 1.5 = 1756.5, cut
    /// to 1756.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 90, 0, 1171)]
    [InlineData(6000, 0, 60, 0, 1171)]
    [InlineData(6000, 1, 70, 12, 1756)]
    public void BoostsBringPowerTimeAndASkill(int limit, int boost, float seconds, float gauge, ulong power)
    {
        var plan = new BattlePlan { Enemy = new EnemyData { RuleSetId = 1, OverrideHp = 1000, TimeLimit = limit }, BoostPaymentMethods = [boost, 0, boost, boost] };
        var stage = new BoardWorld(1, BoardTestData.Make(), BoardTestData.Units, plan).Start().Stage;
        Assert.Equal((seconds, gauge, power), (stage.Clock.RemainingTime, stage.Gauges.SkillCount[0], stage.Damage.GetAttackDamage(0)));
    }

    /// <summary>
    /// Read only when the tests are collected, after all static fields are set, so it may stand
    /// before the table.
    /// </summary>
    public static TheoryData<string> Obstacles => [.. Hindrances.Keys];

    /// <summary>
    /// Each action runs on a started board whose leader has a gauge of 12. It must leave that gauge
    /// alone, since the test expects it unchanged; the ban is therefore the temporary kind.
    /// </summary>
    private static readonly Dictionary<string, Action<BoardWorld>> Hindrances = new()
    {
        ["a piece in the hand"] = board => board.Hold(board.At(0, 0)),
        ["no time left"] = board => board.Stage.Clock.SetBattleTime(0),
        ["a beaten villain"] = board => board.Stage.BossPortrait.SetLife(0),
        ["a ban for a while"] = board => board.Stage.Gauges.BanSkill(board.Charas[0], true, true),
        ["a skill that wants to be alone"] = board => board.Stage.Modifiers.SkillsBlocked.BaseValue = true,
        ["the partner's skill"] = board => Assert.True(board.Stage.Skills.ActivateSkill(ECharaRank.Sub)),
        ["the end of a fever"] = board =>
        {
            // The order matters: the count fills the fever's gauge, which lets the fever start,
            // and only a running fever can be brought to its end by taking its time away.
            board.Stage.Fever.CountFollowUpGauge(30, null, default, 1, false, false);
            board.Stage.Fever.TryStartFollowUp(false);
            board.Stage.Fever.SetFollowUpTime(0);
        },
    };

    [Theory]
    [MemberData(nameof(Obstacles))]
    public void ASkillIsKeptWhileItCantBeUsed(string what)
    {
        var board = new BoardWorld(1, BoardTestData.Make()).Start();
        // Filled first, so that the refusal comes from the obstacle and not from an empty gauge.
        board.Stage.Gauges.SetSkillGauge(ECharaRank.Main, 12);
        Hindrances[what](board);
        Assert.False(board.Stage.Skills.ActivateSkill(ECharaRank.Main));
        // A refused skill costs nothing: the gauge stays, and no use is counted.
        Assert.Equal((12, 0), (board.Stage.Gauges.SkillCount[0], board.Stage.BattleResult.MainSkillCount));
    }

    [Fact]
    public void ASkillThatIsUsedUpRestsWithAFullGauge()
    {
        var board = new BoardWorld(1, BoardTestData.Make()).Start();
        var stage = board.Stage;
        stage.Rules = stage.Rules with { RuleSkillUseLimitMain = 2 };
        BattleScript.Play(board, "leader leader");
        // The two uses have emptied the gauge. It is filled again so that only the limit of 2 can
        // be the reason for the refusal, and the partner, who has used nothing, isn't banned.
        stage.Gauges.SetSkillGauge(ECharaRank.Main, 12);
        Assert.Equal((true, false), (stage.Gauges.IsSkillBanned(0), stage.Gauges.IsSkillBanned(1)));
        Assert.False(stage.Skills.ActivateSkill(ECharaRank.Main));
    }

    [Fact]
    public void GaugesFillAsTheGameAndTheEnemySay()
    {
        var board = new BoardWorld(1, BoardTestData.Make()).Start();
        var settings = ResourceManager.GlobalDatabase.GetGlobalSettings();
        (settings.SkillChargeMain, settings.SkillChargeOther) = (150, 50);
        board.Stage.Rules = board.Stage.Rules with { RuleSkillGaugeRate = 2 };
        BattleScript.Play(board, "pop:b");
        // The four popped pieces belong to the second character, who gets 4 x 1.5 x 2 = 12. The
        // leader gets the other rate, 4 x 0.5 x 2 = 4.
        Assert.Equal([4f, 12f], board.Stage.Gauges.SkillCount);
        // A lasting ban empties the gauge, a temporary one keeps it.
        board.Stage.Gauges.BanSkill(board.Charas[1], true, true);
        board.Stage.Gauges.BanSkill(board.Charas[0], true, false);
        Assert.Equal([0f, 12f], board.Stage.Gauges.SkillCount);
    }
}
