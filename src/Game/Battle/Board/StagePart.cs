using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Battle.Board;

/// <summary>A component beside the stage, with what the template sets for its matter. The stage adds those that are missing.</summary>
public abstract class StagePart : EngineBehaviour
{
    protected PuzzleStage stage = null!;

    internal static T Find<T>(PuzzleStage stage) where T : StagePart, new()
    {
        var part = stage.Get<T>() ?? stage.Node.Add(new T());
        part.stage = stage;
        return part;
    }

    /// <summary>What the battle can't do without gets an object of its own when no template shows it.</summary>
    internal static T Make<T>(Template? template, Node parent) where T : EngineBehaviour, new() =>
        InstantiateTemplate(template, parent)?.GetInChildren<T>(true) ?? new Node(typeof(T).Name, parent).Add<T>();

    /// <summary>A display that may be missing, hidden until it is wanted.</summary>
    protected T? MakeHidden<T>(Template? template, Node? parent) where T : Component
    {
        var found = InstantiateTemplate(template, parent ?? Node)?.GetInChildren<T>(true);
        found?.Node.SetActive(false);
        return found;
    }
}
