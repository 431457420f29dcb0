namespace Rokkaku.Platform.Assets;

/// <summary>A piece of content that the game loads by its name.</summary>
public interface IAsset
{
    string Name { get; }

    /// <summary>Frees the asset's graphics memory. The asset stays usable, and takes the memory again when it is next drawn.</summary>
    void Release() { }

    /// <summary>Frees the asset's graphics memory if it was neither drawn nor preloaded since the last call.</summary>
    void ReleaseIfUnused() { }
}
