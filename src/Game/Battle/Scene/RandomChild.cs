namespace Rokkaku.Game.Battle.Scene;

/// <summary>Shows only one of its child nodes, chosen by chance each time this node is switched on.</summary>
public sealed class RandomChild : EngineBehaviour
{
    protected override void OnEnabled()
    {
        var chosen = World.Random.Next(Node.Children.Count);
        for (var i = 0; i < Node.Children.Count; i++) Node.Children[i].SetActive(i == chosen);
    }
}
