using Rokkaku.Game.Title;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game;

/// <summary>Prepares a world to run this game: in a window, without one, or in a test.</summary>
public static class GameSetup
{
    public const string FirstScene = nameof(TitleScene);

    /// <summary>Registers the kinds of assets, the components and how scenes are built. The returned reader lists mistakes in XML.</summary>
    public static XmlAssetReader SetupWorld(World world)
    {
        world.BuildScene = name => BuildScene(world, name);
        return AssetReaderRegistration.RegisterAll(world.Assets, new ComponentTypes(typeof(GameSetup).Assembly));
    }

    // Builds a scene from the template of the same name. The root is named like "HomeSceneRoot", because SceneBase derives its SceneName from that.
    private static void BuildScene(World world, string name)
    {
        if (ResourceManager.LoadAsset<Template>(name)?.Instantiate() is { } root) root.Name = name + "Root";
        else if (world.Assets.Has(name)) world.ThrowAtFrameEnd(new InvalidOperationException($"The scene \"{name}\" can't be read."));
        else world.Log($"there is no scene \"{name}\"");
    }
}
