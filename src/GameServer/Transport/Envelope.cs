using Rokkaku.Rules.Wire;

namespace Rokkaku.GameServer.Transport;

/// <summary>What every reply carries; a reply with more derives from it.</summary>
public class Envelope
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

    /// <summary>The first part of a long reply, made before.</summary>
    internal ReadyText? Start { get; init; }

    /// <summary>Cookies that go out with the reply.</summary>
    internal string[] Cookies { get; init; } = [];
}
