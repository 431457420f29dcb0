/*
 * Checks how PlayerStoryProgress derives the state of story cards from master data and saved rows:
 * which missions are open, what a battle adds, when a card is cleared or completed, and which
 * cards are offered. A test first fills the FakeStateAccess, then calls Of, which builds the
 * master data and runs SetupMissions, and then asks the result. Rows that are saved come back to
 * the same fake, where they can be inspected.
 */
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Progress;

namespace Rokkaku.Rules.Tests.Progress;

public class PlayerStoryProgressTests
{
    /// <summary>
    /// Lies between the end times used here: cards made by Card end at 100 and are still running,
    /// the one that ends at 49 is over.
    /// </summary>
    private static readonly DateTime Now = UnixTime.DateOf(UnixTime.JapanOffset + 50);

    private readonly FakeStateAccess stateAccess = new();

    /// <summary>
    /// Neither battle reaches the goal of 100000 alone. Only a total adds them up to 120000, for
    /// which the check returns 1 and not 0.
    /// </summary>
    [Theory]
    [InlineData(MissionRangeId.OneShot, 0)]
    [InlineData(MissionRangeId.Total, 1)]
    public void TwoBattlesOnlyAddUpForATotal(MissionRangeId range, int outcome)
    {
        var mission = new MissionInfo { MissionId = 1, MissionRange = range, MissionType = MissionTypeId.Score, Param1 = 100000 };
        var cards = Of([Card(1, 1)], mission);
        var card = cards.GetCurrentCard()!;
        cards.UpdateCurrentMission(card, new BattleResultData { Score = 60000 });
        cards.UpdateCurrentMission(card, new BattleResultData { Score = 60000 });
        Assert.Equal(outcome, cards.CheckCurrentMission(card, false));
    }

    /// <summary>
    /// Two beaten enemies open the third step, and that one is presented. Once all are beaten the
    /// card counts as cleared, even without a cleared mission, and the first uncleared mission is
    /// presented: index 0 with none cleared, 1 with one. With nothing left to clear it stays on the
    /// last, index 2.
    /// </summary>
    [Theory]
    [InlineData(2, 0, 3, 2, false)]
    [InlineData(3, 0, 3, 0, true)]
    [InlineData(3, 1, 3, 1, true)]
    [InlineData(3, 3, 3, 2, true)]
    public void StepsOpenBehindTheLastBeatenEnemy(int beaten, int cleared, int open, int present, bool isCleared)
    {
        for (var step = 1; step <= beaten; step++) stateAccess.Beat(1, step, step <= cleared);

        var card = Card(1, 1, 2, 3);
        var progress = Of([card]).GetProgress(card);
        Assert.Equal(
            (open, present, isCleared, cleared),
            (progress.mission_unlock_count, progress.mission_idx, progress.card_clear, progress.mission_clear_count));
    }

    [Fact]
    public void TheChosenMissionOfTheChosenCardStaysIfItIsOpen()
    {
        // One beaten enemy opens missions 1 and 2. The choice of 1 is therefore kept, although 2
        // is newer, while the choice of 3 falls back to 2.
        stateAccess.Beat(1, 1);
        stateAccess.CurrentMission = 1;
        var cards = Of([Card(1, 1, 2, 3)]);
        Assert.Equal(1, cards.GetCurrentMission()!.MissionId);
        stateAccess.CurrentMission = 3;
        // The choice is taken over during the setup, so it has to run again after the change.
        cards.SetupMissions();
        Assert.Equal(2, cards.GetCurrentMission()!.MissionId);
    }

