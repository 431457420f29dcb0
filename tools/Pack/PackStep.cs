namespace Rokkaku.Pack;

/// <summary>How much a run of the pack step brings up to date.</summary>
public enum PackStep
{
    Everything,

    /// <summary>What the title needs, and the server's pages: somebody waits for it.</summary>
    Title,

    /// <summary>Everything, behind a game that is running already: it leaves the cores to whoever needs them.</summary>
    Behind,
}
