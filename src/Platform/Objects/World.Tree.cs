namespace Rokkaku.Platform.Objects;

public sealed partial class World
{
    private readonly HashSet<Node> keptRoots = [];
    private string? nextScene;
    private object? nextSceneArgument;

    /// <summary>Creates the nodes of the scene with the given name. Called when that scene is loaded.</summary>
    public Action<string>? BuildScene { get; set; }

    public string SceneName { get; private set; } = "";

    /// <summary>The name of the scene before the current one.</summary>
    public string PreviousSceneName { get; private set; } = "";

    /// <summary>The argument that <see cref="LoadScene"/> was given for the current scene.</summary>
    public object? CurrentSceneArgument { get; private set; }

    /// <summary>Changes the scene at the end of this frame: destroys all roots but the kept ones, then builds the named scene.</summary>
    public void LoadScene(string name, object? argument = null) => (nextScene, nextSceneArgument) = (name, argument);

    /// <summary>Lets a root node stay when the scene changes.</summary>
    public void KeepAcrossScenes(Node root)
    {
        if (root.IsRoot) keptRoots.Add(root);
    }

    /// <summary>Finds an active node by its name, or by a path that begins at any active node, like "HeaderFooter/Footer".</summary>
    public Node? Find(string path)
    {
        var slash = path.IndexOf('/');
        var head = slash < 0 ? path : path[..slash];
        foreach (var node in EnumerateActiveNodes())
        {
            if (node.Name != head) continue;
            if (slash < 0) return node;
            if (node.FindByPath(path[(slash + 1)..]) is { IsActive: true } found) return found;
        }
        return null;
    }

    public Node? FindByTag(string tag)
    {
        foreach (var node in EnumerateActiveNodes())
            if (node.Tag == tag) return node;
        return null;
    }

    public T? Find<T>(bool includeInactive = false) where T : class
    {
        foreach (var root in roots)
            if (root.GetInChildren<T>(includeInactive) is { } found) return found;
        return null;
    }

    public List<T> FindAll<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        FindComponentsInto(found, includeInactive);
        return found;
    }

    /// <summary>Finds the same components as <see cref="FindAll{T}"/>, but adds them to a list that the caller can reuse.</summary>
    internal void FindComponentsInto<T>(List<T> found, bool includeInactive = false) where T : class
    {
        foreach (var root in roots) root.FindComponentsInto(found, includeInactive);
    }

    internal void AddRoot(Node node)
    {
        roots.Add(node);
        TreeVersion++;
    }

    internal void RemoveRoot(Node node)
    {
        roots.Remove(node);
        keptRoots.Remove(node);
    }

    internal int RootIndex(Node node) => roots.IndexOf(node);

    private IEnumerable<Node> EnumerateActiveNodes()
    {
        var open = new Stack<Node>();
        for (var i = roots.Count - 1; i >= 0; i--) open.Push(roots[i]);
        while (open.TryPop(out var node))
        {
            if (!node.IsActive || node.IsDoomed) continue;
            yield return node;
            for (var i = node.Children.Count - 1; i >= 0; i--) open.Push(node.Children[i]);
        }
    }

    private void EnterNextScene()
    {
        if (nextScene is not { } name) return;
        foreach (var root in roots.ToArray())
            if (!keptRoots.Contains(root)) root.End();
        RemoveGoneComponents();
        // Frees unused pictures, and marks the others as unused, as the old scene isn't drawn any more. The next call frees those that the new
        // scene doesn't use.
        Assets.ReleaseUnused();
        (PreviousSceneName, SceneName, CurrentSceneArgument) = (SceneName, name, nextSceneArgument);
        (nextScene, SceneFailureCount) = (null, 0);
        try
        {
            BuildScene?.Invoke(name);
        }
        catch
        {
            // Tries to build the scene again in the next frame, as the game can't go on without one.
            (SceneName, nextScene) = (PreviousSceneName, name);
            throw;
        }
    }
}
