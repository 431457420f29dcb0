using Rokkaku.Game.Framework;
using Rokkaku.Game.MasterData;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Objects;
using Rokkaku.Rules.Ciphers;
using Rokkaku.Rules.Json;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Server;

/// <summary>The client of the game server: sends every request, keeps the session and what the server says beside the player's rows.</summary>
public sealed partial class WebApiManager : EngineSingleton<WebApiManager>
{
    private readonly Dictionary<Type, ApiCall> requests = [];
    private CryptManager? cipher;
    private bool isReady;

    /// <summary>Brings the game back to the title when the server's answer leaves no other way.</summary>
    public delegate IEnumerator<Wait?> DelegateFlowError(WebApiStatus statusCode, int errorCode);

    public static DelegateFlowError? OnFlowError { get => Instance.onFlowError; set => Instance.onFlowError = value; }

    /// <summary>Ends in a slash; paths are appended.</summary>
    public static string BaseURL { get => Instance.baseUrl; internal set => Instance.baseUrl = value; }

    /// <summary>The first label of the host's name.</summary>
    public static string URLTag => BaseURL.Split('.')[0].Split('/')[^1];

    /// <summary>Posts that start from now on show no connecting icon.</summary>
    public static bool DisableConnectingIcon { get; set; }

    public static ulong errorCount => Instance.webreqErrorCount + Instance.webapiErrorCount;

    private string baseUrl = "";
    private ulong webreqErrorCount, webapiErrorCount;
    private DelegateFlowError? onFlowError;

    private readonly RequestHeader requestHeader = new();

    public static void Logout()
    {
        PublicId = 0;
        Cookie = null;
    }

    public static void UpdateAdId()
    {
        if (Instance.isReady) Instance.requestHeader.Setup();
    }

    /// <summary>The one request of its class, which is used again and again.</summary>
    internal static T Request<T>() where T : ApiCall, new()
    {
        var requests = Instance.requests;
        if (!requests.TryGetValue(typeof(T), out var request)) requests[typeof(T)] = request = new T();
        return (T)request;
    }

    /// <summary>The same, if it was ever made.</summary>
    internal static T? Find<T>() where T : ApiCall => Instance.requests.GetValueOrDefault(typeof(T)) as T;

    protected override void Started()
    {
        requestHeader.Setup();
        cipher = ClientSettings.Ciphers.CreateTransport();
        if (ResourceManager.LoadAsset<TextAsset>("apiserver") is { } file) baseUrl = JsonFields.Read<ApiServerInfo>(file.Text)?.url ?? baseUrl;
        isReady = true;
    }

    private sealed class ApiServerInfo
    {
        public string url = "";
    }
}
