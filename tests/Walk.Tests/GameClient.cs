using System.Text;
using Rokkaku.Game;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Game.Photo;
using Rokkaku.Game.Client;
using Rokkaku.Game.Title;
using Rokkaku.Platform.Assets;

namespace Rokkaku.Walk.Tests;

/// <summary>The game without a window, at its title, with a server to talk to.</summary>
internal sealed class GameClient
{
    private const string Dialog = "<Object><CommonDialog /></Object>";

    /// <summary>So many frames has whatever one waits for, however long they take.</summary>
    private const int Patience = 6000;

    /// <summary>A zip file without entries. Nobody gets past the title of a server that has no bundle at all.</summary>
    private static readonly byte[] EmptyBundle = [0x50, 0x4B, 5, 6, .. new byte[18]];

    /// <param name="server">Keeps the game's files, too, and takes them along when it goes.</param>
    /// <param name="hasScreens">Those of the real game: they wait for somebody who presses their buttons.</param>
    /// <param name="computer">Another one knows nothing of whoever has played here.</param>
    public GameClient(TestServer server, bool hasScreens = false, string computer = "")
    {
        Directory.CreateDirectory(server.Bundles);
        File.WriteAllBytes(Path.Combine(server.Bundles, "nothing"), EmptyBundle);
        World = World.Current = new World(3) { DataFolder = Path.Combine(server.Player, computer), Log = Log.Add };
        Directory.CreateDirectory(World.DataFolder);
        // Photographs are no gift for whoever runs the tests.
        World.Service(world => new Gallery(Path.Combine(world.DataFolder, "pictures")));
        GameSetup.Prepare(World);
        Add("apiserver.json", $$"""{"url": "{{server.Address}}"}""");
        Add("ciphers.json", File.ReadAllText(Path.Combine(server.Content, "settings/ciphers.json")));
        if (hasScreens)
        {
            string[] bundles = ["home", "pages", "stories", "battle", "cast", "party"];
            foreach (var folder in bundles.Select(static name => "bundles/" + name).Prepend("builtin"))
                World.Assets.Add(AssetSource.FromFolder(Path.Combine(GameFiles.Content, folder)));
            // Words are as wide as players see them.
            Add("TextCommonJPN.json", File.ReadAllText(Path.Combine(GameFiles.Content, "master/TextCommonJPN.json")));
            World.Assets.Add(ShortSounds.Sheets);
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
    /// How long a frame is for the game, in seconds. Short ones leave a busy machine time
    /// where the game waits for an answer only for a while.
    /// </summary>
    public float Frame { get; set; } = 1 / 60f;

    /// <summary>Somebody who has played before presses the start button.</summary>
    public static GameClient ComeBack(TestServer server)
    {
        var first = new GameClient(server);
        first.Start();
        first.Register("ろく");
        return PressStart(server);
    }

    public static GameClient PressStart(TestServer server)
    {
        var game = new GameClient(server, hasScreens: true);
        game.Press<TitleMenu>("Start", menu => menu.Chosen is not null);
        return game;
    }

    public void Until(Func<bool> condition, string what)
    {
        var end = DateTime.Now.AddSeconds(60);
        for (var frame = 0; !condition(); frame++)
        {
            Assert.True(frame < Patience || DateTime.Now < end,
                $"waited in vain for {what}; {FindWindow<CommonDialog>()?.Info.GetDescText()} {string.Join("; ", Log)}");
            World.Step(Frame);
            Thread.Sleep(1);
        }
        Assert.DoesNotContain(Log, IsSilence);
    }

    /// <summary>Something was to sound that wasn't there.</summary>
    public static bool IsSilence(string line) => line.StartsWith(AudioManager.MissingSound, StringComparison.Ordinal);

    /// <summary>Until all news have been read, and the house hears its buttons.</summary>
    public void CloseNews() => Until(() =>
    {
        FindWindow<ModalWindow>()?.Close();
        return HomeScene.Instance is { IsShowingNews: false, Buttons.HearsAnything: true };
    }, "the house");

    public T Send<T>(T request) where T : ApiCall
    {
        Until(() => request.IsDone, typeof(T).Name);
        return request;
    }

    /// <summary>Until the house has heard its first news, badges and guests may still change by themselves.</summary>
    public void WaitForHouse() =>
        Until(() => HomeScene.Instance?.Pages.Current is Mansion && AppClient.Day.WebApiIntervalCount > 0, "the house");

    /// <summary>Waits for a screen and presses a button of it until something happens.</summary>
    public void Press<T>(string button, Func<T, bool> hasWorked) where T : EngineBehaviour => Until(() =>
    {
        if (World.Find<T>() is not { } screen) return false;
        Screens.Press(screen, button);
        return hasWorked(screen);
    }, $"the button {button} of {typeof(T).Name}");

    /// <summary>The open window of that class.</summary>
    public static T? FindWindow<T>() where T : ModalWindow => Game.Framework.Ui.Windows.Find<T>();

    public void Answer(int button)
    {
        Until(() => FindWindow<CommonDialog>() is not null, "a question");
        FindWindow<CommonDialog>()!.Close(button);
    }

    /// <summary>What the start button does.</summary>
    public void Start()
    {
        Until(() => AppClient.IsApiStartDone, "the server's welcome");
        Until(() => { ResourceManager.IsReadyToSetupMaster = true; return AppClient.IsDataReady; }, "the master data");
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
        Until(() => ResourceManager.IsPlayerDataReady, "the player");
        Until(() => AppClient.Day.ReqWebApiDate == DayWatch.ReqWebApiDateState.Done, "the day's news");
    }

    /// <summary>From now on a folder stands for the server, and has this answer only.</summary>
    public void Refuse(string path, int status, int error)
    {
        var file = Path.Combine(World.DataFolder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, ClientSettings.Ciphers.CreateTransport().Encrypt(
            $$"""{"date": "2030-01-01 00:00:00", "status_code": {{status}}, "error_code": {{error}}}"""));
        WebApiManager.BaseURL = $"file://{World.DataFolder}/";
    }

    private void Add(string file, string text) => World.Assets.Add(new AssetSource(file, [new AssetFile(file, () => Encoding.UTF8.GetBytes(text))]));
}
