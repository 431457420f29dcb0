using Rokkaku.Rules.Wire;
using Rokkaku.GameServer.Transport;

namespace Rokkaku.GameServer.Requests.Tutorial;

/// <summary>Notes what help the player has seen, one bit each.</summary>
public class TutorialSpotRequest
{
    public ulong tutorial_spot;

    internal static ApiResponse Answer(Call call, TutorialSpotRequest body)
    {
        call.Player.Player.tutorial_spot = body.tutorial_spot;
        return new ApiResponse();
    }
}
