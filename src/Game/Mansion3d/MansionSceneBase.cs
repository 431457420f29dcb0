using Rokkaku.Game.Framework;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Mansion3d;

/// <summary>The land behind the house, and what falls from its sky.</summary>
public sealed class MansionSceneBase : EngineBehaviour
{
    private const string Template = "MansionSceneRoot_BG";

    public Node? Landscape;

    /// <summary>Players can save themselves that.</summary>
    public Node? EnvironmentParticle;

    /// <summary>That which the server has named, or the usual one.</summary>
    internal static MansionSceneBase? Open(Node camera)
    {
        var name = WebApiManager.Session.MansionTemplateIdentifier;
        var named = name == "" ? null : ResourceManager.LoadAsset<Template>($"{Template}_{name}");
        return InstantiateTemplate(named ?? ResourceManager.LoadAsset<Template>(Template), camera)?.Get<MansionSceneBase>();
    }

    protected override void Update() => EnvironmentParticle?.SetActive(!AppClient.AppOptions.PowerSaving);
}
