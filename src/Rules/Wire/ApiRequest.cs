namespace Rokkaku.Rules.Wire;

/// <summary>A request of the client to the server. Its public fields are the body.</summary>
public abstract class ApiRequest
{
    /// <summary>The index of the path to use, for requests with several paths. It isn't part of the body.</summary>
    public int ChosenPathIndex { get; set; }

    public virtual string Path => ApiPathAttribute.PathsOf(GetType()).ElementAtOrDefault(ChosenPathIndex) ?? "";

    /// <summary>Whether the request has its path and the texts that it needs. If not, it isn't sent.</summary>
    public virtual bool HasRequiredFields => Path != "";
}

public abstract class ApiRequest<TResponse> : ApiRequest
    where TResponse : ApiResponse, new()
{
    /// <summary>Creates an empty reply, into which the server's text is then read.</summary>
    public virtual TResponse NewResponse() => new();
}
