using Rokkaku.Rules.Wire;
using Rokkaku.GameServer.Transport;

namespace Rokkaku.GameServer.Requests.Tutorial;

/// <summary>Notes how far the player has been led.</summary>
public class TutorialProgressRequest
{
    internal const int Ended = 9999;

    public int tutorial_progress;

    internal static ApiResponse Answer(Call call, TutorialProgressRequest body)
    {
        // Steps only go on.
        call.Player.Player.tutorial_progress = Math.Clamp(body.tutorial_progress, call.Player.Player.tutorial_progress, Ended);
        return new ApiResponse();
    }
}
