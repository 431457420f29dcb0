namespace Rokkaku.GameServer.Transport;

/// <summary>Refuses a request with a status for the client and usually a message for the player. The player's tables stay as they were.</summary>
public sealed class RefusalException(WebApiStatus status, int code, string? message = null) : Exception
{
    private const int UnknownInstallErrorCode = 1;
    private const int LoginExpiredErrorCode = 4;

    public string? Text => message;

    /// <summary>Refuses a request because the install has no account, or because the account has moved to another device.</summary>
    public static RefusalException NoAccount() => new(
        WebApiStatus.PlayerException, UnknownInstallErrorCode, "ここには あそんだ きろくが ありません。\nべつの パソコンに うつしたときは、\nそちらで つづきを あそべます。");

    /// <summary>Asks the client to log in again and then repeat the request.</summary>
    public static RefusalException SessionExpired() => new(WebApiStatus.PlayerException, LoginExpiredErrorCode);

    /// <summary>Asks the client to return to its title and fetch the new master data.</summary>
    public static RefusalException OldContent() => new(WebApiStatus.MasterException, 1, "あたらしい おはなしが とどきました！\nタイトルに もどって、うけとりましょう。");

    public static RefusalException Malformed() => new(WebApiStatus.BadRequest, 1, "うまく つたわりませんでした。\nもういちど ためしてください。");

    public ApiResponse ToReply(DateTime now) => new()
    {
        date = DateText.FormatDate(now),
        status_code = (int)status,
        reason_phrase = status.ToString(),
        error_code = code,
        dialog_message = Text is null ? null : new DialogMessage { body = Text },
    };
}
