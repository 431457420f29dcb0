namespace Rokkaku.Game.Shop;

/// <summary>
/// Made before a request that brings something. Afterwards it knows whether part of that lies in the present box,
/// where nobody sees it and it can run out.
/// </summary>
public sealed class PresentNote
{
    private readonly string before = Box;

    private static string Box => AppClient.AppSettings.Counts.PresentBoxHash;

    /// <summary>One more line for the message about what has come; empty when the player holds it all.</summary>
    public override string ToString() => Box == before ? "" : "\n" + AppText.Common("PresentBoxLook");
}
