namespace Rokkaku.Rules.Wire;

/// <summary>A message that the game server has for the player.</summary>
public class DialogMessage
{
    public string? header;
    public string? body;
    public string? url_scheme;
}
