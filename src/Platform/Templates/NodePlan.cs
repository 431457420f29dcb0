using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Objects;

namespace Rokkaku.Platform.Templates;

/// <summary>What a template says of one object.</summary>
internal sealed class NodePlan
{
    public string Name { get; set; } = "";

    public string? Tag { get; set; }

    public int? Layer { get; set; }

    public bool IsActive { get; set; } = true;

    /// <summary>The root of a template or of an included one: paths start here.</summary>
    public string? TemplateName { get; set; }

    public PlacePlan Place { get; set; } = new();

    public List<ComponentPlan> Components { get; private init; } = [];

    public List<NodePlan> Children { get; private init; } = [];

    public NodePlan Copy() => new()
    {
        Name = Name,
        Tag = Tag,
        Layer = Layer,
        IsActive = IsActive,
        TemplateName = TemplateName,
        Place = Place,
        Components = [.. Components.Select(c => c.Copy())],
        Children = [.. Children.Select(c => c.Copy())],
    };

    /// <summary>The object at a path, and how many included templates lie on the way.</summary>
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

    /// <summary>Makes the objects with their components, asleep and without values.</summary>
    public Node Build(World world, Node? parent)
    {
        var node = new Node(Name, world, parent) { Tag = Tag ?? "", Layer = Layer ?? parent?.Layer ?? 0 };
        if (TemplateName is not null) node.TemplateName = TemplateName;
        if (!IsActive) node.IsActiveSelf = false;
        Place.ApplyTo(node);
        foreach (var component in Components) node.AddSleeping((Component)Activator.CreateInstance(component.Type)!);
        foreach (var child in Children) child.Build(world, node);
        return node;
    }

    /// <summary>Sets all values, once every object that they may refer to is there.</summary>
    public void Fill(Node node, AssetStore assets, List<Node> scopes, List<Mistake>? missing = null)
    {
        if (TemplateName is not null) scopes.Add(node);
        var place = new BuildPlace(assets, scopes, node, missing);
        for (var i = 0; i < Components.Count; i++) Components[i].Fill(node.Components[i], place);
        for (var i = 0; i < Children.Count; i++) Children[i].Fill(node.Children[i], assets, scopes, missing);
        if (TemplateName is not null) scopes.RemoveAt(scopes.Count - 1);
    }
}
