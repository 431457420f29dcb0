/*
 * Simulates battles against each villain, once with all his skills and once more for each skill
 * with that skill taken away. Run builds these cases and plays them in parallel, then prints the
 * win rate and compares the damage per second of the cases. Play prepares the tables and the team
 * for one case and adds up its battles. The longer Fight overload runs a single battle and is
 * shared with the story and sticker benchmarks, so a change there shifts their numbers too.
 */
using Rokkaku.Game.Battle;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Tests.Battle.Board;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.State;

namespace Rokkaku.Bench;

/// <summary>
/// Measures how hard each villain is in each strength for characters of a matching level, and by how much each of his skills slows them down.
/// Against special villains the characters have a high level. "villains 3033" measures only villains whose number begins with 3033.
/// </summary>
internal static class VillainBench
{
    private const int Battles = 24, MaxFrames = 60_000, FramesASecond = 60, RaisedLevel = 35;

    /// <param name="Left">The skills and attacks that the villain doesn't use.</param>
    private sealed record Case(ulong Enemy, params EEnemyAttackType[] Left);

    /// <summary>
    /// Damage is per second over all battles together, while Seconds and Uses are averages per
    /// battle. Uses is indexed by skill slot.
    /// </summary>
    private sealed record Outcome(int Wins, double Seconds, double Damage, double[] Uses);

