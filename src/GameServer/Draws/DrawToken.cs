using System.Security.Cryptography;

namespace Rokkaku.GameServer.Draws;

/// <summary>Each reply about draws hands out a token that the next draw brings back: so none is made twice by mistake.</summary>
internal sealed class DrawToken
{
    private const int Stale = 4;

    public string? token;

    public static string Next(Call call) => Held(call).token = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(8));

    public static void Check(Call call, string? token)
    {
        // Also where nothing is paid yet: whoever comes out must be known.
        call.RefuseOldContent();
        if (Held(call).token is not { } held || held != token) throw new Refusal(WebApiStatus.GashaException, Stale, "もういちど つつみの ページを ひらいてください。");
    }

    private static DrawToken Held(Call call) => call.Player.Record<DrawToken>("gasha_token");
}
