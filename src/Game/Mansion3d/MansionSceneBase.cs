using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Mansion3d;

/// <summary>The landscape behind the house, and what falls from its sky.</summary>
public sealed class MansionSceneBase : EngineBehaviour
{
    public Node? Landscape;

    /// <summary>What falls from the sky. Hidden in power-saving mode.</summary>
    public Node? EnvironmentParticle;

    internal static MansionSceneBase? CreateLandscape(Node camera) =>
        InstantiateTemplate(FindSeasonalAsset<Template>("MansionSceneRoot_BG"), camera)?.Get<MansionSceneBase>();

    /// <summary>Shows a picture in a part of an object: the one for the landscape's season if there is one, or else the usual one.</summary>
    internal static void SetSeasonalPicture(Node node, string part, string picture) => node.SetPicture(part, FindSeasonalAsset<Sprite>(picture));

    /// <summary>Returns a template or picture in the look that the server has named, such as a season, or else in the usual look.</summary>
    internal static T? FindSeasonalAsset<T>(string name) where T : class, IAsset
    {
        var season = WebApiManager.ServerInfo.MansionTemplateIdentifier;
        return (season == "" ? null : ResourceManager.LoadAsset<T>($"{name}_{season}")) ?? ResourceManager.LoadAsset<T>(name);
    }

    protected override void Update() => EnvironmentParticle?.SetActive(!AppClient.AppOptions.PowerSaving);
}
