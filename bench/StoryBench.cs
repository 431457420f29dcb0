using Rokkaku.Game.Battle;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Tests;
using Rokkaku.Game.Tests.Battle.Board;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.Progress;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Bench;

/// <summary>
/// How hard each card is: how often somebody wins its last battle who moves once a second as the hints say, with friends that are as far as
/// they are on first arrival. Up to card 22 that should be 6 to 8 times in 8; 23, 24 and whatever is as hard ask for raised friends.
/// "stories 93" plays that card only.
/// </summary>
internal static class StoryBench
{
    private const int Battles = 8, MaxFrames = 60_000, FramesASecond = 60;

    private static readonly ulong[] LineUp = [10010000, 10050000, 20010000, 30010000, 40010000, 50010000];

    /// <param name="Last">The step that counts.</param>
    /// <param name="Exp">What each of the team has learned until then.</param>
    private sealed record Visit(StoryCardInfo Card, MissionIndex Last, ulong[] Exp);

    public static void Run(string only)
    {
        var visits = FindVisits(GameFiles.ReadTables().Master).Where(visit => only == "" || only == $"{visit.Card.Id}").ToArray();
        var wins = new int[visits.Length];
        var battles = visits.SelectMany((visit, n) => Enumerable.Range(0, Battles).Select(seed => (visit, n, seed)));
        Parallel.ForEach(battles, new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) }, each =>
        {
            if (IsWon(each.visit, each.seed)) Interlocked.Increment(ref wins[each.n]);
        });
        var characters = GameFiles.ReadTables().Master.CharacterDatabase;
        foreach (var (n, (card, last, exp)) in visits.Index())
            Figure.Print($"{card.Id} {card.CardType}", wins[n], $"of {Battles} won", $"leader at level {LevelOf(characters, exp[0])}, {characters.Enemies.GetEnemyData(last.EnemyId)?.Name} at {last.EnemyLevel}: {card.Text}");
    }

    /// <summary>What each of six friends has learned when the story first meets somebody of that level.</summary>
    public static ulong[] ExpFor(MasterDatabase master, int enemyLevel)
    {
        var story = FindVisits(master).Where(static visit => IsStory(visit.Card)).ToArray();
        return (Array.Find(story, visit => visit.Last.EnemyLevel >= enemyLevel) ?? story[^1]).Exp;
    }

    /// <summary>The story is read card by card, each battle won once. Other cards are tried when the story has become as hard.</summary>
    private static IEnumerable<Visit> FindVisits(MasterDatabase master)
    {
        var (exp, story) = (new ulong[LineUp.Length], new List<Visit>());
        var cards = master.StoryCardDatabase.GetCardAll().Where(static card => card.MissionIds is { Length: > 0 } && !card.IsFreeBattle && !card.IsScoreAttack && !card.IsBingoCard).ToArray();
        foreach (var card in cards.Where(IsStory).GroupBy(static card => card.GroupId).SelectMany(static group => ReadingOrder.Of([.. group])))
        {
            foreach (var step in card.MissionIds!)
            {
                if (step == card.MissionIds[^1]) story.Add(new Visit(card, step, [.. exp]));
                for (var slot = 0; slot < exp.Length; slot++) exp[slot] += BattleAward.ExpOf(master.GlobalSettings, step.EnemyExp, slot, null, false);
            }
        }
        return [.. story, .. cards.Where(static card => !IsStory(card)).Select(card => (card, last: card.MissionIds![^1]))
            .Select(each => new Visit(each.card, each.last, (story.Find(read => read.Last.EnemyLevel >= each.last.EnemyLevel) ?? story[^1]).Exp))];
    }

    private static bool IsStory(StoryCardInfo card) => card.IsPermanent && card.GroupId < 10;

    private static int LevelOf(CharacterDatabase characters, ulong exp) =>
        1 + Enumerable.Range(1, 200).TakeWhile(level => characters.Levels.GetCharacterExpDataByLevel(level) is { Next: > 0 } row && row.Next <= exp).Count();

    private static bool IsWon(Visit visit, int seed)
    {
        var state = GameFiles.ReadTables();
        state.Load(new PlayerSnapshot { u_unit = [.. LineUp.Select((unit, slot) => new U_Unit { unit_id = unit, unit_exp = visit.Exp[slot] })] });
        var plan = new BattlePlan
        {
            Card = visit.Card,
            Step = visit.Last,
            Enemy = state.Master.CharacterDatabase.Enemies.GetEnemyData(visit.Last.EnemyId)!,
            Level = visit.Last.EnemyLevel,
            UnitIds = LineUp,
        };
        var board = new BoardWorld(seed, state, plan).Start();
        new HintPlayer(board, seed) { Pause = FramesASecond, UsesSkills = true, PlaysGames = true }.Play(MaxFrames);
        return board.Stage.End.ClearState == EClearState.ClearWait;
    }
}
