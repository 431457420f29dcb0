using Rokkaku.Platform.Assets;

namespace Rokkaku.Platform.Templates;

/// <summary>The description of one node in a template.</summary>
internal sealed class NodePlan
{
    public string Name { get; set; } = "";

    public string? Tag { get; set; }

    public int? Layer { get; set; }

    public bool IsActive { get; set; } = true;

    /// <summary>The name of the template whose root this node is; null for all other nodes. Included templates count, too.</summary>
    public string? TemplateName { get; set; }

    public PlacementPlan Placement { get; set; } = new();

    public List<ComponentPlan> Components { get; private init; } = [];

    public List<NodePlan> Children { get; private init; } = [];

    public NodePlan Clone() => new()
    {
        Name = Name,
        Tag = Tag,
        Layer = Layer,
        IsActive = IsActive,
        TemplateName = TemplateName,
        Placement = Placement,
        Components = [.. Components.Select(c => c.Clone())],
        Children = [.. Children.Select(c => c.Clone())],
    };

    /// <summary>Finds the description of the node at a path, and counts the roots of included templates along the path.</summary>
    public (NodePlan? Plan, int Scopes) Find(string path)
    {
        var plan = this;
        var scopes = 0;
        foreach (var name in path.Split('/'))
        {
            plan = plan.Children.Find(c => c.Name == name);
            if (plan is null) return (null, 0);
            if (plan.TemplateName is not null) scopes++;
        }
        return (plan, scopes);
    }

    /// <summary>Creates the nodes, still inactive, and their components, still without values.</summary>
    public Node Build(World world, Node? parent)
    {
        var node = new Node(Name, world, parent) { Tag = Tag ?? "", Layer = Layer ?? parent?.Layer ?? 0 };
        if (TemplateName is not null) node.TemplateName = TemplateName;
        if (!IsActive) node.IsActiveSelf = false;
        Placement.ApplyTo(node);
        foreach (var component in Components) node.AddInactiveComponent((Component)Activator.CreateInstance(component.Type)!);
        foreach (var child in Children) child.Build(world, node);
        return node;
    }

    /// <summary>Sets the values of all components. By now all nodes must exist, as values may refer to them.</summary>
    public void SetValues(Node node, AssetStore assets, List<Node> scopes, List<ContentMistake>? missing = null)
    {
        if (TemplateName is not null) scopes.Add(node);
        var place = new BuildContext(assets, scopes, node, missing);
        for (var i = 0; i < Components.Count; i++) Components[i].SetValues(node.Components[i], place);
        for (var i = 0; i < Children.Count; i++) Children[i].SetValues(node.Children[i], assets, scopes, missing);
        if (TemplateName is not null) scopes.RemoveAt(scopes.Count - 1);
    }
}
