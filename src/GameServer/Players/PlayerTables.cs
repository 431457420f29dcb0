namespace Rokkaku.GameServer.Players;

/// <summary>All stored tables of one player, as the JSON texts in which they are sent. Never changes once made.</summary>
public sealed class PlayerTables(IReadOnlyDictionary<string, byte[]> texts, byte[][] answered)
{
    public static readonly PlayerTables None = new(new Dictionary<string, byte[]>(), []);

    private ReadyText? snapshot;

    public byte[]? Find(string name) => texts.GetValueOrDefault(name);

    /// <summary>The last requests whose replies are kept, the oldest first.</summary>
    public byte[][] Answered => answered;

    public bool HasAnswered(byte[] request) => Array.Exists(answered, known => known.AsSpan().SequenceEqual(request));

    public PlayerTables With(IEnumerable<KeyValuePair<string, byte[]>> changes, byte[][] nowAnswered)
    {
        var next = new Dictionary<string, byte[]>(texts);
        foreach (var (name, text) in changes) next[name] = text;
        return new PlayerTables(next, nowAnswered);
    }

    /// <summary>The part of the snapshot that only changes with the tables, enciphered once.</summary>
    public ReadyText Snapshot(Func<PlayerTables, ReadyText> make) => snapshot ??= make(this);
}
