namespace Rokkaku.Platform.Objects;

public sealed partial class Node
{
    /// <summary>Returns the first component of a type or interface on this node, or null.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found && !component.IsGone && !component.IsDoomed) return found;
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>Returns the first component of a type or interface on this node or below it, in tree order, or null.</summary>
    public T? GetInChildren<T>(bool includeInactive = false) where T : class
    {
        if (IsDoomed || (!IsActive && !includeInactive)) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in children)
            if (child.GetInChildren<T>(includeInactive) is { } found) return found;
        return null;
    }

    public List<T> GetAllInChildren<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        FindComponentsInto(found, includeInactive);
        return found;
    }

    public T? GetInParents<T>(bool includeInactive = false) where T : class
    {
        for (var node = this; node is not null; node = node.Parent)
            if ((includeInactive || node.IsActive) && node.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>Finds a child by its name, or a node further below by a path like "Root/Window". Inactive nodes are found, too.</summary>
    public Node? FindByPath(string path)
    {
        var slash = path.IndexOf('/');
        var head = slash < 0 ? path : path[..slash];
        foreach (var child in children)
        {
            if (child.Name != head || child.IsDoomed) continue;
            if (slash < 0) return child;
            if (child.FindByPath(path[(slash + 1)..]) is { } found) return found;
        }
        return null;
    }

    /// <summary>
    /// Finds a part by its name or path among the children, then below each child in turn. Use it for parts that must exist:
    /// developer builds log one that is missing. For others there is <see cref="FindDeepIfPresent"/>.
    /// </summary>
    public Node? FindDeep(string path)
    {
        if (FindDeepIfPresent(path) is { } found) return found;
        // A node that is being destroyed finds no parts any more: that is no mistake in its template.
        if (World.IsDeveloperBuild && !IsDoomed) World.ReportMissingPart(this, path);
        return null;
    }

    /// <summary>Finds an optional part as <see cref="FindDeep"/> does, but logs nothing if it is missing.</summary>
    public Node? FindDeepIfPresent(string path)
    {
        if (FindByPath(path) is { } found) return found;
        foreach (var child in children)
            if (child.FindDeepIfPresent(path) is { } deeper) return deeper;
        return null;
    }

    internal void FindComponentsInto<T>(List<T> found, bool includeInactive) where T : class
    {
        if (IsDoomed || (!IsActive && !includeInactive)) return;
        foreach (var component in components)
            if (component is T match && !component.IsGone && !component.IsDoomed) found.Add(match);
        foreach (var child in children) child.FindComponentsInto(found, includeInactive);
    }
}
