namespace Rokkaku.Platform.Assets;

/// <summary>A large file, whose bytes are read only when its user calls <see cref="Read"/>.</summary>
public sealed record BytesAsset(string Name, Func<byte[]> Read) : IAsset;
