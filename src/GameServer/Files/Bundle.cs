namespace Rokkaku.GameServer.Files;

/// <summary>A packed bundle as the index lists it.</summary>
public sealed class Bundle
{
    public string name = "";
    public long size;
    public uint crc;

    internal DateTime LastWriteTime { get; init; }

    internal string Path { get; init; } = "";
}
