namespace Rokkaku.Rules.Wire;

/// <summary>A message from the server to the player.</summary>
public class DialogMessage
{
    public string? header;
    public string? body;
    public string? url_scheme;
}
