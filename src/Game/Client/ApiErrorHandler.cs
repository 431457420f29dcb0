using Rokkaku.Game.Framework.Resources;
using Rokkaku.Game.Title;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Client;

/// <summary>Handles a server that can't be reached or refuses a request: shows a message, logs in again, or leads back to the title.</summary>
public sealed class ApiErrorHandler(WebApiManager manager)
{
    private const int MaxDetailLength = 200;

    public delegate IEnumerator<Wait?> DelegateFlowError(WebApiStatus statusCode, int errorCode);

    public DelegateFlowError? OnFlowError { get; set; }

    /// <summary>The number of connection errors and refusals that were handled here since the start, except for expired sessions.</summary>
    public ulong TotalFailedRequestCount { get; private set; }

    private static bool IsAtTitle => World.Current.SceneName == nameof(TitleScene);

    internal static WebApiReact ReactionTo(int status, int error, string url) => (status, error) switch
    {
        (430, 2) or (470, 1) or (503, 1 or 2 or 4) => WebApiReact.PopupDialog,
        (503, 3) => url.Contains("transfer/", StringComparison.Ordinal) ? WebApiReact.PopupDialog : WebApiReact.None,
        (430 or 470 or 503, _) => WebApiReact.None,
        (400 or 500 or (>= 431 and <= 434) or (>= 450 and <= 480), _) => WebApiReact.PopupDialog,
        _ => WebApiReact.Default,
    };

    internal IEnumerator<Wait?> CoShowConnectionError(ApiCall call, string detail)
    {
        TotalFailedRequestCount++;
        World.Current.Log($"{call.Request.Path}: {detail}");
        if (detail.Length > MaxDetailLength) detail = detail[..MaxDetailLength] + "...";
        // Only if the server runs on this computer can the player do something about its full disk.
        var isFull = WebApiManager.IsServerLocal && detail == $"{AssetBundleManager.NoSpaceStatus}";
        yield return Windows.ShowNotice(isFull ? AppText.BuiltIn("StorageWarning") : AppText.BuiltIn("ConnectionError", detail));
    }

    /// <summary>Handles a refused request, and then tells the caller whether to send it once more.</summary>
    internal IEnumerator<Wait?> CoHandleRefusal(ApiCall call, Action<bool> again)
    {
        // A refused login isn't answered with another login: that would go on for ever.
        var isLoginOver = call.Request is not ApiAuth && call is { StatusCode: WebApiStatus.PlayerException, ErrorCode: 4 };
        return isLoginOver ? CoLogin(call, again) : CoReact(call, again);
    }

    /// <summary>Logs in again, because the server no longer accepts the session.</summary>
    private IEnumerator<Wait?> CoLogin(ApiCall call, Action<bool> again)
    {
        var player = call.Session.PublicId;
        var auth = WebApiManager.Post(new ApiAuth());
        yield return Wait.Until(() => auth.IsDone);
        // Another game with the same data folder may have moved a different account to this installation. The refused request must not be sent for
        // that account.
        var isLost = auth is { StatusCode: WebApiStatus.PlayerException, ErrorCode: 38 or 3 } || (player != 0 && call.Session.PublicId != player);
        if (!AppClient.IsRestart && !IsAtTitle && isLost) yield return RestartAtTitle(call);
        again(!AppClient.IsRestart && auth.StatusCode == WebApiStatus.OK);
    }

    private IEnumerator<Wait?> CoReact(ApiCall call, Action<bool> again)
    {
        TotalFailedRequestCount++;
        var reaction = ReactionTo(call);
        if (reaction.HasFlag(WebApiReact.PopupDialog)) yield return Windows.ShowNotice(MessageOf(call));
        // Skipped if the player was logged out meanwhile, for example because another refused request has led back to the title.
        if (!call.HasSenderLoggedOut) yield return manager.StartRoutine(CoActOnStatus(call));
        again(reaction.HasFlag(WebApiReact.Retry));
    }

    private static WebApiReact ReactionTo(ApiCall call) => call switch
    {
        { Request: ApiAuth } => IsNewPlayer(call) ? WebApiReact.None : WebApiReact.PopupDialog,
        _ when ApiPathAttribute.FindOn(call.Request.GetType()) is { HidesErrors: true } => WebApiReact.None,
        _ => ReactionTo((int)call.StatusCode, call.ErrorCode, call.Request.Path),
    };

    // At the title, an installation without an account isn't an error: usually the player is new.
    private static bool IsNewPlayer(ApiCall call) => call is { StatusCode: WebApiStatus.PlayerException, ErrorCode: 1 } && IsAtTitle;

    private static string MessageOf(ApiCall call) =>
        call.DialogMessage is { } message && (message.header is { Length: > 0 } || message.body is { Length: > 0 })
            ? message.body ?? "" : $"({call.StatusCode}-{call.ErrorCode})\n";

    private IEnumerator<Wait?> CoActOnStatus(ApiCall call)
    {
        var (reply, status, error) = (call.UntypedResponse, (int)call.StatusCode, call.ErrorCode);
        if (status == 430 && error == 2 && reply.url_store is { } store) WebViewWindow.ShowInBrowser(store);
        if (status == 430 && error == 1 && WebApiManager.IsWebAddress(reply.base_url_apple_review))
            WebApiManager.BaseURL = reply.base_url_apple_review!;
        if (status == 503 && error == 3) WebApiManager.ServerInfo.ServiceOver = WebApiManager.ServerInfo.ServiceHideBtns = true;
        var restarts = (status, error) switch
        {
            (430, 2) or (431, 1) or (434, 11 or 12 or 14) or (453, 1) or (500, _) or (503, 1 or 2 or 4) => true,
            (430, 1) => call.Request is not ApiStart,
            (432, 1) or (503, 3) => !IsAtTitle,
            _ => false,
        };
        if (!restarts || OnFlowError is null) yield break;
        yield return RestartAtTitle(call);
        if (status == 453) yield return Wait.Until(() => !AppClient.IsDataReady);
    }

    private Wait? RestartAtTitle(ApiCall call) => OnFlowError is { } hook ? manager.StartRoutine(hook(call.StatusCode, call.ErrorCode)) : null;
}

/// <summary>How the client reacts to a refused request: whether it shows a dialog, and whether it sends the request again.</summary>
[Flags]
public enum WebApiReact
{
    None = 0,
    PopupDialog = 1,
    Retry = 2,
    Default = PopupDialog | Retry,
}
