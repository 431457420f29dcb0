using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Rokkaku.GameServer.Store;

/// <summary>A database connection that caches its prepared statements. They take their values as the parameters $1, $2 and so on.</summary>
public sealed class DatabaseConnection : IDisposable
{
    private readonly SqliteConnection connection;
    private readonly Dictionary<string, SqliteCommand> commands = [];

    public DatabaseConnection(string connectionString)
    {
        connection = new SqliteConnection(connectionString);
        try
        {
            connection.Open();
            // With the first two settings, a commit returns only after the journal is on the disk.
            Execute("PRAGMA journal_mode = WAL");
            Execute("PRAGMA synchronous = FULL");
            Execute("PRAGMA busy_timeout = 10000");
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    /// <summary>Checks that the file and its journal can be written. SQLite opens write-protected files without an error, for reading only.</summary>
    /// <exception cref="SqliteException">The file or its journal can't be written.</exception>
    public void CheckFileIsWritable()
    {
        if (raw.sqlite3_db_readonly(connection.Handle, "main") == 1) throw new SqliteException("The file can't be written to.", raw.SQLITE_READONLY);
        Execute("BEGIN IMMEDIATE");
        Execute("ROLLBACK");
    }

    public int Execute(string sql, params ReadOnlySpan<object> values) => Prepare(sql, values).ExecuteNonQuery();

    public List<T> Query<T>(string sql, Func<SqliteDataReader, T> read, params ReadOnlySpan<object> values)
    {
        var rows = new List<T>();
        using var reader = Prepare(sql, values).ExecuteReader();
        while (reader.Read()) rows.Add(read(reader));
        return rows;
    }

    /// <summary>Returns the first value of the first row, or the default value if there is none.</summary>
    public T? QueryValue<T>(string sql, params ReadOnlySpan<object> values)
    {
        using var reader = Prepare(sql, values).ExecuteReader();
        return reader.Read() && !reader.IsDBNull(0) ? reader.GetFieldValue<T>(0) : default;
    }

    public void RollBack()
    {
        try
        {
            Execute("ROLLBACK");
        }
        catch (SqliteException)
        {
            // After some failures SQLite has already rolled back by itself.
        }
    }

    public void Dispose()
    {
        foreach (var command in commands.Values) command.Dispose();
        // Empties the journal, and keeps SQLite from deleting it. So a backup of the folder includes the empty journal. When the backup is
        // restored, it overwrites any later journal, whose changes SQLite would otherwise write into the restored database.
        raw.sqlite3_busy_timeout(connection.Handle, 0);
        raw.sqlite3_wal_checkpoint_v2(connection.Handle, null, raw.SQLITE_CHECKPOINT_TRUNCATE, out _, out _);
        raw.sqlite3_db_config(connection.Handle, raw.SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 1, out _);
        connection.Dispose();
    }

    private SqliteCommand Prepare(string sql, ReadOnlySpan<object> values)
    {
        if (!commands.TryGetValue(sql, out var command)) commands[sql] = command = new SqliteCommand(sql, connection);
        for (var i = 0; i < values.Length; i++)
        {
            if (i == command.Parameters.Count) command.Parameters.Add(new SqliteParameter { ParameterName = "$" + (i + 1) });
            command.Parameters[i].Value = values[i];
        }

        return command;
    }
}
