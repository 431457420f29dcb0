using Rokkaku.Game.Battle;
using Rokkaku.Game.Tests.Battle.Board;
using Rokkaku.Rules.State;

namespace Rokkaku.Bench;

/// <summary>
/// Measures how much more a team scores because its leader uses the skill, at the first and at the last level of the skill. "skills ジュテ" measures
/// only skills with this in their names, but more exactly.
/// </summary>
internal static class SkillBench
{
    private const int Battles = 24, ManyBattles = 96, MaxFrames = 40_000, Pause = 24;
    private const ulong Partner = 10010000, OtherPartner = 10020000;

    private static readonly ulong[] Helpers = [10050000, 40060000, 20010000, 50030000, 20050000];

    public static void Run(string name)
    {
        var characters = GameFiles.ReadTables().Master.CharacterDatabase;
        var units = characters.GetUnitData().Where(unit => characters.Enemies.GetEnemyData(unit.UnitId) is null
            && unit.SkillName.Contains(name, StringComparison.Ordinal)).ToArray();
        var battles = name == "" ? Battles : ManyBattles;
        Parallel.ForEach(units, new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) }, unit =>
        {
            var without = Play(unit, 0, false, battles);
            var (first, last) = (Play(unit, 0, true, battles), Play(unit, int.MaxValue / 2, true, battles));
            Measurement.Print($"{unit.UnitId}", 100 * (first.Score / without.Score - 1), "% more", FormattableString.Invariant(
                $"score at skill level 1, {100 * (last.Score / without.Score - 1):0} % at level 5; used {first.Uses:0.0} and {last.Uses:0.0} times a battle: {unit.SkillName}"));
        });
    }

    private static (double Score, double Uses) Play(UnitInfo unit, int experience, bool isUsed, int battles)
    {
        var state = GameFiles.ReadTables();
        state.Load(new PlayerSnapshot
        {
            u_unit = [.. state.Master.CharacterDatabase.GetUnitData()
                .Select(u => new U_Unit { unit_id = u.UnitId, skill_exp = u.UnitId == unit.UnitId ? experience : 0 })],
        });
        var (score, uses) = (0.0, 0.0);
        for (var seed = 0; seed < battles; seed++)
        {
            var plan = PlanFor(state, unit);
            // Skills that are small games need their panels. All other battles are simulated faster without graphics.
            var board = (unit.SkillSetId is 164 or 167 ? new BoardWorld(seed, state, plan) : new BoardWorld(seed, state, plan.UnitIds, plan)).Start();
            var leader = board.Stage.Skills.GetPlayerSkill(0)!;
            if (!isUsed) board.Stage.Gauges.BanSkill(board.Charas[0], true, false);
            new HintPlayer(board, seed) { Pause = Pause, UsesSkills = true, PlaysSmallGames = true }.Play(MaxFrames);
            score += board.Stage.BattleResult.Score;
            uses += leader.SkillUseCount;
        }
        return (score / battles, uses / battles);
    }

    /// <summary>Plans a battle in which only the score counts. Its enemy can't be beaten, so the battle never ends early.</summary>
    private static BattlePlan PlanFor(PlayerState state, UnitInfo unit)
    {
        var partner = unit.UnitId / 10_000 == Partner / 10_000 ? OtherPartner : Partner;
        return new BattlePlan
        {
            Card = new StoryCardInfo { CardType = StoryCardType.ScoreAttack },
            Enemy = state.Master.CharacterDatabase.Enemies.GetEnemyData(30350000)!,
            EnemyLevel = 1,
            UnitIds = [unit.UnitId, partner, .. Helpers.Where(helper => helper / 10_000 != unit.UnitId / 10_000).Take(4)],
        };
    }
}
