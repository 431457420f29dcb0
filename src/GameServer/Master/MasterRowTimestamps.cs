using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Rokkaku.GameServer.Store;

namespace Rokkaku.GameServer.Master;

/// <summary>
/// Stores since when each row of the given tables has had its present text, so that clients can request only the rows that they lack.
/// </summary>
internal sealed class MasterRowTimestamps(Database database, MasterFiles files, IReadOnlyCollection<string> names)
{
    private readonly RetryingLazy<DateTime[]> distinctChangeTimes = new(() =>
        [.. database.Read(connection => connection.Query("SELECT DISTINCT since FROM master_row ORDER BY since", row => row.GetString(0)))
            .Select(since => DateText.ParseOrDefault(since))]);

    /// <summary>Stores which rows have changed, and returns the time of the last change.</summary>
    public DateTime Update(DateTime now)
    {
        var state = Convert.ToHexString(SHA256.HashData([.. names.SelectMany(name => HashNameAndContent(name, files.FindTableJson(name) ?? []))]));
        var (known, since) = database.Read(connection => connection.Query(
            "SELECT state, since FROM master_state", row => (row.GetString(0), row.GetString(1)))).FirstOrDefault();
        if (known == state) return DateText.ParseOrDefault(since);
        // Clients ask for rows that are newer than theirs. So the new time must be later than the last one, even if the clock was set back.
        var after = DateText.ParseOrDefault(since).AddSeconds(1);
        var time = DateText.FormatDate(now > after ? now : after);
        database.WriteAsync(connection => StoreChanges(connection, state, time)).GetAwaiter().GetResult();
        return DateText.ParseOrDefault(time);
    }

    /// <summary>
    /// Returns the time of the newest row that isn't newer than the given time, or the earliest date if there is none. Clients with the same result
    /// lack the same rows, and so can share a reply.
    /// </summary>
    public DateTime LastChangeBefore(DateTime time) => Array.FindLast(distinctChangeTimes.Value, state => state <= time);

    /// <summary>Returns a function that takes the name of a table, and returns its rows that are newer than the given time.</summary>
    public Func<string, byte[]?> CreateChangedRowsReader(DateTime time)
    {
        var digests = database.Read(connection => connection.Query(
            "SELECT digest FROM master_row WHERE since > $1",
            row => Convert.ToHexString(row.GetFieldValue<byte[]>(0)), DateText.FormatDate(time))).ToHashSet();
        return name => ReadChangedRows(name, digests);
    }

    private void StoreChanges(DatabaseConnection connection, string state, string time)
    {
        var old = connection.Query("SELECT digest FROM master_row", row => Convert.ToHexString(row.GetFieldValue<byte[]>(0))).ToHashSet();
        foreach (var name in names)
        {
            foreach (var row in ReadAllJsonRows(name))
            {
                var digest = HashNameAndContent(name, row);
                if (!old.Remove(Convert.ToHexString(digest))) connection.Execute("INSERT OR IGNORE INTO master_row VALUES($1, $2)", digest, time);
            }
        }

        // If a deleted row comes back later, it counts as new.
        foreach (var gone in old) connection.Execute("DELETE FROM master_row WHERE digest = $1", Convert.FromHexString(gone));
        connection.Execute("DELETE FROM master_state");
        connection.Execute("INSERT INTO master_state VALUES($1, $2)", state, time);
    }

    private byte[]? ReadChangedRows(string name, HashSet<string> digests)
    {
        if (files.FindTableJson(name) is not { } text) return null;
        var changed = ReadAllJsonRows(name).Where(row => digests.Contains(Convert.ToHexString(HashNameAndContent(name, row)))).ToArray();
        if (text[0] != '[') return changed.FirstOrDefault();
        return Encoding.UTF8.GetBytes($"[{string.Join(',', changed.Select(Encoding.UTF8.GetString))}]");
    }

    private IEnumerable<byte[]> ReadAllJsonRows(string name)
    {
        if (files.FindTableJson(name) is not { } text) return [];
        using var table = JsonDocument.Parse(text);
        return table.RootElement.ValueKind == JsonValueKind.Array
            ? [.. table.RootElement.EnumerateArray().Select(row => Encoding.UTF8.GetBytes(row.GetRawText()))]
            : [text];
    }

    private static byte[] HashNameAndContent(string name, byte[] row) => SHA256.HashData([.. Encoding.ASCII.GetBytes(name), .. row]);
}
