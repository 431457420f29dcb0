namespace Rokkaku.Platform.Assets;

/// <summary>A piece of content that the game loads by its name.</summary>
public interface IAsset
{
    string Name { get; }

    /// <summary>Frees graphics memory that the asset can fill again when it is next needed.</summary>
    void Release() { }

    /// <summary>
    /// Does what <see cref="Release"/> does, if the asset was neither drawn nor preloaded since the last call of this method, or if the texture that
    /// holds it is to be freed.
    /// </summary>
    void ReleaseIfUnused() { }
}
