/*
 * Tests when an enemy attacks, what sets an attack off and what holds it back. Each battle test
 * describes an enemy as data, and Start puts it on a board without matches, so the player does no
 * damage unless the test deals it. Attacks that throw pieces are counted by CountInk, the others
 * show in the boss's life or the battle clock. The enemy's delays and countdowns are in hundredths
 * of a second, while the board runs 60 ticks per second.
 */
using Rokkaku.Game.Battle;
using Rokkaku.Game.Battle.Villain;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Tests.Battle.Board;

public class EnemyAttackTests
{
    // The enemy throws pieces twice, after 5 s each, and then uses its skill. The test delays the second throw.
    [Fact]
    public void AnEnemyAttacksInItsRhythm()
    {
        // Delay and countdown add up: 300 + 200 hundredths are the 5 s, or 300 ticks, before a
        // throw. Each throw brings two pieces, as AttackPower says.
        var board = Start(new EnemyData
        {
            AttackPieceType = 22,
            AttackPower = 2,
            AttackPatterns =
            [
                new() { EnemyAttackType = EEnemyAttackType.Standard, Delay = 300, RepeatCount = 2, CountDown = 200 },
                new() { EnemyAttackType = EEnemyAttackType.Skill1, Delay = 500 },
            ],
            SkillData = [new() { EnemySkillSetId = 913, ParamA = 1000 }],
        });
        Assert.True(board.RunUntil(299, () => board.Stage.BossPortrait.Attacks.NextAttack.Seconds is > 0 and < 0.1f));
        Assert.True(board.RunUntil(100, () => CountInk(board) == 2));
        // The second throw was due 5 s after the first. With 2 s more it must still be missing
        // after 300 ticks, but come within the next 200.
        board.Stage.BossPortrait.Attacks.DelayAttack(2);
        board.Tick(300);
        Assert.Equal(2, CountInk(board));
        Assert.True(board.RunUntil(200, () => CountInk(board) == 4));
        var time = board.Stage.Clock.RemainingTime;
        // 600 ticks alone take no more than about 10 s off the clock. A greater loss shows that
        // the skill has taken time as well.
        Assert.True(board.RunUntil(600, () => board.Stage.Clock.RemainingTime < time - 10));
    }

    /// <summary>
    /// 600 damage leaves 400 of 1000 life, which is below the limit of 50 percent. The skill gives
    /// back 20 percent of the full life, so the boss returns to 600.
    /// </summary>
    [Fact]
    public void AnEnemyThatIsHurtAttacksOutOfTurn()
    {
        var board = Start(new EnemyData
        {
            OverrideHp = 1000,
            SkillData = [new() { EnemySkillSetId = 911, ParamB = 20 }],
            AttackConditions = [new()
            {
                ConditionType = EConditionType.HPLwrTha, ConditionParamA = 50,
                ActionId = EEnemyAttackType.Skill1, ActionLimit = 1, ConditionCountDown = 100,
            }],
        });
        var boss = board.Stage.BossPortrait;
        boss.AddDamage(600, false);
        board.Tick(50);
        Assert.Equal(400UL, boss.Life);
        // The countdown lasts 1 s. After 50 ticks, or 0.83 s, a little of it must be left.
        Assert.InRange(boss.Attacks.NextAttack.Seconds, 0.01f, 1);
        Assert.True(board.RunUntil(200, () => boss.Life == 600));
        // The life falls below half again, but ActionLimit allows the action only once, so no
        // healing follows.
        boss.AddDamage(300, false);
        Assert.False(board.RunUntil(300, () => boss.Life > 300));
    }

    // The enemy attacks at the start, then in its rhythm, then because of a condition. Each time, the second villain of the pair throws pieces.
    [Fact]
    public void AnEnemyBeginsWithAnAttackOfItsOwn()
    {
        // The second pattern has a delay of 1000 s, which keeps the rhythm from adding another
        // attack during the test.
        var board = Start(new EnemyData
        {
            VisualId1 = 30350000,
            VisualId2 = 30360000,
            InitialEnemyAttackType = EEnemyAttackType.Standard2,
            AttackPieceType2 = 22,
            AttackPower2 = 3,
            AttackPatterns = [new() { EnemyAttackType = EEnemyAttackType.Standard2, Delay = 300 }, new() { Delay = 100_000 }],
            AttackConditions = [new()
            {
                ConditionType = EConditionType.BattleTimePass, ConditionParamA = 100,
                ActionId = EEnemyAttackType.Standard2, ActionLimit = 1, ConditionDelay = 500, ConditionCountDown = 200,
            }],
        });
        // The seconds are steps, not points in time: the checks come after 1, 2.5, 4, 6.5, 8 and
        // 13 s. The opening attack gives 3 pieces, the pattern adds 3 after its 3 s, and the
        // condition adds 3 after its delay and countdown of 7 s together.
        foreach (var (seconds, ink) in new[] { (1, 3), (1.5f, 3), (1.5f, 6), (2.5f, 6), (1.5f, 9), (5, 9) })
        {
            board.Tick((int)(60 * seconds));
            Assert.Equal(ink, CountInk(board));
        }
    }

