namespace Rokkaku.Platform.Assets;

/// <summary>A file that is read as it is: tables, texts, pages.</summary>
public sealed record TextAsset(string Name, string Text) : IAsset;
