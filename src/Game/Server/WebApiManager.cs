using Rokkaku.Platform.Assets;
using Rokkaku.Rules.Json;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Server;

/// <summary>The client of the game server: every request goes out here and is answered here.</summary>
public sealed class WebApiManager : EngineSingleton<WebApiManager>
{
    private readonly ServerInfo server = new();
    private Session session = new();
    private ApiTransport transport = null!;
    private ApiErrors errors = null!;
    private bool isReady;

    public static Session Session => Instance.session;

    public static ServerInfo Server => Instance.server;

    /// <summary>Brings the game back to the title when the server's answer leaves no other way.</summary>
    public static ApiErrors.DelegateFlowError? OnFlowError { get => Instance.errors.OnFlowError; set => Instance.errors.OnFlowError = value; }

    /// <summary>Ends in a slash; paths are appended.</summary>
    public static string BaseURL { get => Instance.transport.BaseUrl; internal set => Instance.transport.BaseUrl = value.TrimEnd('/') + '/'; }

    /// <summary>Posts that start from now on show no connecting icon.</summary>
    public static bool DisableConnectingIcon { get; set; }

    public static ulong errorCount => Instance.errors.Count;

    /// <summary>Sends a request; its fields must not change until it is done. One that lacks what it needs is done at once, with status 0.</summary>
    /// <param name="request">What to ask.</param>
    /// <param name="isQuiet">The player needs no answer: without one nobody hears of it, and the status stays 0.</param>
    public static ApiCall<TResponse> Post<TResponse>(ApiRequest<TResponse> request, bool isQuiet = false)
        where TResponse : ApiResponse, new()
    {
        var call = new ApiCall<TResponse>(request) { IsQuiet = isQuiet };
        if (!request.IsComplete) return call;
        call.IsBusy = true;
        RequestHooks.Run<OnPostAttribute>(request);
        call.Sending = Instance.StartRoutine(Instance.CoPost(call));
        return call;
    }

    /// <summary>Whoever comes next begins with nothing of this player. What is still on its way to them is told to nobody.</summary>
    public static void Logout() => Instance.session = new();

    /// <summary>
    /// The header fields for a view that loads pages by itself, name and value in turn. They hold the install id, the only
    /// secret of a login: they are for pages of the game server alone.
    /// </summary>
    public static string[] GetHeaderFields() => Instance.transport.Header.GetFields();

    /// <summary>The server runs on this computer and for nobody else, as those for others speak https: all that it keeps lies here, too.</summary>
    public static bool IsAtHome => Uri.TryCreate(BaseURL, UriKind.Absolute, out var uri) && uri is { IsLoopback: true, Scheme: "http" };

    /// <summary>The folder with all that, as one types it in a file manager: the usual one is hidden.</summary>
    public static string HomeFolder => Array.Find(
        [@"%LOCALAPPDATA%\rokkaku", "~/.local/share/rokkaku"],
        static usual => Environment.ExpandEnvironmentVariables(usual.Replace("~", "%HOME%")) == World.Current.DataFolder) ?? World.Current.DataFolder;

    /// <summary>Only a whole http or https address may be opened or taken up.</summary>
    public static bool IsWebAddress(string? address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps);

    /// <summary>What every good reply changes: the player's rows, then what its request needs beside them.</summary>
    internal static void Take(ApiRequest request, ApiResponse reply)
    {
        // First what the player has seen: the rows add to it, and the server hears of that.
        if (reply is PlayerSnapshot { u_player: { } player }) AppClient.AppSettings.SpotTutorial.flags = player.tutorial_spot;
        AppClient.AppSettings.Take(reply);
        RequestHooks.Run<OnReplyAttribute>(request, reply);
    }

    protected override void Created()
    {
        transport = new ApiTransport();
        errors = new ApiErrors(this);
    }

    protected override void Started()
    {
        isReady = true;
        ReadAddress();
    }

    private void ReadAddress()
    {
        if (ResourceManager.LoadAsset<TextAsset>("apiserver") is { } file) BaseURL = JsonFields.Read<ApiServerInfo>(file.Text)?.url ?? BaseURL;
    }

    /// <summary>Ends the call whatever fails on its way: callers wait for that.</summary>
    private IEnumerator<Wait?> CoPost(ApiCall call)
    {
        yield return StartRoutine(CoAsk(call));
        if (call.StatusCode != WebApiStatus.OK && !call.IsLate) Try(() => RequestHooks.Run<OnRefusalAttribute>(call.Request));
        call.IsBusy = false;
    }

    private IEnumerator<Wait?> CoAsk(ApiCall call)
    {
        yield return Wait.Until(() => isReady);
        var letter = transport.Write(call.Request);
        var isSecondReply = false;
        while (true)
        {
            if (BaseURL == "") ReadAddress();
            var icon = call.IsQuiet ? null : new Patience(this);
            yield return StartRoutine(letter.CoSend(call));
            // While the player reads a message, nothing is on its way.
            icon?.End();
            if (call.IsLate || call.IsQuiet) break;
            if (letter.Problem is { } problem)
            {
                if (call.StatusCode != WebApiStatus.OK) yield return StartRoutine(errors.CoConnectionError(call, problem));
                // The server has done it, but our own code failed to take in the reply. That is tried twice.
                else if (isSecondReply) break;
                else isSecondReply = true;
                continue;
            }
            if (call.StatusCode == WebApiStatus.OK) break;
            var again = false;
            yield return StartRoutine(errors.CoRefused(call, yes => again = yes));
            if (!again || call.IsLate) break;
            letter.Renew();
        }
    }

    private sealed class ApiServerInfo
    {
        public string url = "";
    }
}
