namespace Rokkaku.GameServer.Economy;

/// <summary>How far a player has come with a challenge.</summary>
public class ChallengeRow
{
    public int id;
    public bool is_event;

    /// <summary>The day or week that it counts for; empty for those that go on for ever.</summary>
    public string period = "";
    public int progress;
    public bool get_flag;
}
