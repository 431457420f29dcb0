/*
 * Checks how a BattlePlan turns into a battle: boss life, loop, mode, boss flag, start request and
 * the look of the team. Tests that need a board build a BoardWorld from a state and a plan; the
 * others read StageInfo or the plan directly. Two tests load a reply into the state after the
 * board was made, to see what a battle in play takes from it.
 */
using Rokkaku.Game.Battle;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Tests.Battle.Board;
using Rokkaku.Rules.Battle;
using static Rokkaku.Rules.MasterData.StoryCards.StoryCardType;

namespace Rokkaku.Game.Tests.Battle;

public class BattlePlanTests
{
    /// <summary>
    /// Compares attack damage, the boss's life and a skill before and after a reply that gives the
    /// whole team a million experience. Describe returns a value tuple, so the three values are
    /// compared and not the reference to the tuple.
    /// </summary>
    [Fact]
    public void NoReplyChangesABattleInPlay()
    {
        var state = GameFiles.ReadTables();
        var units = state.Master.CharacterDatabase.GetUnitData().Select(u => u.UnitId).Take(6).ToArray();
        var enemy = state.Master.CharacterDatabase.Enemies.DebugGetEnemyList()[0];
        var stage = new BoardWorld(1, state, units, new BattlePlan { Enemy = enemy, EnemyLevel = 5 }).Start().Stage;
        // Must be read before Load, or both sides would already contain the new experience.
        var before = Describe();
        state.Load(new PlayerSnapshot { u_unit = [.. units.Select(id => new U_Unit { unit_id = id, unit_exp = 1_000_000, skill_exp = 1_000_000 })] });
        Assert.Equal(before, Describe());

        // A team that is made from the plan only now must have the same skill.
        object Describe() =>
            (stage.Damage.GetAttackDamage(10), stage.BossPortrait.MaxLife, BattleTeamFactory.MakeTeam(stage.StageInfo.BattlePlan)[0].SkillData);
    }

    /// <summary>The server's reply to the result already contains the won link, while the panel still shows the battle.</summary>
    [Fact]
    public void AWonLinkOfAChainIsCountedOnce()
    {
        var state = GameFiles.ReadTables();
        var card = Array.Find(state.Master.StoryCardDatabase.GetCardAll(), static card => card.IsChainBattle)!;
        var enemy = state.Master.CharacterDatabase.Enemies.DebugGetEnemyList()[0];
        var stage = new BoardWorld(1, state, new BattlePlan
        {
            Card = card,
            Enemy = enemy,
            EnemyLevel = 1,
            UnitIds = [10010000, 10020000, 20010000, 30010000, 40010000, 50010000],
        }).Stage;
        // The panel fills this text with the won links and the card's total, so it must be set
        // before UpdateMissionText.
        ResourceManager.TextDatabase.SetupCommon("""[{"key": "ChainBattleInfo", "value": "{0} / {1}"}]""");
        // The win now stands in two places, this flag and the row applied next; counting both
        // would show 2.
        stage.BattleResult.IsVictory = true;
        state.Apply(new PlayerSnapshot { u_chain_card_clear = [new() { chain_card_id = card.Id, chain_count = 1 }] });
        stage.View.Mission.UpdateMissionText();
        Assert.Equal($"1 / {card.BattleCount}", stage.View.Mission.MissionProgress!.Text);
    }

    /// <summary>
    /// LoopHpInc is a percentage of the base life, added for each loop after the first: loop 1
    /// keeps 1000, and loop 3 gives 1000 + 2 × 500 = 2000.
    /// </summary>
    [Theory]
    [InlineData(1, 1000)]
    [InlineData(3, 2000)]
    public void ATowerGrowsWithEveryLoop(int loop, ulong life)
    {
        var tower = new StoryCardInfo { CardType = TowerBattle1, LoopHpInc = 50 };
        Assert.Equal(life, new StageInfo(new BattlePlan { Card = tower, Loop = loop, Enemy = new EnemyData { OverrideHp = 1000 } }).BossHP);
    }

