using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Mansion3d;

/// <summary>The land behind the house, and what falls from its sky.</summary>
public sealed class MansionSceneBase : EngineBehaviour
{
    public Node? Landscape;

    /// <summary>Players can save themselves that.</summary>
    public Node? EnvironmentParticle;

    internal static MansionSceneBase? Open(Node camera) => InstantiateTemplate(Find("MansionSceneRoot_BG"), camera)?.Get<MansionSceneBase>();

    /// <summary>In the look that the server has named, if there is one.</summary>
    internal static Template? Find(string template)
    {
        var name = WebApiManager.Server.MansionTemplateIdentifier;
        return (name == "" ? null : ResourceManager.LoadAsset<Template>($"{template}_{name}")) ?? ResourceManager.LoadAsset<Template>(template);
    }

    protected override void Update() => EnvironmentParticle?.SetActive(!AppClient.AppOptions.PowerSaving);
}
