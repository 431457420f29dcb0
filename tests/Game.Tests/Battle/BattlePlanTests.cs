using Rokkaku.Game.Battle;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Tests.Battle.Board;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.Wire;
using Xunit;
using static Rokkaku.Rules.MasterData.StoryCardType;

namespace Rokkaku.Game.Tests.Battle;

public class BattlePlanTests
{
    [Fact]
    public void NoReplyChangesABattleInPlay()
    {
        var state = GameFiles.ReadTables();
        var units = state.Master.CharacterDatabase.GetUnitData().Select(u => u.UnitId).Take(6).ToArray();
        var enemy = state.Master.CharacterDatabase.Enemies.DebugGetEnemyList()[0];
        var stage = new BoardWorld(1, state, units, new BattlePlan { Enemy = enemy, Level = 5 }).Start().Stage;
        var before = Describe();
        state.Load(new PlayerSnapshot { u_unit = [.. units.Select(id => new U_Unit { unit_id = id, unit_exp = 1_000_000, skill_exp = 1_000_000 })] });
        Assert.Equal(before, Describe());

        // Also a stage that is only now set up.
        object Describe() => (stage.Score.GetAttackDamage(10), stage.BossPortrait.MaxLife, BattleCast.Make(stage.StageInfo.Plan)[0].SkillData);
    }

    [Theory]
    [InlineData(1, 1000)]
    [InlineData(3, 2000)]
    public void ATowerGrowsWithEveryLoop(int loop, ulong life)
    {
        var tower = new StoryCardInfo { CardType = TowerBattle1, LoopHpInc = 50 };
        Assert.Equal(life, new StageInfo(new BattlePlan { Card = tower, Loop = loop, Enemy = new EnemyData { OverrideHp = 1000 } }).BossHP);
    }

    [Theory]
    [InlineData(Permanent, "")]
    [InlineData(FreeBattle, "free")]
    [InlineData(ScoreAttack, "score")]
    [InlineData(Bingo, "score bingo")]
    [InlineData(EventBingo, "score bingo")]
    [InlineData(ChainBattle2, "chain")]
    [InlineData(EventChain, "")]
    [InlineData(TowerBattle2, "tower")]
    public void EachCardHasItsMode(StoryCardType type, string modes)
    {
        var info = new StageInfo(new BattlePlan { Card = new StoryCardInfo { CardType = type } });
        var found = new[] { (info.IsFreeBattle, "free"), (info.IsScoreAttack, "score"), (info.IsBingo, "bingo"), (info.IsChainBattle, "chain"), (info.IsTowerBattle, "tower") };
        Assert.Equal(modes, string.Join(' ', found.Where(mode => mode.Item1).Select(mode => mode.Item2)));
    }
}
