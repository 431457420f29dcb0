namespace Rokkaku.Platform.Objects;

/// <summary>A named object in the tree, with a tag, a layer, a place, and ordered children and components.</summary>
public sealed partial class Node : IDestroyable
{
    private readonly List<Component> components = [];
    private readonly List<Node> children = [];
    private bool isActiveSelf = true;

    public Node(string name, Node? parent = null, World? world = null)
    {
        Name = name;
        World = parent?.World ?? world ?? World.Current;
        if (parent is null) World.AddRoot(this);
        else AttachTo(parent);
        IsActive = parent is null || parent.IsActive;
    }

    /// <summary>Creates an inactive node, for trees that are built first and then activated as a whole.</summary>
    internal Node(string name, World world, Node? inactiveParent)
    {
        Name = name;
        World = world;
        if (inactiveParent is not null) AttachTo(inactiveParent);
    }

    public World World { get; }

    public string Name { get; set; }

    public string Tag { get; set; } = "";

    public int Layer { get; set; }

    public Node? Parent { get; private set; }

    public IReadOnlyList<Node> Children => children;

    public IReadOnlyList<Component> Components => components;

    public bool IsGone { get; private set; }

    /// <summary>Whether the node was marked for destruction, alone or with a parent, or is destroyed already.</summary>
    public bool IsDoomed { get; private set; }

    /// <summary>The name of the template whose root this node is; empty for all other nodes. A clone has the same.</summary>
    public string TemplateName { get; set; } = "";

    /// <summary>Whether the node itself is switched on, whatever its parents are.</summary>
    public bool IsActiveSelf
    {
        get => isActiveSelf;
        set
        {
            if (isActiveSelf == value) return;
            isActiveSelf = value;
            RefreshActive();
        }
    }

    /// <summary>
    /// Whether the node and all its parents are switched on. False while a template or clone is still being built, and once the node is destroyed.
    /// </summary>
    public bool IsActive { get; private set; }

    public bool IsRoot => Parent is null;

    public void SetActive(bool active) => IsActiveSelf = active;

    public T Add<T>() where T : Component, new() => Add(new T());

    public T Add<T>(T component) where T : Component
    {
        component.Node = this;
        components.Add(component);
        if (!IsActive) return component;
        component.CallOnCreated();
        if (component.IsOn && IsActive) component.SetActive(true);
        return component;
    }

    internal void AddInactiveComponent(Component component)
    {
        component.Node = this;
        components.Add(component);
    }

    /// <summary>Moves the node under another parent, or to the roots if that is null.</summary>
    public void SetParent(Node? parent, bool keepWorldTransform = false)
    {
        if (parent == Parent && parent is not null) return;
        var place = keepWorldTransform ? WorldTransform.Of(this) : default;
        Detach();
        if (parent is null) World.AddRoot(this);
        else AttachTo(parent);
        MarkMoved();
        if (keepWorldTransform) place.ApplyToNode(this);
        RefreshActive();
    }

    public int SiblingIndex
    {
        get => Parent?.children.IndexOf(this) ?? World.RootIndex(this);
        set
        {
            if (Parent is not { } parent) return;
            parent.children.Remove(this);
            parent.children.Insert(Math.Clamp(value, 0, parent.children.Count), this);
            World.TreeVersion++;
        }
    }

    public void SetAsLastSibling() => SiblingIndex = int.MaxValue;

    /// <summary>Sets the layer of this node and everything below it, inactive nodes included.</summary>
    public void SetLayer(int layer)
    {
        Layer = layer;
        foreach (var child in children) child.SetLayer(layer);
    }

    /// <summary>Destroys the node and everything below it at the end of the frame.</summary>
    public void Destroy() => World.Destroy(this);

    public void DestroyNow() => World.DestroyNow(this);

    public override string ToString() => Parent is null ? Name : $"{Parent}/{Name}";

    private void AttachTo(Node parent)
    {
        Parent = parent;
        parent.children.Add(this);
        World.TreeVersion++;
    }

    private void Detach()
    {
        if (Parent is null) World.RemoveRoot(this);
        else Parent.children.Remove(this);
        Parent = null;
        World.TreeVersion++;
    }

    internal void RefreshActive()
    {
        var active = isActiveSelf && (Parent is null || Parent.IsActive) && !IsGone;
        if (active == IsActive) return;
        if (active) Activate();
        else Deactivate();
    }

    private void Activate()
    {
        MarkActive();
        ForEachComponentInTree(static c => c.CallOnCreated());
        ForEachComponentInTree(static c => { if (c.IsOn) c.SetActive(true); });
    }

    private void MarkActive()
    {
        IsActive = true;
        World.TreeVersion++;
        foreach (var child in children)
            if (child.isActiveSelf) child.MarkActive();
    }

    // The action may add, remove or switch off nodes and components while this loop runs, hence the indices and the checks.
    private void ForEachComponentInTree(Action<Component> action)
    {
        for (var i = 0; i < components.Count && IsActive; i++) action(components[i]);
        for (var i = 0; i < children.Count && IsActive; i++)
            if (children[i].IsActive) children[i].ForEachComponentInTree(action);
    }

    private void Deactivate()
    {
        var deactivated = new List<Component>();
        MarkInactive(deactivated);
        foreach (var component in deactivated) component.SetActive(false);
        foreach (var component in deactivated)
        {
            component.OnTreeDisabled();
            if (component.Routines is { } routines)
                foreach (var routine in routines) routine.Pause();
        }
    }

    private void MarkInactive(List<Component> deactivated)
    {
        IsActive = false;
        World.TreeVersion++;
        deactivated.AddRange(components);
        foreach (var child in children)
            if (child.IsActive) child.MarkInactive(deactivated);
    }

    internal void Doom()
    {
        IsDoomed = true;
        foreach (var child in children) child.Doom();
    }

    internal void End()
    {
        if (IsGone) return;
        if (IsActive) Deactivate();
        EndTree();
        Detach();
    }

    private void EndTree()
    {
        IsDoomed = true;
        for (var i = children.Count - 1; i >= 0; i--) children[i].EndTree();
        foreach (var component in components.ToArray()) component.End();
        IsGone = true;
    }

    internal void RemoveComponent(Component component)
    {
        component.End();
        components.Remove(component);
    }
}
