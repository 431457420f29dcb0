using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Battle.Board;

/// <summary>Base of the components on the stage's node that each handle one part of the battle. If the template lacks one, it is added.</summary>
public abstract class StageComponent : EngineBehaviour
{
    protected PuzzleStage stage = null!;

    internal static T FindOrAdd<T>(PuzzleStage stage) where T : StageComponent, new()
    {
        var part = stage.Get<T>() ?? stage.Node.Add(new T());
        part.stage = stage;
        return part;
    }

    /// <summary>Creates a component that the battle needs. Without a template it gets an empty node.</summary>
    internal static T MakeComponent<T>(Template? template, Node parent) where T : EngineBehaviour, new() =>
        InstantiateTemplate(template, parent)?.GetInChildren<T>(true) ?? new Node(typeof(T).Name, parent).Add<T>();

    /// <summary>Creates a display that is hidden until it is needed, or returns null if there is no template for it.</summary>
    protected T? InstantiateInactive<T>(Template? template, Node? parent) where T : Component
    {
        var found = InstantiateTemplate(template, parent ?? Node)?.GetInChildren<T>(true);
        found?.Node.SetActive(false);
        return found;
    }
}
