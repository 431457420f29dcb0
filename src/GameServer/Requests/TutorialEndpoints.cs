using Rokkaku.Rules.State;

namespace Rokkaku.GameServer.Requests;

internal static class TutorialEndpoints
{
    internal const int FinishedStep = 9999;

    /// <summary>The tutorial step that tours the house, and the room that the player looks into during it.</summary>
    private const int HouseTourStep = 500, FirstRoomNumber = 101;

    [Answer]
    internal static ApiResponse Answer(Call call, ApiTutorialProgress request)
    {
        // The stored step never goes back. So even if a client reports the tour of the house again, the talk in the first room isn't started a
        // second time.
        var before = call.Player.Player.tutorial_progress;
        call.Player.Player.tutorial_progress = Math.Clamp(request.tutorial_progress, before, FinishedStep);
        if (request.tutorial_progress == HouseTourStep && before < HouseTourStep) ResidentVisits.StartTalk(call, FirstRoomNumber);
        return new();
    }

    [Answer]
    internal static ApiResponse Answer(Call call, ApiTutorialSpot request)
    {
        if (request.tutorial_spot >> Enum.GetValues<SpotTutorial.Id>().Length != 0) throw RefusalException.Malformed();
        call.Player.Player.tutorial_spot = request.tutorial_spot;
        return new();
    }
}