    /// <summary>
    /// Loops 1 and 2 are recorded as cleared, so the start request must ask for loop 3, with the
    /// tower's id as its card and the step's mission.
    /// </summary>
    [Fact]
    public void ATowerThatWasClearedTwiceIsBegunForTheThirdTime()
    {
        var state = BoardTestData.Make();
        // Built for its effects on the setup alone; the board itself is discarded.
        _ = new BoardWorld(1, state);
        state.Load(
            new PlayerSnapshot { u_tower_card_clear = [new() { tower_card_id = 7, loop_count = 1 }, new() { tower_card_id = 7, loop_count = 2 }] });
        var tower = new StoryCardInfo { TowerCardId = 7, CardType = TowerBattle1 };
        var start = new BattlePlan { Card = tower, CardStep = new() { MissionId = 4 }, BoostPaymentMethods = [1, 0, 3, 2] }.WithTeam([]).MakeStartRequest();
        Assert.Equal((7, 4, 3), (start.CardId, start.MissionId, start.LoopCount));
        Assert.Equal([1, 0, 3, 2], start.BoostPaymentMethods);
        // This card shares the number 7, but as a story card id, so the tower's cleared loops must
        // not count and it stays at loop 1.
        Assert.Equal(1, new BattlePlan { Card = new() { StoryCardId = 7 } }.WithTeam([]).Loop);
    }

    // Outside bingo, the enemy of a card's last step is a boss, and so is every special enemy.
    [Theory]
    [InlineData(0, 1, EEnemyDifficulty.Hard, false)]
    [InlineData(0, 2, EEnemyDifficulty.Hard, true)]
    [InlineData(0, 1, EEnemyDifficulty.Special, true)]
    [InlineData(9, 2, EEnemyDifficulty.Special, false)]
    public void ABossIsAnnounced(int bingo, int step, EEnemyDifficulty difficulty, bool isBoss)
    {
        // The card has two steps, and step counts from 1, so step 2 picks index 1, the last. A
        // BingCardId of 0 means no bingo.
        var card = new StoryCardInfo { BingCardId = bingo, MissionIds = [new() { MissionId = 1 }, new() { MissionId = 2 }] };
        Assert.Equal(isBoss,
            new BattlePlan { Card = card, CardStep = card.MissionIds[step - 1], Enemy = new() { EnemyDifficultyType = difficulty } }.IsBoss);
    }

    /// <summary>
    /// The first unit of a colour keeps the main colour and later ones take the secondary. A unit
    /// whose colour is unique on the team keeps the main one too.
    /// </summary>
    [Fact]
    public void FriendsOfOneColourCanBeToldApart()
    {
        var state = GameFiles.ReadTables();
        // Needs a colour with at least three units that are not enemies; First throws if the
        // tables have none.
        var colour = state.Master.CharacterDatabase.GetUnitData().Where(static unit => unit.Rarity != UnitRarityId.Enemy)
            .GroupBy(static unit => unit.UnitPanelColorType).First(static same => same.Count() >= 3);
        var other = state.Master.CharacterDatabase.GetUnitData().First(unit => unit.UnitPanelColorType != colour.Key);
        // The order is same, same, other, same. Take(2) uses the first two of the colour, so
        // ElementAt(2) adds a third, different unit.
        ulong[] units = [.. colour.Take(2).Append(other).Append(colour.ElementAt(2)).Select(static unit => unit.UnitId)];
        var board = new BoardWorld(1, state,
            new BattlePlan { Enemy = state.Master.CharacterDatabase.Enemies.DebugGetEnemyList()[0], EnemyLevel = 1, UnitIds = units });
        Assert.Equal([false, true, false, true], board.Charas.Select(static chara => chara.UseSecondaryColor));
    }

    /// <summary>
    /// The expected text lists the flags that must be set, so it also proves that the others are
    /// not: both bingo types count as score attack too, while EventChain sets none of the five.
    /// </summary>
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
        // The order here fixes the order of the words, so "score" comes before "bingo"; with no
        // flag set, the joined text is empty.
        var found = new[]
        {
            (info.IsFreeBattle, "free"), (info.IsScoreAttack, "score"), (info.IsBingo, "bingo"),
            (info.IsChainBattle, "chain"), (info.IsTowerBattle, "tower"),
        };
        Assert.Equal(modes, string.Join(' ', found.Where(mode => mode.Item1).Select(mode => mode.Item2)));
    }
}
