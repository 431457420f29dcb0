namespace Rokkaku.Game.Battle.Scene;

/// <summary>Each time it is switched on, another one of the objects below it is there.</summary>
public sealed class OneOf : EngineBehaviour
{
    protected override void Enabled()
    {
        var chosen = World.Random.Next(Node.Children.Count);
        for (var i = 0; i < Node.Children.Count; i++) Node.Children[i].SetActive(i == chosen);
    }
}
