using System.Text;
using Rokkaku.Game;
using Rokkaku.Game.Client;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Game.Photo;
using Rokkaku.Game.Title;
using Rokkaku.Platform.Assets;

namespace Rokkaku.Walk.Tests;

/// <summary>The game without a window, connected to a server.</summary>
internal sealed class GameClient
{
    private const string Dialog = "<Object><CommonDialog /></Object>";

    /// <summary>How many frames a test waits for something, at least. It only fails if a minute has passed, too.</summary>
    private const int Patience = 6000;

    /// <summary>A zip file without entries. With a server that has no bundle at all, players can't leave the title.</summary>
    private static readonly byte[] EmptyBundle = [0x50, 0x4B, 5, 6, .. new byte[18]];

    /// <param name="server">The server to connect to. It also keeps the client's files, and deletes them when it is disposed.</param>
    /// <param name="hasScreens">Whether to load the screens of the real game, which wait until their buttons are pressed.</param>
    /// <param name="computer">The name of the computer. Each one has a data folder of its own.</param>
    public GameClient(TestServer server, bool hasScreens = false, string computer = "")
    {
        Directory.CreateDirectory(server.Bundles);
        File.WriteAllBytes(Path.Combine(server.Bundles, "nothing"), EmptyBundle);
        World = World.Current = new World(3) { DataFolder = Path.Combine(server.Player, computer), Log = Log.Add };
        Directory.CreateDirectory(World.DataFolder);
        // Photos of a test must not end up among the pictures of the person who runs it.
        World.GetOrCreateService(world => new PictureFolder(Path.Combine(world.DataFolder, "pictures")));
        GameSetup.SetupWorld(World);
        Add("apiserver.json", $$"""{"url": "{{server.Address}}"}""");
        Add("ciphers.json", File.ReadAllText(Path.Combine(server.Content, "settings/ciphers.json")));
        if (hasScreens)
        {
            string[] bundles = ["home", "pages", "stories", "battle", "cast", "party"];
            foreach (var folder in bundles.Select(static name => "bundles/" + name).Prepend("builtin"))
                World.Assets.AddSource(AssetSource.FromFolder(Path.Combine(GameFiles.Content, folder)));
            // The real texts make labels as wide as players see them.
            Add("TextCommonJPN.json", File.ReadAllText(Path.Combine(GameFiles.Content, "master/TextCommonJPN.json")));
            World.Assets.AddSource(ShortSounds.Sheets);
            World.LoadScene(GameSetup.FirstScene);
            return;
        }
        Add("CommonDialog.xml", Dialog);
        Add("TextBuiltInJPN.json", """[{"key": "ConnectionError", "value": "no line: {0}"}]""");
        World.LoadScene(GameSetup.FirstScene);
        World.Step(0);
        AppClient.CreateInstance();
        ResourceManager.CreateInstance();
    }

    public World World { get; }

    public List<string> Log { get; } = [];

    /// <summary>
    /// The length of a frame in seconds of the game. With short frames, a busy machine has more time for an answer before the game stops waiting for
    /// it.
    /// </summary>
    public float Frame { get; set; } = 1 / 60f;

    /// <summary>Registers a player, starts the game again, and presses the start button.</summary>
    public static GameClient StartAsKnownPlayer(TestServer server)
    {
        var first = new GameClient(server);
        first.Start();
        first.Register("ろく");
        return PressStart(server);
    }

    public static GameClient PressStart(TestServer server)
    {
        var game = new GameClient(server, hasScreens: true);
        game.Press<TitleMenu>("Start", menu => menu.ChosenButton is not null);
        return game;
    }

    public void WaitUntil(Func<bool> condition, string what)
    {
        var end = DateTime.Now.AddSeconds(60);
        for (var frame = 0; !condition(); frame++)
        {
            Assert.True(frame < Patience || DateTime.Now < end,
                $"waited in vain for {what}; {FindWindow<CommonDialog>()?.Info.GetDescText()} {string.Join("; ", Log)}");
            World.Step(Frame);
            Thread.Sleep(1);
        }
        Assert.DoesNotContain(Log, IsMissingSound);
    }

    /// <summary>Whether a line of the log reports a missing sound.</summary>
    public static bool IsMissingSound(string line) => line.StartsWith(AudioManager.MissingSoundLogPrefix, StringComparison.Ordinal);

    /// <summary>Closes all news, and waits until the buttons of the house work.</summary>
    public void CloseNews() => WaitUntil(() =>
    {
        FindWindow<ModalWindow>()?.Close();
        return HomeScene.Instance is { IsShowingAnnouncements: false, Buttons.AcceptsPresses: true };
    }, "the house");

    public T Send<T>(T request) where T : ApiCall
    {
        WaitUntil(() => request.IsDone, typeof(T).Name);
        return request;
    }

    /// <summary>Waits until the house has had its first news. Before that, badges and guests may still change by themselves.</summary>
    public void WaitForHouse() =>
        WaitUntil(() => HomeScene.Instance?.Pages.Current is Mansion && AppClient.ServerPoller.WebApiIntervalCount > 0, "the house");

    /// <summary>Waits for a screen, and presses one of its buttons until that has worked.</summary>
    public void Press<T>(string button, Func<T, bool> hasWorked) where T : EngineBehaviour => WaitUntil(() =>
    {
        if (World.Find<T>() is not { } screen) return false;
        Screens.Press(screen, button);
        return hasWorked(screen);
    }, $"the button {button} of {typeof(T).Name}");

    /// <summary>Returns the open window of this class.</summary>
    public static T? FindWindow<T>() where T : ModalWindow => Game.Framework.Ui.Windows.Find<T>();

    public void Answer(int button)
    {
        WaitUntil(() => FindWindow<CommonDialog>() is not null, "a question");
        FindWindow<CommonDialog>()!.Close(button);
    }

    /// <summary>Loads the master data, as the start button does.</summary>
    public void Start()
    {
        WaitUntil(() => AppClient.IsApiStartDone, "the server's welcome");
        WaitUntil(() => { ResourceManager.IsReadyToSetupMaster = true; return AppClient.IsDataReady; }, "the master data");
    }

    public void Register(string name)
    {
        ResourceManager.PlayerData.Name = name;
        Assert.Equal(Rules.Wire.WebApiStatus.OK,
            Send(WebApiManager.Post(new ApiRegist { player_name = ResourceManager.PlayerData.Name ?? "" })).StatusCode);
        EnterGame();
    }

    public void EnterGame()
    {
        ResourceManager.Instance.StartRoutine(ResourceManager.Instance.CoSetupPlayerData());
        WaitUntil(() => ResourceManager.IsPlayerDataReady, "the player");
        WaitUntil(() => AppClient.ServerPoller.ReqWebApiDate == ServerPoller.ReqWebApiDateState.Done, "the day's news");
    }

    /// <summary>Replaces the server by a folder with this reply and no other.</summary>
    public void ReplyOnlyWith(string path, int status, int error)
    {
        var file = Path.Combine(World.DataFolder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, ClientCiphers.CipherKeys.CreateTransportCipher().Encrypt(
            $$"""{"date": "2030-01-01 00:00:00", "status_code": {{status}}, "error_code": {{error}}}"""));
        WebApiManager.BaseURL = $"file://{World.DataFolder}/";
    }

    private void Add(string file, string text) => World.Assets.AddSource(new AssetSource(file, [new AssetFile(file, () => Encoding.UTF8.GetBytes(text))]));
}
