using Rokkaku.Rules.Json;

namespace Rokkaku.GameServer.Players;

/// <summary>A table that has exactly one row for each player.</summary>
internal sealed class SingleRowTable<TRow>(byte[]? stored) : IPlayerTable
    where TRow : class, new()
{
    public TRow Row { get; } = stored is null ? new TRow() : RecordSerializer.Read<TRow>(stored) ?? new TRow();

    object IPlayerTable.ReplyValue => Row;

    byte[]? IPlayerTable.TextToStore()
    {
        var text = RecordSerializer.Write(Row);
        return stored is not null && text.AsSpan().SequenceEqual(stored) ? null : text;
    }
}
