namespace Rokkaku.Rules.Wire;

/// <summary>What a client asks of the server: its public fields are the body, and the reply's class belongs to it.</summary>
public abstract class ApiRequest
{
    /// <summary>Which of its paths a request takes that has several; never sent.</summary>
    public int Variant { get; set; }

    public virtual string Path => ApiPathAttribute.PathsOf(GetType()).ElementAtOrDefault(Variant) ?? "";

    /// <summary>One that lacks a path or a text it needs is not sent.</summary>
    public virtual bool IsComplete => Path != "";
}

public abstract class ApiRequest<TResponse> : ApiRequest
    where TResponse : ApiResponse, new()
{
    /// <summary>An empty reply, to be read into.</summary>
    public virtual TResponse NewResponse() => new();
}
