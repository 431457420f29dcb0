using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Framework;

/// <summary>What a scene is made of: a template named after the scene holds it.</summary>
public sealed class SceneAssets : EngineBehaviour
{
    public List<TemplateData> SceneTemplates = [];
    public List<TemplateData> UiTemplates = [];

    public sealed class TemplateData
    {
        public Template? Template;

        /// <summary>Made when the scene starts; others wait until code asks for them.</summary>
        public bool InstantiatesAuto;

        public string Key => Template?.Name ?? "";
    }
}

public readonly record struct SceneTemplate(Template? Template, bool InstantiatesAuto);
