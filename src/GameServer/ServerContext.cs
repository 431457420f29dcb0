using Rokkaku.GameServer.Files;
using Rokkaku.GameServer.Friends;
using Rokkaku.GameServer.Master;
using Rokkaku.GameServer.Store;
using Rokkaku.Rules.Ciphers;

namespace Rokkaku.GameServer;

/// <summary>What all requests share: content, stored players, clock.</summary>
public sealed class ServerContext : IDisposable
{
    private static readonly TimeSpan Japan = TimeSpan.FromHours(9);

    private readonly FileStream ownership;
    private readonly RetryingLazy<MasterContent> master;
    private readonly Task reading;

    public ServerContext(GameServerOptions options)
    {
        Options = options;
        Ciphers = ContentFile.Read(Path.Combine(options.ContentFolder, CipherSettings.FileName), CipherSettings.Parse);
        ownership = TakeOwnership(options.DataFolder);
        try
        {
            Store = new Database(Path.Combine(options.DataFolder, "game.db"), options.Log);
        }
        catch
        {
            // Release the data at once: the player may start the game again while this error is still on the screen.
            ownership.Dispose();
            throw;
        }

        Accounts = new Accounts(this);
        Players = new PlayerStore(Store, options.Clock);
        Transfers = new Transfers(this);
        StaticFiles = new StaticFiles(options);
        master = new(() =>
        {
            var content = new MasterContent(this);
            BotPlayer.CreateAll(this, content);
            return content;
        });
        reading = Task.Run(() => master.Value);
    }

    public GameServerOptions Options { get; }

    /// <summary>
    /// The content. It is read while the server starts, so the first caller may wait a moment. If that fails, the next caller reads it again.
    /// </summary>
    public MasterContent Master => master.Value;

    public CipherSettings Ciphers { get; }

    public Database Store { get; }

    public Accounts Accounts { get; }

    public PlayerStore Players { get; }

    public Transfers Transfers { get; }

    public StaticFiles StaticFiles { get; }

    public DateTimeOffset UtcNow => Options.Clock.GetUtcNow();

    /// <summary>Japanese local time, which all dates of the game use.</summary>
    public DateTime Now => UtcNow.ToOffset(Japan).DateTime;

    public void Dispose()
    {
        ((IAsyncResult)reading).AsyncWaitHandle.WaitOne();
        Store.Dispose();
        ownership.Dispose();
    }

    /// <summary>
    /// Locks the data folder. Players are cached in memory, so two servers on the same data would undo each other's changes. The system releases the
    /// lock when a server is killed.
    /// </summary>
    private static FileStream TakeOwnership(string folder)
    {
        try
        {
            return BriefRetry.Run(() =>
            {
                Directory.CreateDirectory(folder);
                return new FileStream(Path.Combine(folder, "in-use"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }, static failure => failure is IOException or UnauthorizedAccessException);
        }
        catch (IOException failure) when (Folders.IsInUse(failure))
        {
            throw new IOException($"ほかの ゲームか サーバーが、あそんだ きろくを つかっています。\nAnother game or game server uses the data in {folder}.");
        }
    }
}
