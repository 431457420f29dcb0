namespace Rokkaku.Game.Framework.Ui;

/// <summary>A row of dots that shows which of several pages is open.</summary>
public sealed class PageDots : EngineBehaviour
{
    /// <summary>The dots in the order of the pages. Each has a child "Open", which is shown for the open page.</summary>
    public List<Node> Dots = [];

    public void Show(int open, int count)
    {
        for (var i = 0; i < Dots.Count; i++)
        {
            Dots[i].SetActive(i < count);
            Dots[i].FindByPath("Open")?.SetActive(i == open);
        }
    }
}
