using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Mansion3d;

/// <summary>The landscape behind the house, and what falls from its sky.</summary>
public sealed class MansionSceneBase : EngineBehaviour
{
    public Node? Landscape;

    /// <summary>What falls from the sky. Hidden in power-saving mode.</summary>
    public Node? EnvironmentParticle;

    internal static MansionSceneBase? CreateLandscape(Node camera) =>
        InstantiateTemplate(FindSeasonalTemplate("MansionSceneRoot_BG"), camera)?.Get<MansionSceneBase>();

    /// <summary>Returns a template in the look that the server has named, such as a season, or else in the usual look.</summary>
    internal static Template? FindSeasonalTemplate(string template)
    {
        var name = WebApiManager.ServerInfo.MansionTemplateIdentifier;
        return (name == "" ? null : ResourceManager.LoadAsset<Template>($"{template}_{name}")) ?? ResourceManager.LoadAsset<Template>(template);
    }

    protected override void Update() => EnvironmentParticle?.SetActive(!AppClient.AppOptions.PowerSaving);
}
