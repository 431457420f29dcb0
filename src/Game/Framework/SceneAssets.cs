using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Framework;

/// <summary>Lists the templates of a scene. For "HomeScene" this component lies on the template "HomeSceneAssets".</summary>
public sealed class SceneAssets : EngineBehaviour
{
    public List<TemplateData> SceneTemplates = [];
    public List<TemplateData> UiTemplates = [];

    public sealed class TemplateData
    {
        public Template? Template;

        /// <summary>Whether the template is instantiated when the scene starts.</summary>
        public bool InstantiatesAuto;

        public string Key => Template?.Name ?? "";
    }
}

public readonly record struct SceneTemplate(Template? Template, bool InstantiatesAuto);
