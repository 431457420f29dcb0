using Rokkaku.Platform.Templates;

namespace Rokkaku.Game;

/// <summary>Makes a world into one that plays this game: with a window, without one, or under a test.</summary>
public static class GameSetup
{
    public const string FirstScene = "TitleScene";

    /// <summary>Teaches it the kinds of assets, the components and how scenes are built. What it returns knows the mistakes in templates.</summary>
    public static XmlAssets Prepare(World world)
    {
        world.BuildScene = name => BuildScene(world, name);
        return AssetKinds.Register(world.Assets, new TypeNames(typeof(GameSetup).Assembly));
    }

    // A scene is the template of its name; its controller finds its own name in that of the root.
    private static void BuildScene(World world, string name)
    {
        if (ResourceManager.LoadAsset<Template>(name)?.Instantiate() is { } root) root.Name = name + "Root";
        else world.Log($"there is no scene \"{name}\"");
    }
}
