using System.Collections.Concurrent;
using System.Threading.Channels;
using Microsoft.Data.Sqlite;

namespace Rokkaku.GameServer.Store;

/// <summary>
/// The file that holds all players. One writer takes the changes of all requests in turn and commits those that wait
/// together, so that many players share one write to the disk.
/// </summary>
public sealed class Database : IDisposable
{
    private const int MostChangesACommit = 256;

    private readonly Channel<PendingChange> waiting = Channel.CreateUnbounded<PendingChange>(new() { SingleReader = true });
    private readonly ConcurrentBag<Connection> readers = [];
    private readonly string connectionString;
    private readonly Connection writer;
    private readonly Task writing;
    private readonly Action<string> log;

    public Database(string file, Action<string> log)
    {
        this.log = log;
        connectionString = new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString();
        writer = Open(file);
        writing = Task.Factory.StartNew(WriteAll, TaskCreationOptions.LongRunning);
    }

    /// <summary>Only such a failure lasts; a full or busy disk can do the same a moment later.</summary>
    public static bool IsDamage(SqliteException failure) => failure.SqliteErrorCode is 11 or 26;

    /// <summary>There is no room for the change, or for the journal that it goes through.</summary>
    public static bool IsFull(SqliteException failure) => failure.SqliteErrorCode == 13 || failure.SqliteExtendedErrorCode == 4874;

    public T Read<T>(Func<Connection, T> query)
    {
        if (!readers.TryTake(out var reader)) reader = new Connection(connectionString);
        var answer = query(reader);
        readers.Add(reader);
        return answer;
    }

    /// <summary>Ends when the change is safe on the disk. When it fails, only the disk tells whether the change was made.</summary>
    public Task WriteAsync(Action<Connection> change)
    {
        var pending = new PendingChange(change);
        if (!waiting.Writer.TryWrite(pending)) throw new ObjectDisposedException(nameof(Database));
        return pending.Done.Task;
    }

    public void Dispose()
    {
        waiting.Writer.TryComplete();
        writing.Wait();
        foreach (var reader in readers) reader.Dispose();
        writer.Dispose();
    }

    /// <exception cref="IOException">Names the file, for whoever starts the server.</exception>
    private Connection Open(string file)
    {
        try
        {
            if (Patience.Try(TryOpen, static failure => failure is SqliteException reason && !IsDamage(reason)) is { } opened) return opened;
        }
        catch (SqliteException failure)
        {
            throw new IOException(Describe(file, failure), failure);
        }

        // It would drop from the players whatever it doesn't know.
        throw new IOException(
            "この ゲームは、あそんだ きろくより 古いです。あそんだ きろくは ぶじです。\n新しい ほうの ゲームを ひらいてください。\n"
            + $"This game is older than the one that has stored the players in {file}. They are safe; start the newer one.");
    }

    /// <summary>Returns null if a newer game has stored the players.</summary>
    private Connection? TryOpen()
    {
        var connection = new Connection(connectionString);
        try
        {
            connection.CheckWriting();
            if (Schema.Prepare(connection)) return connection;
        }
        catch
        {
            connection.Dispose();
            throw;
        }

        connection.Dispose();
        return null;
    }

    private static string Describe(string file, SqliteException failure) =>
        IsFull(failure) ? "しまう ところが いっぱいです。あそんだ きろくは ぶじです。\nいらない ファイルを かたづけてから、もういちど ひらいてください。\n"
            + $"The disk is full: there is no room to work with the players in {file}. They are safe; make room and start again."
        : IsDamage(failure) ? $"あそんだ きろくが こわれています。\nThe players in {file} are damaged: {failure.Message}"
        : $"あそんだ きろくを ひらけません。\nThe players in {file} can't be opened: {failure.Message}";

    private void WriteAll()
    {
        var batch = new List<PendingChange>();
        while (waiting.Reader.WaitToReadAsync().AsTask().GetAwaiter().GetResult())
        {
            batch.Clear();
            try
            {
                while (batch.Count < MostChangesACommit && waiting.Reader.TryRead(out var change)) batch.Add(change);
                Commit(batch);
            }
            catch (Exception fault)
            {
                // Without this thread no player could change anything any more.
                log($"{nameof(WriteAll)}: {fault}");
                batch.ForEach(change => change.Done.TrySetException(fault));
            }
        }
    }

    private void Commit(List<PendingChange> batch)
    {
        var failure = TryCommit(batch);
        if (failure is null) batch.ForEach(change => change.Done.SetResult());
        else if (batch.Count == 1) batch[0].Done.SetException(failure);
        else
            // One of them spoils the others: each by itself.
            batch.ForEach(change => Commit([change]));
    }

    private Exception? TryCommit(List<PendingChange> batch)
    {
        try
        {
            writer.Run("BEGIN IMMEDIATE");
            foreach (var change in batch) change.Make(writer);
            writer.Run("COMMIT");
            return null;
        }
        catch (Exception failure)
        {
            writer.RollBack();
            return failure;
        }
    }

    private sealed record PendingChange(Action<Connection> Make)
    {
        public TaskCompletionSource Done { get; } = new(TaskCreationOptions.RunContinuationsAsynchronously);
    }
}
