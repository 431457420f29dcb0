using Rokkaku.Game.Battle;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Progress;

namespace Rokkaku.Bench;

/// <summary>
/// Measures how hard story cards are: how often a simulated player who follows the hints wins a card's last battle, with characters at the level that
/// they have on first arrival. A slow player, like a child, should nearly always win the first stories and two or three times in five the last ones;
/// for a player of usual speed the battle shouldn't be over at once. "stories 24" plays all battles of card 24. The missions of the story follow,
/// see <see cref="MissionBench"/>.
/// </summary>
internal static class StoryBench
{
    private const int Battles = 40;

    /// <summary>The frames between two moves of a slow player and of one of usual speed.</summary>
    private static readonly int[] Pauses = [126, 60];

    public static readonly ulong[] LineUp = [10010000, 10050000, 20010000, 30010000, 40060000, 50030000];

    /// <param name="Exp">The experience of each character in the team on arrival.</param>
    public sealed record Visit(StoryCardInfo Card, MissionIndex Step, ulong[] Exp)
    {
        public bool IsLast => Step == Card.MissionIds![^1];

        public bool IsStory => StoryBench.IsStory(Card);
    }

    /// <param name="Seconds">The average seconds on the battle's clock until the villain is beaten or the time is over.</param>
    private sealed record Outcome(int Wins, double Seconds);

    public static void Run(string only)
    {
        var all = FindVisits(GameFiles.ReadTables().Master).Where(visit => only == "" || only == $"{visit.Card.Id}").ToArray();
        var visits = Array.FindAll(all, visit => visit.IsLast || only != "");
        var outcomes = new Outcome[visits.Length, Pauses.Length];
        Parallel.For(0, outcomes.Length, new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) }, n =>
            outcomes[n / Pauses.Length, n % Pauses.Length] = Play(visits[n / Pauses.Length], Pauses[n % Pauses.Length]));
        var characters = GameFiles.ReadTables().Master.CharacterDatabase;
        foreach (var (n, (card, step, exp)) in visits.Index())
        {
            var (calm, usual) = (outcomes[n, 0], outcomes[n, 1]);
            var enemy = characters.Enemies.GetEnemyData(step.EnemyId)?.Name;
            Measurement.Print($"{card.Id} {card.CardType}", 100.0 * calm.Wins / Battles, "% won if slow", FormattableString.Invariant(
                $"{100.0 * usual.Wins / Battles:0} % at usual speed, in {usual.Seconds:0} s; ")
                + $"leader at level {LevelOf(characters, exp[0])}, {enemy} at {step.EnemyLevel}: {card.Text}");
        }
        MissionBench.Run(Array.FindAll(all, static visit => visit.IsStory));
    }

    /// <summary>Returns the experience that the six characters have when the story's enemies reach about this level.</summary>
    public static ulong[] ExpFor(MasterDatabase master, int enemyLevel)
    {
        var story = FindVisits(master).Where(static visit => visit.IsLast && visit.IsStory).ToArray();
        return (Array.Find(story, visit => visit.Step.EnemyLevel >= enemyLevel) ?? story[^1]).Exp;
    }

    /// <summary>
    /// Lists the battles of the story in their order, then those of other cards, with the team's experience. Each battle of the story is won once;
    /// other cards are played when the story is about as hard.
    /// </summary>
    private static IEnumerable<Visit> FindVisits(MasterDatabase master)
    {
        var (exp, story) = (new ulong[LineUp.Length], new List<Visit>());
        var cards = master.StoryCardDatabase.GetCardAll().Where(static card =>
            card.MissionIds is { Length: > 0 } && !card.IsFreeBattle && !card.IsScoreAttack && !card.IsBingoCard).ToArray();
        foreach (var card in cards.Where(IsStory).GroupBy(static card => card.GroupId)
            .SelectMany(static group => StoryCardReadingOrder.SortCards([.. group])))
        {
            foreach (var step in card.MissionIds!)
            {
                story.Add(new Visit(card, step, [.. exp]));
                for (var slot = 0; slot < exp.Length; slot++)
                    exp[slot] += BattleRewardCalculator.ExpOfSlot(master.GlobalSettings, step.EnemyExp, slot, null, false);
            }
        }
        return [.. story, .. cards.Where(static card => !IsStory(card))
            .SelectMany(static card => card.MissionIds!, static (card, step) => (card, step))
            .Select(each => new Visit(each.card, each.step,
                (story.Find(read => read.IsLast && read.Step.EnemyLevel >= each.step.EnemyLevel) ?? story[^1]).Exp))];
    }

    private static bool IsStory(StoryCardInfo card) => card.IsPermanent && card.GroupId < 10;

    private static int LevelOf(CharacterDatabase characters, ulong exp) =>
        1 + Enumerable.Range(1, 200)
            .TakeWhile(level => characters.Levels.GetCharacterExpDataByLevel(level) is { Next: > 0 } row && row.Next <= exp).Count();

    private static Outcome Play(Visit visit, int pause)
    {
        var state = GameFiles.ReadTables();
        state.Load(new PlayerSnapshot { u_unit = [.. LineUp.Select((unit, slot) => new U_Unit { unit_id = unit, unit_exp = visit.Exp[slot] })] });
        var plan = new BattlePlan
        {
            Card = visit.Card,
            CardStep = visit.Step,
            Enemy = state.Master.CharacterDatabase.Enemies.GetEnemyData(visit.Step.EnemyId)!,
            EnemyLevel = visit.Step.EnemyLevel,
            UnitIds = LineUp,
        };
        var battles = Enumerable.Range(0, Battles).Select(seed => VillainBench.Fight(state, plan, seed, pause)).ToArray();
        return new Outcome(
            battles.Count(static battle => battle.Board.Stage.BossPortrait.Life == 0),
            battles.Average(static battle => battle.Seconds));
    }
}
