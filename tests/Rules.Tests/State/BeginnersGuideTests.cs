/*
 * Checks the guide that leads a new player through steps 23 to 31. Its marks live in the flags of
 * SpotTutorial, so the tests mark steps through BeginnersGuide and compare the result with what
 * ServerUpdateNeeded last reported. One test walks through all steps, the other starts with a
 * player who has already done some.
 */
using static Rokkaku.Rules.State.SpotTutorial.Id;

namespace Rokkaku.Rules.Tests.State;

public class BeginnersGuideTests
{
    private readonly PlayerState state = StateFixture.NewPlayer();

    [Fact]
    public void LeadsThroughAllStepsAndEndsItself()
    {
        // What every player has from the start doesn't count as a step.
        state.player.Setup();
        var sent = 0ul;
        state.SpotTutorial.ServerUpdateNeeded += flags => sent = flags;
        state.BeginnersGuide.MarkStep(BeginnersGuide);
        var shown = new List<int>();
        // Each step is marked as soon as it is shown, as a player would complete it. The loop ends
        // when no positive id comes back, and by then the guide has also removed its own mark.
        while (state.BeginnersGuide.AdvanceToNextStep() is > 0 and var id)
        {
            shown.Add(id);
            state.BeginnersGuide.MarkStep((SpotTutorial.Id)id);
        }

        Assert.Equal([23, 24, 25, 26, 27, 28, 29, 30, 31], shown);
        Assert.False(state.BeginnersGuide.IsStepMarked(BeginnersGuide));
        Assert.Equal(state.SpotTutorial.flags, sent);
    }

    [Fact]
    public void MarksWhatWasDoneBeforeItStarted()
    {
        // These rows fulfil five of the nine steps at once. The four listed below leave no trace
        // in this data and stay open.
        state.Load(new PlayerSnapshot
        {
            u_player = new U_Player { mansion_level = 5 },
            u_unit = [new() { unit_id = 10010000 }, new() { unit_id = 10050000 }, new() { unit_id = 20010000, unit_exp = 100 }],
            u_item = [.. Enumerable.Range(100100, 21).Select(id => new U_Item { item_id = id })],
            u_story_card = [Step(1, true), Step(2, true)],
        });
        var sent = 0ul;
        state.SpotTutorial.ServerUpdateNeeded += flags => sent = flags;

        state.BeginnersGuide.MarkStep(BeginnersGuide);

        Assert.True(state.BeginnersGuide.HasNewlyCompletedStep);
        Assert.Equal(
            [BeginnersGuidePresentBox, BeginnersGuideChallenge, BeginnersGuideChallengeReward, BeginnersGuideScoreAttack],
            Enumerable.Range(23, 9).Cast<SpotTutorial.Id>().Where(id => !state.BeginnersGuide.IsStepMarked(id)));
        // The last report must already contain all the marks that were set at the start, not just
        // the guide's own.
        Assert.Equal(state.SpotTutorial.flags, sent);
    }

    private static U_StoryCard Step(int mission, bool beaten) =>
        new() { story_card_id = 1, mission_id = mission, clear_flag = beaten };
}
