namespace Rokkaku.Rules.State;

/// <summary>
/// Everything that the server has said of one player. A snapshot replaces it all, later replies bring it up to date.
/// A new session begins with a new one, so that nothing of another player stays behind.
/// </summary>
public partial class PlayerState
{
    public Characters characters { get; } = new();

    public CharaRoomTable charaRoomTable { get; } = new();

    public PresentBox presentBox { get; } = new();

    /// <summary>Which help the player has seen.</summary>
    public virtual SpotTutorial SpotTutorial { get; } = new();

    /// <summary>The chosen story card and its mission.</summary>
    public virtual int[] CurrentStorycard { get; set; } = [1, 0];

    /// <summary>The floors of the mansion that are open, and once more the same.</summary>
    public virtual int[] FloorCount { get; set; } = [1, 1];
}
