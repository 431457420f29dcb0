using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Objects;

namespace Rokkaku.Platform.Templates;

/// <summary>A tree of objects to be made any number of times.</summary>
public sealed class Template : IAsset
{
    private readonly AssetStore assets;

    internal Template(string name, NodePlan root, AssetStore assets)
    {
        Name = name;
        Root = root;
        this.assets = assets;
    }

    public string Name { get; }

    internal NodePlan Root { get; }

    /// <summary>Makes the tree; its components have run Created and Enabled when the call returns.</summary>
    public Node Instantiate(Node? parent = null, bool keepWorldPlace = false)
    {
        var node = Root.Build(parent?.World ?? World.Current, null);
        Root.Fill(node, assets, []);
        node.SetParent(parent, keepWorldPlace);
        // Anchors count from the parent's rectangle, which was not there before.
        if (!keepWorldPlace && parent?.Rect is not null) Root.Place.ApplyTo(node);
        return node;
    }
}
