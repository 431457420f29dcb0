namespace Rokkaku.GameServer.Players;

/// <summary>All stored tables of one player, as JSON texts. Immutable.</summary>
public sealed class StoredPlayer(IReadOnlyDictionary<string, byte[]> texts, byte[][] answered)
{
    public static readonly StoredPlayer None = new(new Dictionary<string, byte[]>(), []);

    private ReusableReplyStart? encryptedSnapshotReplyStart;

    public byte[]? FindTable(string name) => texts.GetValueOrDefault(name);

    /// <summary>The digests of the last requests whose replies were stored, the oldest first.</summary>
    public byte[][] RecentRequestDigests => answered;

    public bool IsRequestAnswered(byte[] request) => Array.Exists(answered, known => known.AsSpan().SequenceEqual(request));

    public StoredPlayer With(IEnumerable<KeyValuePair<string, byte[]>> changes, byte[][] nowAnswered)
    {
        var next = new Dictionary<string, byte[]>(texts);
        foreach (var (name, text) in changes) next[name] = text;
        return new StoredPlayer(next, nowAnswered);
    }

    /// <summary>Returns the encrypted start of the reply that sends the player's tables, and caches it: the tables here never change.</summary>
    public ReusableReplyStart GetSnapshotReplyStart(Func<StoredPlayer, ReusableReplyStart> make) => encryptedSnapshotReplyStart ??= make(this);
}
