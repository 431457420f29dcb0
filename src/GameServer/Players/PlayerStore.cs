using Rokkaku.GameServer.Store;

namespace Rokkaku.GameServer.Players;

/// <summary>Loads and saves players' tables, and caches them in memory.</summary>
public sealed class PlayerStore(Database database, TimeProvider clock)
{
    private const int MaxCachedPlayers = 2_000;
    private const int MaxKeptReplies = 32;

    /// <summary>The age from which stored replies are deleted. They are kept for clients that ask for a lost one again.</summary>
    private static readonly TimeSpan ReplyRetention = TimeSpan.FromDays(1);

    private readonly SemaphoreSlim[] locks = [.. Enumerable.Range(0, 1021).Select(_ => new SemaphoreSlim(1))];
    private readonly Dictionary<long, StoredPlayer> cachedPlayers = [];

    /// <summary>Waits until no other request changes this player. Disposing the result lets the next request in.</summary>
    public async Task<IDisposable> LockAsync(long player)
    {
        // Players with the same lock wait for each other. The hash differs at each start, so it is hard to prepare accounts that slow a player down.
        var semaphore = locks[(uint)HashCode.Combine(player) % (uint)locks.Length];
        await semaphore.WaitAsync();
        return new PlayerLock(semaphore);
    }

    /// <summary>Returns a player's tables for a request that only reads them.</summary>
    public async ValueTask<StoredPlayer> ReadAsync(long player)
    {
        if (FindCached(player) is { } tables) return tables;
        using var playerLock = await LockAsync(player);
        return Load(player);
    }

    /// <summary>Returns a player's tables without waiting for other requests. So players who look at each other can't cause a deadlock.</summary>
    public StoredPlayer ReadOther(long player) => FindCached(player) ?? ReadFromDatabase(player);

    /// <summary>Returns a player's tables. The caller must hold the player's lock (<see cref="LockAsync"/>).</summary>
    public StoredPlayer Load(long player)
    {
        if (FindCached(player) is { } tables) return tables;
        return AddToCache(player, ReadFromDatabase(player));
    }

    /// <summary>
    /// Returns the stored reply to a request that is repeated, or null. The caller must hold the player's lock (<see cref="LockAsync"/>).
    /// </summary>
    public byte[]? FindStoredReply(long player, byte[] request) => Load(player).IsRequestAnswered(request)
        ? database.Read(connection => connection.QueryValue<byte[]>("SELECT reply FROM answered WHERE player = $1 AND request = $2", player, request))
        : null;

    /// <summary>Stores what a request has changed, and its reply, in one transaction. Without changes, the reply isn't stored either.</summary>
    public async Task SaveAsync(long player, StoredPlayer before, PlayerRows rows, byte[] request, byte[] reply, Action<DatabaseConnection>? also)
    {
        var changes = rows.GetChangesToStore();
        if (changes.Count == 0 && also is null) return;
        byte[][] answered = [.. before.RecentRequestDigests, request];
        var forgotten = answered[..Math.Max(0, answered.Length - MaxKeptReplies)];
        var now = clock.GetUtcNow();
        try
        {
            await database.WriteAsync(connection =>
            {
                WriteTables(connection, player, changes);
                also?.Invoke(connection);
                connection.Execute(
                    "INSERT INTO answered(player, request, reply, created) VALUES($1, $2, $3, $4)",
                    player, request, reply, now.ToUnixTimeSeconds());
                // Newer rows have higher numbers, so this reads only the rows to delete and the one after them.
                connection.Execute(
                    "DELETE FROM answered WHERE number < (SELECT number FROM answered WHERE created >= $1 ORDER BY number LIMIT 1)",
                    (now - ReplyRetention).ToUnixTimeSeconds());
                foreach (var old in forgotten) connection.Execute("DELETE FROM answered WHERE player = $1 AND request = $2", player, old);
            });
            AddToCache(player, before.With(changes, answered[forgotten.Length..]));
        }
        catch
        {
            // Even after an error the change may be on the disk, so the next request must read the player from the disk, not from the cache.
            lock (cachedPlayers) cachedPlayers.Remove(player);
            throw;
        }
    }

    public static void WriteTables(DatabaseConnection connection, long player, List<KeyValuePair<string, byte[]>> tables)
    {
        foreach (var (name, text) in tables) connection.Execute("INSERT OR REPLACE INTO player_table VALUES($1, $2, $3)", player, name, text);
    }

    private StoredPlayer ReadFromDatabase(long player) => database.Read(connection => new StoredPlayer(
        connection.Query(
            "SELECT name, rows FROM player_table WHERE player = $1",
            row => KeyValuePair.Create(row.GetString(0), row.GetFieldValue<byte[]>(1)),
            player).ToDictionary(),
        [.. connection.Query("SELECT request FROM answered WHERE player = $1 ORDER BY number", row => row.GetFieldValue<byte[]>(0), player)]));

    private StoredPlayer? FindCached(long player)
    {
        lock (cachedPlayers) return cachedPlayers.GetValueOrDefault(player);
    }

    private StoredPlayer AddToCache(long player, StoredPlayer tables)
    {
        lock (cachedPlayers)
        {
            if (cachedPlayers.Count >= MaxCachedPlayers) cachedPlayers.Clear();
            return cachedPlayers[player] = tables;
        }
    }

    private sealed class PlayerLock(SemaphoreSlim semaphore) : IDisposable
    {
        public void Dispose() => semaphore.Release();
    }
}
