namespace Rokkaku.Platform.Assets;

/// <summary>A large file. Its bytes are only read when <see cref="Read"/> is called.</summary>
public sealed record BytesAsset(string Name, Func<byte[]> Read) : IAsset;
