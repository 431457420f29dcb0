/*
 * Carries a reply from raw bytes into the client's state. Receive reads it into a fresh object,
 * keeps the envelope, publishes it as ResponseData and only then calls Merge or Refused, depending
 * on the status. React asks the reply class first and falls back to the base class if that has no
 * answer. ReactionTo maps status and error codes to the two switches of WebApiReact.
 */
using Rokkaku.Rules.Json;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Server;

public sealed partial class WebApiManager
{
    public interface IPosts
    {
        void Post();
    }

    /// <summary>A request that holds its own body.</summary>
    public abstract class ApiBase<T> : ApiCall, IPosts where T : ResponseBase, new()
    {
        public T ResponseData { get; private set; } = new();

        internal override ApiResponse Reply => ResponseData;

        internal override object Body => this;

        public abstract void Post();

        // Each reply is read into a new object: what an older one said does not show through.
        internal override void Receive(byte[] json, string url)
        {
            var reply = new T();
            reply.Read(json);
            // Throws for a reply without a date, before anything is published, so ResponseData
            // still holds the older reply then.
            if (reply.HasEnvelope) KeepEnvelope(reply);
            ResponseData = reply;
            if (reply.status_code == (int)WebApiStatus.OK) Merge(reply);
            else Refused(reply);
        }

        internal override WebApiReact React(string url) => ResponseData.React ?? base.React(url);

        protected void Post(string url) => Instance.Post(url, this);

        /// <summary>Takes the rows of a good reply into the client's state.</summary>
        protected virtual void Merge(T reply) { }

        protected virtual void Refused(T reply) { }

        protected void Forget() => ResponseData = new T();
    }

    public class ResponseBase : ApiResponse
    {
        internal virtual bool HasEnvelope => true;

        /// <summary>What happens after a refusal, if not the usual.</summary>
        internal virtual WebApiReact? React => null;

        internal virtual void Read(byte[] json) => JsonFields.ReadInto(this, json);
    }

    internal static void KeepEnvelope(ApiResponse reply)
    {
        var time = DateText.Parse(reply.date, default);
        if (time.Ticks == 0) throw new FormatException("The reply has no date.");
        LastServerTime = time;
        AppClient.ResetElaspsedTime();
        // Only raised here: a later reply without the flag does not lower it.
        IsDateChanged |= reply.date_changed_flag;
        (LastErrorCode, LastDialogMessage, LastErrorMessage) = (reply.error_code, reply.dialog_message, reply.error_message);
    }

    /// <summary>
    /// The order of the arms counts: (470, 1) opens a dialog and (470, 5) gives None, although 470
    /// also lies in the range from 450 to 480 below. A status that no arm names, such as 404, gives
    /// Default, which is dialog and retry.
    /// </summary>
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
