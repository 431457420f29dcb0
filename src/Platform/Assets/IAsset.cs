namespace Rokkaku.Platform.Assets;

/// <summary>Something that content files name and the game loads by that name.</summary>
public interface IAsset
{
    string Name { get; }
}
