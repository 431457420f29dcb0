/*
 * Builds the snapshot in two parts: the stored tables, joined as ready JSON text in call.Start,
 * and a PlayerReply for the fields that time changes. Reflection on the two types decides which
 * field belongs to which part.
 */
using System.Reflection;
using Rokkaku.GameServer.Players;
using Rokkaku.GameServer.Transport;
using Rokkaku.Rules.Json;
using Rokkaku.Rules.Wire;

namespace Rokkaku.GameServer.Requests.Base;

/// <summary>Sends all that a player has.</summary>
internal static class PlayerRequest
{
    /// <summary>
    /// Reflection runs once, when the type is initialised; requests only read the result.
    /// </summary>
    private static readonly (string Name, byte[] Empty)[] Tables = [.. FindTables()];

    public static PlayerReply Answer(Call call, Nothing body)
    {
        call.Start = call.Before.Snapshot(tables => new ReadyText(call.World.Ciphers.CreateTransport(), Join(tables)));
        return new PlayerReply();
    }

    private static IEnumerable<(string Name, byte[] Empty)> FindTables()
    {
        // Leaves out names that PlayerReply also has, inherited ones included, so that no key is
        // written twice.
        var others = typeof(PlayerReply).GetFields().Select(field => field.Name).ToHashSet();
        return typeof(PlayerSnapshot).GetFields()
            .Where(field => !others.Contains(field.Name))
            .Select(field => (field.Name, EmptyTextOf(field)));
    }

    private static byte[] EmptyTextOf(FieldInfo field) =>
        field.FieldType.IsArray ? "[]"u8.ToArray() : JsonFields.Write(Activator.CreateInstance(field.FieldType));

    /// <summary>
    /// Leaves the object open, as in {"a":[],"b":[], with a comma last and no closing brace,
    /// because the reply's own fields follow. A table that is not found is written as its empty
    /// value.
    /// </summary>
    private static byte[] Join(PlayerTables tables)
    {
        var text = new MemoryStream();
        text.WriteByte((byte)'{');
        foreach (var (name, empty) in Tables)
        {
            text.Write(System.Text.Encoding.ASCII.GetBytes($"\"{name}\":"));
            text.Write(tables.Find(name) ?? empty);
            text.WriteByte((byte)',');
        }

        return text.ToArray();
    }
}