    [Fact]
    public void AClearedMissionIsKeptForTheCardThatWasPlayed()
    {
        // Both cards contain mission 1. A row saved by mission alone, or for each card that has
        // it, would fail the check for a single row on card 1.
        var cards = Of([Card(1, 1), Card(2, 1)], new MissionInfo { MissionId = 1, MissionType = MissionTypeId.PlayCount, Param1 = 1 });
        var card = cards.GetCurrentCard()!;
        // A play counts even without a battle result.
        cards.UpdateCurrentMission(card, null);
        cards.UpdateMission(card, false);
        var row = Assert.Single(stateAccess.Missions);
        Assert.Equal((1, true, 1L), (row.CardId, row.MissionClear, row.Param[0]));

        // Removing the row shows whether the next call writes again. A mission that was already
        // cleared is not saved a second time unless the last argument demands it.
        stateAccess.Missions.Clear();
        cards.UpdateMission(card, false);
        Assert.Empty(stateAccess.Missions);
        cards.UpdateMission(card, true);
        Assert.Single(stateAccess.Missions);
    }

    [Fact]
    public void ACopyOfAMissionCountsOnItsOwn()
    {
        var cards = Of([Card(1, 1)], new MissionInfo { MissionId = 1, MissionType = MissionTypeId.Score });
        var mission = cards.GetCurrentMission()!;
        var copy = cards.CopyMissionForBattle(mission);
        // The copy keeps its progress apart from the original, although both have the same mission
        // id. Counting during a battle therefore can't leak into the mission that is saved.
        cards.UpdateMissionWithResult(copy, new BattleResultData { Score = 5 }, true);
        Assert.Equal((5, 0), (cards.GetProgress(copy).param[0], cards.GetProgress(mission).param[0]));
    }

    [Fact]
    public void ABattleCountsForThePairThatHasFought()
    {
        (stateAccess.LeaderCharaID, stateAccess.SubCharaID) = (10010000, 10020000);
        // The mission wants a unit that is in the battle but not in the player's current pair. It
        // counts only if the pair is taken from CharaIds of the result.
        var mission = new MissionInfo { MissionId = 1, MissionType = MissionTypeId.PlayCountTeamUnit, Param3 = 10050000 };
        var cards = Of(new MasterReply { m_story_card = [Card(1, 1)], m_mission = [mission], m_unit = [new() { UnitId = 10050000 }] });
        cards.UpdateCurrentMission(cards.GetCurrentCard()!, new BattleResultData { CharaIds = [10050000, 10030000] });
        Assert.Equal(1, cards.GetProgress(mission).param[0]);
    }

    [Theory]
    [InlineData(new[] { 4, 8, 12, 16, 20 }, 11, 1)]
    [InlineData(new[] { 0, 6, 12, 18, 24 }, 10, 1)]
    [InlineData(new[] { 2, 7, 12, 17, 22 }, 7, 1)]
    [InlineData(new[] { 0, 1, 2, 3 }, 0, 0)]
    [InlineData(null, 11, 12)]
    public void FiveSquaresInARowMakeALine(int[]? squares, int line, int lines)
    {
        foreach (var square in squares ?? [.. Enumerable.Range(0, 25)]) stateAccess.Beat(600, 100 + square, true);

        var bingo = new StoryCardInfo
        {
            BingCardId = 600,
            CardType = StoryCardType.Bingo,
            BingMassIds = [.. Enumerable.Range(0, 25).Select(n => new BingMassIds { MissionId = 100 + n })],
        };
        var cards = Of(new MasterReply { m_story_card = [Card(1, 1)], m_bingcard = [bingo] });
        Assert.Equal((lines, lines > 0), (cards.GetProgress(bingo).BingoProgress, cards.GetProgress(bingo).BingoCleared[line]));
        Assert.Equal(lines == 12, cards.IsCleared(bingo));
    }

