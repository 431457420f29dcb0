using Rokkaku.Platform.Assets;

namespace Rokkaku.Platform.Templates;

/// <summary>A tree of nodes that can be created any number of times.</summary>
public sealed class Template : IAsset
{
    private readonly AssetStore assetStore;

    internal Template(string name, NodePlan root, AssetStore assetStore)
    {
        Name = name;
        Root = root;
        this.assetStore = assetStore;
    }

    public string Name { get; }

    internal NodePlan Root { get; }

    /// <summary>Creates the tree. When the call returns, the OnCreated and OnEnabled hooks of its active components have run.</summary>
    public Node Instantiate(Node? parent = null, bool keepWorldTransform = false)
    {
        var node = Root.Build(parent?.World ?? World.Current, null);
        Root.SetValues(node, assetStore, []);
        node.SetParent(parent, keepWorldTransform);
        // Places the root again, now that it has a parent: if the parent has a rectangle, the root needs one, too.
        if (!keepWorldTransform && parent?.Rect is not null) Root.Placement.ApplyTo(node);
        return node;
    }
}
