using Rokkaku.Game.Battle;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Server;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.MasterData;

namespace Rokkaku.Game.Decks;

/// <summary>What a battle changes in the story, as the server has reckoned it, too.</summary>
internal static class StoryAdvance
{
    private static StoryCardDatabase Story => ResourceManager.StoryCardDatabase;

    /// <summary>Counts the battle for the wish of its step and turns to the next one. True when the wish has come true, now or before.</summary>
    public static bool Count(BattlePlan plan, BattleResultData battle)
    {
        if (plan.Card is not { } card || Story.GetCurrentMission(card) is not { } step) return false;
        var isNew = !step.progress.enemy_clear;
        var isLastStep = card.progress.mission_idx + 1 == card.GetMissionCount();
        Story.UpdateCurrentMission(card);
        if (battle.IsVictory) step.progress.enemy_clear = true;
        Story.UpdateMission(card, battle.IsVictory);
        var isFulfilled = step.progress.mission_clear;
        var next = battle.IsVictory && isNew && isLastStep ? FindNext(card) : card;
        AppClient.AppSettings.CurrentStorycard = [next?.Id ?? 0, 0];
        ResourceManager.Progress.Cards.SetupMissions();
        return isFulfilled;
    }

    /// <summary>The card that follows and is open; none when the story ends here.</summary>
    private static StoryCardInfo? FindNext(StoryCardInfo card) =>
        Array.FindLast(Story.GetCardAll(), next => next.PrevId == card.Id && next != card && next.IsActive && next.progress.mission_clear_count < next.GetMissionCount());
}