    /// <summary>
    /// The enemy would attack after half a second, but must wait until the fever and its end are
    /// over. Then its pieces arrive within a second.
    /// </summary>
    [Fact]
    public void NobodyIsAttackedInAFever()
    {
        var board = Start(new EnemyData
        {
            AttackPieceType = 22,
            AttackPower = 1,
            AttackPatterns = [new() { EnemyAttackType = EEnemyAttackType.Standard, Delay = 50 }],
        });
        board.Stage.Fever.CountFollowUpGauge(30, null, default, 1, false, false);
        board.Stage.Fever.TryStartFollowUp(false);
        Assert.True(board.RunUntil(1200, () => !board.Stage.FeverEnd.IsWaitFollowUpEnd));
        Assert.Equal(0, CountInk(board));
        Assert.True(board.RunUntil(60, () => CountInk(board) > 0));
    }

    /// <summary>
    /// Damage calls off an attack that waits for an idle player. The called-off attack doesn't use
    /// up the ActionLimit of 1, and the next warning starts again from the full 4 s instead of the
    /// rest of the old countdown.
    /// </summary>
    [Fact]
    public void AnAttackThatWasCalledOffWarnsAsLongTheNextTime()
    {
        var board = Start(new EnemyData
        {
            SkillData = [new() { EnemySkillSetId = 913, ParamA = 1000 }],
            AttackConditions = [new()
            {
                ConditionType = EConditionType.PlayerNoAttack, ConditionParamA = 100,
                ActionId = EEnemyAttackType.Skill1, ActionLimit = 1, ConditionCountDown = 400,
            }],
        });
        var boss = board.Stage.BossPortrait;
        Assert.True(board.RunUntil(400, () => boss.Attacks.NextAttack.Seconds is > 0 and < 1));
        boss.AddDamage(1, false);
        board.Tick(2);
        Assert.Equal(0, boss.Attacks.NextAttack.Seconds);
        Assert.True(board.RunUntil(100, () => boss.Attacks.NextAttack.Seconds > 0));
        Assert.InRange(boss.Attacks.NextAttack.Seconds, 3.9f, 4);
    }

    // A condition that asks for zero events is met by the first event of its kind, even by one that is too small to count.
    [Theory]
    [InlineData(EConditionType.TotemDmgGreTha, 0, true)]
    [InlineData(EConditionType.TotemDmgGreTha, 100, false)]
    [InlineData(EConditionType.NormalDmgGreTha, 0, false)]
    public void AConditionOfZeroEventsIsMetByTheFirst(EConditionType type, int times, bool isReady)
    {
        var condition = new AttackCondition();
        condition.SetCondition(new() { ConditionType = type, ConditionParamA = times, ConditionParamB = 1000, ActionLimit = 1 },
            Start(new EnemyData()).Stage);
        // The damage of 5 is far below ParamB, which is 1000. It meets the condition if no events
        // are asked for, but neither one that asks for 100 nor one of another kind.
        condition.CheckTotemAtkCondition(5);
        Assert.Equal(isReady, condition.IsConditionReady);
    }

    /// <summary>
    /// Ordinary pieces have no type data, so the null check leaves them out.
    /// </summary>
    private static int CountInk(BoardWorld board) => board.Stage.Board.PieceList.Count(static p => p.PieceTypeData?.PieceTypeId == 22);

    /// <summary>
    /// Completes the given enemy in place and starts its battle. An OverrideHp of 0 counts as not
    /// set and becomes a million, so a test that needs exact life must set its own.
    /// </summary>
    private static BoardWorld Start(EnemyData enemy)
    {
        enemy.RuleSetId = 1;
        if (enemy.OverrideHp == 0) enemy.OverrideHp = 1_000_000;
        var board = new BoardWorld(4, GameFiles.ReadTables(), BoardWorld.Friends, new BattlePlan { Enemy = enemy }).Start();
        // No two neighbours are alike, so nothing matches by itself.
        foreach (var space in board.Stage.Board.HexList) board.Put(space, board.Charas[(space.X + 2 * space.Y) % 6], null);
        return board;
    }
}