    /// <summary>
    /// Of twelve cards nine are enough to clear the event, while a group of five needs all five.
    /// Completing it takes every card in both cases, so nine of twelve is cleared but not
    /// completed.
    /// </summary>
    [Theory]
    [InlineData(12, 8, false)]
    [InlineData(12, 9, true)]
    [InlineData(5, 4, false)]
    [InlineData(5, 5, true)]
    public void AnEventNeedsNineCardsOrAllOfFewer(int size, int beaten, bool isCleared)
    {
        // Each card has one mission with the card's own id, so one saved row settles one card.
        StoryCardInfo[] group = [.. Enumerable.Range(1, size).Select(id => Card(id, id))];
        Array.ForEach(group, card => card.CardType = StoryCardType.Event);
        Array.ForEach(group[..beaten], card => stateAccess.Beat(card.Id, card.Id, true));
        Assert.Equal((isCleared, beaten == size), (Of(group).IsCleared(group[0]), Of(group).IsCompleted(group[0])));
    }

    /// <summary>
    /// Each type has its own limit. A score attack needs the highest Param1 of its rewards, 500 and
    /// not 100; a chain needs BattleCount, 10. A tower needs a loop beyond LoopLimit: in loop 3 the
    /// third climb is still going on, so only 4 completes it. A free battle isn't completed by any
    /// number given here. The number is stored as score and as count, so the card's type decides
    /// which is read.
    /// </summary>
    [Theory]
    [InlineData(StoryCardType.ScoreAttack, 499, false)]
    [InlineData(StoryCardType.ScoreAttack, 500, true)]
    [InlineData(StoryCardType.ChainBattle1, 9, false)]
    [InlineData(StoryCardType.EventChain, 10, true)]
    [InlineData(StoryCardType.TowerBattle1, 3, false)]
    [InlineData(StoryCardType.TowerBattle1, 4, true)]
    [InlineData(StoryCardType.FreeBattle, 999, false)]
    public void ACardThatCountsIsCompletedByItsLastReward(StoryCardType type, int reached, bool isCompleted)
    {
        var card = Card(1, 1);
        (card.CardType, card.BattleCount, card.LoopLimit) = (type, 10, 3);
        if (type == StoryCardType.TowerBattle1) card.TowerCardId = 1;
        (stateAccess.Counts[1], stateAccess.Scores[1]) = (reached, (ulong)reached);
        var cards = Of(new MasterReply
        {
            m_story_card = [card],
            m_score_attack = [new() { ScoreAttackId = 1, MissionId = 1, Param1 = 100 }, new() { ScoreAttackId = 2, MissionId = 1, Param1 = 500 }],
        });
        Assert.Equal(isCompleted, cards.IsCompleted(card));
    }

    /// <summary>
    /// The running chain stands at 4 and the longest at 9, so the result tells which of them was
    /// taken.
    /// </summary>
    [Theory]
    [InlineData(StoryCardType.ChainBattle1, 4)]
    [InlineData(StoryCardType.EventChain, 9)]
    public void OnlyTheFestivalsChainShowsTheLongest(StoryCardType type, int wins)
    {
        (stateAccess.ChainSteps, stateAccess.Counts[1]) = (4, 9);
        var card = new StoryCardInfo { ChainCardId = 1, CardType = type };
        Assert.Equal(wins, Of([Card(1, 1)]).GetChainWinCount(card));
    }

    [Fact]
    public void TheNextCardOfAGroupTakesThePlaceOfABeatenOne()
    {
        // Group 10 is beaten up to its first card, group 20 to its end. Card 5 follows a card
        // outside its own group, and card 6 has ended before Now.
        stateAccess.Beat(1, 1);
        stateAccess.Beat(3, 3);
        stateAccess.Beat(4, 4);
        var cards = Of(
        [
            Grouped(Card(1, 1), 10), Grouped(Card(2, 2), 10, 1),
            Grouped(Card(3, 3), 20), Grouped(Card(4, 4), 20, 3),
            Grouped(Card(5, 5), 30, 1),
            new() { StoryCardId = 6, EndTime = 49, GroupId = 40, MissionIds = [new() { MissionId = 6 }] },
        ]);
        // With true each group offers one card: 2 has followed the beaten 1, and group 20, with
        // nothing left, falls back to its first card. With false all open cards of a group are
        // listed. Cards 5 and 6 are missing in both.
        Assert.Equal([2, 3], cards.GetCardForSelect(true, Now, false).Select(card => card.Id).Order());
        Assert.Equal([1, 2, 3, 4], cards.GetCardForSelect(false, Now, false).Select(card => card.Id));
    }

