using Rokkaku.Platform.Assets;
using Rokkaku.Rules.Json;

namespace Rokkaku.Game.Client;

/// <summary>Sends requests to the game server, and applies its replies.</summary>
public sealed class WebApiManager : EngineSingleton<WebApiManager>
{
    private const float RetryPause = 1;

    private readonly ServerInfo serverInfo = new();
    private Session session = new();
    private ApiTransport transport = null!;
    private ApiErrorHandler errorHandler = null!;

    public static Session Session => Instance.session;

    public static ServerInfo ServerInfo => Instance.serverInfo;

    /// <summary>Leads the game back to the title. Called when an answer of the server requires that.</summary>
    public static ApiErrorHandler.DelegateFlowError? OnFlowError
    {
        get => Instance.errorHandler.OnFlowError;
        set => Instance.errorHandler.OnFlowError = value;
    }

    /// <summary>The address of the server, which ends in a slash, as paths are appended. Empty before the first request.</summary>
    public static string BaseURL { get => Instance.transport.BaseUrl; internal set => Instance.transport.BaseUrl = value.TrimEnd('/') + '/'; }

    /// <summary>Whether requests that are sent from now on show no connecting icon.</summary>
    [field: ThreadStatic]
    public static bool DisableConnectingIcon { get; set; }

    public static ulong errorCount => Instance.errorHandler.TotalFailedRequestCount;

    /// <summary>Sends a request, unless it lacks a required field. Its fields must not change until it is done.</summary>
    /// <param name="request">The request to send.</param>
    /// <param name="ignoresErrors">Whether the player can do without the answer. Then errors show no message, and the request isn't repeated.</param>
    public static ApiCall<TResponse> Post<TResponse>(ApiRequest<TResponse> request, bool ignoresErrors = false)
        where TResponse : ApiResponse, new()
    {
        var call = new ApiCall<TResponse>(request) { IgnoresErrors = ignoresErrors };
        if (!request.HasRequiredFields) return call;
        RequestHooks.Run<BeforeSendAttribute>(request);
        call.SendRoutine = Instance.StartRoutine(Instance.CoPost(call));
        return call;
    }

    /// <summary>Ends the session of the player. Replies to earlier requests are ignored from now on.</summary>
    public static void Logout() => Instance.session = new();

    /// <summary>
    /// Returns the header fields for a view that loads pages by itself, names and values in turn. They contain the installation id, which is enough
    /// to log in, so they must only be sent to the game server.
    /// </summary>
    public static string[] GetHeaderFields() => Instance.transport.Header.GetFields();

    /// <summary>Whether the server has a loopback address such as 127.0.0.1, without https. The server that the game itself starts has one.</summary>
    public static bool IsServerLocal => Uri.TryCreate(BaseURL, UriKind.Absolute, out var uri) && uri is { IsLoopback: true, Scheme: "http" };

    /// <summary>The path of the data folder, as shown to players. They can type it into a file manager, which usually hides this folder.</summary>
    public static string DataFolderToShow => Array.Find(
        [@"%LOCALAPPDATA%\rokkaku", "~/.local/share/rokkaku"],
        static usual => Environment.ExpandEnvironmentVariables(usual.Replace("~", "%HOME%")) == World.Current.DataFolder) ?? World.Current.DataFolder;

    /// <summary>Whether a text is a whole http or https address.</summary>
    public static bool IsWebAddress(string? address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps);

    /// <summary>Applies a successful reply: first the player's rows, then whatever else belongs to its request.</summary>
    internal static void ApplyReply(ApiRequest request, ApiResponse reply)
    {
        // Sets the flags of seen help texts and guide steps first. Applying the rows can set more of them, and then all are sent to the server.
        if (reply is PlayerSnapshot { u_player: { } player }) AppClient.AppSettings.SpotTutorial.flags = player.tutorial_spot;
        AppClient.AppSettings.Apply(reply);
        RequestHooks.Run<OnReplyAttribute>(request, reply);
    }

    protected override void OnCreated()
    {
        transport = new ApiTransport();
        errorHandler = new ApiErrorHandler(this);
    }

    private void ReadAddress()
    {
        if (ResourceManager.LoadAsset<TextAsset>("apiserver") is { } file) BaseURL = RecordSerializer.Read<ApiServerInfo>(file.Text)?.url ?? BaseURL;
    }

    /// <summary>Sends a request. If it brings no successful reply, the OnFailure methods are called, unless the player has logged out.</summary>
    private IEnumerator<Wait?> CoPost(ApiCall call)
    {
        yield return StartRoutine(CoSendUntilAnswered(call));
        if (call.StatusCode != WebApiStatus.OK && !call.HasSenderLoggedOut) RequestHooks.Run<OnFailureAttribute>(call.Request);
    }

    private IEnumerator<Wait?> CoSendUntilAnswered(ApiCall call)
    {
        var letter = transport.Encrypt(call.Request);
        var isSecondReply = false;
        var pauseEnd = 0.0;
        while (true)
        {
            // Usually the player reads a message between two tries. If it can't be shown, the server must not be asked in every frame.
            while (World.RealTime < pauseEnd) yield return null;
            pauseEnd = World.RealTime + RetryPause;
            if (BaseURL == "") ReadAddress();
            var icon = call.IgnoresErrors ? null : new ConnectingIconTimer(this);
            yield return StartRoutine(letter.CoSend(call));
            // While the player reads an error message, this request isn't being sent, so it doesn't show the icon.
            icon?.End();
            if (call.HasSenderLoggedOut || call.IgnoresErrors) break;
            if (letter.LastFailureReason is { } problem)
            {
                if (call.StatusCode != WebApiStatus.OK) yield return StartRoutine(errorHandler.CoShowConnectionError(call, problem));
                // The server has carried out the request, but the client couldn't apply the reply. It asks for the reply once more, then gives up.
                else if (isSecondReply) break;
                else isSecondReply = true;
                continue;
            }
            if (call.StatusCode == WebApiStatus.OK) break;
            var again = false;
            yield return StartRoutine(errorHandler.CoHandleRefusal(call, yes => again = yes));
            if (!again || call.HasSenderLoggedOut) break;
            letter.UseNewId();
        }
    }

    private sealed class ApiServerInfo
    {
        public string url = "";
    }
}
