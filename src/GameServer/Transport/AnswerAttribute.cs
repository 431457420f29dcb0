namespace Rokkaku.GameServer.Transport;

/// <summary>
/// Marks the static method that answers a request: it takes the call and the request, and returns the reply. A method for a base class answers all
/// requests that derive from it.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class AnswerAttribute(RequiredAccess access = RequiredAccess.Change) : Attribute
{
    public RequiredAccess Access => access;
}
