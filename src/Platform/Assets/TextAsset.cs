namespace Rokkaku.Platform.Assets;

/// <summary>A text file that is loaded as it is: tables, texts, pages.</summary>
public sealed record TextAsset(string Name, string Text) : IAsset;
