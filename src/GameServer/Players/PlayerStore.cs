using Rokkaku.GameServer.Store;

namespace Rokkaku.GameServer.Players;

/// <summary>Loads and saves players; those seen last stay in memory.</summary>
public sealed class PlayerStore(Database store, TimeProvider clock)
{
    private const int MostRemembered = 2_000;
    private const int MostAnswers = 32;

    /// <summary>Nobody asks for a lost reply any more after this time.</summary>
    private static readonly TimeSpan AnswersKept = TimeSpan.FromDays(1);

    private readonly SemaphoreSlim[] turns = [.. Enumerable.Range(0, 1021).Select(_ => new SemaphoreSlim(1))];
    private readonly Dictionary<long, PlayerTables> remembered = [];

    /// <summary>Waits until no other request changes this player; disposing the answer lets the next one in.</summary>
    public async Task<IDisposable> EnterAsync(long player)
    {
        // Nobody can choose a number that shares the turns of another player: this hash is a different one at each start.
        var turn = turns[(uint)HashCode.Combine(player) % (uint)turns.Length];
        await turn.WaitAsync();
        return new Turn(turn);
    }

    /// <summary>For a look without changes.</summary>
    public async ValueTask<PlayerTables> ReadAsync(long player)
    {
        if (Recall(player) is { } tables) return tables;
        using var turn = await EnterAsync(player);
        return Load(player);
    }

    /// <summary>
    /// For a look at another player from within somebody's turn: it waits for nobody, so two who look at each other can't
    /// lock each other out.
    /// </summary>
    public PlayerTables Peek(long player) => Recall(player) ?? Read(player);

    /// <summary>For the one whose turn it is.</summary>
    public PlayerTables Load(long player)
    {
        if (Recall(player) is { } tables) return tables;
        return Remember(player, Read(player));
    }

    /// <summary>The reply that a request got before, for the one whose turn it is.</summary>
    public byte[]? FindAnswer(long player, byte[] request) => Load(player).HasAnswered(request)
        ? store.Read(connection => connection.Find<byte[]>("SELECT reply FROM answered WHERE player = $1 AND request = $2", player, request))
        : null;

    /// <summary>Stores what a request has changed together with its reply, or nothing of both.</summary>
    public async Task SaveAsync(long player, PlayerTables before, PlayerRows rows, byte[] request, byte[] reply, Action<Connection>? also)
    {
        var changes = rows.Changes();
        if (changes.Count == 0 && also is null) return;
        byte[][] answered = [.. before.Answered, request];
        var forgotten = answered[..Math.Max(0, answered.Length - MostAnswers)];
        var now = clock.GetUtcNow();
        try
        {
            await store.WriteAsync(connection =>
            {
                WriteTables(connection, player, changes);
                also?.Invoke(connection);
                connection.Run(
                    "INSERT INTO answered(player, request, reply, created) VALUES($1, $2, $3, $4)",
                    player, request, reply, now.ToUnixTimeSeconds());
                // The numbers rise with the time, so this looks at no row that stays but the first.
                connection.Run(
                    "DELETE FROM answered WHERE number < (SELECT number FROM answered WHERE created >= $1 ORDER BY number LIMIT 1)",
                    (now - AnswersKept).ToUnixTimeSeconds());
                foreach (var old in forgotten) connection.Run("DELETE FROM answered WHERE player = $1 AND request = $2", player, old);
            });
            Remember(player, before.With(changes, answered[forgotten.Length..]));
        }
        catch
        {
            // It may lie on the disk all the same: the next request looks there.
            lock (remembered) remembered.Remove(player);
            throw;
        }
    }

    public static void WriteTables(Connection connection, long player, List<KeyValuePair<string, byte[]>> tables)
    {
        foreach (var (name, text) in tables) connection.Run("INSERT OR REPLACE INTO player_table VALUES($1, $2, $3)", player, name, text);
    }

    private PlayerTables Read(long player) => store.Read(connection => new PlayerTables(
        connection.Query(
            "SELECT name, rows FROM player_table WHERE player = $1",
            row => KeyValuePair.Create(row.GetString(0), row.GetFieldValue<byte[]>(1)),
            player).ToDictionary(),
        [.. connection.Query("SELECT request FROM answered WHERE player = $1 ORDER BY number", row => row.GetFieldValue<byte[]>(0), player)]));

    private PlayerTables? Recall(long player)
    {
        lock (remembered) return remembered.GetValueOrDefault(player);
    }

    private PlayerTables Remember(long player, PlayerTables tables)
    {
        lock (remembered)
        {
            if (remembered.Count >= MostRemembered) remembered.Clear();
            return remembered[player] = tables;
        }
    }

    private sealed class Turn(SemaphoreSlim turn) : IDisposable
    {
        public void Dispose() => turn.Release();
    }
}
