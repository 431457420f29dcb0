namespace Rokkaku.Pack;

/// <summary>What a run of the pack step brings up to date.</summary>
public enum PackStep
{
    Everything,

    /// <summary>Only what the title needs, and the pictures of the server's pages: the player is waiting for it.</summary>
    Title,

    /// <summary>Everything, while the game is already running.</summary>
    Background,
}
