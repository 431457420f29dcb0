using System.Collections.Concurrent;
using System.Threading.Channels;
using Microsoft.Data.Sqlite;

namespace Rokkaku.GameServer.Store;

/// <summary>
/// The database file that holds all players. One thread makes the changes of all requests in turn and commits waiting ones together, so that many
/// players share one write to the disk.
/// </summary>
public sealed class Database : IDisposable
{
    /// <summary>Tells the player that the file is damaged. Trying again doesn't help then, only a backup does.</summary>
    public const string DamageMessage = "あそんだ きろくが こわれています。";

    private const int MaxChangesACommit = 256;

    private readonly Channel<PendingChange> waiting = Channel.CreateUnbounded<PendingChange>(new() { SingleReader = true });
    private readonly ConcurrentBag<DatabaseConnection> readConnections = [];
    private readonly string connectionString;
    private readonly DatabaseConnection writeConnection;
    private readonly Task writeTask;
    private readonly Action<string> logMessage;

    public Database(string file, Action<string> logMessage)
    {
        this.logMessage = logMessage;
        connectionString = new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString();
        writeConnection = Open(file);
        writeTask = Task.Factory.StartNew(RunWriteLoop, TaskCreationOptions.LongRunning);
    }

    /// <summary>Whether the file is damaged. Other failures may be temporary, such as a full disk or a busy file.</summary>
    public static bool IsFileDamaged(SqliteException failure) => failure.SqliteErrorCode is 11 or 26;

    /// <summary>Whether the disk has too little space left for the files of the database.</summary>
    public static bool IsDiskFull(SqliteException failure) => failure.SqliteErrorCode == 13 || failure.SqliteExtendedErrorCode == 4874;

    public T Read<T>(Func<DatabaseConnection, T> query)
    {
        if (!readConnections.TryTake(out var reader)) reader = new DatabaseConnection(connectionString);
        var answer = query(reader);
        readConnections.Add(reader);
        return answer;
    }

    /// <summary>Makes a change. The task ends when the change is safe on the disk. Even if the task fails, the change may be on the disk.</summary>
    public Task WriteAsync(Action<DatabaseConnection> change)
    {
        var pending = new PendingChange(change);
        if (!waiting.Writer.TryWrite(pending)) throw new ObjectDisposedException(nameof(Database));
        return pending.Done.Task;
    }

    public void Dispose()
    {
        waiting.Writer.TryComplete();
        writeTask.Wait();
        foreach (var reader in readConnections) reader.Dispose();
        writeConnection.Dispose();
    }

    /// <exception cref="IOException">The file can't be opened, or a newer game has changed its schema. The message names the file.</exception>
    private DatabaseConnection Open(string file)
    {
        try
        {
            if (BriefRetry.Run(OpenUnlessNewer, static failure => failure is SqliteException reason
                && !IsFileDamaged(reason)) is { } opened) return opened;
        }
        catch (SqliteException failure)
        {
            throw new IOException(DescribeFailure(file, failure), failure);
        }

        // A newer version of the game has stored the players. This version would lose the data that it doesn't know.
        throw new IOException(
            "この ゲームは、あそんだ きろくより 古いです。あそんだ きろくは ぶじです。\n新しい ほうの ゲームを ひらいてください。\n"
            + $"This game is older than the one that has stored the players in {file}. They are safe; start the newer one.");
    }

    /// <summary>Opens the database. Returns null if a newer game has changed its schema.</summary>
    private DatabaseConnection? OpenUnlessNewer()
    {
        var connection = new DatabaseConnection(connectionString);
        try
        {
            connection.CheckFileIsWritable();
            if (Schema.Migrate(connection)) return connection;
        }
        catch
        {
            connection.Dispose();
            throw;
        }

        connection.Dispose();
        return null;
    }

    private static string DescribeFailure(string file, SqliteException failure) =>
        IsDiskFull(failure) ? "しまう ところが いっぱいです。あそんだ きろくは ぶじです。\nいらない ファイルを かたづけてから、もういちど ひらいてください。\n"
            + $"The disk is full: there is no room to work with the players in {file}. They are safe; make room and start again."
        : IsFileDamaged(failure) ? $"{DamageMessage}\nThe players in {file} are damaged: {failure.Message}"
        : $"あそんだ きろくを ひらけません。\nThe players in {file} can't be opened: {failure.Message}";

    private void RunWriteLoop()
    {
        var batch = new List<PendingChange>();
        while (waiting.Reader.WaitToReadAsync().AsTask().GetAwaiter().GetResult())
        {
            batch.Clear();
            try
            {
                while (batch.Count < MaxChangesACommit && waiting.Reader.TryRead(out var change)) batch.Add(change);
                WriteBatch(batch);
            }
            catch (Exception fault)
            {
                // The loop must go on: without this thread no player's changes could be stored any more.
                logMessage($"{nameof(RunWriteLoop)}: {fault}");
                batch.ForEach(change => change.Done.TrySetException(fault));
            }
        }
    }

    private void WriteBatch(List<PendingChange> batch)
    {
        var failure = CommitBatch(batch);
        if (failure is null) batch.ForEach(change => change.Done.SetResult());
        else if (batch.Count == 1) batch[0].Done.SetException(failure);
        else
            // One change may have made all of them fail, so each is tried by itself.
            batch.ForEach(change => WriteBatch([change]));
    }

    private Exception? CommitBatch(List<PendingChange> batch)
    {
        try
        {
            writeConnection.Execute("BEGIN IMMEDIATE");
            foreach (var change in batch) change.Make(writeConnection);
            writeConnection.Execute("COMMIT");
            return null;
        }
        catch (Exception failure)
        {
            writeConnection.RollBack();
            return failure;
        }
    }

    private sealed record PendingChange(Action<DatabaseConnection> Make)
    {
        public TaskCompletionSource Done { get; } = new(TaskCreationOptions.RunContinuationsAsynchronously);
    }
}
