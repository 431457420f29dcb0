namespace Rokkaku.GameServer.Transport;

/// <summary>Ends a request with a status for the client and a message for the player. Nothing of it is stored.</summary>
public sealed class Refusal(WebApiStatus status, int code, string? message = null) : Exception
{
    private const int UnknownInstall = 1;
    private const int LoginExpired = 4;

    public string? Text => message;

    /// <summary>There is no account to log in to, or it has moved to another device.</summary>
    public static Refusal NoAccount() => new(
        WebApiStatus.PlayerException, UnknownInstall, "ここには あそんだ きろくが ありません。\nべつの パソコンに うつしたときは、\nそちらで つづきを あそべます。");

    /// <summary>The client logs in again by itself and sends the same request once more.</summary>
    public static Refusal Expired() => new(WebApiStatus.PlayerException, LoginExpired);

    /// <summary>The client goes back to its title and takes all tables anew.</summary>
    public static Refusal OldContent() => new(WebApiStatus.MasterException, 1, "あたらしい おはなしが とどきました！\nタイトルに もどって、うけとりましょう。");

    public static Refusal Malformed() => new(WebApiStatus.BadRequest, 1, "うまく つたわりませんでした。\nもういちど ためしてください。");

    public ApiResponse ToReply(DateTime now) => new()
    {
        date = DateText.Write(now),
        status_code = (int)status,
        reason_phrase = status.ToString(),
        error_code = code,
        dialog_message = Text is null ? null : new DialogMessage { body = Text },
    };
}
