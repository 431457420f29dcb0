using Microsoft.Data.Sqlite;
using Rokkaku.GameServer.Players;
using Rokkaku.Rules.Ciphers;

namespace Rokkaku.GameServer.Tests.Support;

/// <summary>A server on a free port, with data of its own.</summary>
internal sealed class TestServer : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("rokkaku-server-").FullName;
    private GameServerHost? host;
    private int kills;

    /// <summary>Creates a server for a small game of its own, or for the real one.</summary>
    public TestServer(bool isRealGame = false)
    {
        Content = isRealGame ? Folders.FindContentFolder() : Path.Combine(folder, "content");
        if (!isRealGame) WriteSmallGame();
        Ciphers = CipherSettings.Parse(File.ReadAllText(Path.Combine(Content, CipherSettings.RelativeFilePath)));
    }

    public CipherSettings Ciphers { get; }

    public TestClock Clock { get; } = new();

    public List<string> Log { get; } = [];

    /// <summary>Called for each new player, to give her more than usual.</summary>
    public Action<PlayerRows, MasterDatabase>? PrepareNewPlayer { get; init; }

    /// <summary>Lets new players begin in the house, after the tutorial.</summary>
    public static void SkipLessons(PlayerRows rows, MasterDatabase master) => rows.Player.tutorial_progress = 9999;

    public string Content { get; }

    public string Data => Path.Combine(folder, $"data{kills}");

    public string Bundles => Path.Combine(folder, "content", "bundles");

    /// <summary>The folder for the files of clients that play on this server.</summary>
    public string Player => Path.Combine(folder, "player");

    public string PagePictures => Path.Combine(folder, "pictures");

    public string Address => (host ??= Start()).Address;

    public void Write(string file, string text)
    {
        var path = Path.Combine(Content, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    public void Restart()
    {
        host?.Stop();
        host = null;
    }

    /// <summary>Continues with the files that a server killed at this moment would leave.</summary>
    public void RestartAsAfterKill()
    {
        var left = Directory.GetFiles(Data, "game.db*").ToDictionary(file => Path.GetFileName(file), File.ReadAllBytes);
        Restart();
        kills++;
        Directory.CreateDirectory(Data);
        foreach (var (name, bytes) in left) File.WriteAllBytes(Path.Combine(Data, name), bytes);
    }

    /// <summary>Simulates a full disk, so that no request can be stored, or ends that.</summary>
    public void SetDiskFull(bool isFull)
    {
        using var disk = new SqliteConnection($"Data Source={Path.Combine(Data, "game.db")};Pooling=False");
        disk.Open();
        // A table that has used its highest number causes the same error as a full disk.
        using var command = new SqliteCommand(isFull
            ? $"""
                CREATE TABLE no_room(number INTEGER PRIMARY KEY AUTOINCREMENT); INSERT INTO no_room VALUES({long.MaxValue});
                CREATE TRIGGER disk_full BEFORE INSERT ON answered BEGIN INSERT INTO no_room VALUES(NULL); END
                """
            : "DROP TRIGGER disk_full; DROP TABLE no_room", disk);
        command.ExecuteNonQuery();
    }

    /// <summary>Makes a table unreadable, as a faulty disk can. The server must not be running.</summary>
    public void DamageTable(string name)
    {
        var path = Path.Combine(Data, "game.db");
        long page, size;
        using (var disk = new SqliteConnection($"Data Source={path};Pooling=False"))
        {
            disk.Open();
            using var command = new SqliteCommand("SELECT rootpage, page_size FROM sqlite_master, pragma_page_size WHERE name = $name", disk);
            command.Parameters.AddWithValue("$name", name);
            using var found = command.ExecuteReader();
            found.Read();
            (page, size) = (found.GetInt64(0), found.GetInt64(1));
        }

        using var file = File.OpenWrite(path);
        file.Position = (page - 1) * size;
        file.Write(new byte[size]);
    }

    public TestClient Connect(string install) => new(() => Address, Ciphers, install);

    public void Dispose()
    {
        host?.Stop();
        Directory.Delete(folder, recursive: true);
    }

    private void WriteSmallGame()
    {
        Write(CipherSettings.RelativeFilePath, """
            {"TransportKey": "abcdefghi", "TransportIv": "0123456789abcdef", "SavePassword": "p", "SaveSalt": "saltsalt"}
            """);
        TestMaster.WriteTo(this);
    }

    private GameServerHost Start() => GameServerHost.Start(new GameServerOptions
    {
        ContentFolder = Content,
        DataFolder = Data,
        BundleFolder = Bundles,
        PagePicturesFile = PagePictures,
        Clock = Clock,
        PrepareNewPlayer = PrepareNewPlayer,
        Random = new Random(7),
        Log = Log.Add,
    });
}
