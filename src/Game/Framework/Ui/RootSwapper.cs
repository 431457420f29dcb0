namespace Rokkaku.Game.Framework.Ui;

/// <summary>Shows one of several objects and hides the others.</summary>
public sealed class RootSwapper : EngineBehaviour
{
    public List<Node> Roots = [];

    public void SetRoot(int index)
    {
        for (var i = 0; i < Roots.Count; i++) Roots[i].SetActive(i == index);
    }
}