    [Fact]
    public void EventsComeRecommendedBeforeTheStoryAndTrainingAfterADefeat()
    {
        var training = Grouped(Card(1, 1), (int)StoryCardGroupId.ExpHunting);
        var story = Grouped(Card(2, 2), 10);
        var practice = Grouped(Card(3, 3), 11);
        var fair = Grouped(Card(4, 4), 12);
        training.CardType = StoryCardType.EventEnemy;
        practice.CardType = StoryCardType.FreeBattle;
        fair.CardType = StoryCardType.Event;
        var cards = Of([training, story, practice, fair]);
        // The last argument, true after a defeat, doesn't change the order of the cards. What it
        // affects is checked through IsRecommend.
        Assert.Equal([2, 3, 1, 4], cards.GetCardForSelect(true, Now, false).Select(card => card.Id));
        Assert.Equal([2, 3, 1, 4], cards.GetCardForSelect(true, Now, true).Select(card => card.Id));
        Assert.Equal((true, true), (cards.GetProgress(training).IsRecommend, cards.GetProgress(fair).IsRecommend));

        // Training is no longer recommended for a mansion of this level. The marks are written
        // while cards are selected, so the selection has to run again before they are read.
        stateAccess.MansionLevel = 51;
        cards.GetCardForSelect(true, Now, true);
        Assert.False(cards.GetProgress(training).IsRecommend);
    }

    [Fact]
    public void WhatIsNotEvenClearedIsRecommendedBeforeLeftWishes()
    {
        StoryCardInfo[] events = [Grouped(Card(1, 1), 10), Grouped(Card(2, 2), 11)];
        Array.ForEach(events, card => card.CardType = StoryCardType.Event);
        // Beats the enemy but leaves the mission uncleared. As long as event 2 isn't beaten at
        // all, it alone is recommended; when both are beaten, the open missions are reason enough
        // for both.
        stateAccess.Beat(1, 1);
        Assert.Equal([false, true], Recommended());
        stateAccess.Beat(2, 2);
        Assert.Equal([true, true], Recommended());

        // Builds new progress on each call, so that the rows added since the last one are seen,
        // and selects cards only for the marks that this sets.
        IEnumerable<bool> Recommended()
        {
            var cards = Of(events);
            cards.GetCardForSelect(true, Now, false);
            return events.Select(card => cards.GetProgress(card).IsRecommend);
        }
    }

    private static StoryCardInfo Card(int id, params int[] missions) => new()
    {
        StoryCardId = id,
        EndTime = 100,
        MissionIds = [.. missions.Select(mission => new MissionIndex { MissionId = mission })],
    };

    /// <summary>
    /// Changes the given card and returns it, so that calls can be nested. A previous id of 0 makes
    /// it the first of its group.
    /// </summary>
    private static StoryCardInfo Grouped(StoryCardInfo card, int group, int previous = 0)
    {
        (card.GroupId, card.PrevId) = (group, previous);
        return card;
    }

    private PlayerStoryProgress Of(StoryCardInfo[] cards, params MissionInfo[] missions) =>
        Of(new MasterReply { m_story_card = cards, m_mission = missions });

    /// <summary>
    /// Card 1 is made the current card before the setup reads it, so the cards of a test should
    /// include one with this id. Without SetupMissions there would be no current mission to ask
    /// for.
    /// </summary>
    private PlayerStoryProgress Of(MasterReply reply)
    {
        stateAccess.CurrentCard = 1;
        var cards = new PlayerStoryProgress(MasterData.Masters.Of(reply), stateAccess);
        cards.SetupMissions();
        return cards;
    }
}