    public static void Run(string only)
    {
        var villains = GameFiles.ReadTables().Master.CharacterDatabase.Enemies.DebugGetEnemyList()
            .Where(enemy => enemy.LevelMax > 0 && $"{enemy.EnemyId}".StartsWith(only, StringComparison.Ordinal)).ToArray();
        // A villain with two skills gives three cases, so 72 battles.
        var cases = villains.SelectMany(static enemy =>
            new Case[] { new(enemy.EnemyId) }.Concat(enemy.SkillData.Select((_, slot) => new Case(enemy.EnemyId, AttackOf(slot)))));
        // The default attack type as key marks the case in which nothing is left out.
        var outcomes = new Dictionary<(ulong, EEnemyAttackType), Outcome>();
        Parallel.ForEach(cases, new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) }, each =>
        {
            var outcome = Play(each);
            // Cases finish on several threads and a Dictionary doesn't allow concurrent writes.
            // The reads below need no lock, as the parallel loop has ended by then.
            lock (outcomes) outcomes[(each.Enemy, each.Left.FirstOrDefault())] = outcome;
        });
        foreach (var enemy in villains)
        {
            var all = outcomes[(enemy.EnemyId, default)];
            Measurement.Print($"{enemy.EnemyId}", 100.0 * all.Wins / Battles, "% won",
                FormattableString.Invariant($"after {all.Seconds:0} s at level {LevelOf(enemy)}: {enemy.Name}"));
            foreach (var (slot, skill) in enemy.SkillData.Index())
            {
                var without = outcomes[(enemy.EnemyId, AttackOf(slot))];
                // With 80 damage a second against the skill and 100 without it, the skill makes
                // the team 20 % slower. A negative number means that the team did better against
                // the skill.
                Measurement.Print($"  skill {slot + 1}", 100 * (1 - (all.Damage / without.Damage)), "% slower", FormattableString.Invariant(
                    $"used {all.Uses[slot]:0.0} times a battle, {100.0 * without.Wins / Battles:0} % won without it: {skill.SkillName}"));
            }
        }
    }

    /// <summary>
    /// Counting starts again at Skill4 for slot 3, so slot 2 is Skill1 + 2 and slot 4 is Skill4 +
    /// 1.
    /// </summary>
    private static EEnemyAttackType AttackOf(int slot) => slot < 3 ? EEnemyAttackType.Skill1 + slot : EEnemyAttackType.Skill4 + slot - 3;

    public static int LevelOf(EnemyData enemy) => (enemy.LevelMin + enemy.LevelMax) / 2;

    private static Outcome Play(Case each)
    {
        var state = GameFiles.ReadTables();
        var enemy = state.Master.CharacterDatabase.Enemies.GetEnemyData(each.Enemy)!;
        // The entry stays in its list and only its action becomes None. This edits the tables in
        // place, which is why each case reads its own and does so before any battle starts.
        foreach (var attack in enemy.AttackPatterns) if (each.Left.Contains(attack.EnemyAttackType)) attack.EnemyAttackType = EEnemyAttackType.None;
        foreach (var attack in enemy.AttackConditions) if (each.Left.Contains(attack.ActionId)) attack.ActionId = EEnemyAttackType.None;
        var characters = state.Master.CharacterDatabase;
        // Against special villains all six get the same experience. Otherwise it differs by slot
        // and follows the story's progress.
        var exp = enemy.EnemyDifficultyType == EEnemyDifficulty.Special
            ? [.. Enumerable.Repeat((ulong)characters.Levels.GetCharacterExpDataByLevel(RaisedLevel)!.Next, StoryBench.LineUp.Length)]
            : StoryBench.ExpFor(state.Master, LevelOf(enemy));
        // Experience belongs to the unit by its place in LineUp, so it stays the same whoever
        // leads below.
        state.Load(new PlayerSnapshot
        {
            u_unit = [.. StoryBench.LineUp.Select((unit, slot) => new U_Unit { unit_id = unit, unit_exp = exp[slot] })],
        });
        var (wins, seconds, damage, uses) = (0, 0.0, 0.0, new double[enemy.SkillData.Length]);
        // Each case runs through the same seeds, so cases differ by the missing skill and not by
        // the boards. With 24 battles and six characters, each leads four times.
        for (var seed = 0; seed < Battles; seed++)
        {
            // Each character leads in turn.
            var (board, time) = Fight(state, enemy, seed,
                [.. StoryBench.LineUp.Skip(seed % StoryBench.LineUp.Length), .. StoryBench.LineUp.Take(seed % StoryBench.LineUp.Length)]);
            if (board.Stage.BossPortrait.Life == 0) wins++;
            (seconds, damage) = (seconds + time, damage + (board.Stage.BossPortrait.MaxLife - board.Stage.BossPortrait.Life));
            for (var slot = 0; slot < uses.Length; slot++) uses[slot] += board.Stage.BossPortrait.Attacks.SkillAt(slot)?.SkillUseCount ?? 0;
        }
        // Total damage is divided by total seconds, so long battles weigh more than short ones.
        return new Outcome(wins, seconds / Battles, damage / seconds, [.. uses.Select(static sum => sum / Battles)]);
    }

    public static (BoardWorld Board, double Seconds) Fight(
        PlayerState state, EnemyData enemy, int seed, ulong[] team, Action<PuzzleStage>? prepare = null) =>
        Fight(state, new BattlePlan
        {
            Card = new StoryCardInfo { CardType = StoryCardType.Permanent },
            Enemy = enemy,
            EnemyLevel = LevelOf(enemy),
            UnitIds = team,
        }, seed, FramesASecond, prepare);

    /// <summary>Plays one battle. The returned seconds on its clock end when the villain is beaten, because only the rush follows.</summary>
    public static (BoardWorld Board, double Seconds) Fight(
        PlayerState state, BattlePlan plan, int seed, int pause, Action<PuzzleStage>? prepare = null, int looks = 0)
    {
        var board = new BoardWorld(seed, state, plan);
        // This must come before Start, so that what the caller adds, such as a sticker's skill, is
        // on the stage when the battle begins.
        prepare?.Invoke(board.Stage);
        board.Start();
        var left = 0f;
        // Keeps the remaining time of the last frame in which the villain was alive. If he is
        // beaten with 25 of 60 seconds left, the result is 35, however long the rush lasts.
        board.FrameDone = () => left = board.Stage.BossPortrait.Life > 0 ? board.Stage.Clock.RemainingTime : left;
        new HintPlayer(board, seed) { Pause = pause, ConsideredPieces = looks, UsesSkills = true, PlaysSmallGames = true }.Play(MaxFrames);
        return (board, board.Stage.Clock.MaxBattleTime - left);
    }
}
