namespace Rokkaku.Game.Shop;

/// <summary>
/// Tells whether a part of what a request has brought lies in the present box, where players may miss it and it can expire.
/// Has to be created before the request.
/// </summary>
public sealed class PresentBoxNotice
{
    private readonly string hashBefore = CurrentHash;

    private static string CurrentHash => AppClient.AppSettings.UnclaimedRewardCounts.PresentBoxHash;

    /// <summary>Returns a line to add to the message about what has come; empty if nothing of it lies in the present box.</summary>
    public override string ToString() => CurrentHash == hashBefore ? "" : "\n" + AppText.Common("PresentBoxLook");
}
