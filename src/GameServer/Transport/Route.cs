using Rokkaku.Rules.Json;

namespace Rokkaku.GameServer.Transport;

/// <summary>A path of the server and who answers it.</summary>
public sealed record Route(string Path, Access Access, Func<Call, byte[], ValueTask<Envelope>> AnswerAsync)
{
    public static Route Of<TBody, TReply>(string path, Access access, Func<Call, TBody, TReply> answer)
        where TBody : class, new()
        where TReply : Envelope =>
        new(path, access, (call, body) => ValueTask.FromResult<Envelope>(answer(call, Read<TBody>(body))));

    public static Route Of<TBody, TReply>(string path, Access access, Func<Call, TBody, Task<TReply>> answer)
        where TBody : class, new()
        where TReply : Envelope =>
        new(path, access, async (call, body) => await answer(call, Read<TBody>(body)));

    private static TBody Read<TBody>(byte[] body)
        where TBody : class
    {
        try
        {
            return JsonFields.Read<TBody>(body) ?? throw Refusal.Malformed();
        }
        catch (JsonProblemException)
        {
            throw Refusal.Malformed();
        }
    }
}
