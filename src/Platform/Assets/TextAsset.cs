namespace Rokkaku.Platform.Assets;

/// <summary>A text file that is loaded as it is.</summary>
public sealed record TextAsset(string Name, string Text) : IAsset;
