using System.Security.Cryptography;

namespace Rokkaku.GameServer.Draws;

/// <summary>The token in the last reply about parcels. The next draw must send it back, so that no parcel is opened twice by mistake.</summary>
internal sealed class DrawRequestToken
{
    private const int StaleTokenCode = 4;

    public string? token;

    public static string IssueToken(Call call) => GetStoredToken(call).token = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(8));

    public static void Check(Call call, string? token)
    {
        // A client with old content may not know the character in the parcel, so it is refused here. TakePrice does the same, but in the tutorial
        // it is only called after the draw.
        call.RefuseOldContent();
        if (GetStoredToken(call).token is not { } held || held != token)
            throw new RefusalException(WebApiStatus.GashaException, StaleTokenCode, "もういちど つつみの ページを ひらいてください。");
    }

    private static DrawRequestToken GetStoredToken(Call call) => call.Player.GetSingleRow<DrawRequestToken>("gasha_token");
}
