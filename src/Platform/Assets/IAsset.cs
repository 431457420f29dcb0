namespace Rokkaku.Platform.Assets;

/// <summary>Something that content files name and the game loads by that name.</summary>
public interface IAsset
{
    string Name { get; }

    /// <summary>Frees the graphics memory that it takes up. It can still be used, and takes it up again then.</summary>
    void Release() { }

    /// <summary>The same if it hasn't been drawn since the last call.</summary>
    void ReleaseUnused() { }
}
