namespace Rokkaku.Game.Shop;

/// <summary>
/// Tells whether some of a request's rewards have gone to the present box, where the player may overlook them.
/// Has to be created before the request.
/// </summary>
public sealed class SentToPresentBoxNote
{
    private readonly string hashBefore = PresentBoxHash;

    private static string PresentBoxHash => AppClient.AppSettings.UnclaimedRewardCounts.PresentBoxHash;

    /// <summary>Returns a line to add to the message about the rewards; empty if none of them is in the present box.</summary>
    public override string ToString() => PresentBoxHash == hashBefore ? "" : "\n" + AppText.Common("PresentBoxLook");
}
