using Rokkaku.Platform.Objects;
using Rokkaku.Rules.Json;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Server;

public sealed partial class WebApiManager
{
    /// <summary>A request. Its public fields are its body. Post it, wait until it is done, then look at the status.</summary>
    public abstract class ApiBase
    {
        public bool IsBusy { get; internal set; }

        public bool IsDone => !IsBusy;

        public abstract ResponseBase Response { get; }

        public WebApiStatus StatusCode => (WebApiStatus)Response.status_code;

        public int ErrorCode => Response.error_code;

        public string? ReasonPhrase => Response.reason_phrase;

        public DialogMessage? DialogMessage => Response.dialog_message;

        public DateTime ServerTime => Response.ServerTime;

        public abstract void Post();

        /// <summary>Takes a reply in; an unreadable one throws and changes nothing.</summary>
        internal abstract WebApiStatus Receive(byte[] json, string url);

        protected void Post(string url) => Instance.Post(url, this);
    }

    public abstract class ApiBase<T> : ApiBase where T : ResponseBase, new()
    {
        public T ResponseData { get; private set; } = new();

        public override ResponseBase Response => ResponseData;

        // Each reply is read into a new object: what an older one said does not show through.
        internal override WebApiStatus Receive(byte[] json, string url)
        {
            var reply = new T();
            reply.Read(json, url);
            ResponseData = reply;
            if (reply.HasEnvelope) reply.KeepEnvelope();
            if (reply.status_code == (int)WebApiStatus.OK) Merge(reply);
            else Refused(reply);
            return (WebApiStatus)reply.status_code;
        }

        /// <summary>Takes the rows of a good reply into the client's state.</summary>
        protected virtual void Merge(T reply) { }

        protected virtual void Refused(T reply) { }

        protected void Forget() => ResponseData = new T();
    }

    /// <summary>The envelope of a reply; the rest are the fields of its kind.</summary>
    public class ResponseBase
    {
        public string? date;
        public int status_code;
        public string? reason_phrase;
        public int error_code;
        public bool date_changed_flag;
        public DialogMessage? dialog_message;
        public string? error_message;
        public string? base_url_apple_review;
        public string? url_store;

        public DateTime ServerTime { get; private set; }

        internal virtual bool HasEnvelope => true;

        protected string Url { get; private set; } = "";

        internal virtual void Read(byte[] json, string url)
        {
            Url = url;
            JsonFields.ReadInto(this, json);
            if (DateText.Parse(date, default) is { Ticks: > 0 } time) ServerTime = time;
            else throw new FormatException("The reply has no date.");
        }

        internal void KeepEnvelope()
        {
            LastServerTime = ServerTime;
            AppClient.ResetElaspsedTime();
            IsDateChanged |= date_changed_flag;
            (LastErrorCode, LastDialogMessage, LastErrorMessage) = (error_code, dialog_message, error_message);
        }

        /// <summary>What happens after a refusal.</summary>
        public virtual IEnumerator<Wait?> OnError(Action<WebApiReact> react)
        {
            react(ReactionTo(status_code, error_code, Url));
            yield break;
        }
    }

    internal static WebApiReact ReactionTo(int status, int error, string url) => (status, error) switch
    {
        (430, 2) or (470, 1) or (503, 1 or 2 or 4) => WebApiReact.PopupDialog,
        (503, 3) => url.Contains("transfer/", StringComparison.Ordinal) ? WebApiReact.PopupDialog : WebApiReact.None,
        (430 or 470 or 503, _) => WebApiReact.None,
        (400 or 500 or (>= 431 and <= 434) or (>= 450 and <= 480), _) => WebApiReact.PopupDialog,
        _ => WebApiReact.Default,
    };
}

/// <summary>Two switches: show a dialog, and send again.</summary>
[Flags]
public enum WebApiReact
{
    None = 0,
    PopupDialog = 1,
    Retry = 2,
    Default = PopupDialog | Retry,
}
