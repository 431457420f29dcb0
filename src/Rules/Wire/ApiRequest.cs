namespace Rokkaku.Rules.Wire;

/// <summary>A request of the client to the server. Its public fields are the body.</summary>
public abstract class ApiRequest
{
    /// <summary>The index of the path to use, for requests with several paths. It isn't part of the body.</summary>
    public int ChosenPathIndex { get; set; }

    public virtual string Path => ApiPathAttribute.PathsOf(GetType()).ElementAtOrDefault(ChosenPathIndex) ?? "";

    /// <summary>Whether the request can be sent. It needs a path, and some requests also need a text.</summary>
    public virtual bool HasRequiredFields => Path != "";
}

public abstract class ApiRequest<TResponse> : ApiRequest
    where TResponse : ApiResponse, new()
{
    /// <summary>Creates an empty reply to this request.</summary>
    public virtual TResponse NewResponse() => new();
}
