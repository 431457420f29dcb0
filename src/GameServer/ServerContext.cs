using Rokkaku.GameServer.Files;
using Rokkaku.GameServer.Friends;
using Rokkaku.GameServer.Master;
using Rokkaku.GameServer.Store;
using Rokkaku.Rules.Ciphers;

namespace Rokkaku.GameServer;

/// <summary>What all requests share: content, stored players, clock.</summary>
public sealed class ServerContext : IDisposable
{
    private static readonly TimeSpan JapanUtcOffset = TimeSpan.FromHours(9);

    private readonly FileStream dataFolderLock;
    private readonly RetryingLazy<MasterContent> master;
    private readonly Task masterLoadTask;

    public ServerContext(GameServerOptions options)
    {
        Options = options;
        CipherKeys = ContentFileReader.Read(Path.Combine(options.ContentFolder, CipherSettings.RelativeFilePath), CipherSettings.Parse);
        dataFolderLock = LockDataFolder(options.DataFolder);
        try
        {
            SqlDatabase = new Database(Path.Combine(options.DataFolder, "game.db"), options.Log);
        }
        catch
        {
            // Release the data at once: the player may start the game again while this error is still on the screen.
            dataFolderLock.Dispose();
            throw;
        }

        Accounts = new Accounts(this);
        Players = new PlayerStore(SqlDatabase, options.Clock);
        Transfers = new Transfers(this);
        StaticFiles = new StaticFiles(options);
        master = new(() =>
        {
            var content = new MasterContent(this);
            BotPlayer.CreateOrUpdateAll(this, content);
            return content;
        });
        masterLoadTask = Task.Run(() => master.Value);
    }

    public GameServerOptions Options { get; }

    /// <summary>
    /// The game's content. The server begins to read it at its start, so the first callers may have to wait. If reading fails, the next caller tries
    /// again.
    /// </summary>
    public MasterContent Master => master.Value;

    public CipherSettings CipherKeys { get; }

    public Database SqlDatabase { get; }

    public Accounts Accounts { get; }

    public PlayerStore Players { get; }

    public Transfers Transfers { get; }

    public StaticFiles StaticFiles { get; }

    public DateTimeOffset UtcNow => Options.Clock.GetUtcNow();

    /// <summary>Japanese local time. Dates that are stored or sent as text use it.</summary>
    public DateTime JapanNow => UtcNow.ToOffset(JapanUtcOffset).DateTime;

    public void Dispose()
    {
        ((IAsyncResult)masterLoadTask).AsyncWaitHandle.WaitOne();
        SqlDatabase.Dispose();
        dataFolderLock.Dispose();
    }

    /// <summary>
    /// Locks the data folder. Players are cached in memory, so two servers on the same data would undo each other's changes. The system releases the
    /// lock when a server is killed.
    /// </summary>
    private static FileStream LockDataFolder(string folder)
    {
        try
        {
            return BriefRetry.Run(() =>
            {
                Directory.CreateDirectory(folder);
                return new FileStream(Path.Combine(folder, "in-use"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }, static failure => failure is IOException or UnauthorizedAccessException);
        }
        catch (IOException failure) when (Folders.IsFileInUseError(failure))
        {
            throw new IOException($"ほかの ゲームか サーバーが、あそんだ きろくを つかっています。\nAnother game or game server uses the data in {folder}.");
        }
    }
}
