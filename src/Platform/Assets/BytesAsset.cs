namespace Rokkaku.Platform.Assets;

/// <summary>A large file that whoever asked for it reads when there is time for it.</summary>
public sealed record BytesAsset(string Name, Func<byte[]> Read) : IAsset;
