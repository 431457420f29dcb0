namespace Rokkaku.GameServer.Transport;

/// <summary>The body of a request without fields.</summary>
public class Nothing;
