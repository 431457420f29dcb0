using Rokkaku.Rules.Json;

namespace Rokkaku.Game.Client;

/// <summary>A request to the server, and later its reply. Wait until it is done, then check the status.</summary>
public abstract class ApiCall
{
    /// <summary>Whether the request is still running. False once the routine that sends it has ended or failed.</summary>
    public bool IsBusy => SendRoutine is { IsGone: false };

    public bool IsDone => !IsBusy;

    /// <summary>
    /// The routine that sends the request. A caller that waits for this routine continues in the frame in which the reply is applied. So the caller
    /// can hide new coins, for example, before the screen shows them. Null if the request lacks a required field, and so isn't sent.
    /// </summary>
    public Routine? SendRoutine { get; internal set; }

    public WebApiStatus StatusCode => (WebApiStatus)UntypedResponse.status_code;

    public int ErrorCode => UntypedResponse.error_code;

    public string? ReasonPhrase => UntypedResponse.reason_phrase;

    public DialogMessage? DialogMessage => UntypedResponse.dialog_message;

    public DateTime ServerTime => DateText.ParseOrDefault(UntypedResponse.date);

    /// <summary>Whether errors are ignored: the player isn't told, and the request isn't sent again.</summary>
    internal bool IgnoresErrors { get; init; }

    /// <summary>The session of the player who sent the request.</summary>
    internal Session Session { get; } = WebApiManager.Session;

    /// <summary>Whether the player who sent the request has logged out meanwhile.</summary>
    internal bool HasSenderLoggedOut => Session != WebApiManager.Session;

    internal abstract ApiRequest Request { get; }

    internal abstract ApiResponse UntypedResponse { get; }

    /// <summary>Reads and applies a reply, unless the player has logged out. If the reply is unreadable, this throws and changes nothing.</summary>
    internal abstract void Receive(byte[] text);
}

public sealed class ApiCall<TResponse>(ApiRequest<TResponse> request) : ApiCall
    where TResponse : ApiResponse, new()
{
    public TResponse Response { get; private set; } = request.NewResponse();

    internal override ApiRequest Request => request;

    internal override ApiResponse UntypedResponse => Response;

    internal override void Receive(byte[] text)
    {
        if (HasSenderLoggedOut) return;
        // Read into a new object, so that no values of an older reply remain.
        var reply = request.NewResponse();
        if (reply is WebPageResponse page)
        {
            page.ReadPage(text);
            Response = reply;
            return;
        }
        RecordSerializer.ReadInto(reply, text);
        Session.ApplyEnvelope(reply);
        Response = reply;
        if (StatusCode == WebApiStatus.OK) WebApiManager.ApplyReply(request, reply);
    }
}
