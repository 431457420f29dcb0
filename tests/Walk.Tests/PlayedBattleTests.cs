/*
 * Plays simulated battles and holds each result against the limits of a ResultChecker. The theory
 * draws random plans with MakePlan, while the fact builds one by hand; both let a HintPlayer play
 * on a BoardWorld, then pass board and plan to Check. They share one PlayerState: MakePlan loads
 * units into it, the board is built from it, and Check reads limits from its master tables. A plan
 * must therefore be made before its board.
 */
using System.Globalization;
using Rokkaku.Game.Battle;
using Rokkaku.Game.Tests.Battle.Board;
using Rokkaku.GameServer.Battles;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Json;
using Rokkaku.Rules.State;

namespace Rokkaku.Walk.Tests;

/// <summary>Plays whole battles, and checks their results as the server does.</summary>
public sealed class PlayedBattleTests
{
    /// <summary>The number of battles in each mode. PLAYED_BATTLES=1000 plays more.</summary>
    private static readonly int Battles = int.Parse(Environment.GetEnvironmentVariable("PLAYED_BATTLES") ?? "6", CultureInfo.InvariantCulture);

    private readonly PlayerState state = GameFiles.ReadTables();

    /// <summary>Each battle is on a random step of a random card, with random levels and boosts, and with special pieces.</summary>
    [Theory]
    [InlineData(BattleMode.Standard)]
    [InlineData(BattleMode.ScoreAttack)]
    [InlineData(BattleMode.Bingo)]
    [InlineData(BattleMode.Chain)]
    [InlineData(BattleMode.EventChain)]
    [InlineData(BattleMode.Tower)]
    public void TheServerAcceptsPlayedResultsAndFindsTheSameCoins(BattleMode mode)
    {
        // The mode is the seed, so a run repeats the same plans. MakePlan and the pause below draw
        // from this one sequence, so an added or moved draw changes the battles after it.
        var random = new Random((int)mode);
        for (var n = 0; n < Battles; n++)
        {
            var plan = MakePlan(random, mode);
            var board = new BoardWorld(n, state, plan.UnitIds, plan);
            // Special pieces are dealt out by remainder: battle 2 gets ids 2, 8, 14 and so on. Six
            // battles in a row cover them all.
            foreach (var piece in state.Master.CharacterDatabase.Enemies.GetAllPieceTypes()
                .Where(piece => !piece.IsNormalPiece && piece.PieceTypeId % 6 == n % 6))
                board.Stage.SpawnChooser.AddExtraSpawn(null, piece);
            // Whether the battle ended within these frames isn't asked, so Check must also hold
            // for one cut short.
            new HintPlayer(board.Start(), n) { UsesSkills = true, Pause = random.Next(6, 40) }.Play(40_000);
            Check(board, plan);
        }
    }

    /// <summary>The rules of this bingo card's enemy multiply the damage, and so does the leader's skill.</summary>
    [Fact]
    public void TheServerAcceptsTheHighDamageOfAnEventBingo()
    {
        const int bingo = 102;
        const ulong leader = 10010001;
        var card = state.Master.StoryCardDatabase.GetCardById(bingo)!;
        var enemy = state.Master.CharacterDatabase.Enemies.GetEnemyData(card.MissionIds![0].EnemyId)!;
        var plan = new BattlePlan { Card = card, CardStep = card.MissionIds[0], Enemy = enemy, UnitIds = [leader, .. BoardWorld.Friends.Skip(1)] };
        var board = new BoardWorld(1, state, plan);
        new HintPlayer(board.Start(), 1) { UsesSkills = true, ConsideredPieces = 6, Pause = 20 }.Play(10_000);
        Check(board, plan);
    }

    private BattlePlan MakePlan(Random random, BattleMode mode)
    {
        var characters = state.Master.CharacterDatabase;
        var units = characters.GetUnitData().Where(unit => unit.Rarity != UnitRarityId.Enemy).ToArray();
        // The upper bound is exclusive, so the final level is never drawn. All units share this
        // experience, but skill experience is drawn for each.
        var exp = characters.Levels.GetCharacterExpDataByLevel(random.Next(1, characters.Levels.GetCharacterFinalMaxLevel()))!.Next;
        state.Load(new PlayerSnapshot
        {
            u_unit = [.. units.Select(unit => new U_Unit { unit_id = unit.UnitId, unit_exp = exp, skill_exp = random.Next(3000) })],
        });
        // There is one entry for each step, so a card with three steps is three times as likely as
        // one with a single step. A mode without steps fails on the index below.
        var steps = CardsOf(mode).SelectMany(card => (card.MissionIds ?? []).Select(step => (card, step))).ToArray();
        var (card, step) = steps[random.Next(steps.Length)];
        var enemies = characters.Enemies.DebugGetEnemyList();
        // The shuffle precedes DistinctBy, which keeps the first unit of each colour, so no two of
        // the up to six units share a UnitPanelColorType.
        return new BattlePlan
        {
            Card = card,
            CardStep = step,
            Enemy = characters.Enemies.GetEnemyData(step.EnemyId) ?? enemies[random.Next(enemies.Length)],
            EnemyLevel = step.EnemyLevel,
            Loop = random.Next(1, 4),
            BoostPaymentMethods = [.. Enumerable.Range(0, 4).Select(_ => random.Next(2))],
            UnitIds = [.. units.OrderBy(_ => random.Next()).DistinctBy(unit => unit.UnitPanelColorType).Take(6).Select(unit => unit.UnitId)],
        };
    }

    /// <summary>Returns the cards of a mode. Cards of other chains take the place of event chains.</summary>
    private IEnumerable<StoryCardInfo> CardsOf(BattleMode mode) => mode == BattleMode.EventChain
        ? CardsOf(BattleMode.Chain).Select(static card => new StoryCardInfo { CardType = StoryCardType.EventChain, MissionIds = card.MissionIds })
        : state.Master.StoryCardDatabase.GetCardAll().Where(card => !card.IsFreeBattle && card.BattleMode == mode);

    private void Check(BoardWorld board, BattlePlan plan)
    {
        var (stage, result) = (board.Stage, new ApiPuzzleResult());
        stage.BattleResult.RemainingEnemyHPRate = 1 - ((float)stage.BossPortrait.Life / stage.BossPortrait.MaxLife);
        result.Fill(stage.BattleResult);
        // The limits come from stage, plan and master tables, not from the result being judged.
        // Time is counted in simulated frames, so the machine's speed doesn't matter. An
        // unbeatable enemy counts as 0 HP.
        var check = new ResultChecker(
            board.World.Frame * BoardWorld.Step, stage.StageInfo.BattlePlan.Power.GetHitPower(0),
            stage.StageInfo.IsEnemyUnbeatable ? 0 : stage.StageInfo.BossHP, plan.Enemy.BonusScore,
            state.Master.GlobalDatabase.GetGlobalSettings().GetBattleSecondsAgainst(plan.Enemy),
            state.Master.CharacterDatabase.Enemies.GetEnemyRuleSet(plan.Enemy.RuleSetId)!.MaxDamageFactor);
        // A possible result isn't enough: the coins counted during play must also equal those
        // worked out again from the chains and shapes in the result.
        Assert.True(check.IsPossible(result), $"{check} {RecordSerializer.WriteText<object>(result)}");
        Assert.Equal(
            stage.BattleResult.RushCoin,
            BattleRewardCalculator.RushCoinsOf(state.Master.BattleDatabase.GetScoreConfig(), result.chain_info, result.shape_bonus_info));
    }
}
