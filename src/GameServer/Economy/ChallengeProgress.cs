namespace Rokkaku.GameServer.Economy;

/// <summary>A player's progress in a challenge.</summary>
public class ChallengeProgress
{
    public int id;
    public bool is_event;

    /// <summary>The day, or the Monday of the week, to which the progress belongs; empty for a challenge that never restarts.</summary>
    public string period = "";
    public int progress;
    public bool get_flag;
}
