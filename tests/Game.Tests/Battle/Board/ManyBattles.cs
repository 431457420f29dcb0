/*
 * Derives a battle from a seed number and lets a simulated player fight it, so that a hang, an
 * exception or a disordered board comes back as a line of text. The constructor loads the tables
 * once, and the battles share them, while each battle gets its own board. The public Play draws
 * the plan and names the battle in front of the fault, and the private one runs it. The seed in
 * that text is enough to play the battle again.
 */
using Rokkaku.Game.Battle;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.State;
using static Rokkaku.Rules.MasterData.StoryCards.StoryCardType;

namespace Rokkaku.Game.Tests.Battle.Board;

/// <summary>
/// Plays whole battles on the game's own stage, with many enemies, modes and teams. None may hang, fail or leave the board in disorder.
/// </summary>
internal sealed class ManyBattles
{
    /// <summary>
    /// The seconds that a battle, or a round of practice, may take beyond its own time. The clock usually stands during a fever, and one fever can
    /// follow another.
    /// </summary>
    private const float Allowance = 700;

    private static readonly StoryCardType[] Modes = [Permanent, FreeBattle, ScoreAttack, Bingo, EventBingo, ChainBattle1, EventChain, TowerBattle1];

    private readonly PlayerState state = GameFiles.ReadTables();
    private readonly EnemyData[] enemies;
    private readonly UnitInfo[] units;

    public ManyBattles()
    {
        var characters = state.Master.CharacterDatabase;
        enemies = Array.FindAll(characters.Enemies.DebugGetEnemyList(),
            enemy => !state.Master.GlobalDatabase.GetGlobalSettings().IsTutorialEnemy(enemy.EnemyId));
        units = [.. characters.GetUnitData()];
        // The player owns all units, because a team may draw any of them.
        state.Load(new PlayerSnapshot { u_unit = [.. units.Select((unit, i) => new U_Unit { unit_id = unit.UnitId, unit_exp = (ulong)i * 2000 })] });
    }

    /// <summary>Plays a battle. Returns how it went wrong, or null.</summary>
    public string? Play(int seed)
    {
        // Both Play methods draw from this in a fixed order. A draw that is added or moved gives
        // every seed a different battle.
        var random = new Random(seed);
        // The remainder picks the mode and the quotient the enemy, so seeds 32 to 39 meet one
        // enemy in eight modes. Seed 37 gives mode 5, ChainBattle1, and enemy 4.
        var type = Modes[seed % Modes.Length];
        var enemy = enemies[seed / Modes.Length % enemies.Length];
        var plan = new BattlePlan
        {
            Card = new StoryCardInfo { CardType = type },
            Enemy = enemy,
            EnemyLevel = random.Next(enemy.LevelMin, Math.Max(enemy.LevelMin, enemy.LevelMax) + 1),
            UnitIds = DrawTeam(random),
            Loop = random.Next(1, 4),
        };
        try
        {
            return Play(seed, plan, random) is { } fault
                ? $"{seed} ({type}, enemy {enemy.EnemyId}, {string.Join(' ', plan.UnitIds)}): {fault}"
                : null;
        }
        catch (Exception failure)
        {
            return $"{seed} ({type}, enemy {enemy.EnemyId}, {string.Join(' ', plan.UnitIds)}): {failure}";
        }
    }

    private string? Play(int seed, BattlePlan plan, Random random)
    {
        var board = new BoardWorld(seed, state, plan);
        string? fault = null;
        // Looks at every tenth frame and keeps the first fault. The battle goes on after it, and
        // if it never ends, that is reported instead.
        board.FrameDone = () => fault ??= board.World.Frame % 10 == 0 ? BoardConsistency.FindFaults(board.Stage).FirstOrDefault() : null;
        board.Start();
        var rounds = board.Stage.Practice.FreeBattleUI?.RecordLimit ?? 1;
        var frames = (int)(rounds * (board.Stage.Clock.MaxBattleTime + Allowance) / BoardWorld.Step);
        var player = new HintPlayer(board, seed) { Pause = random.Next(4, 90), UsesSkills = random.Next(4) > 0 };
        return player.Play(frames) ? fault : $"never ended: {Describe(board.Stage)}";
    }

    private static string Describe(PuzzleStage stage) =>
        $"{stage.End.ClearState} {stage.EndCheck.EndCheckState} {stage.FeverEnd.CurrentStep}"
        + $", time {stage.Clock.RemainingTime}, life {stage.BossPortrait.Life}, "
        + $"skill {stage.Skills.IsAnySkillRunning}, combos {stage.Combos.ComboPool.Count(static c => !c.IsDone)}"
        + $", effects {stage.Board.IsProcessingPieceEffects}";

    private ulong[] DrawTeam(Random random)
    {
        var team = new List<UnitInfo>();
        // Units whose ids share the part above the last four digits can't be in one team. The loop
        // ends only if there are six such groups.
        while (team.Count < 6)
            if (units[random.Next(units.Length)] is var unit && team.TrueForAll(other => other.UnitId / 10_000 != unit.UnitId / 10_000))
                team.Add(unit);
        return [.. team.Select(static unit => unit.UnitId)];
    }
}
