namespace Rokkaku.Rules.Wire;

/// <summary>A message from the server that the player is shown.</summary>
public class DialogMessage
{
    public string? header;
    public string? body;
    public string? url_scheme;
}
