namespace Rokkaku.Rules.Wire;

/// <summary>The fields that every reply to an <see cref="ApiRequest"/> has, except for web pages. Replies with more fields derive from it.</summary>
public class ApiResponse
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
}
