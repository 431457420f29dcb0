using Rokkaku.Game.Battle;
using Rokkaku.Rules.Progress;

namespace Rokkaku.Bench;

/// <summary>
/// Measures how many battles each mission of the story takes a simulated player who looks for large groups, with characters at the level that they
/// have on first arrival, and with highly raised ones. Those beat their villains so soon that a mission asking for much in one battle could become
/// impossible.
/// </summary>
internal static class MissionBench
{
    private const int Battles = 40, Pause = 120, Looks = 2, RaisedLevel = 35;

    private sealed record Outcome(double BattlesAWish, double Seconds);

    public static void Run(StoryBench.Visit[] visits)
    {
        var master = GameFiles.ReadTables().Master;
        var raised = Enumerable.Repeat(
            (ulong)master.CharacterDatabase.Levels.GetCharacterExpDataByLevel(RaisedLevel)!.Next, StoryBench.LineUp.Length).ToArray();
        var wishes = visits.AsParallel().AsOrdered().WithDegreeOfParallelism(Math.Max(1, Environment.ProcessorCount / 2))
            .Select(visit => (master.StoryCardDatabase.GetMission(visit.Step.Id)!, Play(visit), Play(visit with { Exp = raised })));
        foreach (var (wish, young, grown) in wishes)
            Measurement.Print($"mission {wish.Id}", young.BattlesAWish, "battles", FormattableString.Invariant(
                $"of {young.Seconds:0} s, {grown.BattlesAWish:0.0} of {grown.Seconds:0} s with highly raised characters: {wish.Desc}"));
    }

    private static Outcome Play(StoryBench.Visit visit)
    {
        var state = GameFiles.ReadTables();
        var wish = state.Master.StoryCardDatabase.GetMission(visit.Step.Id)!;
        // Some missions need a certain character in the team.
        var team = wish.Type == MissionTypeId.PlayCountTeamChara
            ? [(ulong)wish.Param3 * CharacterId.CARRY,
                .. StoryBench.LineUp.Where(unit => !wish.IsEqualChara(unit)).Take(StoryBench.LineUp.Length - 1)]
            : StoryBench.LineUp;
        state.Load(new PlayerSnapshot { u_unit = [.. team.Select((unit, slot) => new U_Unit { unit_id = unit, unit_exp = visit.Exp[slot] })] });
        var enemy = state.Master.CharacterDatabase.Enemies.GetEnemyData(visit.Step.EnemyId)!;
        var plan = new BattlePlan { Card = visit.Card, CardStep = visit.Step, Enemy = enemy, EnemyLevel = visit.Step.EnemyLevel, UnitIds = team };
        var (progress, fulfilled, seconds) = (new MissionInfo.Progress(), 0, 0.0);
        for (var seed = 0; seed < Battles; seed++)
        {
            var (board, time) = VillainBench.Fight(state, plan, seed, Pause, looks: Looks);
            seconds += time;
            MissionCounting.CountBattle(wish, progress, board.Stage.BattleResult, board.Charas[0].Chara, board.Charas[1].Chara);
            if (progress.param[0] < wish.Param1) continue;
            (progress, fulfilled) = (new(), fulfilled + 1);
        }
        return new Outcome((double)Battles / fulfilled, seconds / Battles);
    }
}
