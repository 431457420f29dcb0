/*
 * Keeps the session, tutorial, mission progress and challenge data in step with battle requests.
 * RequestHooks finds these methods by their attributes and picks those whose first parameter fits
 * the request. It doesn't check the second parameter, which must accept the replies of all
 * matching requests. The player's rows are already updated when a reply method runs, and the tower
 * check relies on that.
 */
using Rokkaku.Rules.State;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Client;

/// <summary>Handles requests for battles and challenges.</summary>
internal static class BattleRequestHooks
{
    private const int FirstBattleTutorialStep = 400, NextTutorialStep = 500;

    [BeforeSend]
    internal static void SetIsInPuzzleBeforeStart(BattleStartRequest request) => WebApiManager.Session.IsInPuzzle = true;

    /// <summary>
    /// Undoes SetIsInPuzzleBeforeStart. A successful start leaves the flag on.
    /// </summary>
    [OnFailure]
    internal static void ResetIsInPuzzleAfterFailure(BattleStartRequest request) => WebApiManager.Session.IsInPuzzle = false;

    [OnReply]
    internal static void ApplyReply(ApiPuzzleStartScoreAttack request, ApiResponse reply) =>
        AppClient.AppSettings.BeginnersGuide.MarkStepOnce(SpotTutorial.Id.BeginnersGuideScoreAttack);

    [OnReply]
    internal static void ApplyReply(ApiPuzzleResult request, ApiResponse reply)
    {
        // Needs exactly step 400, so results at other steps post nothing.
        if (AppClient.AppOptions.TutorialStep == FirstBattleTutorialStep)
            WebApiManager.Post(new ApiTutorialProgress { tutorial_progress = NextTutorialStep });
    }

    [OnReply]
    internal static void ApplyReply(ApiPuzzleResultBingo request, ApiPuzzleResultBingo.Response reply) =>
        AppClient.AppSettings.LoadMissionProgress(reply.u_bingcard, true);

    [OnReply]
    internal static void ApplyReply(ApiPuzzleResultTower request, ApiPuzzleResultTower.Response reply)
    {
        var state = AppClient.AppSettings;
        // Loaded before the check below, so that a restart comes last. The first row names the
        // tower and the loop just played: if that is loop 1 and GetNextLoop gives 2, the tower
        // restarts; if it still gives 1, the floors stay.
        state.LoadMissionProgress(reply.u_tower_card, true);
        // On a tower with a LoopLimit, the progress on the floors is cleared once the player has won on the top floor.
        if (reply.u_tower_card is [var floor, ..]
            && ResourceManager.StoryCardDatabase.GetCardById(floor.tower_card_id) is { LoopLimit: > 0 } tower
            && state.player.TowerCardClear.GetNextLoop(tower.Id) > floor.loop_count)
            state.RestartTower(tower, floor.loop_count);
    }

    [OnReply]
    internal static void ApplyReply(ApiTowerReset request, ApiTowerReset.Response reply)
    {
        if (ResourceManager.StoryCardDatabase.GetCardById(request.tower_card_id) is not { } tower) return;
        // Restarts first and loads the reply's rows second, the reverse of ApiPuzzleResultTower,
        // so that the restart can't clear the new rows.
        AppClient.AppSettings.RestartTower(tower, request.loop_count);
        AppClient.AppSettings.LoadMissionProgress(reply.u_tower_card, true);
        ResourceManager.UnitAndStoryProgress.Cards.SetupMissions();
    }

    [OnReply]
    internal static void ApplyReply(ApiChallengeList request, ApiChallengeList.Response reply)
    {
        ResourceManager.ChallengeDatabase.SetupChallenge(reply.m_challenge);
        ResourceManager.ChallengeDatabase.SetupEvent(reply.m_challenge_event);
        AppClient.AppSettings.BeginnersGuide.MarkStepOnce(SpotTutorial.Id.BeginnersGuideChallenge);
    }

    [OnReply]
    internal static void ApplyReply(ApiChallengeGet request, ApiChallengeGet.Response reply)
    {
        // The request's category picks the table, and a null table leaves the stored one alone:
        // for an Event request, m_challenge is ignored even if it is filled.
        var isEvent = request.Category == ChallengeCategory.Event;
        if (reply.m_challenge is not null && !isEvent) ResourceManager.ChallengeDatabase.SetupChallenge(reply.m_challenge, request.Category);
        if (reply.m_challenge_event is not null && isEvent) ResourceManager.ChallengeDatabase.SetupEvent(reply.m_challenge_event);
        AppClient.AppSettings.BeginnersGuide.MarkStepOnce(SpotTutorial.Id.BeginnersGuideChallengeReward);
    }
}
