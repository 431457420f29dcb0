using Rokkaku.Rules.State;

namespace Rokkaku.Bench;

/// <summary>
/// Measures how much more damage a team deals with a sticker on its card, and how often the sticker takes effect. "stickers 3000" measures only
/// stickers whose number begins with 3000.
/// </summary>
internal static class StickerBench
{
    private const int Battles = 48;

    /// <summary>An enemy who loses more life to larger hits. On some other enemies, most hits have the same effect.</summary>
    private const ulong Enemy = 30340002;

    public static void Run(string only)
    {
        var stickers = GameFiles.ReadTables().Master.ItemDatabase.GetStickerAll()
            .Where(sticker => $"{sticker.StickerId}".StartsWith(only, StringComparison.Ordinal)).ToArray();
        Parallel.ForEach(stickers, new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) }, sticker =>
        {
            var state = GameFiles.ReadTables();
            var team = FindTeam(state.Master, sticker);
            var (without, _) = Play(state, team, null);
            var (with, uses) = Play(state, team, sticker);
            Measurement.Print($"{sticker.StickerId}", 100 * ((with / without) - 1), "% more damage",
                FormattableString.Invariant($"takes effect {uses:0.0} times a battle: {sticker.Name}"));
        });
    }

    /// <summary>Finds a team for which the sticker takes effect, as most stickers need certain characters.</summary>
    private static ulong[] FindTeam(MasterDatabase master, StickerInfo sticker)
    {
        var units = master.CharacterDatabase.GetUnitData()
            .Where(unit => master.CharacterDatabase.Enemies.GetEnemyData(unit.UnitId) is null).ToArray();
        var (leader, sub) = units.SelectMany(one => units.Where(other => other.UnitId / 10_000 != one.UnitId / 10_000).Select(other => (other, one)))
            .First(pair => master.ItemDatabase.CanStickerActivate(sticker, pair.one, pair.other));
        var others = units.Where(unit => unit.UnitId / 10_000 != leader.UnitId / 10_000 && unit.UnitId / 10_000 != sub.UnitId / 10_000)
            .DistinctBy(static unit => unit.UnitId / 10_000);
        return [leader.UnitId, sub.UnitId, .. others.Take(4).Select(static unit => unit.UnitId)];
    }

    private static (double Damage, double Uses) Play(PlayerState state, ulong[] team, StickerInfo? sticker)
    {
        var enemy = state.Master.CharacterDatabase.Enemies.GetEnemyData(Enemy)!;
        var exp = StoryBench.ExpFor(state.Master, VillainBench.LevelOf(enemy));
        state.Load(new PlayerSnapshot { u_unit = [.. team.Select((unit, slot) => new U_Unit { unit_id = unit, unit_exp = exp[slot] })] });
        var (damage, seconds, uses) = (0.0, 0.0, 0.0);
        for (var seed = 0; seed < Battles; seed++)
        {
            var (board, time) = VillainBench.Fight(state, enemy, seed, team, sticker is null
                ? null : stage => stage.Skills.CreateStickerSkill(sticker));
            (damage, seconds) = (damage + (board.Stage.BossPortrait.MaxLife - board.Stage.BossPortrait.Life), seconds + time);
            uses += board.Stage.PassiveSkillList.Sum(static skill => skill.Info.Sticker is null ? 0 : skill.SkillUseCount);
        }
        return (damage / seconds, uses / Battles);
    }
}
