/*
 * Tests the rows of the story, bingo, chain and tower card tables and of the score table, passing
 * conditions to the inherited Expect methods with a description of what should be there. Check is
 * the entry: it looks at whole tables first, then at the rules common to the four kinds of card,
 * then at those of a single kind, and last at groups of rows. A table that is null counts as
 * empty, so a missing one doesn't stop the later steps.
 */
namespace Rokkaku.Content.Check;

/// <summary>Checks all kinds of story cards, and the scores to reach in contests.</summary>
internal sealed class CardRules(TableFiles files) : TableRules(files)
{
    private const int Squares = 25;

    /// <summary>
    /// Joined anew at each read, because ids and previous cards are looked up across the kinds, not
    /// within one table.
    /// </summary>
    private StoryCardInfo[] Cards =>
        [.. Tables.m_story_card ?? [], .. Tables.m_bingcard ?? [], .. Tables.m_chain_card ?? [], .. Tables.m_tower_card ?? []];

    public override void Check()
    {
        ExpectIds("m_story_card", Tables.m_story_card, card => (ulong)card.StoryCardId, "a new player starts there", (ulong)StoryCardId.Default);
        Expect((Tables.m_story_card ?? []).Any(card => card.GroupId == (int)StoryCardGroupId.ExpHunting), "m_story_card",
            $"a card of group {(int)StoryCardGroupId.ExpHunting}, recommended after a lost battle");
        ExpectKinds();
        Array.ForEach(Cards, CheckCard);
        Array.ForEach(Tables.m_story_card ?? [], CheckSteps);
        Array.ForEach(Tables.m_tower_card ?? [], CheckSteps);
        Array.ForEach(Tables.m_bingcard ?? [], CheckBingo);
        Array.ForEach(Tables.m_chain_card ?? [], CheckChain);
        CheckTowers();
        CheckScores();
    }

    /// <summary>Checks that each way to play has at least one card.</summary>
    private void ExpectKinds()
    {
        Expect((Tables.m_story_card ?? []).Any(card => card.IsFreeBattle), "m_story_card", "a free battle");
        Expect((Tables.m_story_card ?? []).Any(card => card.IsScoreAttack), "m_story_card", "a score attack");
        Expect(Tables.m_bingcard is { Length: > 0 }, "m_bingcard", "a card");
        Expect(Tables.m_chain_card is { Length: > 0 }, "m_chain_card", "a card");
        Expect(Tables.m_tower_card is { Length: > 0 }, "m_tower_card", "a card");
    }

    private void CheckCard(StoryCardInfo card)
    {
        var previous = Array.Find(Cards, other => other.Id == card.PrevId);
        // A PrevId below 1 means that no card comes before. Otherwise a missing card fails like
        // one of another group, since the group of null equals no number.
        Expect(card.PrevId < 1 || previous?.GroupId == card.GroupId, card, nameof(card.PrevId), $"a card of group {card.GroupId}");
        // The search finds the card itself too, so one match means that the id is unique.
        Expect(Array.FindAll(Cards, other => other.Id == card.Id).Length == 1, card, nameof(card.StoryCardId),
            "an id that no card of another kind has");
    }

    private void CheckSteps(StoryCardInfo card) =>
        Expect(card.MissionIds is { Length: > 0 }, card, nameof(card.MissionIds), "at least one step; without any the card can't be played");

    private void CheckBingo(StoryCardInfo card)
    {
        Expect(card.BingMassIds.Length == Squares, card, nameof(card.BingMassIds), $"{Squares} squares");
        Expect(card.BingIds.Length == 1, card, nameof(card.BingIds), "one row with the enemy of all squares");
    }

    private void CheckChain(StoryCardInfo card)
    {
        Expect(card.BattleCount > 0, card, nameof(card.BattleCount), "the battles of a full chain");
        Expect(card.reward.All(reward => reward.WinCount >= 1 && reward.WinCount <= card.BattleCount), card, nameof(card.reward),
            $"WinCount from 1 to {card.BattleCount}");
    }

    private void CheckTowers()
    {
        foreach (var group in (Tables.m_tower_card ?? []).GroupBy(card => card.GroupId))
        {
            // A group without a limit fails like one with two. The mistake concerns the whole
            // group, so it is put on its first card.
            Expect(group.Count(card => card.LoopLimit > 0) == 1, group.First(), nameof(StoryCardInfo.LoopLimit),
                $"one card with a limit in group {group.Key}");
        }
    }

    private void CheckScores()
    {
        foreach (var rows in (Tables.m_score_attack ?? []).GroupBy(row => row.MissionId))
        {
            // Pairs neighbours in the order of the table. Scores of 100, 200, 150 give (100, 200)
            // and (200, 150), and the mistake is put on the row with 150. Equal scores fail too.
            foreach (var (row, next) in rows.Zip(rows.Skip(1)))
                Expect(row.Param1 < next.Param1, next, nameof(next.Param1), $"more than {row.Param1}, because the scores of a mission rise");
        }
    }
}
