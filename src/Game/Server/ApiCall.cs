using Rokkaku.Rules.Json;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Server;

/// <summary>A request on its way to the server. Wait until it is done, then look at the status.</summary>
public abstract class ApiCall
{
    public bool IsBusy { get; internal set; }

    public bool IsDone => !IsBusy;

    /// <summary>
    /// Whoever waits for this goes on in the very frame that brings the reply, and can hold back what it gives before anybody has seen it.
    /// </summary>
    public Routine? Sending { get; internal set; }

    public WebApiStatus StatusCode => (WebApiStatus)Reply.status_code;

    public int ErrorCode => Reply.error_code;

    public string? ReasonPhrase => Reply.reason_phrase;

    public DialogMessage? DialogMessage => Reply.dialog_message;

    public DateTime ServerTime => DateText.Parse(Reply.date);

    /// <summary>Asked by the way: what goes wrong is told to nobody, and it isn't sent again.</summary>
    internal bool IsQuiet { get; init; }

    /// <summary>Whoever asked.</summary>
    internal Session Session { get; } = WebApiManager.Session;

    /// <summary>That player has logged out meanwhile.</summary>
    internal bool IsLate => Session != WebApiManager.Session;

    internal abstract ApiRequest Request { get; }

    internal abstract ApiResponse Reply { get; }

    /// <summary>Takes a reply in; an unreadable one throws and changes nothing.</summary>
    internal abstract void Receive(byte[] text);
}

public sealed class ApiCall<TResponse>(ApiRequest<TResponse> request) : ApiCall
    where TResponse : ApiResponse, new()
{
    public TResponse Response { get; private set; } = request.NewResponse();

    internal override ApiRequest Request => request;

    internal override ApiResponse Reply => Response;

    internal override void Receive(byte[] text)
    {
        if (IsLate) return;
        // Read into a new object: what an older reply said does not show through.
        var reply = request.NewResponse();
        if (reply is PageResponse page)
        {
            page.Take(text);
            Response = reply;
            return;
        }
        JsonFields.ReadInto(reply, text);
        Session.KeepEnvelope(reply);
        Response = reply;
        if (StatusCode == WebApiStatus.OK) WebApiManager.Take(request, reply);
    }
}
