using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using Rokkaku.GameServer.Store;

namespace Rokkaku.GameServer.Players;

/// <summary>
/// Stores which installation of the game plays which account, and who is logged in. Of install ids and session cookies, the database holds only
/// digests.
/// </summary>
public sealed class Accounts(ServerContext context)
{
    private const int MaxCachedLogins = 20_000;
    private const int MinPlayerId = 100_000_000;
    private const int MaxPlayerId = 999_999_999;
    private static readonly TimeSpan ExpiredLoginRetention = TimeSpan.FromDays(30);

    private readonly ConcurrentDictionary<string, LoginSession> cachedLogins = [];
    private readonly Lock cachedLoginsLock = new();

    public long? FindByInstall(string install) =>
        context.SqlDatabase.Read(connection => connection.QueryValue<long?>("SELECT player FROM account WHERE install = $1", Digest(install)));

    /// <summary>Returns an unused public id for a new account. The caller stores it with <see cref="Add"/>.</summary>
    public long NewId()
    {
        while (true)
        {
            long id = RandomNumberGenerator.GetInt32(MinPlayerId, MaxPlayerId);
            if (context.SqlDatabase.Read(connection => connection.QueryValue<long>("SELECT 1 FROM account WHERE player = $1", id)) == 0) return id;
        }
    }

    /// <summary>Stores a new account. Returns false if the install has got an account in the meantime.</summary>
    public static bool Add(DatabaseConnection connection, long player, string install, DateTimeOffset now) =>
        connection.Execute(
            "INSERT INTO account VALUES($1, $2, $3) ON CONFLICT(install) DO NOTHING", player, Digest(install), now.ToUnixTimeSeconds()) > 0;

    /// <summary>Logs a player in. Returns the secret for the session cookie, or null if the account has just moved to another install.</summary>
    public async Task<string?> LoginAsync(long player, string install)
    {
        var isLoggedIn = false;
        var token = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(24));
        var now = context.UtcNow;
        var expires = now + context.Options.SessionLifetime;
        await context.SqlDatabase.WriteAsync(connection =>
        {
            connection.Execute("DELETE FROM login WHERE player = $1 AND expires < $2", player, (now - ExpiredLoginRetention).ToUnixTimeSeconds());
            isLoggedIn = connection.Execute(
                "INSERT INTO login SELECT $1, player, $2 FROM account WHERE player = $3 AND install = $4",
                Digest(token), expires.ToUnixTimeSeconds(), player, Digest(install)) > 0;
        });
        return isLoggedIn ? token : null;
    }

    /// <summary>
    /// Moves an account to another install, ends its logins and uses up its transfer code. Returns false if the code is used up already, as when two
    /// installs send it at once. If the install had another account before, returning to that one needs its transfer code.
    /// </summary>
    public async Task<bool> MoveAsync(long player, string install)
    {
        var isMoved = false;
        await context.SqlDatabase.WriteAsync(connection =>
        {
            isMoved = connection.Execute("DELETE FROM transfer WHERE player = $1", player) > 0;
            if (!isMoved) return;
            connection.Execute("UPDATE account SET install = $1 WHERE install = $2", RandomNumberGenerator.GetBytes(32), Digest(install));
            connection.Execute("UPDATE account SET install = $1 WHERE player = $2", Digest(install), player);
            connection.Execute("DELETE FROM login WHERE player = $1", player);
        });
        lock (cachedLoginsLock)
        {
            foreach (var token in cachedLogins.Where(login => login.Value.Player == player).Select(login => login.Key).ToArray())
                cachedLogins.TryRemove(token, out _);
        }

        return isMoved;
    }

    /// <summary>Returns the login that a session cookie stands for. It may have expired.</summary>
    public LoginSession? FindLoginByToken(string? token)
    {
        if (token is null) return null;
        if (cachedLogins.TryGetValue(token, out var login)) return login;
        // While this method reads a login, MoveAsync may delete it. MoveAsync then waits for this lock, and removes the login from the cache, too.
        lock (cachedLoginsLock)
        {
            login = context.SqlDatabase.Read(connection => connection.Query(
                "SELECT player, expires FROM login WHERE token = $1",
                row => new LoginSession(row.GetInt64(0), DateTimeOffset.FromUnixTimeSeconds(row.GetInt64(1))),
                Digest(token))).FirstOrDefault();
            if (cachedLogins.Count >= MaxCachedLogins) cachedLogins.Clear();
            if (login is not null) cachedLogins[token] = login;
            return login;
        }
    }

    private static byte[] Digest(string secret) => SHA256.HashData(Encoding.UTF8.GetBytes(secret));
}
