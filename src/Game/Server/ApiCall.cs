using Rokkaku.Rules.Json;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Server;

/// <summary>A request on its way to the server. Wait until it is done, then look at the status.</summary>
public abstract class ApiCall
{
    public bool IsBusy { get; internal set; }

    public bool IsDone => !IsBusy;

    public WebApiStatus StatusCode => (WebApiStatus)Reply.status_code;

    public int ErrorCode => Reply.error_code;

    public string? ReasonPhrase => Reply.reason_phrase;

    public DialogMessage? DialogMessage => Reply.dialog_message;

    public DateTime ServerTime => DateText.Parse(Reply.date, default);

    internal abstract ApiResponse Reply { get; }

    /// <summary>What is sent: its public fields.</summary>
    internal abstract object Body { get; }

    /// <summary>Takes a reply in; an unreadable one throws and changes nothing.</summary>
    internal abstract void Receive(byte[] json, string url);

    /// <summary>What happens after a refusal.</summary>
    internal virtual WebApiReact React(string url) => WebApiManager.ReactionTo(Reply.status_code, Reply.error_code, url);
}

public sealed class ApiCall<TResponse>(ApiRequest<TResponse> request) : ApiCall
    where TResponse : ApiResponse, new()
{
    public TResponse Response { get; private set; } = new();

    internal override ApiResponse Reply => Response;

    internal override object Body => request;

    internal override void Receive(byte[] json, string url)
    {
        var reply = new TResponse();
        JsonFields.ReadInto(reply, json);
        WebApiManager.KeepEnvelope(reply);
        Response = reply;
        if (StatusCode == WebApiStatus.OK) ReplyHooks.Run(request, reply);
    }
}
